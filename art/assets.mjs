// Where the scripts put what they make.
import fs from 'node:fs'
import path from 'node:path'
import { fileURLToPath } from 'node:url'
import sharp from 'sharp'

const ASSETS = fileURLToPath(new URL('../assets', import.meta.url))
// The gap keeps a frame from showing a line of its neighbour when it is drawn small.
const WIDEST = 2048, GAP = 8

/** The file of an asset path; its folder is made. */
export const asset = (name) => {
  const file = path.join(ASSETS, name)
  fs.mkdirSync(path.dirname(file), { recursive: true })
  return file
}

/** Writes pictures ({ name, png, ...more for the frame's entry }) as the spritesheet Atlas/<name>, in rows of falling height. */
export const writeAtlas = async (name, pictures, scale, encoding) => {
  const sized = await Promise.all(pictures.map(async (picture) => ({ picture, size: await sharp(picture.png).metadata() })))
  sized.sort((a, b) => b.size.height - a.size.height || a.picture.name.localeCompare(b.picture.name))
  const frames = {}, layers = []
  let x = 0, y = 0, row = 0, width = 0
  for (const { picture: { name: frame, png, ...more }, size: { width: w, height: h } } of sized) {
    if (x + w > WIDEST) [x, y, row] = [0, y + row + GAP, 0]
    frames[frame] = { frame: { x, y, w, h }, rotated: false, trimmed: false, spriteSourceSize: { x: 0, y: 0, w, h }, sourceSize: { w, h }, ...more }
    layers.push({ input: png, left: x, top: y })
    width = Math.max(width, x + w)
    row = Math.max(row, h)
    x += w + GAP
  }
  const height = y + row
  await sharp({ create: { width, height, channels: 4, background: '#0000' } }).composite(layers).webp({ ...encoding, effort: 6 }).toFile(asset(`Atlas/${name}.webp`))
  const meta = { image: `${name}.webp`, format: 'RGBA8888', size: { w: width, h: height }, scale: `${scale}` }
  fs.writeFileSync(asset(`Atlas/${name}.json`), JSON.stringify({ frames, meta }))
}

/** A frame's entry for nine-slice sprites, if it has borders. */
export const nineSlice = ([left, top, right, bottom]) => (left + top + right + bottom ? { borders: { left, top, right, bottom } } : {})
