import { unescapeMarkup, type Markup } from './Markup';

/** What a tag changes; everything else comes from the label. */
interface RunStyle {
  color?: string;
  size?: number;
  bold?: boolean;
  underline?: boolean;
  link?: Link;
}

export interface Link {
  name: string;
  param: string;
}

/** A stretch of text in one style, or one picture within the text. */
export interface Run {
  text: string;
  image?: string;
  style: RunStyle;
}

const QUOTED = `["']([^"']*)["']`;
const IMAGE = new RegExp(`^img\\s+src=${QUOTED}\\s*/?$`);

const OPENING_TAGS: [name: string, pattern: RegExp, style: (first: string, second: string) => RunStyle][] = [
  ['color', /^color=(#[\da-f]{6})$/i, (color) => ({ color })],
  ['size', /^size=(\d{1,3})$/, (size) => ({ size: Number(size) })],
  ['b', /^b$/, () => ({ bold: true })],
  ['u', /^u$/, () => ({ underline: true })],
  ['on', new RegExp(`^on\\s+click=${QUOTED}(?:\\s+param=${QUOTED})?$`), (name, param) => ({ link: { name, param } })],
];

/** A stray or unknown tag stays in the text. */
export function parseMarkup(markup: Markup): Run[] {
  const runs: Run[] = [];
  const open: { name: string; style: RunStyle }[] = [];
  const style = (): RunStyle => Object.assign({}, ...open.map((tag) => tag.style));

  const obey = (tag: string): boolean => {
    if (tag.startsWith('/')) {
      const closed = open.findLastIndex(({ name }) => name === (tag === '/c' ? 'color' : tag.slice(1)));
      if (closed >= 0) open.splice(closed, 1);
      return closed >= 0;
    }
    const image = IMAGE.exec(tag)?.[1];
    if (image !== undefined) return runs.push({ text: '', image, style: style() }) > 0;
    for (const [name, pattern, styleOf] of OPENING_TAGS) {
      const match = pattern.exec(tag);
      if (match) return open.push({ name, style: styleOf(match[1] ?? '', match[2] ?? '') }) > 0;
    }
    return false;
  };

  markup.split(/(<[^<>]*>)/).forEach((token, index) => {
    const isTag = index % 2 === 1 && obey(token.slice(1, -1));
    if (!isTag && token !== '') runs.push({ text: unescapeMarkup(token), style: style() });
  });
  return runs;
}
