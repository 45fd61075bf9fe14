import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from '@playwright/test';
import { VETERAN } from '@testing/tour/roads';
import { MainThread } from './MainThread';
import { LOOK_MS, type Road, type Scene } from './measures';
import { Phone } from './Phone';
import { median } from './table';

const VISITS = 3;
const MOST_MS = 100;
/** Until the last of a place has come, which is its music. */
const STAY_MS = 5000;
/** After a minute PixiJS takes from the graphics card what nobody has seen since. */
const LONG_MS = 61_000;

const toMap: Road = async ({ game }) => {
  await game.tap('BtnWorld');
  await game.see('WorldPanel');
};

const toShip: Road = async ({ game }) => {
  await game.tap('返回星舰');
  await game.see('BtnWorld');
};

/** One after the other. What is done `before` is not timed. */
const WAYS: { to: string; before?: Road; go: Road }[] = [
  {
    to: 'home, from the login',
    async before({ game }) {
      await game.signIn();
      await wait(LOOK_MS);
    },
    async go({ game }) {
      await game.tap('BtnEnter');
      await game.see('BtnWorld');
    },
  },
  { to: 'the star map', go: toMap },
  { to: 'home, from the star map', go: toShip },
  {
    to: 'home, after more than a minute',
    async before(phone) {
      await toMap(phone);
      await phone.page.evaluate((ms) => (window.lead += ms), LONG_MS);
      await wait(STAY_MS);
    },
    go: toShip,
  },
  {
    to: 'a battle',
    async before({ game }) {
      for (const target of ['BtnDungeonPanel', '13-1']) await game.tap(target);
    },
    async go({ game }) {
      await game.tap(['StartFightPanel', 'BtnFight']);
      await game.see('BattleUI');
    },
  },
];

const visit = (browser: Browser) =>
  Phone.lend(browser, async (phone) => {
    await phone.game.remember(phone.server, VETERAN);
    await phone.game.start();
    await phone.page.waitForLoadState('networkidle');
    await phone.markFrames();
    const longestFrames: number[] = [];
    for (const { before, go } of WAYS) {
      await before?.(phone);
      const thread = await MainThread.watch(browser, () => go(phone).then(() => wait(STAY_MS)));
      longestFrames.push(thread.longestFrame);
    }
    return longestFrames;
  });

export const ways: Scene = {
  name: 'longest frame: on the ways between home, star map and battle',
  async run(browser) {
    const visits: number[][] = [];
    while (visits.length < VISITS) visits.push(await visit(browser));
    return WAYS.map(({ to }, index) => ({
      measure: `longest frame: to ${to}`,
      unit: 'ms',
      ours: median(visits.map((frames) => frames[index] ?? NaN)),
      aim: { most: MOST_MS },
    }));
  },
};
