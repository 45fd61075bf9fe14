/*
 * Spreads the fighters over places that are already children of the table, one load for each stage
 * of a fighter whose place is found. Places that nobody reaches are not touched here. The reports
 * of a place come back as an event, which opens them in a hover panel.
 */
import type { Node } from '@/engine';
import type { TournamentStrongerInfo } from '@/activity/tournament/messages';
import { StrongStatusType, type TournamentStageType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { CompetitionTableItem } from './CompetitionTableItem';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CompetitionTablePanel]: TournamentStrongerInfo[];
  }
}

/** Who of the sixteen has beaten whom. A place opens the fights that were fought there. */
export class CompetitionTablePanel extends UIPanelBase<TournamentStrongerInfo[]> {
  table!: Node;

  protected override readonly wiring = [
    onEvent(CustomEvents.TournamentReports, ({ list }) =>
      UIManager.showHoverPanel(UIPanelType.PersonalCompetitionRecordPanel, list),
    ),
  ];

  protected override onShow(strongest: TournamentStrongerInfo[]): void {
    this.loadServerData(strongest);
  }

  onBtnEventClosed(): void {
    this.close();
  }

  loadServerData(strongest: readonly TournamentStrongerInfo[]): void {
    const items = this.table.getComponentsInChildren(CompetitionTableItem);
    const { uid } = ModelMgr.PlayerModel.getBasicInfo();
    for (const ServerData of strongest) {
      for (const [stage, places] of Object.entries(ServerData.map)) {
        // Just the first entry of a stage counts: { 3: { 9: WIN } } gives stage 3, place 9 and
        // State WIN. An empty stage leaves place undefined, which turns into NaN and fits no item.
        const [[place, State = StrongStatusType.DEFAULT] = []] = Object.entries(places);
        const fits = ({ StageType, SortNum }: CompetitionTableItem) =>
          StageType === (Number(stage) as TournamentStageType) && SortNum === Number(place);
        // A place that the table does not have, such as 99, is passed over.
        items.find(fits)?.load({ ServerData, State, IsSelf: ServerData.uid === uid });
      }
    }
  }
}
