import { cssFont, fonts, type Typeface } from './fonts';
import type { Run } from './parseMarkup';

export interface TextStyle {
  typeface: Typeface;
  size: number;
  bold: boolean;
  /** As a multiple of the size. */
  lineHeight: number;
}

export interface Piece extends Run {
  font: string;
  size: number;
  x: number;
  width: number;
}

export interface Line {
  pieces: Piece[];
  /** Of the largest piece. */
  size: number;
  width: number;
  height: number;
}

/** A picture in a text is a square, this much larger than the letters. */
export const IMAGE_SCALE = 1.3;

// What stays together: a word or one other character, with the brackets before it and the stops after it.
const UNBREAKABLE = /\n|[（《「『“‘【(]*(?:[A-Za-z\d.%+\-_/:']+|\P{M}\p{M}*)[，。、；：！？）》」』”’】…—,!?;) ]*/gu;

function toPiece(run: Run, base: TextStyle): Piece {
  const size = run.style.size ?? base.size;
  const font = cssFont(base.typeface, size, run.style.bold ?? base.bold);
  const width = run.image === undefined ? fonts.measure(font, run.text) : size * IMAGE_SCALE;
  return { ...run, font, size, x: 0, width };
}

/** Splits a run where a line may end. What fits whole is left whole, which spares measuring its parts. */
function* breakable(run: Run, base: TextStyle, maxWidth: number, room: () => number): Generator<Piece | 'newline'> {
  if (run.image !== undefined) return yield toPiece(run, base);
  for (const [index, text] of run.text.split('\n').entries()) {
    if (index > 0) yield 'newline';
    const whole = toPiece({ ...run, text }, base);
    if (whole.width <= room()) {
      yield whole;
      continue;
    }
    for (const word of text.match(UNBREAKABLE) ?? []) {
      const piece = toPiece({ ...run, text: word }, base);
      if (piece.width <= maxWidth) yield piece;
      else for (const letter of word) yield toPiece({ ...run, text: letter }, base);
    }
  }
}

/** Breaks runs into lines no wider than `maxWidth`. An empty text has one empty line. */
export function typeset(runs: readonly Run[], base: TextStyle, maxWidth: number): Line[] {
  const lines: Line[] = [];
  const newLine = (): Line => {
    const added = { pieces: [], size: base.size, width: 0, height: base.size * base.lineHeight };
    lines.push(added);
    return added;
  };
  let line = newLine();
  for (const run of runs) {
    for (const piece of breakable(run, base, maxWidth, () => maxWidth - line.width)) {
      if (piece === 'newline' || (line.width > 0 && line.width + piece.width > maxWidth)) line = newLine();
      if (piece === 'newline') continue;
      const last = line.pieces.at(-1);
      if (last?.style === piece.style && piece.image === undefined) {
        last.text += piece.text;
        last.width += piece.width;
      } else {
        line.pieces.push({ ...piece, x: line.width });
      }
      line.width += piece.width;
      line.size = Math.max(line.size, piece.size);
      line.height = line.size * base.lineHeight;
    }
  }
  return lines;
}
