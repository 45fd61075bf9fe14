/*
 * Draws one line for the player's own collection of one resource kind: an icon, a name or an idle
 * caption, and a countdown. The prefab puts the sprite, label and clock into the component's
 * fields while it builds the nodes, and refresh then reads the player's fortress info afresh and
 * fills them. Nothing here listens for changes, so the owner of a line sets type and calls refresh
 * again when the collection changes.
 */
import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { CellTime, type CellClock } from '@/fortress/cells';
import { FortressText } from '@/fortress/FortressText';
import { collectionOf } from '@/fortress/rules/collecting';
import { FortressResType, ResourceId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Body, palette } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { resourceName, resourceRow } from './resources';

const KINDS = {
  [FortressResType.ALLOY]: { goods: ResourceId.ALLOY, idle: FortressText.AlloyIdle },
  [FortressResType.ENERGY]: { goods: ResourceId.ENERGY, idle: FortressText.EnergyIdle },
};

/** The player's collection of one kind. */
export class CollectInfoItem extends Component {
  icon!: Sprite;
  label!: Label;
  clock!: CellClock;
  type = FortressResType.ALLOY;

  refresh(): void {
    const { index, resId, endTime } = collectionOf(ModelMgr.PlayerModel.getMyFortressInfo(), this.type);
    const { goods, idle } = KINDS[this.type];
    this.icon.frame = frames.getSpriteFrameOfCostItem(goods);
    // Index 0 means that nothing of this kind is being collected. The label then takes the muted
    // idle caption, and resId isn't looked up.
    this.label.text = index === 0 ? caption(idle) : resourceName(resourceRow(resId));
    this.label.color = index === 0 ? palette.muted : palette.text;
    this.clock.countTo(endTime);
  }
}

export const CollectLine = element(
  prefab(CollectInfoItem, (line) => (
    <node width={300} height={36}>
      <Sprite ref={(sprite) => (line.icon = sprite)} left={0} width={32} height={32} fit="contain" />
      <Body ref={(label) => (line.label = label)} left={40} />
      <CellTime ref={(clock) => (line.clock = clock)} size={22} right={0} />
    </node>
  )),
);
