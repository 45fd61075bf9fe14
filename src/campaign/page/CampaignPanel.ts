/*
 * Shows one unlocked campaign and lets the player step to its neighbours, look at its awards or
 * start it. The methods read the campaign through `shown`; `onShow` sets it from the panel's
 * argument, and `resetData` swaps it while the panel stays open. Both centre the map and mark the
 * campaign as read, but `resetData` must also call `refresh` itself. Requests to the server go
 * through `CampaignModel`.
 */
import type { OpenCampaign } from '@/campaign/CampaignModel';
import { CampaignText } from '@/campaign/CampaignText';
import type { Named } from '@/campaign/messages';
import type { CampaignRecordSingleInfo } from '@/campaign/record/CampaignRecordSingleInfo';
import { MAX_STARS } from '@/campaign/rules/field';
import { ease, moveTo, stopTweens, tween, type Label, type Node, type Sprite } from '@/engine';
import { ActorCountType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { SceneMusicType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { hasUsesLeft } from '@/runtime/rules/counters';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, codeText, showTip } from '@/runtime/text';
import { onAnyEvent } from '@/runtime/wiring';
import type { StarRow } from '@/ui/controls';
import { goodsOfReward, priceIn, type GoodsRow, type PriceLine } from '@/ui/goods';
import { fadeContent, type RedPoint } from '@/ui/kit';
import type { TemplateList } from '@/ui/list';
import { frames } from '@/ui/tools/frames';
import { onAddPhysicalStrength } from '@/ui/tools/spending';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CampaignPanel]: OpenCampaign;
  }
}

const MVPS = 3;
const GLIDE_SECONDS = 0.35;

const counter = () => ModelMgr.PlayerModel.getActorCountInfo(ActorCountType.CAMPAIGN_COUNT);
const stamina = () => ModelMgr.PlayerModel.getActorResource(ResourceId.PHYSICAL).cur;

/** One campaign at its place on the world map: who fought there, what it pays, and the key that starts it. */
export class CampaignPanel extends UIPanelBase<OpenCampaign> {
  map!: Node;
  place!: Node;
  fortress!: Sprite;
  fortressName!: Label;
  badge!: Sprite;
  legionCode!: Label;
  legionName!: Label;
  mvps!: TemplateList<Named>;
  record!: CampaignRecordSingleInfo;
  number!: Label;
  campaignName!: Label;
  level!: Label;
  briefing!: Label;
  stars!: StarRow;
  rewards!: GoodsRow;
  timesLeft!: Label;
  cost!: PriceLine;
  btnLeft!: Node;
  btnRight!: Node;
  nextPoint!: RedPoint;
  /**
   * Holds the campaign reached by stepping or by a choice in the list, which `cachedParms` knows
   * nothing of.
   */
  private chosen: OpenCampaign | null = null;

  protected override readonly refreshOn = [CustomEvents.RefreshCampaignRedPoint];
  /**
   * These events can change only the tries left and the price, so they redraw that part and leave
   * the rest of the page alone.
   */
  protected override readonly wiring = [
    onAnyEvent([CustomEvents.UpdateProperty, CustomEvents.PushActorCountChange], () => this.refreshCost()),
  ];

  /**
   * The fallback serves a drawing that comes before `onShow` has set `chosen`.
   */
  private get shown(): OpenCampaign {
    return this.chosen ?? this.cachedParms;
  }

  protected override onShow(data: OpenCampaign): void {
    this.chosen = data;
    // With 0 seconds the map is put in place at once; only a step from one campaign to another
    // glides.
    this.centreMap(0);
    this.markRead();
    SoundManager.playSceneMusicByID(SceneMusicType.WorldPanel);
  }

  protected override refresh(): void {
    const model = ModelMgr.CampaignModel;
    const { Config: row, ServerData: info } = this.shown;
    // Kept in a variable because it decides two things: whether the right button shows, and
    // whether that button carries a red point.
    const next = model.getNextOpenedCampaignData(row.id);
    this.btnLeft.active = model.getPreOpenedCampaignData(row.id) !== null;
    this.btnRight.active = next !== null;
    // Without a next campaign this compares undefined with false and gives 0. The count is 1 only
    // when the next campaign exists and is unread.
    this.nextPoint.count = Number(next?.ServerData.read === false);
    this.fortress.frame = `WorldMapItem/${ResTableMgr.GetResourceNameByID(row.look)}`;
    this.fortressName.text = ModelMgr.FortressModel.getFortressNameByCampaignId(row.id);

    this.badge.frame = frames.getSpriteFrameOfLegionBadge(info.badgeId);
    this.legionCode.text = codeText(info.codeName);
    this.legionName.text = info.legionName;
    this.mvps.fill(info.list.slice(0, MVPS));
    this.record.refreshInfo(info.campaignRecordInfo);

    this.number.text = caption(CampaignText.Number, row.id);
    this.campaignName.text = caption(row.campaignName);
    this.level.text = caption(CampaignText.RecommendedLevel, row.recommendationLevel);
    this.briefing.text = caption(row.briefing);
    this.stars.show(info.passStar);
    // Shows the goods of a full five-star victory with every number replaced by 0, so the real
    // amounts do not reach this row. The spread makes a copy of each entry, which leaves the
    // model's own awards untouched.
    this.rewards.fill(model.getStarXAwards(row.id, MAX_STARS).map((goods) => goodsOfReward({ ...goods, num: 0 })));
    this.refreshCost();
    // Done at each drawing, so the model's chosen id also follows a step to the left or right.
    model.setChoosedCampaignId(row.id);
  }

  /**
   * Null is a normal argument: the neighbour look-ups give it at either end of the row of open
   * campaigns, and then the page stays as it is.
   */
  resetData(data: OpenCampaign | null): void {
    if (!data) return;
    // Must come first, since `centreMap`, `markRead` and `refresh` all read the campaign through
    // `shown` and would otherwise work on the previous one.
    this.chosen = data;
    this.centreMap(GLIDE_SECONDS);
    fadeContent(this.place, GLIDE_SECONDS);
    this.markRead();
    this.refresh();
  }

  onBtnEventGoLeft(): void {
    this.resetData(ModelMgr.CampaignModel.getPreOpenedCampaignData(this.shown.Config.id));
  }

  onBtnEventGoRight(): void {
    this.resetData(ModelMgr.CampaignModel.getNextOpenedCampaignData(this.shown.Config.id));
  }

  onBtnEventPreview(): void {
    UIManager.showHoverPanel(UIPanelType.CampaignAwardPanel, this.shown.Config.id);
  }

  onBtnEventFight(): void {
    const { id, costMilitaryOrders } = this.shown.Config;
    // The checks run in order and the first that fails decides: no tries left gives a tip, too
    // little stamina leads to `onAddPhysicalStrength`, and only then is the instance requested.
    // Stamina equal to the cost is enough: with a cost of 20, 20 passes and 19 does not.
    if (!hasUsesLeft(counter())) showTip(CampaignText.NoTimesLeft);
    else if (stamina() < costMilitaryOrders) onAddPhysicalStrength();
    else ModelMgr.CampaignModel.reqCreateCampaignInstance(id);
  }

  /** Not at every drawing: a server that answers with news of the list would be asked without end. */
  private markRead(): void {
    // Reads `shown`, so `chosen` has to be set before the call. A campaign already read sends
    // nothing.
    const { id, read } = this.shown.ServerData;
    if (!read) ModelMgr.CampaignModel.reqReadCampaign(id);
  }

  private refreshCost(): void {
    // While there is no counter both numbers fall back to 0, and the line reads 0 of 0 instead of
    // failing.
    const { count = 0, maxCount = 0 } = counter() ?? {};
    // `count` is what has been used, so the difference is shown: 2 used of 5 gives 3 of 5.
    this.timesLeft.text = caption(CampaignText.TimesLeft, maxCount - count, maxCount);
    this.cost.setData(priceIn(ResourceId.PHYSICAL, this.shown.Config.costMilitaryOrders));
  }

  private centreMap(seconds: number): void {
    const [x, y] = this.shown.Config.position;
    // The map moves under a fixed view, so it goes the opposite way: a campaign at 300, -120 puts
    // the map at -300, 120.
    const offset = { x: -Number(x), y: -Number(y) };
    // A glide still under way would go on pulling the map towards the previous campaign, against
    // the new position or the new tween.
    stopTweens(this.map);
    if (seconds === 0) this.map.position = offset;
    else tween(this.map, moveTo(seconds, offset, ease.cubicOut));
  }
}
