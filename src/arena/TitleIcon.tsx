import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { caption } from '@/runtime/text';
import { Amount } from '@/ui/kit';
import type { ArenaRow } from './tables';

/** A title in a row of a list: its icon, with the level on its foot. */
export class TitleIcon extends Component {
  titleIcon!: Sprite;
  titleLevel!: Label;

  show({ titleIcon, titleUnderName }: ArenaRow): void {
    this.titleIcon.frame = `arena/${titleIcon}`;
    this.titleLevel.text = caption(titleUnderName);
  }
}

export const TitleIconView = element(
  prefab(TitleIcon, (view) => (
    <Sprite ref={(sprite) => (view.titleIcon = sprite)} width={64} height={64}>
      <Amount ref={(label) => (view.titleLevel = label)} right={-4} bottom={-2} />
    </Sprite>
  )),
);
