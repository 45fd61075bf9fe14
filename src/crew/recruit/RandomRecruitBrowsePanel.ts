/*
 * Lists what the random pull's pool contains, with heroes on one tab and the other goods on the
 * second. The pool is read once, when the panel is created, from the offer for a single pull. The
 * hero bar arranges the ids, the list draws them through drawCard, and a click on a card opens the
 * detail panel on the same arrangement.
 */
import type { Node } from '@/engine';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { RecruitType, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { GameTools } from '@/ui/GameTools';
import { goodsLook } from '@/ui/goods';
import { getHeroDetailPanelParam, type ArmyItem, type HeroListBar } from '@/ui/hero';
import type { DataList, ShortScrollContent } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { Pull } from './rules/pulls';

const HEROES_TAB = 0;

/** All that a random pull can bring: its heroes, and its goods. */
export class RandomRecruitBrowsePanel extends UIPanelBase {
  heroPart!: Node;
  bar!: HeroListBar;
  heroList!: ShortScrollContent<number>;
  goodsList!: DataList<CommonGoodsInfo>;

  protected override readonly wiring = [onEvent(CustomEvents.ArmyPanelClickArmy, (card) => this.showDetail(card))];

  private readonly pool = ModelMgr.RecruitModel.getRecruitPoolConfig(
    ModelMgr.RecruitModel.getOffer(RecruitType.RANDOM, Pull.Single)?.recruitPoolId,
  );
  /**
   * Keyed by hero id for drawCard. A hero listed twice in the pool appears once, with the later
   * row's data. This field reads pool, so it has to stay below it.
   */
  private readonly heroes = new Map(
    this.pool.filter(({ reward }) => reward.type === RewardType.HERO).map((item) => [item.reward.id, item]),
  );
  private shownIds: number[] = [];

  protected override onShow(): void {
    this.switchTab(HEROES_TAB);
  }

  switchTab(index: number): void {
    this.heroPart.active = index === HEROES_TAB;
    this.goodsList.node.active = index !== HEROES_TAB;
    if (index !== HEROES_TAB) return this.listGoods();
    this.bar.startByQuality();
    this.listHeroes();
  }

  listHeroes(): void {
    // The arrangement is kept because showDetail pages through it and finds the clicked hero's
    // index in it.
    this.shownIds = this.bar.arrangeIds([...this.heroes.keys()]);
    this.heroList.fill(this.shownIds);
    this.heroList.scrollView.scrollTo({ y: 0 });
  }

  drawCard(card: ArmyItem, heroId: number): void {
    // A card loses its mask when its item has no unlock id or the first one is met; otherwise it
    // shows the item's text.
    const { unlockId: [unlockId] = [], text } = this.heroes.get(heroId) ?? {};
    card.load({ HeroID: heroId });
    if (unlockId === undefined || GameTools.checkUnlockByUnlockID(unlockId)) card.hideNotGotMaskFlag(true);
    else card.showHowGetTipsPart(caption(text));
  }

  private listGoods(): void {
    const goods = this.pool.map(({ reward }) => reward).filter(({ type }) => type !== RewardType.HERO);
    // Sorting in place is harmless to the pool, since map and filter have made a new array. Higher
    // quality comes first, then the lower id: quality 5 with id 9, quality 5 with id 12, quality 3
    // with id 1.
    this.goodsList.fill(goods.sort((a, b) => goodsLook(b).quality - goodsLook(a).quality || a.id - b.id));
  }

  private showDetail(card: ArmyItem): void {
    UIManager.showHoverPanel(UIPanelType.HeroDetailPanel, {
      heroDatas: getHeroDetailPanelParam(this.shownIds),
      curIndex: this.shownIds.indexOf(card.getData().HeroID),
      showingPanelType: AmryShowingPanelType.Recruit2,
    });
  }
}
