/*
 * Plays a recruit result as a chain of events. `load` stores the result and starts at index 0,
 * `goTo` brings up either the reveal or the card for an index, and the end event of a card moves
 * on to the next index. A reveal keeps the index and hands over to `showCard` once it is confirmed
 * or its prefab fails to load. `refresh` derives the offers and the leave hint from the result,
 * `index` and `mayPull`. When `index` has passed the last info, `update` unlocks pulling as soon
 * as touches rest.
 */
import type { LimitedPull } from '@/crew/recruit/LimitedPull';
import type { GrantedHero, RecruitResult } from '@/crew/recruit/messages';
import type { RandomPulls } from '@/crew/recruit/RandomPulls';
import { LIMITED_EVENTS } from '@/crew/recruit/RecruitModel';
import { RecruitText } from '@/crew/recruit/RecruitText';
import { Layout, touches, type Node, type Touch } from '@/engine';
import type { HeroRecruitInfo } from '@/goods/messages';
import { ResCache } from '@/runtime/assets/ResCache';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { HeroQuality, RecruitType, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { log } from '@/runtime/log';
import { ModelMgr } from '@/runtime/ModelMgr';
import { showTip } from '@/runtime/text';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { goodsLook } from '@/ui/goods';
import { heroLook, type ArmyItem } from '@/ui/hero';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { GetUIPanelDef } from '@/ui/UIPanelDef';
import { SMALL_CARD, smallCardPrefab, type RecruitSmallCardItem } from './RecruitSmallCardItem';

type Result = RecruitResult | GrantedHero;

/**
 * With no infos, index 0 already counts as the end, and type NONE keeps both offers hidden, so
 * `refresh` has something valid to read before a result is loaded.
 */
const NO_RESULT: Result = { type: RecruitType.NONE, number: 0, heroRecruitInfos: [] };

/**
 * Goods and converted doubles go straight to their card. The type is tested before `heroLook`,
 * which takes a hero id.
 */
const deservesReveal = ({ reward, decomposeRewards = [] }: HeroRecruitInfo) =>
  reward.type === RewardType.HERO && decomposeRewards.length === 0 && heroLook(reward.id).quality >= HeroQuality.EPIC;

function announceConversion({ reward, decomposeRewards: [material] = [] }: HeroRecruitInfo): void {
  // Without a material nothing was converted, so no tip appears. Only the first material is named.
  if (!material) return;
  const { name, nameColor } = heroLook(reward.id);
  showTip(RecruitText.Converted, nameColor, `【${name}】`, `${goodsLook(material).name}*${material.num}`);
}

/** Opens the cards of a result one after the other, and offers to pull again. A touch beside them leaves. */
export class RecruitGetCrewPanel extends UIPanelBase<Result> {
  /** All but the room. */
  stage!: Node;
  cardBox!: Node;
  randomPart!: RandomPulls;
  limitedPart!: LimitedPull;
  leaveHint!: Node;

  protected override readonly refreshOn = [...LIMITED_EVENTS, CustomEvents.UpdateProperty];
  protected override readonly wiring = [onEvent(CustomEvents.ArmyPanelClickArmy, (card) => this.showDetail(card))];

  private result = NO_RESULT;
  private index = 0;
  /** The hero whose card waits until the player has seen him. */
  private revealedId = 0;
  /**
   * Kept by index and reused from one result to the next, so a slot is instantiated only the first
   * time it is needed.
   */
  private readonly cards: RecruitSmallCardItem[] = [];
  /** Who has tapped on while the cards turned buys nothing by it. */
  private mayPull = false;

  /**
   * True only after the last card has finished, not while it turns: with five cards `index` runs
   * from 0 to 4 during the show and reaches 5 at the end.
   */
  private get isAllShown(): boolean {
    return this.index >= this.result.heroRecruitInfos.length;
  }

  protected override onLoad(): void {
    // A battle may hide this when they come.
    whileAlive(
      this,
      onEvent(CustomEvents.RecruitCrew, (result) => UIManager.whenInMainScene(() => this.load(result))),
      onEvent(CustomEvents.RecruitSmallCardAnimFinished, () => this.goTo(this.index + 1)),
      onEvent(CustomEvents.RecruitCardAnimFinished, () => this.showCard()),
    );
  }

  protected override onShow(result: Result): void {
    this.load(result);
  }

  private load(result: Result): void {
    const { gap } = this.cardBox.requireComponent(Layout);
    UIManager.closeHoverPanelByType(UIPanelType.RecruitHeroShowPanel);
    this.result = result;
    // Gaps lie only between cards, hence one less than there are cards. With a gap of 10, five
    // cards take 5 * (192 + 10) - 10 = 1000.
    this.cardBox.width = result.heroRecruitInfos.length * (SMALL_CARD.width + gap) - gap;
    // A single card may follow a result of five. The four others would stay in view if they were
    // not hidden here.
    for (const { node } of this.cards) node.active = false;
    this.goTo(0);
  }

  protected override refresh(): void {
    const { result } = this;
    const model = ModelMgr.RecruitModel;
    const number = 'number' in result ? result.number : 0;
    const offer = result.type === RecruitType.PROMPT && model.getOffer(result.type, number);
    const open = model.getLimitedRecruitData(number);
    this.randomPart.node.active = result.type === RecruitType.RANDOM && !('rewardList' in result);
    this.randomPart.closed = !this.mayPull;
    // A limited offer needs both its table entry and its running data; with either missing the
    // part is hidden and not loaded.
    this.limitedPart.node.active = Boolean(offer && open);
    if (offer && open) this.limitedPart.load(offer, open, { isCardOpening: !this.mayPull });
    this.leaveHint.active = this.isAllShown;
  }

  override update(): void {
    // Once `mayPull` is set this returns at once, so the refresh below runs a single time until
    // `goTo` locks pulling again.
    if (this.mayPull || !this.isAllShown || !touches.isResting) return;
    this.mayPull = true;
    this.refresh();
  }

  /** A battle takes the reveal away, but not the playback. */
  override onPanelReDisplay(): void {
    super.onPanelReDisplay();
    if (this.revealedId) UIManager.showHoverPanel(UIPanelType.RecruitHeroShowPanel, this.revealedId);
  }

  override onPanelDestroy(remove?: () => void): void {
    // A result without a `rewardList` opens no reward panel, and neither does an empty list.
    const rewards = 'rewardList' in this.result ? this.result.rewardList : [];
    super.onPanelDestroy(remove);
    if (rewards.length > 0) UIManager.showHoverPanel(UIPanelType.RechargeRewardPanel, rewards);
  }

  /** Around a single card most of the content's box is blank. */
  protected override onTouchLayerEnd(touch: Touch): void {
    const drawn = [this.cardBox, this.randomPart.node, this.limitedPart.node];
    // Hidden parts do not count as drawn, so a touch where an inactive offer would lie still
    // leaves.
    const isBeside = !drawn.some((part) => part.activeInHierarchy && touch.isInside(part));
    if (this.isAllShown && isBeside) this.close();
  }

  private goTo(index: number): void {
    const info = this.result.heroRecruitInfos[index];
    this.index = index;
    // Locked again at every step and before `refresh`, which passes the lock on to both offers.
    this.mayPull = false;
    if (info && deservesReveal(info)) this.reveal(info.reward.id);
    else this.showCard();
    this.refresh();
  }

  /** The reveal is fetched here, since the playback has to go on without one that does not come. */
  private reveal(heroId: number): void {
    const { result } = this;
    // Ahead of the first card there is nothing to keep on stage; later reveals leave the earlier
    // cards visible. `showCard` turns the stage on again.
    this.stage.active = this.index > 0;
    this.revealedId = heroId;
    ResCache.LoadPrefab(GetUIPanelDef(UIPanelType.RecruitHeroShowPanel)?.path ?? '', (error, prefab) => {
      if (error) log.error(error);
      // The prefab may arrive after the panel is gone or another result was loaded. Comparing the
      // object itself drops such a late answer, which would otherwise act on the wrong index.
      if (!this.isValid || this.result !== result) return;
      if (prefab) UIManager.showHoverPanel(UIPanelType.RecruitHeroShowPanel, heroId);
      else this.showCard();
    });
  }

  private showCard(): void {
    const info = this.result.heroRecruitInfos[this.index];
    this.stage.active = true;
    this.revealedId = 0;
    // Past the last index only the stage and `revealedId` are reset.
    if (!info) return;
    const card = (this.cards[this.index] ??= smallCardPrefab.instantiate());
    announceConversion(info);
    this.cardBox.addChild(card.node).active = true;
    card.load(info);
  }

  private showDetail(card: ArmyItem): void {
    UIManager.showPanel(UIPanelType.HeroDetailPanel, {
      heroId: card.getData().HeroID,
      showingPanelType: AmryShowingPanelType.Recruit,
    });
  }
}
