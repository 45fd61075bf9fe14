/*
 * Lets the player pick a badge and reports the choice by event. The id passed on opening is marked
 * first; each press on a cell arrives as SelectedLegionBadge and moves the mark. Only the confirm
 * key emits ConfirmLegionBadge, so closing in another way leaves the caller's badge as it was.
 */
import { MapAffiliationType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { BadgeListItemData } from './BadgeListItem';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The badge to mark. */
    [UIPanelType.BadgeListPanel]: number;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    SelectedLegionBadge: number;
    ConfirmLegionBadge: number;
  }
}

/** Picks one of the players' badges. */
export class BadgeListPanel extends UIPanelBase<number> {
  list!: DataList<BadgeListItemData>;

  protected override readonly wiring = [onEvent(CustomEvents.SelectedLegionBadge, (badgeId) => this.mark(badgeId))];
  /**
   * The id that confirming sends, kept in step with the list by mark.
   */
  private marked = 0;

  protected override onShow(badgeId: number): void {
    this.mark(badgeId);
  }

  onBtnEventConfirm(): void {
    EventMgr.emit(CustomEvents.ConfirmLegionBadge, this.marked);
    this.close();
  }

  private mark(badgeId: number): void {
    const badges = ModelMgr.LegionModel.getLegionBadgeListByType(MapAffiliationType.HUMEN_ACTOR);
    this.marked = badgeId;
    // Every row is made anew, so the earlier mark disappears without being cleared. An id that no
    // row has leaves the list unmarked.
    this.list.fill(badges.map((Config) => ({ Config, IsSelected: Config.badgeId === badgeId })));
  }
}
