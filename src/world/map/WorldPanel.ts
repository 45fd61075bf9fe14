/*
 * Shows the world map with a fixed stock of item nodes, handed to whichever items lie in the
 * scroll view, and lets one item at a time be selected. On new data, refresh measures unknown
 * items into boxes, centres on the player's fortress once after the first entry, and has
 * showItemsInView compare the boxes with the view. A move or resize goes through follow, which
 * drops the selection and deals out the nodes again. Places on the map count y from the bottom,
 * the scroll offset counts it from the top; viewOnMap and offsetAround convert between the two.
 */
import { clamp, shifted, type Node, type Point, type Rect, type ScrollView } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { showTip } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { WorldView } from '@/ui/home/HomePlaces';
import { SheetEffect } from '@/ui/kit';
import { ItemPool } from '@/ui/list/ItemPool';
import { ITEM_NEWS } from '@/world/WorldModel';
import { WorldText } from '@/world/WorldText';
import type { NearDust } from './NearDust';
import { placeOf } from './placeOf';
import type { SelectedUI } from './SelectedUI';
import { worldMapItemPrefab, type WorldMapItem } from './WorldMapItem';

const POOL_SIZE = 25;
/**
 * Added to an item's place, with y upwards. The popup's 45 is taken back by ITEM_Y in its layout,
 * which sets the keys level with the item, so the two change together.
 */
const OFFSETS = { marker: { x: 0, y: -25 }, popup: { x: 0, y: 45 }, flag: { x: 0, y: 70 } };
const DIMMED = 60;
const JUMP_SECONDS = 0.1;
const STEP_IN_SECONDS = 0.16;
/** How far a selected item keeps from the screen's edges, so that its popup stays clear of the home screen's parts. */
const ROOM = { left: 420, right: 420, bottom: 330 };
/** What the home screen's upper parts take of the view's height. */
const UPPER_PARTS = 192;

const overlap = (a: Rect, b: Rect) =>
  a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;

/**
 * Without a place the node is hidden, and keeps its last position.
 */
function standAt(node: Node, place: Point | undefined, offset: Point): void {
  if (place) node.setPosition(place.x + offset.x, place.y + offset.y);
  node.active = place !== undefined;
}

/** The world page of the home screen: the map, and on it nodes for the items in view. */
export class WorldPanel extends WorldView {
  scrollView!: ScrollView;
  itemLayer!: Node;
  selectionMarker!: Node;
  baseMarker!: Node;
  baseFlag!: Node;
  popup!: SelectedUI;
  dust!: NearDust;
  FirstEntry = true;

  protected override readonly refreshOn = [
    CustomEvents.WorldGetMapInfo,
    CustomEvents.WorldPushUnlockArea,
    CustomEvents.ActorFortressIdChanged,
    ...ITEM_NEWS.map((name) => CustomEvents[name]),
  ];
  protected override readonly wiring = [onEvent(CustomEvents.SelectedWorldMapItem, (id) => this.select(id))];
  private readonly pool = new ItemPool<WorldMapItem>();
  /** By item id, in the map's pixels. */
  private readonly boxes = new Map<number, Rect>();
  /**
   * Stays set until refresh finds items, even if the page is left and entered again before they
   * arrive.
   */
  private awaitsItems = false;

  protected override onLoad(): void {
    this.pool.init({ Size: POOL_SIZE, ItemPrefab: worldMapItemPrefab, ItemParent: this.itemLayer });
    // The pool's nodes hang under itemLayer, so their effects can be found only after init.
    for (const effect of this.itemLayer.getComponentsInChildren(SheetEffect)) effect.prepare();
    this.scrollView.node.on('resize', () => this.follow());
  }

  entryPanel(): void {
    this.deselect();
    this.awaitsItems ||= this.FirstEntry;
    this.FirstEntry = false;
    this.node.active = true;
    ModelMgr.WorldModel.onReqMsgWorldGetMapInfo();
  }

  /**
   * Leaving ends the pushes that the request in entryPanel began.
   */
  exitPanel(): void {
    this.node.active = false;
    ModelMgr.WorldModel.onReqMsgWorldExitWorldMap();
  }

  scrollToTheMapItem(mapItemId: number): void {
    const place = this.placeOf(mapItemId);
    if (place) this.scrollView.glideTo(this.offsetAround(place), JUMP_SECONDS);
  }

  /** The view has moved or changed its size. */
  follow(): void {
    if (!this.isRunning) return;
    this.deselect();
    this.showItemsInView();
  }

  deselect(): void {
    this.selectionMarker.active = this.popup.node.active = false;
    this.dimNames(null);
  }

  protected override refresh(): void {
    const { TotalMapItemData } = ModelMgr.WorldModel;
    this.measureNewItems();
    // The jump comes before showItemsInView, which reads the offset it sets.
    if (this.awaitsItems && TotalMapItemData.size > 0) this.gotoMyFortress();
    // Nodes already in use are loaded again here, because giveNodesTo loads only items that have
    // no node yet.
    for (const node of this.pool.GetOutsideList()) this.load(node, node.itemId);
    this.showItemsInView();
    // What the player is about to touch stays where it is.
    if (this.popup.node.active) this.showSelection(this.popup.itemId);
  }

  private gotoMyFortress(): void {
    const place = this.placeOf(ModelMgr.PlayerModel.getMyFortressId());
    this.awaitsItems = false;
    if (place) this.scrollView.scrollTo(this.offsetAround(place));
  }

  /**
   * One node's box serves as the size of every item. An id is measured once: with a sample at x
   * −60, an item at 1000 gets a box from 940, width and height unchanged. While the layer has no
   * child, nothing is measured.
   */
  private measureNewItems(): void {
    const sample = this.itemLayer.children[0]?.localBox;
    for (const [id, { Config }] of ModelMgr.WorldModel.TotalMapItemData)
      if (sample && !this.boxes.has(id)) this.boxes.set(id, { ...sample, ...shifted(sample, placeOf(Config)) });
  }

  private showItemsInView(): void {
    const view = this.viewOnMap();
    const inView = [...this.boxes].filter(([, box]) => overlap(box, view)).map(([id]) => id);
    // With 26 items in view nothing is dealt out: the nodes stay with the items they had, and the
    // tip names both counts.
    if (inView.length > POOL_SIZE) showTip(WorldText.TooManyInView, POOL_SIZE, inView.length);
    else this.giveNodesTo(inView);

    const myId = ModelMgr.PlayerModel.getMyFortressId();
    // Undefined while the player's fortress has no node, which hides both its marker and its flag.
    const base = this.pool.GetOutsideList().find((node) => node.itemId === myId)?.node.position;
    standAt(this.baseMarker, base, OFFSETS.marker);
    standAt(this.baseFlag, base, OFFSETS.flag);
    this.dust.follow(view);
  }

  private giveNodesTo(ids: readonly number[]): void {
    const shown = this.pool.GetOutsideList();
    // Nodes go back before new ones are taken. If 15 of 20 shown items leave and 18 come, 23 nodes
    // are enough; the other way round it would take 38.
    for (const node of shown) if (!ids.includes(node.itemId)) this.pool.RecoverySingle(node);
    for (const id of ids) if (!shown.some((node) => node.itemId === id)) this.load(this.pool.Pop(), id);
  }

  private load(node: WorldMapItem | null, id: number): void {
    const item = ModelMgr.WorldModel.getMapItemDataByID(id);
    if (item) node?.load(item);
  }

  /** An item near the screen's edge first moves far enough in. */
  private select(id: number): void {
    const place = this.placeOf(id);
    if (!place) return;
    // Only then is its height known.
    this.showSelection(id);
    const way = this.wayIn(place);
    if (Math.hypot(way.x, way.y) < 1) return;
    // The popup is hidden for the glide and comes back at its end, since follow would drop a
    // selection made on the way.
    this.deselect();
    this.scrollView.glideTo(shifted(this.scrollView.offset, way), STEP_IN_SECONDS, () => this.showSelection(id));
  }

  private showSelection(id: number): void {
    // An id without a place hides marker and popup and gives all names their full opacity.
    // Otherwise the popup learns its room up to the home screen's upper parts: a view from 1420,
    // 1080 high, and an item at 2000 leave 2500 − 192 − 2000 − 45 = 263.
    const [view, place] = [this.viewOnMap(), this.placeOf(id)];
    standAt(this.selectionMarker, place, OFFSETS.marker);
    standAt(this.popup.node, place, OFFSETS.popup);
    this.popup.load(id);
    this.dimNames(place ? id : null);
    if (place) this.popup.fitInto(view.y + view.height - UPPER_PARTS - place.y - OFFSETS.popup.y);
  }

  /** The popup's keys lie over the neighbours' names. */
  private dimNames(selectedId: number | null): void {
    for (const { names, itemId } of this.pool.GetOutsideList())
      names.opacity = selectedId === null || itemId === selectedId ? 255 : DIMMED;
  }

  /**
   * How far the offset must change. An item 100 from the left edge gives 100 − 420 = −320, so the
   * view moves left; one 130 above the bottom gives 330 − 130 = 200, which moves the view down.
   * Where a tall popup leaves too little height for both limits, the upper one wins.
   */
  private wayIn(place: Point): Point {
    const view = this.viewOnMap();
    const [x, y] = [place.x - view.x, place.y - view.y];
    const highest = view.height - UPPER_PARTS - OFFSETS.popup.y - this.popup.reach;
    return {
      x: x - clamp(x, ROOM.left, view.width - ROOM.right),
      y: Math.min(highest, Math.max(ROOM.bottom, y)) - y,
    };
  }

  private placeOf(id: number): Point | undefined {
    const item = ModelMgr.WorldModel.getMapItemDataByID(id);
    return item && placeOf(item.Config);
  }

  private viewOnMap(): Rect {
    const { offset, content, node } = this.scrollView;
    // For content 3000 high, a view of 1080 and an offset of 500, the lower edge is at 1420.
    return { x: offset.x, y: content.height - offset.y - node.height, width: node.width, height: node.height };
  }

  private offsetAround({ x, y }: Point): Point {
    const { content, node } = this.scrollView;
    return { x: x - node.width / 2, y: content.height - y - node.height / 2 };
  }
}
