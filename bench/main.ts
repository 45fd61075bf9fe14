// `npm run bench [-- word …]`: measures the built game, or only the scenes whose names hold one of the words.
// `npm run bench -- life [days]`: plays a commander's life instead, and prints it by day.
import { chromium } from '@playwright/test';
import { buildIfStale } from '@server/buildIfStale';
import { PROJECT_DIR } from '@server/settings';
import { launchOptions } from '@e2e/support/browser';
import { printLife } from './life';
import { SCENES } from './scenes';
import { table, type Row } from './table';

const LEGEND = `
The reference is the same display tree in bare PixiJS, with a renderer of its own and Text for labels. It takes turns
with the game, frame by frame, and is handed each frame's outcome: it runs no rules, layouts, motions or touches, and
builds nothing that is hidden. Neither side fills pixels, so the times are script and say nothing about a phone's GPU.

"touch" and "longest frame" are all that the page's main thread worked, without its waits for frames and answers. Where
it had to wait for pictures to be uploaded, the software's work counts that plays the graphics card here. A cheap phone
takes about five times as long.`;

const words = process.argv.slice(2);
if (words[0] === 'life') {
  await printLife(Number(words[1] ?? 70));
  process.exit();
}
const scenes = SCENES.filter(({ name }) => words.length === 0 || words.some((word) => name.includes(word)));
if (scenes.length === 0) throw new Error(`The scenes are:\n${SCENES.map(({ name }) => name).join('\n')}`);

buildIfStale(PROJECT_DIR);
const browser = await chromium.launch(launchOptions);
const rows: Row[] = [];
for (const scene of scenes) {
  console.error(`${scene.name} …`);
  try {
    rows.push(...(await scene.run(browser)));
  } catch (error) {
    console.error(error);
    process.exitCode = 1;
  }
}
await browser.close();
console.log(`\n${table(rows)}\n${LEGEND}`);
