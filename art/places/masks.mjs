// The ship's rooms with their lights out, cut from Places/ship into Atlas/ShipMasks: node masks.mjs
import fs from 'node:fs'
import sharp from 'sharp'
import { asset, writeAtlas } from '../assets.mjs'

const ROOMS = ['Barracks', 'TrainingRoom', 'ResearchRoom', 'AuctionRoom', 'EquipmentRoom']
// A mask is whole out to SOLID times its room's touch box, and gone at REACH times.
const SOLID = 0.9, REACH = 1.25
// The dark hull's colour, and the brightness that nothing unlit exceeds.
const STEEL = [0.62, 1, 1.28], BRIGHTEST = 72
// What still glimmers through, so that a dark room keeps its colour.
const EMBER = 0.14

const touch = JSON.parse(fs.readFileSync(asset('Places/ship-touch.json'), 'utf8'))
const ship = sharp(asset('Places/ship.webp'))
const whole = await ship.metadata()
const scale = whole.width / touch.width

const mask = async (name) => {
  const room = touch.facilities[name]
  const [w, h] = [room.width, room.height].map((side) => Math.round(side * REACH * scale))
  const x = Math.round(whole.width / 2 + room.x * scale - w / 2), y = Math.round(whole.height / 2 - room.y * scale - h / 2)
  const pixels = await ship.clone().extract({ left: x, top: y, width: w, height: h }).ensureAlpha().raw().toBuffer()
  for (let at = 0; at < pixels.length; at += 4) {
    const [across, down] = [((at / 4) % w) / w, Math.floor(at / 4 / w) / h].map((share) => Math.abs(2 * share - 1) * REACH)
    const out = Math.min(1, Math.max(0, (Math.cbrt(across ** 3 + down ** 3) - SOLID) / (REACH - SOLID)))
    const light = BRIGHTEST * Math.tanh((0.3 * pixels[at] + 0.5 * pixels[at + 1] + 0.2 * pixels[at + 2]) / (1.6 * BRIGHTEST))
    STEEL.forEach((share, channel) => (pixels[at + channel] = light * share))
    pixels[at + 3] *= (1 - EMBER) * (1 - out * out * (3 - 2 * out))
  }
  const png = await sharp(pixels, { raw: { width: w, height: h, channels: 4 } }).png().toBuffer()
  return { name, png, trimmed: true, spriteSourceSize: { x, y, w, h }, sourceSize: { w: whole.width, h: whole.height } }
}

await writeAtlas('ShipMasks', await Promise.all(ROOMS.map(mask)), scale, { quality: 85 })
