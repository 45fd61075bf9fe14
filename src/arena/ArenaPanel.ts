/*
 * Draws the player's standing on the ladder and runs the challenge button, reading ArenaModel,
 * PlayerModel and the config tables afresh each time. A full refresh puts the arena lineup in use
 * and then draws three parts: the standing, the challenge counter with its cooldown, and the red
 * points. Single events redraw one part alone. A press of the challenge button leads to the lineup
 * offer, to a purchase or to the request itself, depending on the challenges left, the lineup flag
 * and the next price.
 */
import type { Label, Node } from '@/engine';
import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import { ActorCountType, GemCostTipType, LineupType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { caption, richCaption } from '@/runtime/text';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import type { StarLevelShow } from '@/ui/controls';
import { askToSpendGems } from '@/ui/dialog/confirm';
import type { GoodsRow } from '@/ui/goods';
import { palette, type RedPoint } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { ArenaText } from './ArenaText';
import type { Cooldown } from './Cooldown';
import type { TitleBadge } from './TitleBadge';
import { fullTitleName, placeText, titleRow } from './titles';

const COUNTER = ActorCountType.ARENA_CHALLENGE_COUNT;

/** The ladder: where the player stands, who leads, and the key that brings on the next opponent. */
export class ArenaPanel extends UIPanelBase {
  badge!: TitleBadge;
  stars!: StarLevelShow;
  rankLabel!: Label;
  titleDes!: Node;
  labNextTitle!: Label;
  leftParent!: GoodsRow;
  maxTitle!: Node;
  battleCount!: Label;
  allCount!: Label;
  addBtn!: Node;
  challengrBtn!: Node;
  cooldown!: Cooldown;
  redHistory!: RedPoint;
  redLineUp!: RedPoint;

  protected override readonly refreshOn = [CustomEvents.RoleDataTaken];
  protected override readonly wiring = [
    onEvent(CustomEvents.RefreshArenaInfo, () => this.onStandingChanged()),
    onEvent(CustomEvents.RefreshArenaRed, () => this.refreshRedPoint()),
    onAnyEvent([CustomEvents.PushActorCountChange, CustomEvents.RefreshArenaCount], () => this.refreshButtom()),
  ];

  /** The gems that the day's next purchase costs; nothing when none is left. */
  private get nextPrice(): number | undefined {
    const row = ResTableMgr.row(ResTableNames.actorCountCfg, COUNTER);
    // A player without count info is taken to have bought none.
    const bought = ModelMgr.PlayerModel.getActorCountInfo(COUNTER)?.buyCount ?? 0;
    // The cost list is indexed by purchases already made. With prices 10, 20, 30 and a limit of 3,
    // one purchase made gives 20; after the third, 3 < 3 fails and there is no price.
    return row && bought < row.buyLimit ? paresGameGoods(row.cost)[bought]?.num : undefined;
  }

  protected override onShow(): void {
    ModelMgr.ArenaModel.setArenaRedInMain(false);
  }

  protected override refresh(): void {
    // onDestroy sets NORMAL again. The two calls belong together, or the arena lineup would stay
    // in use after the panel is gone.
    ModelMgr.PlayerModel.setUsingLineupId(LineupType.ARENA);
    this.refreshLeft();
    this.refreshButtom();
    this.refreshRedPoint();
  }

  onclickBattle(): void {
    const model = ModelMgr.ArenaModel;
    if (model.getFightState()) return;
    // The lineup matters only while challenges are left. With 3 left and no lineup the offer
    // comes, with 3 left and a lineup the request goes out. With 0 left, a next price opens the
    // purchase.
    if (model.challengesLeft > 0 && !model.ArenaPlayerInfo.ifSetArenaLineup) this.offerLineup();
    else if (model.challengesLeft === 0 && this.nextPrice !== undefined) this.onBtnBuyCount();
    // With nothing left to use or to buy, the server says why not.
    else model.reqArenaChallengr();
  }

  onBtnBuyCount(): void {
    askToSpendGems(GemCostTipType.ARENA_CHALLENGE, {
      text: ArenaText.BuyChallenge,
      // A function, so that each call works out the price from the current buyCount.
      values: () => (this.nextPrice === undefined ? undefined : [this.nextPrice]),
      onConfirm: () => ModelMgr.PlayerModel.onReqBuyPlayerCount(COUNTER),
    });
  }

  onclickBtnLineUp(): void {
    UIManager.showPanel(UIPanelType.LineUpPanel, { teamType: LineupType.ARENA });
    if (!ModelMgr.ArenaModel.ArenaPlayerInfo.ifSetArenaLineup) ModelMgr.ArenaModel.reqSetArenaLineup();
  }

  protected override onDestroy(): void {
    ModelMgr.PlayerModel.setUsingLineupId(LineupType.NORMAL);
  }

  private offerLineup(): void {
    // Sent before the player has chosen, so it goes out whichever button is pressed.
    ModelMgr.ArenaModel.reqSetArenaLineup();
    UIManager.showHoverPanel(UIPanelType.CommonDialogBox, {
      Type: CommonDialogBoxType.CommonTips,
      Content: {
        Text: richCaption(ArenaText.SetLineupFirst),
        BtnConfirmName: caption(ArenaText.Lineup),
        BtnCancelName: caption(ArenaText.ChallengeAtOnce),
        ConfirmEvent: () => this.onclickBtnLineUp(),
        // Calls the model directly, because onclickBattle would bring this same dialog up again
        // while the lineup flag is unset.
        CancelEvent: () => ModelMgr.ArenaModel.reqArenaChallengr(),
      },
    });
  }

  /** A challenge's outcome is pushed before its battle comes, and must not be given away. */
  private onStandingChanged(): void {
    if (!ModelMgr.ArenaModel.getFightState()) this.refreshLeft();
  }

  private refreshLeft(): void {
    const model = ModelMgr.ArenaModel;
    const info = model.ArenaPlayerInfo;
    if (info.prevStar !== 0) UIManager.showHoverPanel(UIPanelType.ArenaRewardPanel);
    const row = titleRow(info.titleId);
    // Without a config row the badge, stars and rewards keep what they showed before.
    if (!row) return;
    this.badge.show(row);
    this.stars.dealStarShow(row.nextTitleStar, info.star, true);
    this.rankLabel.text = placeText(info);

    // The two lookups may give different rows. At title 4 the label names title 5, even if the
    // goods on show belong to title 6.
    const next = titleRow(info.titleId + 1);
    const rewarded = model.dealNextAwardTitleId(info.titleId);
    if (next) this.labNextTitle.text = caption(ArenaText.NextTitle, fullTitleName(next));
    if (rewarded) this.leftParent.showDrop(rewarded.titleReward);
    // Exactly one of the two nodes shows. The test is against null, so the model has to answer
    // null, not undefined, when no rewarded title is ahead.
    this.titleDes.active = rewarded !== null;
    this.maxTitle.active = rewarded === null;
  }

  private refreshButtom(): void {
    const left = ModelMgr.ArenaModel.challengesLeft;
    const canBuy = this.nextPrice !== undefined;
    this.battleCount.text = String(left);
    this.battleCount.color = left > 0 ? palette.good : palette.alert;
    this.allCount.text = `/${ResTableMgr.row(ResTableNames.actorCountCfg, COUNTER)?.maxCount}`;
    this.addBtn.active = canBuy;
    // With 0 left and a price to pay the button keeps its colour, since a press then opens the
    // purchase.
    this.challengrBtn.gray = left === 0 && !canBuy;
    // With none left it buys one, which is another wish.
    this.challengrBtn.dataId = left;
    this.cooldown.refresh();
  }

  private refreshRedPoint(): void {
    this.redHistory.count = Number(ModelMgr.ArenaModel.ArenaPlayerInfo.ifNewChallenge);
    this.redLineUp.count = Number(ModelMgr.PlayerModel.canLineupHero());
  }
}
