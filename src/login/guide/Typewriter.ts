import { Component, RichText, trustMarkup } from '@/engine';
import { getNextRTContentData, getRealContentString, REST, type TypingData } from './rules/typing';

const NOTHING: TypingData = { String: '', EndString: '', CurrIndex: 0 };

/** Types a line letter by letter into the rich text on its node. */
export class Typewriter extends Component {
  private line = NOTHING;
  private letterSeconds = 0;
  private restSeconds = 0;

  get isTyping(): boolean {
    return this.line.CurrIndex < this.line.String.length;
  }

  type(line: string, [letter, rest]: readonly [letter: string, rest: string]): void {
    [this.letterSeconds, this.restSeconds] = [Number(letter), Number(rest)];
    this.line = { String: line, EndString: '', CurrIndex: 0 };
    this.write('');
    this.schedule(this.next, this.letterSeconds);
  }

  /** Shows what is left of the line at once. */
  finish(): void {
    this.unscheduleAll();
    if (this.isTyping) this.write(this.line.String);
    this.line = NOTHING;
  }

  private readonly next = (): void => {
    const { String: line } = this.line;
    const { Index, String: part, EndString } = getNextRTContentData(this.line);
    if (Index + 1 >= line.length) return this.finish();
    this.line = { String: line, EndString, CurrIndex: Index + 1 };
    this.write(part);
    if (line[Index] === REST) this.rest();
  };

  private rest(): void {
    this.unscheduleAll();
    this.scheduleOnce(() => {
      this.schedule(this.next, this.letterSeconds);
      this.next();
    }, this.restSeconds);
  }

  private write(line: string): void {
    this.node.requireComponent(RichText).text = trustMarkup(getRealContentString(line));
  }
}
