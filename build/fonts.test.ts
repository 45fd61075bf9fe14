import { create as openFont } from 'fontkit';
import { expect, it } from 'vitest';
import { FONT_STYLES, packFonts } from './fonts.ts';
import { parseRange } from './unicodeRange.ts';

it('draws our own texts from one small file and leaves every other character to one slice', async () => {
  const files = await packFonts('长夜舰桥');
  const filesFor = (character: string, family: string) =>
    String(files.get(FONT_STYLES))
      .split('\n')
      .map((rule) => /family:"(.+)";font-weight:(.+?);.*url\((.+)\);unicode-range:(.+)}/.exec(rule) ?? [])
      .filter(([, name, weight]) => name === family && weight !== '700')
      .filter(([, , , , range = '']) => parseRange(range).includes(character.charCodeAt(0)))
      .map(([, , , file]) => Buffer.from(files.get(`Fonts/${file}`) ?? ''));
  const draws = (file: Buffer, character: string) => {
    const font = openFont(file);
    return 'characterSet' in font && font.hasGlyphForCodePoint(character.charCodeAt(0));
  };

  const [subset] = filesFor('舰', 'Noto Sans SC');
  expect(subset?.length).toBeLessThan(30_000);
  for (const character of '长桥 A7') expect(filesFor(character, 'Noto Sans SC')).toEqual([subset]);
  for (const [character, family] of [
    ['舰', 'Noto Sans SC'],
    ['龘', 'Noto Sans SC'],
    ['舰', 'Smiley Sans'],
    ['7', 'Saira Semi Condensed'],
  ] as const) {
    expect(filesFor(character, family).map((file) => draws(file, character))).toEqual([true]);
  }
});
