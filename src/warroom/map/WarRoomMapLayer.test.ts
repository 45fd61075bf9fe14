/*
 * Plays the war-room map in the headless engine: it picks chapters, presses buttons, drags with
 * one or more fingers and turns the clock, then reads pages, dungeon nodes and marker back from
 * the node tree. Each test opens the room through inWarRoom; given 301, the marker ends up on the
 * following dungeon, 302. The layer drops a request for a dungeon while its pages are changing, so
 * a test that wants the next chapter shown first awaits marked(), which yields the id of the
 * marked dungeon.
 */
import { expect, it } from 'vitest';
import { assets, director, touches } from '@/engine';
import { finger } from '@/engine/headless';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { HOUR_MS } from '@/runtime/rules/time';
import { caption } from '@/runtime/text';
import { DUNGEON_SPOT } from '@/warroom/rules/chapterPage';
import { WarRoomText } from '@/warroom/WarRoomText';
import { dungeonItem, inWarRoom, partsOf, shownDungeons } from '@testing/features/warRoom';
import { WarMap } from './WarMap';
import { WarRoomMapItem } from './WarRoomMapItem';

/**
 * The chapter number is taken from the first digits in the name of the map's first sheet, so it
 * tells which map is really drawn and not which one the page was asked for. A page without a map
 * counts as 0.
 */
const chapterOn = ({ tiles }: WarMap) => Number(tiles.map?.data.sheets[0]?.match(/\d+/)?.[0] ?? 0);
const pages = () => partsOf(WarMap).map(chapterOn);
const pagesInView = () => partsOf(WarMap).filter(({ node }) => node.visible);
/**
 * The dungeons hang on the page itself, so the world x of one of them measures how far the map is
 * panned.
 */
const screenXOf = (dungeonId: number) => dungeonItem(dungeonId).node.toWorld().x;

/**
 * A chapter without a row in the table emits nothing, so a wrong number shows only as a map that
 * stays where it was.
 */
function pick(chapter: number): void {
  const Config = ResTableMgr.row(ResTableNames.chapterCfg, chapter);
  if (Config) EventMgr.emit(CustomEvents.SelectedChapterListItem, { Config, Lock: false });
}

it('slides in from the neighbouring chapter, on the same pages and nodes', async () => {
  const { client, marked } = await inWarRoom(401);
  const nodes = director.root.getComponentsInChildren(WarRoomMapItem);
  const visit = async (chapter: number) => {
    pick(chapter);
    await client.settle();
    const from = pagesInView().map(chapterOn);
    // The order of these properties matters: `from` is read before the slide ends, then marked()
    // waits for the arrival, and only after that are `to` and the pages read.
    return { from, marks: await marked(), to: pagesInView().map(chapterOn), pages: pages() };
  };
  // Going from 4 down to 1 slides to the left page, so the three pages load 1, 2 and 3, and the
  // slide starts on the middle one, chapter 2. No page holds chapter 4 any more, which is why its
  // map must be gone from the cache.
  expect(await visit(1)).toEqual({ from: [2], marks: 117, to: [1], pages: [1, 2, 3] });
  expect(assets.tiledMap.get('TiledMap/ChapterMap/chapter4')).toBeNull();
  // Going up slides to the right page: 4 + index - 2 gives 2, 3 and 4, with 3 in the middle.
  // Chapter 4 is the chapter of the progress, so the marker goes to the current dungeon, 402.
  expect(await visit(4)).toEqual({ from: [3], marks: 402, to: [4], pages: [2, 3, 4] });
  expect(shownDungeons()).toEqual([401, 402, 403]);
  expect(director.root.getComponentsInChildren(WarRoomMapItem).every((item, index) => item === nodes[index])).toBe(
    true,
  );
});

it('drops a map that arrives when its page shows another chapter', async () => {
  const { client, marked } = await inWarRoom(401);
  // The left page asks for chapter 1, but its map is held back until that same page has been given
  // chapter 2. The late map must not replace the newer one.
  const arrive = client.assets.hold('ChapterMap/chapter1');
  pick(1);
  await marked();
  pick(4);
  await marked();
  arrive();
  await client.play();
  expect(pages()).toEqual([2, 3, 4]);
});

it('turns one page for two quick presses, and none beyond the progress', async () => {
  const { client, marked } = await inWarRoom(301);
  await client.tap('BtnNext');
  expect([await marked(), client.tips]).toEqual([302, [caption(WarRoomText.ChapterClosed)]]);
  await client.tap('3-2');
  // The first press sets the chapter to 2 and starts the slide. The second comes during it and is
  // dropped, so the map rests on 217 and not on 117. Either press also closes the start panel that
  // the tap on 3-2 asked for.
  await client.tap('BtnLast');
  await client.tap('BtnLast');
  expect([await marked(), client.find('StartFightPanel')]).toEqual([217, undefined]);
  await client.tap('BtnLast');
  expect([await marked(), client.find('BtnLast')]).toEqual([117, undefined]);
});

it('stays where the finger leaves it, and ignores a step past the edge whole', async () => {
  const { client } = await inWarRoom();
  const home = screenXOf(101);
  expect(home).toBe(220);
  finger.down(dungeonItem(101).node);
  finger.moveBy({ x: -100, y: 0 }, 1);
  // After 100 to the left, a step of 101 to the right would end 1 past the edge. It is ignored,
  // not shortened to 100, so the next step of 60 counts from home - 100 and ends at home - 40.
  finger.moveBy({ x: 101, y: 0 }, 1);
  expect(screenXOf(101)).toBe(home - 100);
  finger.moveBy({ x: 60, y: 0 }, 1);
  finger.up();
  await client.play(1);
  expect([screenXOf(101), client.find('StartFightPanel')]).toEqual([home - 40, undefined]);
});

it('follows one finger at a time, and none of them taps', async () => {
  const { client } = await inWarRoom();
  const home = screenXOf(101);
  const { y } = dungeonItem(101).node.toWorld();
  const [first, second, third] = [1, 2, 3];
  touches.start(first, { x: home, y });
  touches.start(second, { x: 700, y });
  // The second finger moves first and by the same 40, so a map that followed it would already have
  // shifted before the first finger moves. Lifting it must not end the drag of the first either.
  touches.move(second, { x: 660, y });
  touches.move(first, { x: home - 40, y });
  expect(screenXOf(101)).toBe(home - 40);
  touches.end(second, { x: 660, y });
  touches.move(first, { x: home - 60, y });
  expect(screenXOf(101)).toBe(home - 60);
  // This finger goes down and up on the dungeon without moving, which alone would be a tap. It
  // must open nothing while the first finger still holds the map.
  touches.start(third, { x: home - 60, y });
  touches.end(third, { x: home - 60, y });
  touches.end(first, { x: home - 60, y });
  await client.play(1);
  expect(client.find('StartFightPanel')).toBeUndefined();
});

it('centres the next dungeon, covers a higher window, and pans a tapped dungeon out from under the start panel', async () => {
  const { client } = await inWarRoom(110);
  expect(screenXOf(111)).toBe(director.visibleSize.width / 2);
  // The higher window zooms the page to a height of 1000, while the dungeons are scaled by 1 /
  // zoom and keep the width of their spot.
  director.visibleSize = { width: 1334, height: 1000 };
  expect(pagesInView().map(({ node }) => Math.round(node.worldBox.height))).toEqual([1000]);
  expect(dungeonItem(111).node.worldBox.width).toBeCloseTo(DUNGEON_SPOT.width);

  // Carries dungeon 111 to the right, where the start panel would cover it if the tap didn't pan
  // the map back.
  finger.drag({ x: 400, y: 900 }, { x: 700, y: 900 });
  await client.tap(dungeonItem(111).node);
  await client.play(1);
  const { x, width } = dungeonItem(111).node.worldBox;
  expect(x + width).toBeLessThan((await client.see('StartFightPanel')).worldBox.x);
});

it('shows the name of the last dungeon beside its start panel, however much a notch takes', async () => {
  const { client } = await inWarRoom(216);
  director.safeArea = { left: 90, right: 90, top: 0, bottom: 40 };
  await client.tap(dungeonItem(217).node);
  await client.play(1);
  // Measures the name and not the spot: the pan is worked out from the spot's right edge, so a
  // name reaching beyond it could still end under the panel.
  const { x, width } = dungeonItem(217).LabName.node.worldBox;
  expect(x + width).toBeLessThan((await client.see('StartFightPanel')).worldBox.x);
});

it('draws each dungeon by its state, with the second badge on the current one', async () => {
  await inWarRoom(108);
  // With 108 passed, 109 is the current dungeon, 104 and 108 lie behind it and 110 is still
  // closed. A hidden badge reads as false, whatever frame it still carries.
  const looks = [104, 108, 109, 110].map(dungeonItem).map(({ node, ImgFlag, AnimDao, ImgType, ImgInfoBar }) => ({
    gray: node.gray,
    flag: ImgFlag.node.active,
    blades: AnimDao.active,
    badge: ImgType.node.active && ImgType.frame.split('_').at(-1),
    bar: ImgInfoBar.frame.slice(-2),
  }));
  expect(looks).toEqual([
    { gray: false, flag: true, blades: false, badge: 'jingying', bar: '02' },
    { gray: false, flag: true, blades: false, badge: false, bar: '02' },
    { gray: false, flag: false, blades: true, badge: 'jingying01', bar: '01' },
    { gray: true, flag: false, blades: false, badge: false, bar: '03' },
  ]);
});

it('takes a timed dungeon away when its time is up, for good', async () => {
  const { client } = await inWarRoom(105);
  // Allows for the seconds that may pass between opening the room and reading the label.
  expect(dungeonItem(106).LabTime.text).toMatch(/^0(8:00|7:59):/);
  await client.turnClock(8 * HOUR_MS);
  await client.until(() => !shownDungeons().includes(106));
  // Chapter 1 is already shown, so this lines its dungeons up again without a slide. Dungeon 106
  // has to stay out of the new line-up too, not just lose its node.
  pick(1);
  expect(shownDungeons()).toEqual([101, 102, 103, 104, 105, 107, 108]);
});

it('lets no countdown run on for the next dungeon on its node', async () => {
  const { client, withPlayer, marked } = await inWarRoom(205);
  withPlayer((ctx) => {
    const record = { dungeonId: 106, pass: true, battleCount: 1, closeTime: ctx.now + HOUR_MS };
    ctx.push(RoutoType.PushDungeonChange, record);
  });
  await client.settle();
  pick(1);
  await marked();
  // Nine hours go well past the close time of 106, one hour ahead. It has been passed, so it must
  // stay among the 17 dungeons, with no countdown left on its node.
  await client.turnClock(9 * HOUR_MS);
  await client.play(2);
  expect(shownDungeons()).toHaveLength(17);
  const { node, TimePart, ImgFlag } = dungeonItem(106);
  expect([node.gray, TimePart.active, ImgFlag.frame]).toEqual([true, false, 'CommandRoom/CommandRoom_icon_qizi02']);
  // The dungeon's node is gray, so the flag keeps its colours only through a node in its lineage
  // that is exempt.
  expect(ImgFlag.node.lineage.some((above) => above.keepsColour)).toBe(true);
});
