/*
 * Tracks the player's exploit against the next reward stage and lists the insects of a fortress.
 * The box and bar are redrawn from the models on the events in refreshOn, while the list is
 * requested when the piece is enabled and drawn when its own event brings it. The stage is worked
 * out afresh for each drawing and each click, so the box acts on current values.
 */
import { trustMarkup, type Label, type Node, type ProgressBar, type RichText, type Sprite } from '@/engine';
import { FortressText } from '@/fortress/FortressText';
import type { MonsterAttackList } from '@/fortress/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored, showTip } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { RedPoint } from '@/ui/kit';
import type { DataList } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { frames } from '@/ui/tools/frames';
import { UIManager } from '@/ui/UIManager';
import { WidgetText } from '@/ui/WidgetText';
import type { Intruder } from './FortressRewardItem';

/** The stage after the highest that was taken; nothing once all are. */
function currentStage() {
  // Stage ids have to follow one another without gaps, as the next is found by adding 1. If the
  // highest taken is 4, row 5 is read; with a score of 200 and an exploit of 250, isEnough is
  // true. The row is copied, so the table's own record gains no extra field.
  const { MilitaryRankModel } = ModelMgr;
  const row = ResTableMgr.row(ResTableNames.exploitRewardCfg, MilitaryRankModel.getMaxRewardBattleExploitId() + 1);
  return row && { ...row, isEnough: MilitaryRankModel.getBattleExploit() >= row.score };
}

/** Over the world map: the exploit against the next reward and, unfolded, the insects that bring more. */
export class FortressRewardBox extends Piece {
  btnBox!: Node;
  icon!: Sprite;
  glow!: Node;
  redPoint!: RedPoint;
  bar!: ProgressBar;
  count!: RichText;
  foldedPart!: Node;
  unfoldedPart!: Node;
  fortressName!: Label;
  intruders!: DataList<Intruder>;
  noIntruders!: Node;
  btnRefresh!: Node;
  protected override readonly refreshOn = [CustomEvents.BattleExploitChanged, CustomEvents.RoleDataTaken];
  protected override readonly wiring = [
    onEvent(CustomEvents.MonsterAttackListRefreshed, (list) => this.drawList(list)),
  ];

  /**
   * Enabling asks for a new list through the same handler as the refresh button. Nothing is drawn
   * here; drawList waits for the event.
   */
  protected override onEnable(): void {
    super.onEnable();
    this.onclickBtnRefresh();
  }

  onclickBtnRefresh(): void {
    ModelMgr.FortressModel.reqGetMonsterAttackList();
  }

  /**
   * Three cases in order: no stage left shows a tip, a stage that is reached takes its reward, and
   * one still out of reach previews its goods.
   */
  onclickBtnBox(): void {
    const stage = currentStage();
    if (!stage) return showTip(FortressText.BoxIsEmpty);
    if (stage.isEnough) return ModelMgr.MilitaryRankModel.onReqTakeMonsterExploitReward();
    const preview = { titleName: caption(WidgetText.RewardPreview), dropId: stage.reward };
    UIManager.showHoverPanel(UIPanelType.CommonRewardPreviewPanel, preview);
  }

  setUnfolded(isUnfolded: boolean): void {
    this.unfoldedPart.active = isUnfolded;
    this.foldedPart.active = !isUnfolded;
  }

  /** With all stages taken it goes on showing the last. */
  protected override refresh(): void {
    const stage = currentStage();
    // Only the picture, bar and count fall back on the last row. The glow and the red point depend
    // on the real stage, so they go out once all are taken.
    const shown = stage ?? ResTableMgr.rows(ResTableNames.exploitRewardCfg).at(-1);
    const exploit = ModelMgr.MilitaryRankModel.getBattleExploit();
    this.btnBox.dataId = stage?.id ?? null;
    this.glow.active = stage?.isEnough ?? false;
    this.redPoint.count = Number(this.glow.active);
    // Reached without a row only if the reward table is empty.
    if (!shown) return;
    this.icon.frame = frames.getSpriteFrameOfGoods2(shown.icon);
    // The bar measures the whole exploit from 0, not from the previous stage: 150 against a score
    // of 200 gives 0.75.
    this.bar.progress = exploit / shown.score;
    this.count.text = trustMarkup(`${colored(exploit, '#05d135')}/${shown.score}`);
  }

  private drawList({ fortressId, monsterInfos }: MonsterAttackList): void {
    this.fortressName.text = caption(ResTableMgr.row(ResTableNames.mapFortressCfg, fortressId)?.name);
    // The list names its fortress once, but a row needs it to open the detail panel, so the id is
    // copied into each record.
    this.intruders.fill(monsterInfos.map((monster) => ({ ...monster, fortressId })));
    this.noIntruders.active = monsterInfos.length === 0;
    this.btnRefresh.active = monsterInfos.length > 0;
  }
}
