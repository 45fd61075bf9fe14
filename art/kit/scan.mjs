// Draws what the three steps of the identity scan look at. node scan.mjs
import sharp from 'sharp'
import { asset } from '../assets.mjs'
import { colour as c } from './palette.mjs'

const WIDTH = 368, HEIGHT = 144, DENSITY = 2

const times = (count, draw) => Array.from({ length: count }, (_, i) => draw(i)).join('')
const line = (path, width, opacity = 1, stroke = c.light) => `<path d="${path}" stroke="${stroke}" stroke-width="${width}" opacity="${opacity}"/>`
const ring = (radius, width, more = '') => `<circle r="${radius}" stroke="${c.light}" stroke-width="${width}" ${more}/>`

const beat = (i) => `H${-170 + i * 116}q7 -14 14 0h8l5 12l9 -66l10 90l7 -36h12q10 -24 20 0`
const pulse = line(`M-184 12${times(3, beat)}H184`, 2.5, 1, c.glow)

const fibre = (i) => `<g transform="rotate(${i * 5})">${line(`M0 ${17 + (i * 7) % 6}V${34 + (i * 11) % 11}`, 1, 0.5 + (i % 3) / 4)}</g>`
const iris = `
  ${line('M-124 0Q0 -112 124 0Q0 112 -124 0Z', 2.5, 1, c.glow)}${line('M-184 0H-134M134 0H184', 1.5, 0.7)}
  ${times(72, fibre)}${ring(47, 2.5)}${ring(15, 2, `fill="${c.night}"`)}${ring(66, 3, 'stroke-dasharray="2 6" opacity=".7"')}
  <circle cx="-13" cy="-15" r="6" fill="${c.glow}"/>`

const strandAt = (x) => 46 * Math.sin(x / 30)
const strand = (side) => line(`M${times(93, (i) => `${i * 4 - 184} ${side * strandAt(i * 4 - 184)} `)}`, 3.5, 1, side > 0 ? c.glow : c.light)
const rung = (i, x = i * 10.47 - 178) => line(`M${x} ${strandAt(x) * 0.85}V${-strandAt(x) * 0.85}`, 3, 0.7, i % 7 === 3 ? c.warm : c.light)
const helix = times(35, rung) + strand(-1) + strand(1)

const AREA = `x="${-WIDTH / 2}" y="${-HEIGHT / 2}" width="${WIDTH}" height="${HEIGHT}"`
const screen = (drawing) => `
  <svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH * DENSITY}" height="${HEIGHT * DENSITY}" viewBox="${-WIDTH / 2} ${-HEIGHT / 2} ${WIDTH} ${HEIGHT}"
    fill="none" stroke-linejoin="round">
    <filter id="halo" filterUnits="userSpaceOnUse" ${AREA}><feGaussianBlur stdDeviation="4"/></filter>
    <pattern id="grid" width="16" height="16" patternUnits="userSpaceOnUse">${line('M0 8H16M8 0V16', 0.6, 0.14)}</pattern>
    <rect ${AREA} fill="${c.night}"/><rect ${AREA} fill="url(#grid)"/><g filter="url(#halo)">${drawing}</g>${drawing}
  </svg>`

for (const [name, drawing] of Object.entries({ pulse, iris, helix })) {
  await sharp(Buffer.from(screen(drawing))).webp({ quality: 86, effort: 6 }).toFile(asset(`Atlas/BigTextures/Scan/${name}.webp`))
}
