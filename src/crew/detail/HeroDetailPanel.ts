/*
 * Shows one hero out of a list and lets the player turn through the others. `onShow` brings both
 * forms of the parameter into a list and an index, and `refresh` draws everything from `record`,
 * which is looked up anew at each use. Paging changes just the index and refreshes. What the page
 * offers depends on whether the hero is the player's and on where the page was opened from: the
 * equipment tab and the keys into the college are reserved for his own heroes in his own roster.
 */
import type { HeroFigure } from '@/ui/hero/HeroFigure';
import type { Label, Node, Sprite } from '@/engine';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { getSoldierDesText } from '@/runtime/looks';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { heroLook, heroRows, HeroText, soldierTypeName, type HeroDetailPanelParam, type ShownHero } from '@/ui/hero';
import { CollegeTab } from '@/ui/home/CollegeTab';
import { showPage, type Flag, type Tab } from '@/ui/kit';
import { showTipAt } from '@/ui/tips/showTipAt';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { DetailText } from './DetailText';
import type { EquipTabHolder } from './EquipTabHolder';
import type { HeroAbilityDetailPart } from './HeroAbilityDetailPart';
import type { HeroDetailView } from './HeroDetailView';
import type { HeroFaceView } from './HeroFaceView';

/** One hero at a time out of a list: what he can do and who he is. */
export class HeroDetailPanel extends UIPanelBase<HeroDetailPanelParam> {
  figure!: HeroFigure;
  leftArrow!: Node;
  rightArrow!: Node;
  heroName!: Label;
  qualityMark!: Sprite;
  typeButton!: Node;
  typeIcon!: Sprite;
  typeName!: Label;
  ownershipMark!: Flag;
  detailsTab!: Tab;
  equipTab!: Tab;
  detailView!: HeroDetailView;
  equipView!: EquipTabHolder;
  faceView!: HeroFaceView;
  collegeButtons!: Node;
  abilityPart!: HeroAbilityDetailPart;

  /** Beneath the title, left of the hero's name. */
  override bannerPlace = { left: 54, top: 76 };
  protected override readonly refreshOn = [CustomEvents.HeroInfoChanged];

  private heroes: readonly ShownHero[] = [];
  private curIndex = 0;

  protected override onShow(param: HeroDetailPanelParam): void {
    const isList = 'heroDatas' in param;
    // A hero whom the player does not own has no record, so a bare id takes its place and the rest
    // comes from the tables.
    this.heroes = isList
      ? param.heroDatas
      : [ModelMgr.PlayerModel.getHeroById(param.heroId) ?? { heroId: param.heroId }];
    this.curIndex = isList ? param.curIndex : 0;
  }

  protected override refresh(): void {
    const { record } = this;
    const { hero, soldier } = heroRows(record.heroId);
    // An id that the hero tables do not know closes the page before anything is drawn.
    if (!hero || !soldier) return this.close();
    const look = heroLook(record.heroId);
    this.leftArrow.active = this.curIndex > 0;
    this.rightArrow.active = this.curIndex < this.heroes.length - 1;
    this.heroName.text = look.name;
    this.heroName.color = look.nameColor;
    this.qualityMark.frame = look.bigLetter;
    this.typeIcon.frame = look.troopSign;
    this.typeName.text = soldierTypeName(soldier.type);
    this.figure.show(record.heroId);
    // Has to come before the equipment view is refreshed, because it decides whether that tab is
    // there for this hero.
    this.drawOwnership(record.heroId);
    this.detailView.refresh(record);
    if (this.equipTab.node.active) this.equipView.refresh(hero);
    this.faceView.refresh(hero);
    if (this.abilityPart.node.active) this.abilityPart.refresh(record);
    // Asked at each refresh, as paging and a new level can both change the answer. The keys into
    // the college hear of it through an event.
    ModelMgr.PlayerModel.sortOneHeroCanBreach(record.heroId);
    // `new` comes from the player's own record where there is one, so the request is not repeated
    // once that record is marked as read.
    if (record.new) ModelMgr.PlayerModel.reqSetHeroRead(record.heroId);
  }

  /** An arrow shows only where there is a hero to turn to. */
  turnPage(step: 1 | -1): void {
    this.curIndex += step;
    this.refresh();
  }

  onViewToggled(index: number): void {
    showPage([this.detailView, this.equipView, this.faceView], index);
  }

  onclickBtnType(): void {
    const type = heroRows(this.record.heroId).soldier?.type ?? 0;
    showTipAt(getSoldierDesText(type), this.typeButton.toWorld({ x: this.typeButton.width / 2, y: 0 }));
  }

  onclickBtnAbilityDetail(): void {
    this.abilityPart.open(this.record);
  }

  onclickBtnHelp(): void {
    UIManager.showHelpHoverPanel(DetailText.Help);
  }

  goToCollege(tab: CollegeTab): void {
    if (UIManager.isPanelLocking(FunctionUnlockType.HERO_TRAIN)) return;
    // Training works by seats and needs no hero, so a visitor noted earlier is left as he is.
    if (tab !== CollegeTab.Training) ModelMgr.MilitaryCcollegeModel.setVisitHeroId(this.record.heroId);
    // With the college already open, closing this page leads back to it. It stays on its tab, and
    // `tab` goes unused.
    if (UIManager.getPanelNodeInList(UIPanelType.MilitaryCcollegePanel)) this.close();
    else UIManager.showPanel(UIPanelType.MilitaryCcollegePanel, tab);
  }

  /** An entry with the server's numbers may be a copy, or older than a reconnect: the player's record is shown. */
  private get record(): ShownHero {
    // An index outside the list gives the id 0 instead of undefined, so callers can read `heroId`
    // without a check.
    const entry = this.heroes[this.curIndex] ?? { heroId: 0 };
    // An entry without `mainProps` is shown as it stands, even if the player owns that hero. One
    // with numbers gives way to the player's record, and stays only if he has none.
    return (entry.mainProps && ModelMgr.PlayerModel.getHeroById(entry.heroId)) ?? entry;
  }

  private drawOwnership(heroId: number): void {
    // A caller who does not say where the page was opened from is taken to come from the player's
    // roster.
    const { showingPanelType = AmryShowingPanelType.MyHero } = this.cachedParms;
    const isOwned = ModelMgr.PlayerModel.isOwnedHeroId(heroId);
    const isMine = isOwned && showingPanelType === AmryShowingPanelType.MyHero;
    this.collegeButtons.active = isMine;
    this.equipTab.node.active = isMine;
    // The key of the equipment tab is hidden for this hero, so a page left on that tab has to
    // change over to the details.
    if (this.equipTab.isChecked && !isMine) this.detailsTab.check();
    this.ownershipMark.kind = isOwned ? 'light' : 'dark';
    // A hero in the player's roster needs no mark. Opened from recruiting, an owned one is marked
    // as owned; a stranger is marked as not owned wherever he is shown.
    this.ownershipMark.text = isMine ? '' : caption(isOwned ? DetailText.Owned : HeroText.NotOwned);
  }
}
