import type { ICanvasRenderingContext2D } from 'pixi.js';
import { Signal } from '../core/Signal';
import { platform } from '../platform';

export const FONT_FAMILIES = {
  text: '"Saira Semi Condensed", "Noto Sans SC", sans-serif',
  title: '"Smiley Sans", "Noto Sans SC", sans-serif',
};

export type Typeface = keyof typeof FONT_FAMILIES;

/** Texts are measured and painted in this one, and scaled: a browser takes milliseconds to set up a further size. */
export const SET_SIZE = 100;
const MOST_WIDTHS = 20_000;

export const cssFont = (typeface: Typeface, bold: boolean, size = SET_SIZE): string =>
  `${bold ? 700 : 500} ${size}px ${FONT_FAMILIES[typeface]}`;

/** Measures text, and fetches the glyphs that it lacks. */
class Fonts {
  /** Glyphs have arrived: what was measured or drawn before may be wrong. */
  readonly changed = new Signal();
  private readonly widths = new Map<string, number>();
  private context: ICanvasRenderingContext2D | null = null;
  /** By face. It takes a browser long to say what it lacks, so all texts of a new screen are one question. */
  private readonly questions = new Map<string, { text: string; answer: Promise<void> }>();

  measure(font: string, text: string): number {
    const key = `${font}\n${text}`;
    const known = this.widths.get(key);
    if (known !== undefined) return known;
    this.context ??= platform().createCanvas().getContext('2d');
    if (!this.context) throw new Error('Text cannot be measured without a canvas');
    this.context.font = font;
    const { width } = this.context.measureText(text);
    if (this.widths.size >= MOST_WIDTHS) this.widths.clear();
    this.widths.set(key, width);
    return width;
  }

  /** Resolves when the glyphs are there or cannot be had; the text then shows in a font of the system. */
  require(face: string, text: string): Promise<void> {
    const earlier = this.questions.get(face);
    if (earlier) {
      earlier.text += text;
      return earlier.answer;
    }
    const question = { text, answer: Promise.resolve() };
    this.questions.set(face, question);
    return (question.answer = question.answer.then(() => {
      this.questions.delete(face);
      return this.load(face, question.text);
    }));
  }

  /** Loads every face for a sample of the game's own texts, so that the first screen is drawn once. */
  async preload(sample: string): Promise<void> {
    const faces = [cssFont('text', false), cssFont('text', true), cssFont('title', false)];
    await Promise.all(faces.map((font) => this.require(font, sample)));
  }

  private async load(face: string, text: string): Promise<void> {
    const loading = platform().loadGlyphs(face, text);
    if (!loading) return;
    try {
      await loading;
    } catch {
      return;
    }
    this.widths.clear();
    this.changed.emit();
  }
}

export const fonts = new Fonts();
