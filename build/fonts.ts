import { createHash, randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { create as openFont } from 'fontkit';
import subsetFont from 'subset-font';
import type { Files } from './content.ts';
import { ROOT } from './sources.ts';
import { formatRange, parseRange } from './unicodeRange.ts';

export const FONT_STYLES = 'Fonts/fonts.css';

const NOTO = join(ROOT, 'node_modules/@fontsource/noto-sans-sc');
const SAIRA = join(ROOT, 'node_modules/@fontsource/saira-semi-condensed');
const SMILEY = join(ROOT, 'node_modules/@chinese-fonts/dyh/dist/SmileySans-Oblique');
const CACHE = join(ROOT, 'node_modules/.cache/fonts');
const WEIGHTS = ['500', '700'];
const ASCII = parseRange('U+20-7e');

interface Face {
  family: string;
  weight: string;
  name: string;
  data: Buffer;
  codePoints: number[];
}

const digest = (...parts: (string | Buffer)[]) =>
  parts
    .reduce((hash, part) => hash.update(part), createHash('sha256'))
    .digest('hex')
    .slice(0, 12);

function glyphsOf(data: Buffer): number[] {
  const font = openFont(data);
  if (!('characterSet' in font)) throw new Error('Expected one font, not a collection');
  return font.characterSet.filter((point) => font.hasGlyphForCodePoint(point));
}

/** The part of a font that draws the wanted characters. Cutting takes seconds, so the results are kept. */
async function cut(file: string, wanted: ReadonlySet<number>): Promise<Pick<Face, 'data' | 'codePoints'>> {
  const whole = readFileSync(file);
  const codePoints = glyphsOf(whole).filter((point) => wanted.has(point));
  const text = String.fromCodePoint(...codePoints);
  const kept = join(CACHE, `${digest(whole, text)}.woff2`);
  if (!existsSync(kept)) {
    // Renamed into place: another build may be reading the same cache.
    const draft = join(CACHE, randomUUID());
    mkdirSync(CACHE, { recursive: true });
    writeFileSync(draft, await subsetFont(whole, text, { targetFormat: 'woff2' }));
    renameSync(draft, kept);
  }
  return { data: readFileSync(kept), codePoints };
}

async function notoFaces(weight: string, own: ReadonlySet<number>): Promise<Face[]> {
  const family = 'Noto Sans SC';
  const fileOf = (slice: string) => join(NOTO, `files/noto-sans-sc-${slice}-${weight}-normal.woff2`);
  const subset = await cut(fileOf('chinese-simplified'), own);
  const taken = new Set(subset.codePoints);
  const ranges: Record<string, string> = JSON.parse(readFileSync(join(NOTO, 'unicode.json'), 'utf8'));
  // A browser fetches every face whose range meets a text, so no slice may claim what the subset has.
  const slices = Object.entries(ranges).map(([key, range]) => {
    const slice = key.replace(/[[\]]/g, '');
    const codePoints = parseRange(range).filter((point) => !taken.has(point));
    return { family, weight, name: `noto-${weight}-slice-${slice}`, data: readFileSync(fileOf(slice)), codePoints };
  });
  return [...slices, { family, weight, name: `noto-${weight}-own`, ...subset }];
}

function sairaFace(weight: string): Face {
  const data = readFileSync(join(SAIRA, `files/saira-semi-condensed-latin-${weight}-normal.woff2`));
  return { family: 'Saira Semi Condensed', weight, name: `saira-${weight}`, data, codePoints: glyphsOf(data) };
}

/** Titles are always texts of our own, so the rest of this font is left out. It has one cut for every weight. */
function smileyFaces(own: ReadonlySet<number>): Promise<Face[]> {
  const files = readdirSync(SMILEY).filter((name) => name.endsWith('.woff2'));
  const face = { family: 'Smiley Sans', weight: '100 900', name: 'smiley' };
  return Promise.all(files.map(async (file) => ({ ...face, ...(await cut(join(SMILEY, file), own)) })));
}

/** The font files and their style sheet: one subset that draws `ownText`, and slices for whatever else players write. */
export async function packFonts(ownText: string): Promise<Files> {
  const own = new Set([...ASCII, ...[...new Set(ownText)].map((character) => character.codePointAt(0) ?? 0)]);
  const noto = await Promise.all(WEIGHTS.map((weight) => notoFaces(weight, own)));
  const faces = [...noto.flat(), ...WEIGHTS.map(sairaFace), ...(await smileyFaces(own))];

  const files: Files = new Map();
  const rules = faces
    .filter((face) => face.codePoints.length > 0)
    .map(({ family, weight, name, data, codePoints }) => {
      const file = `${name}-${digest(data)}.woff2`;
      files.set(`Fonts/${file}`, data);
      return `@font-face{font-family:"${family}";font-weight:${weight};font-display:swap;src:url(${file});unicode-range:${formatRange(codePoints)}}`;
    });
  return files.set(FONT_STYLES, rules.join('\n'));
}
