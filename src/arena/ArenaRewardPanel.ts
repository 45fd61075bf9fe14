import type { Label, Node } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import type { GoodsRow } from '@/ui/goods';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { ArenaText } from './ArenaText';
import type { StarLevelShow_new } from './StarLevelShow_new';
import { fullTitleName, titleRow } from './titles';

/** Celebrates a new title and pays for the one left behind. Only the answer to its claim closes it. */
export class ArenaRewardPanel extends UIPanelBase {
  titleStar!: StarLevelShow_new;
  rays!: Node;
  goodsList!: GoodsRow;
  nextDes!: Label;
  /** The one that is being celebrated. */
  private titleId = 0;

  protected override refresh(): void {
    const model = ModelMgr.ArenaModel;
    const { titleId } = model.ArenaPlayerInfo;
    if (titleId === this.titleId) return;
    this.titleId = titleId;
    this.titleStar.dealStarShow(model.ArenaPlayerInfo, () => (this.rays.active = true));
    const left = titleRow(this.titleId - 1);
    if (!left) return;
    const next = model.dealNextAwardTitleId(this.titleId);
    this.goodsList.showDrop(left.titleReward);
    this.goodsList.revealInTurn();
    this.nextDes.text = next ? caption(ArenaText.NextRewardAt, fullTitleName(next)) : '';
  }

  onBtnGetReward(): void {
    ModelMgr.ArenaModel.onReqGetTitleReward(this.titleId);
  }
}
