/*
 * Shows the badge of the rank passed by the opener and the drop in that rank's daily box; the
 * merge into `PanelArgs` makes the rank id the panel's typed argument.
 */
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { GoodsRow } from '@/ui/goods';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { RankBadge } from './RankBadge';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The rank. */
    [UIPanelType.MilitaryRankRewardDetailPanel]: number;
  }
}

/** What a rank's supply box holds. */
export class MilitaryRankRewardDetailPanel extends UIPanelBase<number> {
  badge!: RankBadge;
  RewardBox!: GoodsRow;

  protected override onShow(rankId: number): void {
    this.badge.show(rankId);
    // An unknown rank asks for drop 0 instead of failing.
    this.RewardBox.showDrop(ResTableMgr.row(ResTableNames.militaryRankCfg, rankId)?.dailyRewardBox ?? 0);
  }
}
