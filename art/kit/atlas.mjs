// Draws all frames and signs into Atlas/Kit: node atlas.mjs
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import path from 'node:path'
import sharp from 'sharp'
import { nineSlice, writeAtlas } from '../assets.mjs'
import { frames, svgOf } from './frames.mjs'
import { signs } from './signs.mjs'

const SCALE = 2
const symbols = path.dirname(createRequire(import.meta.url).resolve('@material-symbols/svg-600/package.json'))
const sign = (symbol) => ({
  width: 48,
  height: 48,
  borders: [0, 0, 0, 0],
  drawing: readFileSync(path.join(symbols, 'sharp', `${symbol}.svg`), 'utf8').replace(
    /<svg[^>]*viewBox="([^"]*)"[^>]*>/,
    '<svg viewBox="$1" width="48" height="48" fill="#fff">',
  ),
})
const drawings = [...Object.entries(frames), ...Object.entries(signs).map(([name, symbol]) => [`sign-${name}`, sign(symbol)])]
const draw = async ([name, frame]) => ({ name, png: await sharp(Buffer.from(svgOf(frame, SCALE))).png().toBuffer(), ...nineSlice(frame.borders) })

await writeAtlas('Kit', await Promise.all(drawings.map(draw)), SCALE, { lossless: true })
console.log(`${drawings.length} frames`)
