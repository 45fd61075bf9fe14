/*
 * Shows the goods still to be had for one pass level, which the caller passes as the panel's
 * argument. A refresh turns the model's drops into goods and from them chooses between two
 * buttons: claim the goods, or go to the strategy panel.
 */
import type { Node } from '@/engine';
import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { goodsOfDrop } from '@/ui/goods';
import type { DataList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.PassCheckRewardPanel]: PassCheckLevel;
  }
}

/** What earlier boxes hold for a pass level. */
export class PassCheckRewardPanel extends UIPanelBase<PassCheckLevel> {
  goods!: DataList<CommonGoodsInfo>;
  BtnStrategy!: Node;
  BtnReward!: Node;

  protected override refresh(): void {
    const level = this.cachedParms;
    // Level None has nothing of its own, so the model is not asked.
    const drops = level > PassCheckLevel.None ? ModelMgr.StrategyModel.getUnGetRewardsByPassCheckLv(level) : [];
    const goods = drops.flatMap(goodsOfDrop);
    const isOwned = level <= ModelMgr.PlayerModel.getPlayerPassLevel();
    // The record counts from zero: level 1 is looked up as 0, level 2 as 1.
    const isTaken = ModelMgr.PassCheckModel.PassCheckState.includes(level - 1);
    this.goods.fill(goods);
    this.BtnReward.active = goods.length > 0 && isOwned && !isTaken;
    // The exact opposite of the other button, so one of the two is on show at a time.
    this.BtnStrategy.active = !this.BtnReward.active;
  }

  onClickStrategy(): void {
    this.close();
    UIManager.showPanel(UIPanelType.StrategyPanel);
  }

  onClickReward(): void {
    ModelMgr.PassCheckModel.reqGetUnReceivePassLevelReward({ value: this.cachedParms });
  }
}
