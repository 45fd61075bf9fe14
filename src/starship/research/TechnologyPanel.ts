/*
 * Shows technologies as tiles grouped into boxes, with a set of boxes for each tab, and keeps one
 * technology chosen for the detail view. A change of tab and a jump to a technology both end in
 * selectedTheTechnology, which marks the tile and loads the detail. switchTab builds a tab on
 * demand through makeBoxes and makeTile, which fill the shared tiles map, so a tab must have been
 * shown before its tiles can be found.
 */
import type { Node, ScrollView, ToggleGroup } from '@/engine';
import { TechnologyPanelTabType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { groupBy } from '@/runtime/rules/records';
import { onEvent } from '@/runtime/wiring';
import type { Facility } from '@/starship/console/Facility';
import { fadeContent } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { STRIP_HEIGHT, type ResearchStrip } from './ResearchStrip';
import type { TechPlace } from './tables';
import { technologyPrefab, type Technology } from './Technology';
import { technologyBoxPrefab, type TechnologyBox } from './TechnologyBox';
import type { TechnologyDetail } from './TechnologyDetail';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The technology to go to. */
    [UIPanelType.TechnologyPanel]: number | undefined;
  }
}

/** By tab, and in a tab by technology id. */
const allPlaces = (): TechPlace[] =>
  ResTableMgr.rows(ResTableNames.techUICfg).flatMap(({ techShowCfg }) => Object.values(techShowCfg));

/** The research room: three trees of technologies, and the detail of the chosen one. */
export class TechnologyPanel extends UIPanelBase<number | undefined> {
  tabs!: ToggleGroup;
  tree!: ScrollView;
  boxList!: Node;
  roomTile!: Facility;
  strip!: ResearchStrip;
  detail!: TechnologyDetail;

  protected override readonly refreshOn = [
    CustomEvents.UpdateProperty,
    CustomEvents.StartLevelupTechnology,
    CustomEvents.RefreshTechnologyData,
    CustomEvents.RefreshFacilityData,
    CustomEvents.RoleDataTaken,
  ];
  protected override readonly wiring = [
    onEvent(CustomEvents.SelectedTechnology, (id) => this.selectedTheTechnology(id)),
    onEvent(CustomEvents.GotoTheTechnology, (id) => this.gotoTheTechnology(id)),
    onEvent(CustomEvents.CompleteLevelupTechnology, (id) => this.tiles.get(id)?.playAnimevelup()),
  ];

  /**
   * By technology id, for the tabs built so far. A technology on a tab that was not yet shown has
   * no entry, so lookups must allow for undefined.
   */
  private readonly tiles = new Map<number, Technology>();
  /** A tab's boxes are made when it is first shown. */
  private readonly boxes = new Map<TechnologyPanelTabType, TechnologyBox[]>();
  private tab = TechnologyPanelTabType.None;
  /**
   * Changes only to an id that has a tile, so refresh reloads the last choice that could be shown.
   */
  private selectedId = -1;

  protected override onShow(technologyId: number | undefined): void {
    // First: a tree that is resized on its way to a technology stops there.
    this.drawStrip();
    if (technologyId !== undefined) this.gotoTheTechnology(technologyId);
    // Still None on a first opening without an argument, or with an id that no table row has. On
    // later openings the former tab stays.
    if (this.tab === TechnologyPanelTabType.None) this.switchTab(TechnologyPanelTabType.Physics);
  }

  protected override refresh(): void {
    for (const tile of this.tiles.values()) tile.refresh();
    // Hidden tabs are redrawn too, so switchTab can show them again without a refresh.
    for (const box of [...this.boxes.values()].flat()) box.refresh();
    this.roomTile.refresh();
    this.drawStrip();
    this.detail.load(this.selectedId);
  }

  switchTab(tab: TechnologyPanelTabType): void {
    if (tab === this.tab) return;
    this.tab = tab;
    // Toggles count from 0: a tab of value 1 selects toggle 0.
    this.tabs.selectedIndex = tab - 1;
    // Needed even when the boxes exist, because the first place is selected below. Integer keys
    // are listed in ascending order, so that is the lowest technology id of its table row,
    // whatever its group or column.
    const places = allPlaces().filter(({ type }) => type === tab);
    if (!this.boxes.has(tab)) this.boxes.set(tab, this.makeBoxes(places));
    for (const [boxTab, boxes] of this.boxes) for (const box of boxes) box.node.active = boxTab === tab;
    this.tree.scrollTo({ y: 0 });
    fadeContent(this.boxList);
    this.selectedTheTechnology(places[0]?.key ?? -1);
  }

  selectedTheTechnology(id: number): void {
    // An id without a tile, such as -1 for an empty tab, clears the marks but leaves the detail
    // and selectedId as they were.
    for (const [tileId, tile] of this.tiles) tile.setSelected(tileId === id);
    if (this.tiles.has(id)) this.detail.load((this.selectedId = id));
  }

  gotoTheTechnology(id: number): void {
    // Must come first: it may have to make the tile, and a change of tab scrolls to the top and
    // selects the first technology, which the steps below then override. An unknown id keeps the
    // current tab.
    this.switchTab(allPlaces().find(({ key }) => key === id)?.type ?? this.tab);
    const tile = this.tiles.get(id);
    if (tile) this.tree.glideToMiddle(tile.node);
    this.selectedTheTechnology(id);
  }

  private drawStrip(): void {
    this.strip.refresh();
    // Read after the strip's refresh, so that the tree gives up room at the bottom only while the
    // strip is active.
    this.tree.node.insets = { ...this.tree.node.insets, bottom: this.strip.node.active ? STRIP_HEIGHT : 0 };
  }

  private makeBoxes(places: readonly TechPlace[]): TechnologyBox[] {
    // Compared as numbers, so group 2 comes before group 10; the boxes join the list in this
    // order.
    const groups = [...groupBy(places, ({ group }) => group)].sort(([a], [b]) => a - b);
    return groups.map(([, members]) => {
      const box = technologyBoxPrefab.instantiate();
      for (const place of members) box.add(this.makeTile(place.key).node, place);
      box.refresh();
      this.boxList.addChild(box.node);
      return box;
    });
  }

  private makeTile(technologyId: number): Technology {
    const tile = technologyPrefab.with({ technologyId }).instantiate();
    this.tiles.set(technologyId, tile);
    tile.refresh();
    return tile;
  }
}
