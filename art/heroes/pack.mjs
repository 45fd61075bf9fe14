// node pack.mjs [folder of rendered PNGs]: takes new renderings in, then cuts the cards and heads of all pictures.
import { readdirSync, writeFileSync } from 'node:fs';
import { join, parse } from 'node:path';
import sharp from 'sharp';
import { asset, writeAtlas } from '../assets.mjs';

const rendered = process.argv[2];
const SIZE = { width: 720, height: 960 };
const MOST_BYTES = 100_000;
const HEAD = { left: 175, top: 50, width: 370, height: 370 };
const GREETING = { left: 103, top: 50, width: 514, height: 370 };
const CARD = { left: 120, top: 20, width: 480, height: 720 };
const CUTS = { quality: 86, alphaQuality: 90, smartSubsample: true };
const FIRST_MONSTER = 2001;
const FIRST_SPEAKER = 12001;
/** The heroes that greet new players. */
const GREETERS = { '01': 1018, '02': 1023, '03': 1005 };

const big = (name) => asset(`Atlas/BigTextures/${name}.webp`);
const cut = (id, area, width) => sharp(big(`HeroDraw/${id}`)).extract(area).resize(width);

/** Arms that leave the frame, and its lower edge, fade instead of ending in a cut. */
const fade = (x2, y2, ...stops) => ({
  input: Buffer.from(`<svg width="${SIZE.width}" height="${SIZE.height}"><linearGradient id="g" x2="${x2}" y2="${y2}">${
    stops.map(([at, alpha]) => `<stop offset="${at}" stop-opacity="${alpha}"/>`).join('')
  }</linearGradient><rect width="100%" height="100%" fill="url(#g)"/></svg>`),
  blend: 'dest-in',
});
const SOFT_EDGES = [fade(1, 0, [0, 0], [0.045, 1], [0.955, 1], [1, 0]), fade(0, 1, [0.88, 1], [1, 0])];

async function webp(image) {
  for (let quality = 88; ; quality -= 6) {
    const bytes = await image.clone().webp({ quality, alphaQuality: 90, effort: 6, smartSubsample: true }).toBuffer();
    if (bytes.length <= MOST_BYTES || quality < 50) return bytes;
  }
}

async function takeIn(id) {
  const full = await sharp(join(rendered, `${id}.png`)).resize(SIZE.width, SIZE.height).png().toBuffer();
  const name = id < FIRST_SPEAKER ? `HeroDraw/${id}` : `Guide/speaker${id - FIRST_SPEAKER + 1}`;
  writeFileSync(big(name), await webp(sharp(await sharp(full).composite(SOFT_EDGES).png().toBuffer())));
  if (id >= FIRST_MONSTER) return; // only the crew's light breathes
  await sharp(join(rendered, `${id}-glow.png`)).removeAlpha().resize(180, 240).webp({ quality: 70, effort: 6 }).toFile(big(`HeroGlow/${id}`));
}

async function heads(atlas, ids) {
  const head = async (id) => ({ name: `hero_${id}`, png: await cut(id, HEAD, 160).png().toBuffer() });
  if (ids.length) await writeAtlas(atlas, await Promise.all(ids.map(head)), 1, CUTS);
}

const idsIn = (folder) => readdirSync(folder).map((file) => Number(parse(file).name)).filter(Number.isInteger);

for (const id of rendered ? idsIn(rendered) : []) await takeIn(id);
const ids = idsIn(asset('Atlas/BigTextures/HeroDraw'));
for (const id of ids) await cut(id, CARD, 240).webp(CUTS).toFile(big(`HeroCard/${id}`));
for (const [number, id] of Object.entries(GREETERS)) {
  await cut(id, GREETING, 300).webp(CUTS).toFile(big(`RegisterHeroIcon/BigTexture_denglu_lihui${number}_1`));
}
await heads('HeroHead', ids.filter((id) => id < FIRST_MONSTER));
await heads('MonsterHead', ids.filter((id) => id >= FIRST_MONSTER));
