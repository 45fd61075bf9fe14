/*
 * Draws the player's standing from the models and the rank tables. `onShow` turns the plate of
 * ranks to the current rank, while `refresh` redraws the report, badge, appraisal and progress and
 * raises the greeting for a new promotion. Since `refresh` does not turn the plate, a redraw
 * leaves the rank that the player has paged to.
 */
import { escapeMarkup, type Label, type ProgressBar, type RichText, type Sprite } from '@/engine';
import { ActorStaticsType, ResourceId } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, captionTitle, richCaption } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ChosenRank } from './ChosenRank';
import { MilitaryRankText } from './MilitaryRankText';
import type { RankBadge } from './RankBadge';

/** What the player has achieved, what the next rank asks for, and what any rank brings. */
export class MilitaryRankPanel extends UIPanelBase {
  LabKillArmyNum!: Label;
  LabOccupyFortressNum!: Label;
  LabKillSoldiersNum!: Label;
  badge!: RankBadge;
  ImgHead!: Sprite;
  LabCritic!: Label;
  LabComment!: Label;
  ProgressBar!: ProgressBar;
  LabProgress!: RichText;
  LabMissing!: RichText;
  chosen!: ChosenRank;

  protected override onShow(): void {
    this.chosen.switchMilitaryRank(ModelMgr.MilitaryRankModel.getMilitaryRankLevel());
  }

  /** A promotion that comes while he looks is celebrated when he comes back or opens it again. */
  protected override refresh(): void {
    const model = ModelMgr.MilitaryRankModel;
    const rankId = model.getMilitaryRankLevel();
    if (model.isNewPromotion()) {
      // The promotion is reported as seen when its greeting is raised, not when the player
      // confirms it, so a later visit does not greet him again.
      model.onReqMsgSetMilitaryRankUpgradeRead(true);
      UIManager.showHoverPanel(UIPanelType.MilitaryRankLevelupPanel);
    }
    this.drawReport();
    this.badge.show(rankId);
    this.drawAppraisal(model.AppraiseID);
    this.drawProgress(rankId);
  }

  private drawReport(): void {
    // A figure that the player has no record of reads as 0.
    const count = (type: ActorStaticsType) => String(ModelMgr.PlayerModel.getStatisticalDataByType(type) ?? 0);
    this.LabKillArmyNum.text = count(ActorStaticsType.DEFEAT_ZERG_ARMY_COUNT);
    this.LabOccupyFortressNum.text = count(ActorStaticsType.OCCUPY_FORTRESS_COUNT);
    this.LabKillSoldiersNum.text = count(ActorStaticsType.ZERG_KILL);
  }

  private drawAppraisal(appraiseId: number): void {
    const row = ResTableMgr.row(ResTableNames.appraiseCfg, appraiseId);
    // Without a row the portrait and the words stay as they were.
    if (!row) return;
    this.ImgHead.frame = `HeroHead/${ResTableMgr.GetResourceNameByID(row.head)}`;
    this.LabCritic.text = captionTitle(row.text);
    this.LabComment.text = caption(row.text);
  }

  private drawProgress(rankId: number): void {
    const row = ResTableMgr.row(ResTableNames.militaryRankCfg, rankId);
    if (!row) return;
    const { militaryExploitNum: goal, dailyReduce } = row;
    const exploit = ModelMgr.PlayerModel.getActorResource(ResourceId.EXPLOIT).cur;
    // The last rank has no successor, so this name is empty and the line below says that the rank
    // is the highest.
    const nextName = ModelMgr.MilitaryRankModel.getMilitaryRankName(rankId + 1);
    // A fraction: 800 of 8800 fills about 0.09 of the bar.
    this.ProgressBar.progress = exploit / goal;
    // The label takes markup, so the bare figures are escaped here; `richCaption` escapes its
    // values itself.
    this.LabProgress.text =
      dailyReduce > 0
        ? richCaption(MilitaryRankText.ProgressWithLoss, exploit, goal, dailyReduce)
        : escapeMarkup(`${exploit}/${goal}`);
    // With 800 of 8800 the first caption gets 8000 and the next rank's name.
    this.LabMissing.text = nextName
      ? richCaption(MilitaryRankText.Missing, goal - exploit, nextName)
      : richCaption(MilitaryRankText.Highest);
  }
}
