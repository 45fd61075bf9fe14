/*
 * Draws one buff as a small pressable cell. setData stores the buff and repaints the cell from it,
 * and a press hands that stored buff, with the cell's world position, to the callback given to
 * buffItemPrefab.
 */
import type { CampaignBuffInfo } from '@/campaign/messages';
import { Component, NineSlice, prefab, Sprite, type Label, type Point } from '@/engine';
import { BuffType } from '@/runtime/config/CommonEnum';
import { Amount, HEAVY_OUTLINE, Pressable } from '@/ui/kit';
import { buffLook } from './looks';

/** A tactic at work, or a characteristic that weighs on the player. */
class CampaignBuffItem extends Component {
  ground!: NineSlice;
  icon!: Sprite;
  rounds!: Label;
  buff: CampaignBuffInfo | null = null;

  setData(buff: CampaignBuffInfo): void {
    this.buff = buff;
    this.ground.frame = buff.buffType === BuffType.TACTIC ? 'Kit/cell-2' : 'Kit/cell-empty';
    this.icon.frame = buffLook(buff)?.icon ?? '';
    // Only a positive time is printed: 3 gives "3", while 0 or a negative value leaves the label
    // blank.
    this.rounds.text = buff.time > 0 ? String(buff.time) : '';
  }
}

/**
 * The handler reads item.buff when pressed, so a refilled cell reports its latest buff and an
 * unfilled one does nothing.
 */
export const buffItemPrefab = (onPick: (buff: CampaignBuffInfo, at: Point) => void) =>
  prefab(CampaignBuffItem, (item) => (
    <Pressable width={68} height={68} onClick={() => item.buff && onPick(item.buff, item.node.toWorld())}>
      <NineSlice ref={(ground) => (item.ground = ground)} fill />
      <Sprite ref={(icon) => (item.icon = icon)} width={52} height={52} />
      <Amount ref={(label) => (item.rounds = label)} size={24} outline={HEAVY_OUTLINE} right={2} bottom={0} />
    </Pressable>
  ));
