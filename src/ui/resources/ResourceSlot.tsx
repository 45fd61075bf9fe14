/*
 * Draws one resource as icon, amount, optional fill bar and optional add button, and opens its tip
 * when tapped. `createSlot` builds the nodes for a given kind, whose refs fill the component's
 * fields, and then assigns the kind itself. From then on `refresh` and `showTip` read the current
 * amounts from the player model, while the kind supplies the id, texts and actions.
 */
import {
  Component,
  component,
  ease,
  Layout,
  prefab,
  scaleTo,
  Sprite,
  stopTweens,
  tween,
  type Label,
  type Node,
  type ProgressBar,
} from '@/engine';
import type { ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, captionTitle, richCaption } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { Bar, Name, OUTLINE, Pressable, Row, SignButton } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { WidgetText } from '@/ui/WidgetText';
import type { ResourceColumn } from './tables';

export interface SlotKind {
  id: ResourceId;
  column: ResourceColumn;
  /** Text id of its tip. */
  about: number;
  /** What comes back by itself, for the tip. */
  income?: () => number;
  /**
   * False leaves the bar's node inactive, though its progress is still updated.
   */
  hasBar: boolean;
  /**
   * Without it the slot has no add button at all.
   */
  add?: () => void;
}

const ICON = 40;

/** One resource of the bar. */
export class ResourceSlot extends Component {
  /**
   * Set by `createSlot` only after the nodes exist, so `refresh` and `showTip` must not run
   * earlier.
   */
  kind!: SlotKind;
  icon!: Node;
  amount!: Label;
  bar!: ProgressBar;

  refresh(): void {
    const { cur, max } = ModelMgr.PlayerModel.getActorResource(this.kind.id);
    this.amount.text = Util.getPropertyFormatString(cur);
    // A share of the maximum: 100000 of 200000 gives 0.5.
    this.bar.progress = cur / max;
  }

  /**
   * Tweens still running on the icon are stopped first, otherwise an earlier pulse would go on
   * changing the same scale. The icon jumps to 1.4 and settles back to 1 in 0.3 seconds.
   */
  pulseIcon(): void {
    stopTweens(this.icon);
    this.icon.scale = 1.4;
    tween(this.icon, scaleTo(0.3, 1, ease.cubicOut));
  }

  /**
   * A kind without income passes 0 to the text. The note about a full store appears from the
   * maximum on: 200000 of 200000 has it, 199999 does not.
   */
  showTip(): void {
    if (!ModelMgr.PlayerModel.getPlayerData()) return;
    const { id, about, income } = this.kind;
    const { cur, max } = ModelMgr.PlayerModel.getActorResource(id);
    EventMgr.emit(CustomEvents.ShowItemTips, {
      Title: captionTitle(about),
      Content: richCaption(about, cur, max, income?.() ?? 0, cur < max ? '' : caption(WidgetText.StoreFull)),
      WorldPosition: this.icon.toWorld(),
    });
  }
}

/**
 * The prefab is made anew for each kind, because the frame, the bar and the add button depend on
 * it.
 */
export function createSlot(kind: SlotKind): ResourceSlot {
  const slot = prefab(ResourceSlot, (slot) => (
    <Row gap={0} height={64}>
      <Pressable name="BtnTip" with={component(Layout, { gap: 6 })} height={64} onClick={() => slot.showTip()}>
        <node width={ICON} height={ICON}>
          <Sprite
            ref={(icon) => (slot.icon = icon.node)}
            frame={frames.getSpriteFrameOfCostItem(kind.id)}
            width={ICON}
            height={ICON}
            fit="contain"
          />
        </node>
        <Name ref={(label) => (slot.amount = label)} name="Amount" bold outline={OUTLINE}>
          <Bar ref={(bar) => (slot.bar = bar)} left={0} right={0} bottom={-9} height={4} active={kind.hasBar} />
        </Name>
      </Pressable>
      {kind.add && (
        <SignButton name="BtnAdd" sign="add" size={26} tone="light" width={40} minTouchSize={48} onClick={kind.add} />
      )}
    </Row>
  )).instantiate();
  slot.kind = kind;
  // Slots are found by this name, so it has to stay equal to the column.
  slot.node.name = kind.column;
  return slot;
}
