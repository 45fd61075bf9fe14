// Draws the pictures that are mostly type: logo, favicon and the battle's flags. node lettering.mjs
import fs from 'node:fs'
import { fileURLToPath } from 'node:url'
import { createCanvas, GlobalFonts } from '@napi-rs/canvas'
import sharp from 'sharp'
import { asset } from '../assets.mjs'
import { colour } from './palette.mjs'

const DENSITY = 2
const MODULES = new URL('../../node_modules/', import.meta.url)
const DISPLAY = '@chinese-fonts/dyh/dist/SmileySans-Oblique/result.css', TEXT = '@fontsource/noto-sans-sc/500.css'

/** Web fonts come in slices: registers the one that holds a character and returns its family. */
const familyOf = (styles, character) => {
  const sheet = new URL(styles, MODULES), code = character.codePointAt(0)
  const holds = (range) => {
    const [from, to = from] = range.split('-').map((hex) => parseInt(hex, 16))
    return code >= from && code <= to
  }
  const face = fs.readFileSync(sheet, 'utf8').split('@font-face').find((rule) => rule.match(/(?<=U\+)[\da-f-]+/gi)?.some(holds))
  const family = `slice${styles.length}x${code}`
  GlobalFonts.registerFromPath(fileURLToPath(new URL(face.match(/url\("?([^")]+)/)[1], sheet)), family)
  return family
}

/** Sets words round x on the base line y, one character every `step`. */
const write = (pen, styles, words, x, y, size, step) => [...words].forEach((character, i, all) => {
  pen.font = `${size}px ${familyOf(styles, character)}`
  pen.textAlign = 'center'
  pen.fillText(character, x + (i - (all.length - 1) / 2) * step, y)
})

const blend = (gradient, ...stops) => {
  for (const [at, tone] of stops) gradient.addColorStop(at, tone)
  return gradient
}

/** Light that dies to both sides. */
const amid = (pen, from, to, tone, alpha = 'ff') =>
  blend(pen.createLinearGradient(from, 0, to, 0), [0, `${tone}00`], [0.3, tone + alpha], [0.7, tone + alpha], [1, `${tone}00`])

const shine = (pen, tone, blur) => Object.assign(pen, { shadowColor: tone, shadowBlur: blur * DENSITY })

const star = (pen, x, y, size) => {
  pen.fillStyle = blend(pen.createRadialGradient(x, y, 0, x, y, size), [0, '#fff'], [0.3, colour.warm], [1, `${colour.warm}80`])
  pen.beginPath()
  pen.moveTo(x + size, y)
  for (const [across, down] of [[0, 0.7], [-1, 0], [0, -0.7], [1, 0]]) pen.quadraticCurveTo(x, y, x + across * size, y + down * size)
  pen.fill()
}

const draw = (width, height, paint) => {
  const canvas = createCanvas(width * DENSITY, height * DENSITY), pen = canvas.getContext('2d')
  pen.scale(DENSITY, DENSITY)
  paint(pen)
  return sharp(canvas.toBuffer('image/png'))
}

/** The title over the rim of a planet at night, where one warm light keeps watch. */
const logo = draw(440, 220, (pen) => {
  shine(pen, `${colour.night}cc`, 12)
  pen.fillStyle = blend(pen.createLinearGradient(0, 24, 0, 136), [0, '#fff'], [0.55, colour.text], [1, colour.glow])
  write(pen, DISPLAY, '长夜舰桥', 216, 122, 112, 95)
  pen.fillStyle = colour.text
  write(pen, TEXT, '最后一支舰队，仍在航行', 220, 198, 24, 30)
  shine(pen, colour.light, 7)
  pen.fillStyle = amid(pen, 6, 434, colour.light)
  pen.beginPath()
  pen.moveTo(6, 168)
  pen.quadraticCurveTo(220, 130, 434, 168)
  pen.quadraticCurveTo(220, 137, 6, 168)
  pen.fill()
  shine(pen, colour.warm, 9)
  star(pen, 334, 156, 22)
})

const favicon = draw(96, 96, (pen) => {
  pen.fillStyle = blend(pen.createLinearGradient(0, 0, 0, 96), [0, colour.night], [1, colour.steel])
  pen.fillRect(0, 0, 96, 96)
  shine(pen, colour.light, 10)
  for (const [tone, y] of [[colour.light, 134], [colour.night, 143]]) {
    pen.fillStyle = tone
    pen.beginPath()
    pen.arc(48, y, 76, 0, 2 * Math.PI)
    pen.fill()
  }
  shine(pen, colour.warm, 6)
  for (const size of [40, 30]) star(pen, 48, 34, size)
})

const startFlag = draw(900, 170, (pen) => {
  pen.fillStyle = amid(pen, 0, 900, '#06171b', 'e6')
  pen.fillRect(0, 0, 900, 170)
  pen.save()
  pen.scale(1, 0.34)
  pen.fillStyle = blend(pen.createRadialGradient(450, 500, 0, 450, 500, 420), [0, `${colour.light}88`], [1, `${colour.light}00`])
  pen.fillRect(0, 0, 900, 500)
  pen.restore()
  pen.fillStyle = amid(pen, 0, 900, colour.light)
  pen.fillRect(0, 168, 900, 2)
  for (const side of [-1, 1]) {
    for (const [far, alpha] of [[216, 'ff'], [246, '99'], [276, '44']]) {
      pen.fillStyle = colour.light + alpha
      pen.beginPath()
      for (const [x, y] of [[0, 85], [18, 61], [30, 61], [12, 85], [30, 109], [18, 109]]) pen.lineTo(450 + side * (far + x), y)
      pen.fill()
    }
  }
  pen.fillStyle = colour.text
  write(pen, DISPLAY, '战斗开始', 446, 120, 100, 90)
})

const campFlag = (word, tone) => draw(40, 48, (pen) => {
  pen.fillStyle = tone
  pen.beginPath()
  for (const [x, y] of [[0, 0], [40, 0], [40, 38], [20, 48], [0, 38]]) pen.lineTo(x, y)
  pen.fill()
  pen.fillStyle = colour.night
  write(pen, DISPLAY, word, 19, 32, 31, 0)
})

const pictures = {
  'Places/logo': logo,
  'Atlas/BigTextures/Battle/startFlag': startFlag,
  'Atlas/BigTextures/Battle/attackerFlag': campFlag('攻', colour.warm),
  'Atlas/BigTextures/Battle/defenderFlag': campFlag('守', colour.glow),
}
for (const [name, picture] of Object.entries(pictures)) await picture.webp({ quality: 92, smartSubsample: true }).toFile(asset(`${name}.webp`))
await favicon.png({ palette: true }).toFile(asset('favicon.png'))
