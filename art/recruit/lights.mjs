// node lights.mjs: Atlas/Recruit, the back of a card, and Atlas/Lights, white lights that the game tints.
import sharp from 'sharp'
import { writeAtlas } from '../assets.mjs'
import { colour as c } from '../kit/palette.mjs'

const SCALE = 2

const picture = async (name, width, height, drawing) => ({
  name,
  png: await sharp(Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width * SCALE}" height="${height * SCALE}" viewBox="${-width / 2} ${-height / 2} ${width} ${height}">${drawing}</svg>`)).png().toBuffer(),
})

/** White light whose strength is a function of the place, which runs from -1 to 1 on both axes. */
const light = async (name, width, height, strength) => {
  const pixels = Buffer.alloc(width * height * 4, 255)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      pixels[(y * width + x) * 4 + 3] = Math.round(255 * Math.min(1, strength((2 * x + 1) / width - 1, (2 * y + 1) / height - 1)))
    }
  }
  return { name, png: await sharp(pixels, { raw: { width, height, channels: 4 } }).png().toBuffer() }
}

/** 1 in the middle, dying softly to 0 at ±1. */
const bell = (at, power = 2) => Math.max(0, 1 - at * at) ** power
/** A bright front with a long wake behind it, by the distance from the front. */
const wave = (beyond) => bell(beyond / 0.02) + 0.5 * bell(beyond / (beyond < 0 ? 0.35 : 0.08), 4)

/** `dashes` are lengths in degrees. */
const circle = (radius, tone, alpha, width, dashes = [360]) =>
  `<circle r="${radius}" fill="none" stroke="${tone}" stroke-opacity="${alpha}" stroke-width="${width}" stroke-dasharray="${dashes.map((degrees) => (degrees * Math.PI * radius) / 180).join(' ')}"/>`
const star = (long, short) => `M0 ${-long}L${short} ${-short}L${long} 0L${short} ${short}L0 ${long}L${-short} ${short}L${-long} 0L${-short} ${-short}Z`
const outline = (inset, cut = 22) => `M${inset - 96} ${inset - 144}H${96 - inset - cut}L${96 - inset} ${inset - 144 + cut}V${144 - inset}H${inset - 96}Z`

const back = `
  <radialGradient id="body" r="0.7"><stop stop-color="#17606b"/><stop offset="1" stop-color="#06161e"/></radialGradient>
  <path d="${outline(1)}" fill="url(#body)" stroke="${c.glow}" stroke-width="2"/>
  <path d="${outline(10, 17)}" fill="none" stroke="${c.light}" stroke-opacity="0.45"/>
  <path d="M0 -134V-78M0 78V134M-86 100L-40 134M86 100L40 134M-86 -100L-40 -134M86 -100L40 -134" stroke="${c.light}" stroke-opacity="0.45"/>
  ${circle(70, c.light, 0.6, 5, [1.5, 4.5])}${circle(58, c.warm, 0.9, 1.5)}${circle(48, c.glow, 0.5, 3, [70, 20])}
  <path d="${star(46, 8)}" fill="${c.warm}"/><path d="${star(22, 4)}" fill="#fff6e0"/>`

const halo = `
  ${circle(196, '#fff', 0.9, 1.2)}${circle(188, '#fff', 0.6, 6, [0.5, 2.5])}${circle(174, '#fff', 0.8, 3, [46, 14])}${circle(150, '#fff', 0.35, 0.8)}
  ${[0, 90, 180, 270].map((turn) => `<path d="${star(11, 2.4)}" fill="#fff" transform="rotate(${turn}) translate(196 0)"/>`).join('')}`

const card = await Promise.all([
  picture('back', 192, 288, back),
  picture('flash', 192, 288, `<path d="${outline(0)}" fill="#fff"/>`),
])
const lights = await Promise.all([
  picture('halo', 420, 420, halo),
  light('glow', 256, 256, (x, y) => bell(Math.hypot(x, y), 3)),
  light('beam', 128, 256, (x, y) => (0.55 * bell(x, 3) + 0.6 * bell(x * 4)) * bell(y)),
  light('ring', 512, 512, (x, y) => wave(Math.hypot(x, y) - 0.9)),
  light('spark', 64, 64, (x, y) => 0.5 * bell(Math.hypot(x, y), 6) + bell(x * 12) * bell(y, 4) + bell(y * 12) * bell(x, 4) + bell(Math.hypot(x, y) * 4)),
])
for (const [name, pictures] of Object.entries({ Recruit: card, Lights: lights })) await writeAtlas(name, pictures, SCALE, { quality: 90, alphaQuality: 100 })
