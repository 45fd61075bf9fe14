/*
 * Shows the words of an outcome on a strip that fades in, rises and vanishes, then calls back. The
 * strip's active flag doubles as the state that `isShowing` reports.
 */
import {
  call,
  Component,
  element,
  fadeIn,
  moveBy,
  type NineSlice,
  parallel,
  prefab,
  stopTweens,
  tween,
  type Label,
} from '@/engine';
import type { EquipStrengthenResult } from '@/goods/backpack/strengthenResult';
import { DialogTitle, ToastGround } from '@/ui/kit';

const STYLES = {
  success: { ground: 'Kit/row-own', color: '#FFFAF2', outline: '#eebd26', shadow: '#DCB336' },
  failure: { ground: 'Kit/toast', color: '#f2fafe', outline: '#6ca7da', shadow: '#3d80ad' },
};

/** The outcome in words, which rise from the piece and go. */
export class EquipStrengthTips extends Component {
  ground!: NineSlice;
  words!: Label;
  shadow!: Label;

  get isShowing(): boolean {
    return this.ground.node.active;
  }

  /**
   * The words first rise 20 while they fade in, then 90 more, 0.6 seconds in all. The moves are
   * relative, so a run still under way is stopped and the strip put back to 0 before the next
   * begins.
   */
  show({ text, isSuccess }: EquipStrengthenResult, onEnd: () => void): void {
    const { ground, words, shadow } = this;
    const body = ground.node;
    const style = isSuccess ? STYLES.success : STYLES.failure;
    ground.frame = style.ground;
    words.text = shadow.text = text;
    words.color = style.color;
    words.outline = { color: style.outline, width: 1 };
    shadow.color = style.shadow;
    stopTweens(body);
    body.setPosition(0, 0);
    body.opacity = 0;
    body.active = true;
    tween(
      body,
      parallel(moveBy(0.4, { x: 0, y: 20 }), fadeIn(0.4)),
      moveBy(0.2, { x: 0, y: 90 }),
      call(() => {
        // Hidden before the callback, so that views redrawn by it already find `isShowing` false.
        body.active = false;
        onEnd();
      }),
    );
  }
}

/**
 * The shadow comes first and 3 lower, so it lies behind the words. The inner strip moves, not the
 * outer node that the owner places.
 */
export const StrengthTipsView = element(
  prefab(EquipStrengthTips, (tips) => (
    <node>
      <ToastGround ref={(ground) => (tips.ground = ground)} width={340} height={68} active={false}>
        <DialogTitle ref={(label) => (tips.shadow = label)} y={-3} />
        <DialogTitle ref={(label) => (tips.words = label)} />
      </ToastGround>
    </node>
  )),
);
