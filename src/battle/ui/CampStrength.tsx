/*
 * Shows a camp's strength as a coloured number and a bar, in two mirrored layouts. `show` writes a
 * state at once; `showLosses` writes the state after a battle and lets the bar run down to it. The
 * layout sets the colour while the prefab is built, so it is there before the first `show`.
 */
import type { TroopsResult } from '@/battle/messages';
import {
  Component,
  element,
  lerp,
  prefab,
  progress,
  trustMarkup,
  tween,
  type Label,
  type ProgressBar,
  type RichText,
} from '@/engine';
import { colored, levelText } from '@/runtime/text';
import { Bar, Caption, Name, palette, RichBody, Row } from '@/ui/kit';

const SHRINK_SECONDS = 50 / 60;

/** A camp's name and level, and its troops as a number and a bar. */
export class CampStrength extends Component {
  nameLabel!: Label;
  levelLabel!: Label;
  troopsLabel!: RichText;
  bar!: ProgressBar;
  color!: string;

  showLevel(level: number): void {
    this.levelLabel.text = levelText(level);
    // The label starts inactive, so a panel that never calls this shows the name alone.
    this.levelLabel.node.active = true;
  }

  show(troops: number, most: number): void {
    this.troopsLabel.text = trustMarkup(`${colored(troops, this.color)}/${most}`);
    // Without the check, 0 of 0 would make the progress NaN.
    this.bar.progress = most > 0 ? troops / most : 0;
  }

  /** The bar shrinks from full; that of a camp that never had troops stays so. */
  showLosses({ totalSoldier: most, hurtSoldier, deadSoldier }: TroopsResult): void {
    this.show(most - hurtSoldier - deadSoldier, most);
    // `show` has just set the bar to its final share, which must be read before the next line
    // fills it: 1000 troops with 300 hurt and 200 dead give 0.5.
    const target = most > 0 ? this.bar.progress : 1;
    this.bar.progress = 1;
    tween(
      this.node,
      progress(SHRINK_SECONDS, (share) => (this.bar.progress = lerp(1, target, share))),
    );
  }
}

/**
 * The name hangs on the outer edge and the troops on the inner one.
 */
const layout = (outer: 'left' | 'right', inner: 'left' | 'right') =>
  element(
    prefab(CampStrength, (view) => {
      const isLeft = outer === 'left';
      view.color = isLeft ? palette.light : palette.enemy;
      return (
        <node width={366} height={48}>
          <Row {...{ [outer]: 0 }} top={0}>
            <Name ref={(label) => (view.nameLabel = label)} maxWidth={168} overflow="shrink" bold />
            <Caption ref={(label) => (view.levelLabel = label)} tone="soft" active={false} />
          </Row>
          <RichBody ref={(text) => (view.troopsLabel = text)} {...{ [inner]: 0 }} top={2} tone="soft" />
          <Bar
            ref={(bar) => (view.bar = bar)}
            kind={isLeft ? 'light' : 'enemy'}
            left={0}
            right={0}
            bottom={0}
            scaleX={isLeft ? 1 : -1}
          />
        </node>
      );
    }),
  );

export const LeftStrength = layout('left', 'right');
export const RightStrength = layout('right', 'left');
