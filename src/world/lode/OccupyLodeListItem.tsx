/*
 * Shows one attacker as a row of a list. The prefab below builds the nodes and hands them to the
 * component through refs; `setData` then writes badge, name and war phase into them.
 */
import { Component, prefab, Sprite, type Label } from '@/engine';
import { codeText } from '@/runtime/text';
import { ListRow, Name } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { WarPhaseView, type WarPhase } from '@/ui/war/WarPhase';
import type { LodeAttacker } from '@/world/messages';

/** A legion that has declared a war for the lode. */
class OccupyLodeListItem extends Component {
  bg!: ListRow;
  badge!: Sprite;
  nameLabel!: Label;
  phase!: WarPhase;

  /**
   * Needs the refs to have run, as the four fields are used unchecked. It overwrites all four
   * parts, so a row may be given another attacker later.
   */
  setData(attacker: LodeAttacker, index: number): void {
    this.bg.draw(index);
    this.badge.frame = frames.getSpriteFrameOfLegionBadge(attacker.badgeId);
    this.nameLabel.text = codeText(attacker.codeName) + attacker.legionName;
    this.phase.show(attacker);
  }
}

export const occupyLodeListItemPrefab = prefab(OccupyLodeListItem, (item) => (
  <ListRow ref={(ground) => (item.bg = ground)} left={0} right={0}>
    <Sprite ref={(sprite) => (item.badge = sprite)} width={56} height={56} fit="contain" left={12} />
    <Name ref={(label) => (item.nameLabel = label)} left={80} maxWidth={248} align="left" />
    <WarPhaseView ref={(phase) => (item.phase = phase)} right={16} />
  </ListRow>
));
