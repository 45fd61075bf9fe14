// node lights.mjs: Atlas/Guide, all that lies over the screen while a new player is shown round.
import sharp from 'sharp'
import { nineSlice, writeAtlas } from '../assets.mjs'
import { area, line, rect, svgOf } from '../kit/frames.mjs'
import { colour as c } from '../kit/palette.mjs'

const SCALE = 2
/** How far the light reaches beyond the box that it marks. */
const REACH = 32
const SIDE = 72
const CORE = '#fff3dc'

const path = (d, tone, width, alpha = 1) => line(d, tone, alpha, width)
const halo = (drawing, blur, size = SIDE + 2 * REACH) =>
  `<filter id="halo${blur}" filterUnits="userSpaceOnUse" x="0" y="0" width="${size}" height="${size}"><feGaussianBlur stdDeviation="${blur}"/></filter><g filter="url(#halo${blur})">${drawing}</g>`

const [near, far] = [REACH - 3, REACH + SIDE + 3]
const closed = `M${near} ${near}H${far}V${far}H${near}Z`
const corner = (x, y, right, down, long) => `M${x + right * long} ${y}H${x}V${y + down * long}`
const corners = (out, long) => corner(near - out, near - out, 1, 1, long) + corner(far + out, near - out, -1, 1, long) + corner(far + out, far + out, -1, -1, long) + corner(near - out, far + out, 1, -1, long)
const keyed = `M${near} ${near}H${far - 18}L${far} ${near + 18}V${far}H${near}Z`
const arc = (radius, from, to) => {
  const at = (degrees) => [Math.cos, Math.sin].map((part) => (64 + REACH + radius * part((degrees * Math.PI) / 180)).toFixed(2)).join(' ')
  return `M${at(from)}A${radius} ${radius} 0 ${to - from > 180 ? 1 : 0} 1 ${at(to)}`
}
const quarters = (radius, gap) => [45, 135, 225, 315].map((middle) => arc(radius, middle - 45 + gap, middle + 45 - gap)).join('')

/** What is drawn sharp, and what also glows. */
const FRAMES = {
  ellipse: { size: 128, borders: 0, thin: arc(67, 0, 179.9) + arc(67, 180, 359.9), bright: quarters(73, 14) },
  rect: { borders: 32, thin: '', bright: keyed }, // a key: its upper right corner is cut
  rect2: { borders: 32, thin: closed, bright: corners(4, 15) }, // a cell or a card
  rect3: { borders: 32, thin: '', bright: corners(0, 18), tone: c.soft, core: c.text, gleam: c.text }, // what is only explained: amber asks for a touch
  rect4: { borders: 32, thin: `M${near} ${near}H${far}M${near} ${far}H${far}`, bright: `M${near} ${near}V${far}M${far} ${near}V${far}` }, // a row
}

const png = (drawing, width, height = width) => sharp(Buffer.from(svgOf({ width, height, drawing }, SCALE))).png().toBuffer()

const focus = Object.entries(FRAMES).flatMap(([name, { size = SIDE, borders, thin, bright, tone = c.warm, core = CORE, gleam = '#ffd9a0' }]) => {
  const whole = size + 2 * REACH
  const slices = nineSlice(borders ? Array(4).fill(REACH + borders) : [0, 0, 0, 0])
  const sharpLines = path(thin, tone, 1.5, 0.75) + path(bright, tone, 5, 0.55) + path(bright, core, 2.5)
  const light = halo(path(thin, tone, 4, 0.5) + path(bright, tone, 8), 5.5, whole) + halo(path(bright, gleam, 4), 2.5, whole)
  return [
    { name, png: png(sharpLines, whole), ...slices },
    { name: `${name}-light`, png: png(light, whole), ...slices },
  ]
})

/** The darkness in the corners of the box around something round. */
const shade = `<path d="M0 0H128V128H0ZM0 64A64 64 0 0 0 128 64A64 64 0 0 0 0 64Z" fill="${c.night}" fill-rule="evenodd"/>`

/** A trooper's glove. Its finger points up, the tip is 8 from the upper edge. */
const glove = (() => {
  const ink = '#0c1024', light = '#e6eef4', mid = '#b4c4d4', shade = '#7f93ac'
  const part = (d, fill) => `<path d="${d}" fill="${fill}" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/>`
  const shine = (d) => path(d, '#fff', 3, 0.85)
  return `
    <g stroke-linecap="round">
    ${part('M39 98H85L88 126H35Z', '#3a4560')}${part('M34 94Q61 101 89 94L90 106Q61 113 33 106Z', c.warm)}
    ${part('M40 58Q62 44 88 60Q94 80 87 98Q62 104 39 98Q34 86 32 76Z', mid)}
    ${part('M36 66Q24 56 17 58Q9 61 14 70Q22 84 36 92Q46 84 42 72Z', light)}
    ${part('M77 59Q79 52 85 53Q92 55 92 64V74Q90 82 84 81Q78 80 77 73Z', shade)}
    ${part('M64 54Q66 46 73 47Q80 48 80 58V74Q79 83 72 83Q65 83 64 75Z', mid)}
    ${part('M50 52Q52 43 59 43Q67 44 67 54V73Q66 83 58 83Q51 83 50 75Z', light)}
    ${part('M34 18Q35 8 43 8Q52 8 53 18V68Q52 80 43 80Q35 79 34 70Z', light)}
    ${path('M35 34Q43 37 52 34M35 54Q43 57 52 54', ink, 2, 0.7)}${shine('M39 17V29M39 40V50')}${path('M48 18V30M48 40V51M48 60V70', shade, 3, 0.9)}
    ${path('M41 14Q43 12 46 14', c.light, 3)}${shine('M55 52V60M69 55V62')}${path('M42 99.500Q62 104 80 100', '#fff', 2, 0.6)}
    </g>`
})()

// The ship's voice: what turns and speaks in the eye of `Atlas/BigTextures/Guide/voice`.
const EYE = 104, MIDDLE = EYE / 2
const glowing = (drawing) => halo(drawing, 4, EYE) + drawing
const ring = (radius, width, dashes, tone = c.light, alpha = 1) =>
  `<circle cx="${MIDDLE}" cy="${MIDDLE}" r="${radius}" fill="none" stroke="${tone}" stroke-opacity="${alpha}" stroke-width="${width}" stroke-dasharray="${dashes.map((degrees) => (degrees * Math.PI * radius) / 180).join(' ')}"/>`
const BARS = 11
/** The strength of the syllable decides how high the bars stand; the middle speaks loudest. */
const bars = (strength, seed) =>
  Array.from({ length: BARS }, (_, i) => {
    const aside = Math.abs(i - (BARS - 1) / 2) / (BARS / 2)
    const height = 2.5 + strength * 34 * (1 - aside ** 2) * (0.45 + 0.55 * Math.abs(Math.sin((i + 1) * (seed + 1.3) * 2.1)))
    return rect(MIDDLE + (i - (BARS - 1) / 2) * 5.4 - 1.4, MIDDLE - height / 2, 2.8, height, i === (BARS - 1) / 2 ? c.glow : c.light)
  }).join('')

const voice = [
  { name: 'voice-ring', png: png(glowing(ring(42, 2, [1.5, 4.5]) + ring(37, 1.2, [70, 20], c.glow, 0.8) + area(`M${MIDDLE} 16L56 22H48Z`, c.warm)), EYE) },
  ...[0, 0.35, 0.7, 1, 0.55].map((strength, index) => ({ name: `voice-${index}`, png: png(glowing(bars(strength, index)), EYE) })),
]

const images = [...focus, { name: 'ellipse-shade', png: png(shade, 128) }, { name: 'hand', png: png(glove, 104, 128) }, ...voice]
await writeAtlas('Guide', await Promise.all(images.map(async (image) => ({ ...image, png: await image.png }))), SCALE, { quality: 82, alphaQuality: 90 })
