import type { Label, Node, ProgressBar, ScrollView, ToggleGroup } from '@/engine';
import { FacilityType as Tab } from '@/runtime/config/ClientEnum';
import { FacilityType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { groupBy } from '@/runtime/rules/records';
import { onEvent } from '@/runtime/wiring';
import { StarshipText } from '@/starship/StarshipText';
import type { Placement } from '@/starship/tables';
import { TILE_SIZE } from '@/starship/upgrade/UpgradeTile';
import { fadeContent } from '@/ui/kit';
import { showTipAt } from '@/ui/tips/showTipAt';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { facilityPrefab, type Facility } from './Facility';
import { facilityBoxPrefab, GAP, type FacilityBox } from './FacilityBox';
import type { FacilityDetail } from './FacilityDetail';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The facility to go to. */
    [UIPanelType.ConsolePanel]: number | undefined;
  }
}

/** As many as a tab has at most. They share the height of a tall window. */
const ROWS_IN_VIEW = 4;

/** In the order of their toggles. */
export const CONSOLE_TABS = [Tab.Base, Tab.Military, Tab.Other];

/** The starship and its facilities. The panel shows and selects; all that is done, is done in the detail. */
export class ConsolePanel extends UIPanelBase<number | undefined> {
  ship!: Facility;
  shipLevel!: Label;
  tabs!: ToggleGroup;
  list!: ScrollView;
  detail!: FacilityDetail;
  particleCount!: Label;
  particleBar!: ProgressBar;
  BtnParticleTips!: Node;

  protected override readonly refreshOn = [
    CustomEvents.UpdateProperty,
    CustomEvents.RefreshFacilityData,
    CustomEvents.StartLevelupFacility,
  ];

  protected override readonly wiring = [
    onEvent(CustomEvents.SelectedFacility, (id) => this.selectedTheFacility(id)),
    onEvent(CustomEvents.GotoTheFacility, (id) => this.gotoTheFacility(id)),
    onEvent(CustomEvents.CompleteLevelupFacility, (id) => this.tiles.get(id)?.playAnimevelup()),
  ];

  private readonly tiles = new Map<number, Facility>();
  private readonly boxes: { tab: Tab; box: FacilityBox }[] = [];
  private tab = Tab.Root;
  private selectedId: number = FacilityType.STAR_SHIP;

  protected override onLoad(): void {
    this.tiles.set(this.ship.Key, this.ship);
    for (const tab of CONSOLE_TABS) {
      const places = Object.values(ResTableMgr.row(ResTableNames.facilityUiCfg, tab)?.ShowCfg ?? {});
      const groups = groupBy(
        places.sort((a, b) => a.group - b.group),
        ({ group }) => group,
      );
      for (const group of groups.values()) this.addBox(tab, group);
    }
    this.list.node.on('resize', () => this.fitBoxes());
    this.fitBoxes();
  }

  protected override onShow(facilityId: number | undefined): void {
    this.switchTab(Tab.Base);
    this.selectedTheFacility(FacilityType.STAR_SHIP);
    if (typeof facilityId === 'number') this.gotoTheFacility(facilityId);
  }

  protected override refresh(): void {
    for (const tile of this.tiles.values()) tile.refresh();
    this.shipLevel.text = String(ModelMgr.ConsoleModel.getFacilityLevelByID(FacilityType.STAR_SHIP));
    this.detail.load(this.selectedId);
    const { cur, max } = ModelMgr.PlayerModel.getActorResource(ResourceId.PARTICLE);
    this.particleCount.text = `${cur}/${max}`;
    this.particleBar.progress = max > 0 ? cur / max : 0;
  }

  onToggleEventSwitchTab(index: number): void {
    this.switchTab(CONSOLE_TABS[index] ?? Tab.Base);
    this.selectedTheFacility(FacilityType.STAR_SHIP);
    fadeContent(this.list.content);
  }

  onBtnEventParticleTips(): void {
    showTipAt(StarshipText.AboutParticles, this.BtnParticleTips.toWorld());
  }

  switchTab(tab: Tab): void {
    if (tab === this.tab) return;
    this.tab = tab;
    this.tabs.selectedIndex = CONSOLE_TABS.indexOf(tab);
    for (const { tab: own, box } of this.boxes) box.node.active = own === tab;
    this.list.scrollTo({ y: 0 });
  }

  /** An id without a tile leaves the detail as it is. */
  selectedTheFacility(id: number): void {
    for (const tile of this.tiles.values()) tile.setSelected(tile.Key === id);
    if (this.tiles.has(id)) this.detail.load((this.selectedId = id));
  }

  gotoTheFacility(id: number): void {
    this.scrollToTheFacility(id);
    this.selectedTheFacility(id);
  }

  scrollToTheFacility(id: number): void {
    const place = this.boxes.find(({ box }) => this.tiles.get(id)?.node.lineage.includes(box.node));
    if (!place) return;
    this.switchTab(place.tab);
    this.list.glideToMiddle(place.box.node);
  }

  private addBox(tab: Tab, places: readonly Placement[]): void {
    const box = facilityBoxPrefab.instantiate();
    for (const { key, row, col } of places) {
      const tile = facilityPrefab.instantiate();
      tile.Key = key;
      this.tiles.set(key, tile);
      box.addFacility(tile, row - 1, col - 1);
    }
    box.node.active = false;
    this.list.content.addChild(box.node);
    this.boxes.push({ tab, box });
  }

  private fitBoxes(): void {
    const [width, height] = [this.list.node.width - 2 * LIST_PADDING, this.list.node.height - 2 * LIST_PADDING];
    const rowHeight = Math.max(TILE_SIZE.height, (height + GAP) / ROWS_IN_VIEW - GAP);
    for (const { box } of this.boxes) box.stretchTo(width, rowHeight);
  }
}

/** Room for the light around a chosen tile. */
export const LIST_PADDING = 8;
