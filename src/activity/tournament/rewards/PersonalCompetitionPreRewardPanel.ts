/*
 * Fills the list of rewards from the tournament's reward table whenever the panel is shown, and
 * closes the panel on its key.
 */
import type { TournamentRewardsRow } from '@/activity/tournament/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

/** What the places of the tournament pay. */
export class PersonalCompetitionPreRewardPanel extends UIPanelBase {
  rewards!: DataList<Frozen<TournamentRewardsRow>>;

  protected override onShow(): void {
    const rows = ResTableMgr.rows(ResTableNames.tournamentRewardsCfg);
    // Rows whose drop has no entries are left out, so an index in the list can differ from that in
    // the table.
    this.rewards.fill(rows.filter(({ rankingReward }) => ResTableMgr.getDropCfgByID(rankingReward).length > 0));
  }

  onBtnEventClosed(): void {
    this.close();
  }
}
