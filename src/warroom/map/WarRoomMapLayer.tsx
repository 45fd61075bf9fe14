import { prefab, type Label, type Node } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { DungeonStateType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { SheetEffect } from '@/ui/kit';
import { ItemPool } from '@/ui/list/ItemPool';
import { Piece } from '@/ui/Piece';
import { placeOf } from '@/warroom/dungeonLooks';
import { DUNGEON_SPOT, MAX_DUNGEONS_ON_PAGE } from '@/warroom/rules/chapterPage';
import type { DungeonData } from '@/warroom/WarRoomModel';
import { ChapterPager } from './ChapterPager';
import { warMapPrefab } from './WarMap';
import { GROUND_Y, warRoomMapItemPrefab, type WarRoomMapItem } from './WarRoomMapItem';

enum Page {
  Left,
  Middle,
  Right,
}

/** Painting all names of a chapter at once would make its slide start with a jolt. */
const DUNGEONS_PER_FRAME = 2;

const model = () => ModelMgr.WarRoomModel;
const chapterRow = (chapter: number) => ResTableMgr.row(ResTableNames.chapterCfg, chapter);

/** All chapters on three pages, and all their dungeons on one set of nodes. */
export class WarRoomMapLayer extends Piece {
  PageView!: ChapterPager;
  /** Holds the marker and the dungeons, and moves to the page of the chapter. */
  stage!: Node;
  ImgProgressFloor!: Node;
  WarRoomMapItemBox!: Node;
  LabTitle!: Label;
  BtnLast!: Node;
  BtnNext!: Node;
  protected override readonly wiring = [
    onEvent(CustomEvents.SelectedWarRoomMapItem, (id) => this.mark(model().getDungeonDataByDungeonID(id))),
  ];
  private readonly pages = [Page.Left, Page.Middle, Page.Right].map(() => warMapPrefab.instantiate());
  private readonly pool = new ItemPool<WarRoomMapItem>();
  /** 0 before the first is shown. */
  private chapter = 0;
  private isChangingPage = false;
  /** The chapter's dungeons that have no node yet, and the nodes that earlier chapters have left. */
  private waiting: DungeonData[] = [];
  private spareItems: WarRoomMapItem[] = [];

  protected override onLoad(): void {
    this.pool.init({
      Size: MAX_DUNGEONS_ON_PAGE,
      ItemPrefab: warRoomMapItemPrefab,
      ItemParent: this.WarRoomMapItemBox,
    });
    for (const page of this.pages) this.PageView.addPage(page.node);
    this.PageView.onFitted.add(() => this.keepDungeonsSize());
  }

  override update(): void {
    if (this.isChangingPage) this.showDungeons(DUNGEONS_PER_FRAME);
  }

  /** Dropped while a page change is under way. */
  gotoTheDungeon(dungeonId: number): void {
    const dungeon = model().getDungeonDataByDungeonID(dungeonId);
    if (dungeon && !this.isChangingPage) this.gotoPage(dungeon);
  }

  switchChapter(chapter: number): void {
    const { Chapter, Dungeon } = model().getDungeonProgress();
    this.gotoTheDungeon(chapter === Chapter ? Dungeon : (chapterRow(chapter)?.dungeonId ?? Dungeon));
  }

  /** Pans the dungeon out from under something that lies over the right of the map. */
  keepInSight(dungeon: DungeonData, cover: Node): void {
    this.PageView.bringLeftOf(placeOf(dungeon).x + DUNGEON_SPOT.width, cover);
  }

  playSceneMusic(): void {
    this.scheduleOnce(this.startMusic);
  }

  onClickBtnLastEvent(): void {
    if (chapterRow(this.chapter - 1)) this.turnTo(this.chapter - 1);
  }

  onClickBtnNextEvent(): void {
    const next = this.chapter + 1;
    if (next <= model().getDungeonProgress().Chapter) this.turnTo(next);
    else model().showChapterLockTips(next);
  }

  private readonly startMusic = () => {
    const row = chapterRow(this.chapter);
    if (row) SoundManager.playSceneMusicByID(row.bgm);
  };

  private turnTo(chapter: number): void {
    EventMgr.emit(CustomEvents.ClosedStartFightPanel);
    this.switchChapter(chapter);
  }

  private gotoPage(focus: DungeonData): void {
    const { chapter } = focus.Config;
    const before = this.chapter;
    this.chapter = chapter;
    this.mark(undefined);
    this.lineUpDungeons();
    this.LabTitle.text = caption(chapterRow(chapter)?.name);
    this.BtnLast.visible = chapterRow(chapter - 1) !== undefined;
    this.BtnNext.visible = chapterRow(chapter + 1) !== undefined;
    if (chapter !== before) return this.slideTo(chapter > before ? Page.Right : Page.Left, focus);
    // A map that arrived during a battle was not shown.
    for (const page of this.pages) if (page.config) page.loadConfig(page.config);
    this.PageView.centreOn(placeOf(focus).x);
    this.arriveAt(focus);
  }

  private lineUpDungeons(): void {
    const dungeons = [...model().getDungeonDatasOfChapter(this.chapter).values()];
    this.waiting = dungeons.filter(({ State }) => State !== DungeonStateType.None);
    this.spareItems = this.pool.GetOutsideList();
    for (const { node } of this.spareItems) node.active = false;
  }

  private showDungeons(count: number): void {
    for (const dungeon of this.waiting.splice(0, count)) (this.spareItems.shift() ?? this.pool.Pop())?.load(dungeon);
    this.keepDungeonsSize();
  }

  /** Only the ground is enlarged in a high window: names and pictures would go soft. */
  private keepDungeonsSize(): void {
    for (const node of [this.ImgProgressFloor, ...this.WarRoomMapItemBox.children]) node.scale = 1 / this.PageView.zoom;
  }

  /** Whatever was shown before, the slide comes from the neighbouring chapter. */
  private slideTo(target: Page, focus: DungeonData): void {
    this.isChangingPage = true;
    this.pages.forEach((page, index) => {
      const row = chapterRow(this.chapter + index - target);
      if (row) page.loadConfig(row);
      if (index === target) page.node.addChild(this.stage);
    });
    this.releaseOtherMaps();
    this.PageView.showPage(Page.Middle);
    this.PageView.slideTo(target, placeOf(focus).x, () => this.arriveAt(focus));
  }

  private arriveAt(focus: DungeonData): void {
    this.showDungeons(Infinity);
    model().IsNewDungeon = false;
    this.isChangingPage = false;
    this.playSceneMusic();
    this.mark(focus);
  }

  private mark(dungeon: DungeonData | undefined): void {
    this.ImgProgressFloor.active = dungeon !== undefined;
    if (dungeon) this.ImgProgressFloor.position = placeOf(dungeon);
  }

  /** Each map takes some 11 MB of memory. */
  private releaseOtherMaps(): void {
    for (const { bg } of ResTableMgr.rows(ResTableNames.chapterCfg)) {
      const isShown = this.pages.some(({ config }) => config?.bg === bg);
      if (!isShown) ResCache.ReleaseTiledMapAsset(ResTableMgr.GetResourceNameByID(bg));
    }
  }
}

/** Its title and its two buttons stand in the head of the panel, which sets them. */
export const warRoomMapLayerPrefab = prefab(WarRoomMapLayer, (layer) => (
  <node fill>
    <ChapterPager ref={(pager) => (layer.PageView = pager)} name="PageView" fill />
    <node ref={(node) => (layer.stage = node)}>
      <node name="BottomLayer" y={GROUND_Y}>
        <SheetEffect
          ref={(marker) => (layer.ImgProgressFloor = marker.node)}
          name="ImgProgressFloor"
          sheet="floorMarker"
          active={false}
        />
      </node>
      <node ref={(node) => (layer.WarRoomMapItemBox = node)} name="WarRoomMapItemBox" />
    </node>
  </node>
));
