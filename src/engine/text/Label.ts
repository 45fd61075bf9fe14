import type { Run } from './parseMarkup';
import { TextView } from './TextView';
import { typeset, type Line } from './typeset';

/** Shows a text exactly as it stands. */
export class Label extends TextView {
  /** What happens to a text that is too wide. Set it in the layout. */
  overflow: 'wrap' | 'shrink' | 'ellipsis' = 'wrap';
  private value = '';

  get text(): string {
    return this.value;
  }

  set text(text: string) {
    if (text === this.value) return;
    this.value = text;
    this.refresh();
  }

  protected runs(): Run[] {
    return [{ text: this.value, style: {} }];
  }

  protected override setLines(limit: number): Line[] {
    if (this.overflow === 'wrap') return super.setLines(limit);
    if (this.overflow === 'shrink') return this.setShrunk(limit);
    const set = (text: string) => typeset([{ text, style: {} }], this.look, Infinity);
    const widthOf = (lines: Line[]) => Math.max(...lines.map((line) => line.width));
    const lines = set(this.value);
    if (widthOf(lines) <= limit) return lines;
    const letters = [...this.value];
    const cutAfter = (count: number) => set(`${letters.slice(0, count).join('')}…`);
    let [fitting, tooMany] = [0, letters.length];
    while (tooMany - fitting > 1) {
      const middle = Math.floor((fitting + tooMany) / 2);
      if (widthOf(cutAfter(middle)) <= limit) fitting = middle;
      else tooMany = middle;
    }
    return cutAfter(fitting);
  }
}
