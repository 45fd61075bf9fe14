// Draws every table of tables/ into an atlas: node build.mjs [all | a table | part of an icon's name] ...
// Without names, atlases whose lines have not changed are left alone, and unchanged objects, slow to render, are taken from them.
import fs from 'node:fs'
import { Resvg } from '@resvg/resvg-js'
import sharp from 'sharp'
import { asset, nineSlice, writeAtlas } from '../assets.mjs'
import { bordersOf, flat } from './kit/flat.mjs'
import { drawObjects } from './kit/objects.mjs'

const here = (name) => new URL(name, import.meta.url)
const DENSITY = 1.5 // picture points per unit of the game's layout: phones draw it that much larger
const SINGLES = 'BigTextures' // screens load these by path, so each is a file of its own
const OBJECTS = { quality: 88, alphaQuality: 90 }, PLATES = { nearLossless: true, quality: 60 } // bright icons would bleed into dark plates
const COLOURS = JSON.parse(fs.readFileSync(here('tables/colours.json')))
const tables = fs.readdirSync(here('tables')).filter((file) => file.endsWith('.txt')).map((file) => file.slice(0, -4))
const asked = (table, name) => process.argv.slice(2).some((word) => word === 'all' || (tables.includes(word) ? word === table : name.includes(word)))

/** A line holds name, look, glyphs, colours and size; "size n" sets the size for the lines below it. */
const read = (table) => {
  const lines = fs.readFileSync(here(`tables/${table}.txt`), 'utf8').split('\n').map((line) => line.replace(/(^|\s)# .*/, '').trim())
  const icons = []
  let size = '96'
  for (const line of lines.filter(Boolean)) {
    const [name, look, glyphs = '-', palette = 'light', own = size] = line.split(/\s+/)
    if (name === 'size') {
      size = look
      continue
    }
    const [w, h = w] = own.split('x').map(Number), colours = palette.split('+').map((colour) => COLOURS[colour] ?? colour)
    icons.push({ name, look, glyphs: glyphs === '-' ? [] : glyphs.split('+'), colours, c: colours[0], w, h, line: [look, glyphs, colours.join('+'), own].join(' ') })
  }
  return icons
}

const drawFlat = (icon) => {
  const { w, h } = icon
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${flat[icon.look](icon)}</svg>`
  return Buffer.from(new Resvg(svg, { fitTo: { mode: 'zoom', value: DENSITY } }).render().asPng())
}

/** A picture of the world map, which the places hold. */
const drawPlace = ({ glyphs: [name], w, h }) => sharp(asset(`Places/map-${name}.webp`)).resize(w * DENSITY, h * DENSITY).png().toBuffer()

/** An insect as the war room shows it, so that the breeds keep their sizes. */
const drawInsect = ({ glyphs: [model], w, h }) =>
  sharp(asset(`Atlas/BigTextures/WarRoomMapIcon/${model}.webp`)).resize(w * DENSITY, h * DENSITY, { fit: 'contain', background: '#0000' }).png().toBuffer()

const present = (table) => {
  const json = asset(`Atlas/${table}.json`)
  return fs.existsSync(json) ? JSON.parse(fs.readFileSync(json)).frames : {}
}

const cutOut = (table, { x: left, y: top, w: width, h: height }) => sharp(asset(`Atlas/${table}.webp`)).extract({ left, top, width, height }).png().toBuffer()

/** Gives each icon that has none its picture. */
const draw = async (icons) => {
  for (const icon of icons) {
    if (flat[icon.look]) icon.png = drawFlat(icon)
    else if (icon.look === 'place') icon.png = await drawPlace(icon)
    else if (icon.look === 'insect') icon.png = await drawInsect(icon)
  }
  await drawObjects(icons.filter((icon) => !icon.png), DENSITY)
}

const buildAtlas = async (table) => {
  const icons = read(table), frames = present(table)
  const kept = icons.filter(({ name, line }) => frames[name]?.line === line && !asked(table, name))
  if (kept.length === icons.length && Object.keys(frames).length === icons.length) return
  for (const icon of kept) icon.png = await cutOut(table, frames[icon.name].frame)
  await draw(icons)
  const pictures = icons.map((icon) => ({ name: icon.name, png: icon.png, ...nineSlice(bordersOf(icon)), line: icon.line }))
  await writeAtlas(table, pictures, DENSITY, icons.some(({ look }) => flat[look]) ? PLATES : OBJECTS)
  console.log(`${table}: ${icons.length} icons, ${icons.length - kept.length} of them new`)
}

/** A single picture does not remember its line: it is drawn when it is missing or asked for. */
const buildSingles = async (table) => {
  const file = ({ name }) => asset(`Atlas/${table}/${name}.webp`)
  const icons = read(table).filter((icon) => !fs.existsSync(file(icon)) || asked(table, icon.name))
  await draw(icons)
  for (const icon of icons) await sharp(icon.png).webp({ ...(flat[icon.look] ? PLATES : OBJECTS), effort: 6 }).toFile(file(icon))
}

for (const table of tables) await (table === SINGLES ? buildSingles : buildAtlas)(table)
