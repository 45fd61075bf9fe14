/*
 * Draws one area of a fortress from a detail that is held here and kept up to date by server
 * events. turnTo chooses the fortress and the area, switches the nodes that belong to it and draws
 * what is already held. askServer requests the detail, and takeDetail stores it, shows the content
 * and announces the scenery. Later messages change parts of the same object and then redraw.
 * Houses are held one page at a time, so livePage must name the page that the held aboriginesInfos
 * belong to.
 */
import { clamp, type Label, type Node, type Sprite } from '@/engine';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import { MapAffiliationType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import { FortressScreen, type FortressPanelParam } from '@/ui/home/FortressScreen';
import type { Key, RedPoint } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { UIManager } from '@/ui/UIManager';
import { AREA_TEXTS, isResourceArea, sceneryOf } from './areas';
import type { CellField } from './CellField';
import type { CollectInfoItem } from './collect/CollectInfoItem';
import type { FortressResItem } from './collect/FortressResItem';
import { FortressText } from './FortressText';
import type { FortressLiveItem } from './houses/FortressLiveItem';
import type { MoveInPart } from './houses/MoveInPart';
import type { FortressMonsterItem } from './hunt/FortressMonsterItem';
import type { AborigineChange, FortressDetailInfo, LiveAreaPage, MonsterChange, ResAreaPage } from './messages';
import type { Pager } from './Pager';
import { PLACES } from './rules/collecting';
import { isNobody } from './rules/pages';
import { monsterPlacesOf } from './rules/places';
import type { FortressStateView } from './state/FortressStateView';

const { LiveArea, AlloyArea, EnergyArea, Monster } = FortressViewType;

/** One area of a fortress at a time. The home screen beneath draws its ground. */
export class FortressPanel extends FortressScreen {
  /** Hidden until the fortress's detail has come. */
  content!: Node;
  title!: Label;
  areaName!: Label;
  legionBadge!: Sprite;
  legionName!: Label;
  houses!: CellField<FortressLiveItem>;
  resources!: CellField<FortressResItem>;
  monsters!: CellField<FortressMonsterItem>;
  stateView!: FortressStateView;
  pager!: Pager;
  moveIn!: MoveInPart;
  btnResJump!: Key;
  btnBack!: Key;
  collectPart!: Node;
  collectLines: CollectInfoItem[] = [];
  reportPoint!: RedPoint;
  override isPanelTranparent = true;

  protected override readonly refreshOn = [CustomEvents.NewCollectRecordChanged];
  protected override readonly wiring = [
    onEvent(CustomEvents.GotProtressInfo, (detail) => this.takeDetail(detail)),
    onEvent(CustomEvents.LiveAreaDataChanged, (page) => this.takeLivePage(page)),
    onEvent(CustomEvents.LiveItemDataChanged, (change) => this.takeResident(change)),
    onEvent(CustomEvents.ResAreaDataChanged, (page) => this.takeResPage(page)),
    onEvent(CustomEvents.MonsterAreaDataChanged, (change) => this.takeMonster(change)),
    onEvent(CustomEvents.ActorFortressDataChanged, () => this.drawArea()),
    onEvent(CustomEvents.NeedRefreshLiveArea, () => this.askForLivePage(this.livePage)),
    onEvent(CustomEvents.GetFortressStatistics, (statistics) => this.stateView.refreshStatisticsContext(statistics)),
    onEvent(CustomEvents.ShowPlayerDetailPanel, (resident) =>
      UIManager.showHoverPanel(UIPanelType.FortressPlayerDetailPanel, resident),
    ),
  ];
  private fortressId = 0;
  private area: FortressViewType = LiveArea;
  /**
   * The page whose residents are held. onTurnPage leaves it alone, and it changes when
   * takeLivePage gets the answer, so a resident's change is never matched against a page that is
   * still on its way.
   */
  private livePage = 1;
  private monsterPage = 1;
  /**
   * Either null or the detail of the current fortressId: turnTo drops one that belongs elsewhere,
   * and takeDetail refuses one.
   */
  private detail: FortressDetailInfo | null = null;

  protected override onShow(place: FortressPanelParam): void {
    // Set before turnTo, which draws at once if the detail is already held. A page out of range
    // does no harm, as drawMonsters clamps it.
    this.monsterPage = place.curMonsterPage ?? 1;
    this.turnTo(place);
    this.setGuideValue(this.area);
  }

  /** The answer also brings the fortress's music back after a battle. */
  protected override askServer(): void {
    // The request returns the page number to keep, which takeResident then compares with incoming
    // changes.
    this.livePage = ModelMgr.FortressModel.reqFortressInfo(this.fortressId, this.livePage);
  }

  /** The rest is drawn as the server answers. */
  protected override refresh(): void {
    this.reportPoint.count = Number(ModelMgr.PlayerModel.getNewCollectRecord());
  }

  protected override onDestroy(): void {
    EventMgr.emit(CustomEvents.FortressPanelStateChanged, { state: false });
  }

  refreshAllInfo(place: FortressPanelParam): void {
    this.turnTo(place);
    // turnTo keeps the detail when the fortress stays the same, so a mere change of area costs no
    // request.
    if (!this.detail) this.askServer();
  }

  /**
   * Tells listeners which ground to show. It needs both the detail, for the affiliation, and the
   * table row; without either it sends nothing.
   */
  retoggleFortressPanelStateChangedEvent(): void {
    const { fortressId, area, detail } = this;
    const fortress = ResTableMgr.row(ResTableNames.mapFortressCfg, fortressId);
    if (!detail || !fortress) return;
    const { affiliationType } = detail;
    const { ground: fortressBg, music } = sceneryOf(fortress, area, affiliationType);
    EventMgr.emit(CustomEvents.FortressPanelStateChanged, {
      state: true,
      fortressId,
      area,
      affiliationType,
      fortressBg,
    });
    // The event goes out in any case, but the music starts only while the panel is running.
    if (this.isRunning) SoundManager.playSceneMusicByID(music);
  }

  onClickTips(): void {
    UIManager.showHelpHoverPanel(AREA_TEXTS[this.area].help);
  }

  onclickBtnResJump(): void {
    // The fortress stays the same, so the held detail is drawn without asking the server. From
    // AlloyArea this leads to EnergyArea, and from any other area to AlloyArea.
    this.turnTo({ fortressId: this.fortressId, area: this.area === AlloyArea ? EnergyArea : AlloyArea });
  }

  /** All monsters have come with the detail; the houses come page by page. */
  onTurnPage(page: number): void {
    if (this.area === LiveArea) return this.askForLivePage(page);
    this.monsterPage = page;
    this.drawArea();
  }

  onMoveIn(index: number): void {
    // Copied now because the dialog may be confirmed later: the request then still names the page
    // on which the offer was made, even if livePage has moved on.
    const { fortressId, livePage } = this;
    const onConfirm = () => ModelMgr.FortressModel.reqEnterFortress(fortressId, livePage, index);
    if (ModelMgr.PlayerModel.isFortressCollecting()) askToConfirm({ text: FortressText.MoveEndsCollecting, onConfirm });
    else onConfirm();
  }

  private askForLivePage(page: number): void {
    ModelMgr.FortressModel.reqFortressAreaPage(this.fortressId, page);
  }

  private turnTo({ fortressId, area = LiveArea }: FortressPanelParam): void {
    // An id of 0 or a missing one means the player's own fortress.
    this.fortressId = fortressId || ModelMgr.PlayerModel.getMyFortressId();
    this.area = area;
    // Must come before the drawing below, or houses and monsters of the previous fortress would
    // appear under the new title.
    if (this.detail?.fortressId !== this.fortressId) this.detail = null;
    this.content.active = this.detail !== null;
    this.title.text = caption(ResTableMgr.row(ResTableNames.mapFortressCfg, this.fortressId)?.name);
    this.areaName.text = caption(AREA_TEXTS[area].name);
    this.btnBack.text = caption(AREA_TEXTS[area].back);
    this.houses.node.active = this.stateView.node.active = area === LiveArea;
    this.monsters.node.active = area === Monster;
    this.resources.node.active = this.btnResJump.node.active = isResourceArea(area);
    // Resource areas have no pages, and drawArea returns before it would touch the pager for them.
    this.pager.node.active = !isResourceArea(area);
    this.drawResJump();
    this.drawAfresh();
  }

  private takeDetail(detail: FortressDetailInfo): void {
    const { fortressId, legionInfo, affiliationType } = detail;
    // An answer may arrive after the panel has turned to another fortress; it is ignored then.
    if (fortressId !== this.fortressId) return;
    this.detail = detail;
    this.content.active = true;
    // Comes after the detail is stored, since without it the method returns early.
    this.retoggleFortressPanelStateChangedEvent();
    this.drawAfresh();
    this.moveIn.conditions.refreshView(fortressId);
    this.legionName.text = legionInfo.legionName;
    this.legionBadge.frame = frames.getSpriteFrameOfLegionBadge(legionInfo.iconId);
    this.stateView.refrshStateView(detail, ResTableMgr.row(ResTableNames.mapFortressCfg, fortressId)?.levelLower ?? 0);
    // The statistics come back through the GetFortressStatistics event and go to the state view.
    if (affiliationType === MapAffiliationType.MONSTER) ModelMgr.FortressModel.reqFortressStatistics(fortressId);
  }

  private takeLivePage({ page, areaActorIndex }: LiveAreaPage): void {
    if (!this.detail) return;
    this.livePage = page;
    // Replaces the whole page. The same index now means another house, which is why drawAfresh
    // also withdraws the open offer.
    this.detail.aboriginesInfos = areaActorIndex;
    this.drawAfresh();
  }

  private takeResident({ fortressId, aboriginesInfo: resident }: AborigineChange): void {
    // With no detail held the left side is undefined, so the first test also covers that case.
    if (fortressId !== this.detail?.fortressId || resident.page !== this.livePage) return;
    // An emptied house is stored as undefined, which drawHouses turns into null for the cell.
    this.detail.aboriginesInfos[resident.index] = isNobody(resident) ? undefined : resident;
    // Calls drawHouses directly, so an open offer stays and the pager is not touched.
    if (this.area === LiveArea) this.drawHouses(this.detail);
  }

  private takeResPage({ type, areaActorIndex }: ResAreaPage): void {
    if (!this.detail) return;
    // PLACES gives the detail's field for this resource type. The page is stored whatever area is
    // shown, so a later jump finds it.
    this.detail[PLACES[type]] = areaActorIndex;
    if (isResourceArea(this.area)) this.drawArea();
  }

  private takeMonster({ fortressId, monsterInfo: monster }: MonsterChange): void {
    if (fortressId !== this.detail?.fortressId) return;
    // The page may have no entry yet, so one is made first. A monster of page 3 that comes while
    // page 1 is shown is kept and appears on turning there.
    (this.detail.monsterInfos[monster.page] ??= {})[monster.index] = monster;
    if (this.area === Monster) this.drawArea();
  }

  /** An offer to move in was made for what stood there before. */
  private drawAfresh(): void {
    this.moveIn.withdraw();
    this.drawArea();
  }

  private drawArea(): void {
    const { detail, area } = this;
    if (!detail) return;
    // The player's own collecting is shown only in the player's own fortress.
    this.collectPart.active = isResourceArea(area) && ModelMgr.PlayerModel.isMyFortress(this.fortressId);
    if (isResourceArea(area)) return this.drawResources(detail);
    if (area === Monster) return this.drawMonsters(detail);
    this.drawHouses(detail);
    this.pager.show(this.livePage, detail.areaMaxPage);
  }

  private drawHouses({ fortressId, affiliationType, aboriginesInfos }: FortressDetailInfo): void {
    this.houses.draw(fortressId, ModelMgr.FortressModel.getFortressPageLocations(fortressId), (cell, index) => {
      cell.initCfg(fortressId, () => this.moveIn.offer(cell.node, index));
      cell.refreshItem(affiliationType, aboriginesInfos[index] ?? null);
    });
  }

  private drawResources({ fortressId, legionInfo, alloyResInfos, energyResInfos }: FortressDetailInfo): void {
    // drawArea comes here for resource areas alone, so whatever is not AlloyArea is EnergyArea.
    const page = this.area === AlloyArea ? alloyResInfos : energyResInfos;
    this.resources.draw(fortressId, ModelMgr.FortressModel.getFortressPageLocations(fortressId), (cell, index) =>
      cell.refreshItem(page[index] ?? null, fortressId, legionInfo.legionId),
    );
    for (const line of this.collectLines) line.refresh();
  }

  /** The places of the first page serve for all. */
  private drawMonsters({ fortressId, monsterInfos }: FortressDetailInfo): void {
    const places = monsterPlacesOf(ResTableMgr.tables, fortressId);
    const firstPage = places.filter(({ page }) => page === 1);
    // Places on pages 1, 1, 2 and 3 give 3. With no places the leading 1 keeps the result from
    // being -Infinity.
    const last = Math.max(1, ...places.map(({ page }) => page));
    // Written back, so the cells and the pager agree: a wanted page 5 of 3 becomes 3.
    this.monsterPage = clamp(this.monsterPage, 1, last);
    this.monsters.draw(fortressId, firstPage, (cell, index) =>
      cell.refreshItem(monsterInfos[this.monsterPage]?.[index] ?? null, fortressId),
    );
    this.pager.show(this.monsterPage, last);
  }

  private drawResJump(): void {
    const isAlloy = this.area === AlloyArea;
    this.btnResJump.text = caption(isAlloy ? FortressText.ToEnergy : FortressText.ToAlloy);
    // One picture serves both directions; a scale of -1 mirrors it.
    this.btnResJump.icon.node.scaleX = isAlloy ? 1 : -1;
  }
}
