// npx tsx posters.mjs: the posters of the limited offers, composed of the officers' pictures and a place.
import sharp from 'sharp'
import { SQUADS } from '../../content/crew/recruit/pools.ts'
import { asset } from '../assets.mjs'
import { colour } from '../kit/palette.mjs'

const [WIDTH, HEIGHT] = [1200, 600]
const DRAW = { width: 720, height: 960, eyes: 235 }

/** In the order of the squads: where each stands, and in what light. */
const SCENES = [
  { place: 'Atlas/BigTextures/Guide/Guide_bg_03', light: '#3f9bff' },
  { place: 'Atlas/BigTextures/Guide/Guide_bg_02', light: '#ff4a3c' },
  { place: 'Atlas/BigTextures/Guide/Guide_bg_01', light: '#ffa53a' },
  { place: 'Places/room-starmap', light: '#3ff0d0' },
]

/** For a squad's members in their order: the middle of the eyes, the size, and how much light reaches them. */
const STANDS = [
  { x: 600, y: 196, scale: 0.76, brightness: 1 },
  { x: 322, y: 240, scale: 0.62, brightness: 0.92 },
  { x: 878, y: 240, scale: 0.62, brightness: 0.92 },
  { x: 116, y: 270, scale: 0.5, brightness: 0.8 },
  { x: 1076, y: 270, scale: 0.5, brightness: 0.8 },
]

const layer = (drawing, blend = 'over') => ({ input: Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">${drawing}</svg>`), blend })
const stops = (tone, pairs) => pairs.map(([at, alpha]) => `<stop offset="${at}" stop-color="${tone}" stop-opacity="${alpha}"/>`).join('')
const wash = (tag, place, tone, pairs, blend) => layer(`<${tag} id="g" ${place}>${stops(tone, pairs)}</${tag}><rect width="100%" height="100%" fill="url(#g)"/>`, blend)

/** Slanted bands of the squad's light cross the place. */
const bands = (light) =>
  layer([[120, 90, 0.16], [250, 14, 0.4], [760, 200, 0.14], [1000, 8, 0.5], [1040, 60, 0.2]]
    .map(([x, width, alpha]) => `<path d="M${x + 200} 0h${width}l-260 ${HEIGHT}h${-width}Z" fill="${light}" fill-opacity="${alpha}"/>`).join(''), 'screen')

async function officer(heroId, { x, y, scale, brightness }) {
  const [width, height] = [Math.round(DRAW.width * scale), Math.round(DRAW.height * scale)]
  const [left, top] = [Math.round(x - width / 2), Math.round(y - DRAW.eyes * scale)]
  const seen = { left: Math.max(0, -left), top: Math.max(0, -top) }
  const cut = { ...seen, width: Math.min(width, WIDTH - left) - seen.left, height: Math.min(height, HEIGHT - top) - seen.top }
  const input = await sharp(asset(`Atlas/BigTextures/HeroDraw/${heroId}.webp`)).resize(width, height).extract(cut).modulate({ brightness }).png().toBuffer()
  return { input, left: left + seen.left, top: top + seen.top }
}

for (const [index, { heroIds }] of SQUADS.entries()) {
  const { place, light } = SCENES[index]
  const officers = await Promise.all(heroIds.map((heroId, rank) => officer(heroId, STANDS[rank])))
  await sharp(asset(`${place}.webp`))
    .resize(WIDTH, HEIGHT)
    .ensureAlpha()
    .composite([
      wash('radialGradient', 'cy="0.45" r="0.62"', light, [[0, 0.8], [0.5, 0.3], [1, 0.04]], 'screen'),
      bands(light),
      ...officers.reverse(),
      // The offer's name stands on the dark foot, and the right edge melts into the plate.
      wash('linearGradient', 'x2="0" y2="1"', colour.night, [[0.62, 0], [0.84, 0.62], [1, 0.92]]),
      wash('linearGradient', '', '#000', [[0.93, 1], [1, 0]], 'dest-in'),
    ])
    .webp({ quality: 86, alphaQuality: 90, effort: 6, smartSubsample: true })
    .toFile(asset(`Atlas/BigTextures/Recruit/poster${index + 1}.webp`))
}
