/*
 * Fills a band with an outcome's title, colour and two pictures. `show` sets the text at once and
 * leaves the pictures to `prepare`, which can also be called earlier by itself. Only the band's
 * own picture reports back; the word's picture is merely assigned.
 */
import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { caption } from '@/runtime/text';
import { EventTitle, palette } from '@/ui/kit';
import type { Outcome } from './outcomes';

/** The band that says victory, defeat or draw. */
export class OutcomeFlag extends Component {
  flag!: Sprite;
  word!: Sprite;
  title!: Label;

  /** Calls back when the band's picture has arrived, or failed. */
  show(outcome: Outcome, onLoaded?: (hasPicture: boolean) => void): void {
    this.title.text = caption(outcome.title);
    this.title.color = palette[outcome.tone];
    this.prepare(outcome, onLoaded);
  }

  /** Brings the pictures alone, ahead of `show`. */
  prepare({ flag, word }: Outcome, onLoaded?: (hasPicture: boolean) => void): void {
    this.word.picture = `Atlas/BigTextures/${word}`;
    ResCache.LoadBigTexture(flag, (_error, texture) => {
      // The load may end after the band is destroyed. Then nothing is touched and `onLoaded` is
      // not called either.
      if (!this.isValid) return;
      // A failed load clears the band's picture, and the callback gets false.
      this.flag.texture = texture ?? null;
      onLoaded?.(texture !== undefined);
    });
  }
}

export const OutcomeFlagView = element(
  prefab(OutcomeFlag, (view) => (
    <Sprite ref={(sprite) => (view.flag = sprite)} width={900} height={170}>
      <Sprite ref={(sprite) => (view.word = sprite)} width={160} height={160} x={-120} />
      <EventTitle ref={(label) => (view.title = label)} size={116} x={70} />
    </Sprite>
  )),
);
