import { cssFont, fonts, SET_SIZE, type Typeface } from './fonts';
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
const IMAGE_SCALE = 1.3;

const STOPS = '[，。、；：！？）》」』”’】…—,!?;) ]*';
const LEADING_STOPS = new RegExp(`^${STOPS}`, 'u');

// What stays together: a word or one other character, with the brackets before it and the stops after it.
const UNBREAKABLE = new RegExp(String.raw`[（《「『“‘【(]*(?:[A-Za-z\d.%+\-_/:']+|\P{M}\p{M}*)${STOPS}`, 'gu');

function toPiece(run: Run, base: TextStyle): Piece {
  const size = run.style.size ?? base.size;
  const font = cssFont(base.typeface, run.style.bold ?? base.bold);
  const width = run.image === undefined ? (fonts.measure(font, run.text) * size) / SET_SIZE : size * IMAGE_SCALE;
  return { ...run, font, size, x: 0, width };
}

/** The room for the stops that a run begins with: they belong to the last word before it, whatever its style. */
function stopsWidth(run: Run | undefined, base: TextStyle): number {
  const text = run?.text.match(LEADING_STOPS)?.[0].trimEnd();
  return run && text ? toPiece({ ...run, text }, base).width : 0;
}

/** Splits a piece where a line may end. */
function wordsOf(whole: Piece, base: TextStyle, maxWidth: number): Piece[] {
  if (whole.image !== undefined) return [whole];
  const pieceOf = (text: string) => toPiece({ ...whole, text }, base);
  const words = whole.text.match(UNBREAKABLE)?.map(pieceOf) ?? [];
  return words.flatMap((word) => (word.width <= maxWidth ? word : Array.from(word.text, pieceOf)));
}

function append(line: Line, piece: Piece, base: TextStyle): void {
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

/** Breaks runs into lines no wider than `maxWidth`. An empty text has one empty line. */
export function typeset(runs: readonly Run[], base: TextStyle, maxWidth: number): Line[] {
  const lines: Line[] = [];
  const newLine = (): Line => {
    const added = { pieces: [], size: base.size, width: 0, height: base.size * base.lineHeight };
    lines.push(added);
    return added;
  };
  let line = newLine();
  const fits = (width: number) => line.width + width <= maxWidth;
  for (const [index, run] of runs.entries()) {
    const paragraphs = run.text.split('\n');
    for (const [at, text] of paragraphs.entries()) {
      if (at > 0) line = newLine();
      const stops = at === paragraphs.length - 1 ? stopsWidth(runs[index + 1], base) : 0;
      const whole = toPiece({ ...run, text }, base);
      // What fits whole is left whole, which spares measuring its parts.
      const pieces = fits(whole.width + stops) ? [whole] : wordsOf(whole, base, maxWidth);
      for (const piece of pieces) {
        if (line.width > 0 && !fits(piece.width + (piece === pieces.at(-1) ? stops : 0))) line = newLine();
        append(line, piece, base);
      }
    }
  }
  return lines;
}
