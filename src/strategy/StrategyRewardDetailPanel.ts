/*
 * Lists what one contribution box pays: a row for each pass level of a personal box, a single row
 * for a legion's. The box comes in as the panel's argument, and refresh compares its drops with
 * the levels already paid and with the player's own level.
 */
import type { Node } from '@/engine';
import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import { EventContributionType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { DataList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { StrategyBoxData } from './AddedlRewardItem';
import type { StrategyBoxRewardData } from './StrategyRewardDetailItem';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.StrategyRewardDetailPanel]: StrategyBoxData;
  }
}

const HEIGHTS = { [EventContributionType.PERSON]: 609, [EventContributionType.LEGION]: 429 };

/** What a box pays, for each pass level. */
export class StrategyRewardDetailPanel extends UIPanelBase<StrategyBoxData> {
  Body!: Node;
  rows!: DataList<StrategyBoxRewardData>;
  BtnLevelup!: Node;

  protected override refresh(): void {
    const { Type, RewardConfig, EventData } = this.cachedParms;
    const passLevel = ModelMgr.PlayerModel.getPlayerPassLevel();
    // A box that has paid nothing may have no entry.
    const taken = EventData.contributionReward[RewardConfig.boxId] ?? [];
    const isLegions = Type === EventContributionType.LEGION;
    // Order matters here, because the position stands for the level: index 2 is pass level 3.
    const drops = isLegions ? [RewardConfig.legionReward] : Object.values(RewardConfig.personalReward).map(Number);
    // With pass level 2, taken [1] and three drops, row 1 is taken, row 2 is open and row 3 is
    // locked.
    this.rows.fill(
      drops.map((dropId, index) => ({
        Type,
        PassCheckLevel: index + 1,
        dropId,
        IsGet: isLegions ? taken.length > 0 : taken.includes(index + 1),
        IsLock: !isLegions && index + 1 > passLevel,
      })),
    );
    this.Body.height = HEIGHTS[Type];
    this.BtnLevelup.active = !isLegions && passLevel < PassCheckLevel.Super;
  }

  onBtnEventLevelupPassCheck(): void {
    this.close();
    UIManager.showPanel(UIPanelType.PassCheckPanel);
  }
}
