/*
 * Draws one badge as a pressable cell with a mark for the chosen one. A press changes nothing in
 * the cell itself: it emits the badge's id, and the mark moves when the list is filled again with
 * new data.
 */
import { Component, NineSlice, prefab, type Node } from '@/engine';
import { Badge, type LegionBadge } from '@/legion/parts';
import type { LegionBadgeRow } from '@/legion/tables';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { Chosen, grid, Pressable } from '@/ui/kit';

export interface BadgeListItemData {
  Config: LegionBadgeRow;
  IsSelected: boolean;
}

class BadgeListItem extends Component {
  badge!: LegionBadge;
  mark!: Node;
  private badgeId = 0;

  setData({ Config, IsSelected }: BadgeListItemData): void {
    // The id goes to the picture and is also kept here, because the press has to report it later.
    this.badge.badgeId = this.badgeId = Config.badgeId;
    this.mark.active = IsSelected;
  }

  onBtnEventSelected(): void {
    EventMgr.emit(CustomEvents.SelectedLegionBadge, this.badgeId);
  }
}

export const badgeListItemPrefab = prefab(BadgeListItem, (item) => (
  <Pressable width={grid.cell} height={grid.cell} sound={EffectType.switch} onClick={() => item.onBtnEventSelected()}>
    <NineSlice frame="Kit/well" fill />
    <Badge ref={(badge) => (item.badge = badge)} size={88} />
    <Chosen ref={(mark) => (item.mark = mark.node)} name="Chosen" />
  </Pressable>
));
