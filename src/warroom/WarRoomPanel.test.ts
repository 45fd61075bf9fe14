import { expect, it, vi } from 'vitest';
import { DungeonTrackType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { playSingleBattle } from '@/runtime/scenes/playBattle';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import { clearRoadThrough } from '@server/features/warroom/dungeons';
import { sampleBattle } from '@testing/features/battles';
import { dungeonItem, inWarRoom, onTheRoad, partsOf, shownDungeons, sitThroughBattle } from '@testing/features/warRoom';
import { ChapterListItem } from './chapters/ChapterListItem';
import { NewChapterPanel } from './chapters/NewChapterPanel';
import { StartFightPanel } from './start/StartFightPanel';
import { WarRoomText } from './WarRoomText';

const offered = () => partsOf(StartFightPanel).map((panel) => panel.getGuideValue());

it.each([
  { asked: undefined, marks: 204, offers: false },
  { asked: 103, marks: 103, offers: true },
  { asked: 205, marks: 204, offers: true },
  { asked: 901, marks: 204, offers: true },
  { asked: NaN, marks: 204, offers: true },
])('opened with $asked it marks $marks', async ({ asked, marks, offers }) => {
  const { marked } = await onTheRoad(203);
  UIManager.showPanel(UIPanelType.WarRoomPanel, asked);
  expect(await marked()).toBe(marks);
  expect(offered()).toEqual(offers ? [{ DungeonID: marks, ParticipationType: 1 }] : []);
});

it('moves the marker with every tap, but offers no locked dungeon', async () => {
  const { client, marked } = await inWarRoom(101);
  await client.tap('1-1');
  expect([await marked(), offered()]).toMatchObject([101, [{ DungeonID: 101 }]]);
  await client.tap('1-3');
  expect([await marked(), offered(), client.tips]).toEqual([103, [], [caption(WarRoomText.DungeonLocked)]]);
});

it('raises the flag after a first victory only, and only once the light has faded', async () => {
  const { client, marked, leaveBattle } = await inWarRoom();
  const fight = async () => {
    await client.tap('1-1');
    await client.tap('BtnFight');
    await leaveBattle();
    const { AnimComplete, ImgFlag } = dungeonItem(101);
    return { light: AnimComplete.active, flag: ImgFlag.node.active };
  };
  expect(await fight()).toEqual({ light: true, flag: false });
  expect([await marked(), shownDungeons(), offered()]).toEqual([102, [101, 102, 103], []]);
  await client.play(1.5);
  expect(dungeonItem(101).ImgFlag.node).toMatchObject({ active: true, y: 0, opacity: 255 });

  expect(await fight()).toEqual({ light: false, flag: true });
  expect(await marked()).toBe(101);
  expect(client.sent(RoutoType.DungeonTrackList)).toHaveLength(3);
});

it('raises the flag also when another battle follows at once', async () => {
  const { client, marked, leaveBattle } = await inWarRoom();
  await client.tap('1-1');
  await client.tap('BtnFight');
  await client.until(() => SceneMgr.isInBattle);
  playSingleBattle(sampleBattle(ResTableMgr.tables, { left: [1001], right: [1002] }));
  await client.tap('跳过');
  await client.tap('返回');
  await leaveBattle();
  expect([dungeonItem(101).AnimComplete.active, await marked()]).toEqual([true, 102]);
});

it('shows the same dungeon after a battle that was not begun there', async () => {
  const { client, marked } = await inWarRoom(103);
  await client.tap('1-2');
  await sitThroughBattle(client);
  expect([await marked(), offered()]).toMatchObject([102, [{ DungeonID: 102 }]]);
});

it('announces a new chapter, and goes there once that is confirmed', async () => {
  const { client, withPlayer, marked, leaveBattle } = await inWarRoom(116);
  const shows = client.record(CustomEvents.PanelShow);
  const picks = client.record(CustomEvents.SelectedChapterListItem);
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  await client.settle();
  withPlayer((ctx) => clearRoadThrough(ctx, 117));
  await leaveBattle();

  const overlay = await client.see('NewChapterPanel');
  expect(shows.at(-1)).toBeInstanceOf(NewChapterPanel);
  expect(
    partsOf(NewChapterPanel).map(({ AnimLeft, AnimRight }) => [AnimLeft.currentClip, AnimRight.currentClip]),
  ).toEqual([['closeIn', 'closeIn']]);
  await client.tap(/第2章/, overlay);
  expect([picks, await marked()]).toEqual([[], 117]);

  await client.tap('BtnConfirm', overlay);
  await client.play(1);
  expect([await marked(), overlay.active, ModelMgr.WarRoomModel.IsNewChapter]).toEqual([201, false, false]);
});

it('tells why the road ends behind the last dungeon before a closed chapter, once that is won', async () => {
  const { client, player, leaveBattle } = await inWarRoom(416);
  // So that no words are found.
  client.server.command(player.uid, 'activity 701 close');
  await client.tap('4-16');
  await client.tap('BtnFight');
  await leaveBattle();
  expect([ModelMgr.WarRoomModel.isCompleteDungeon(417), client.tips]).toEqual([false, []]);

  await client.tap('4-16');
  await client.tap('BtnFight');
  await client.settle();
  const won = { dungeonId: 417, pass: true, battleCount: 1, closeTime: 0 };
  client.server.switches.push(RoutoType.PushDungeonChange, won);
  await leaveBattle();
  expect(client.tips).toEqual([caption(WarRoomText.ChapterOpensWithEvent, '挥师北上')]);
});

it('lists the chapters, tells why one is closed, and goes to an open one with its music', async () => {
  const { client, marked } = await inWarRoom(417);
  const music = vi.spyOn(SoundManager, 'playSceneMusicByID');
  await client.tap('BtnChapterList');
  const list = await client.see('ChapterListPanel');
  const looks = partsOf(ChapterListItem).map(({ node, ImgLock }) => [node.gray, ImgLock.active]);
  expect(looks.slice(4, 6)).toEqual([
    [false, false],
    [true, true],
  ]);

  await client.tap(/第6章/, list);
  expect(client.tips).toEqual([caption(WarRoomText.ChapterClosed)]);

  await client.tap(/第3章/, list);
  expect([await marked(), list.isValid]).toEqual([317, false]);
  await client.play();
  expect(music).toHaveBeenLastCalledWith(1001);
});

it('tells the newest news first, and can open the list again after its own close button', async () => {
  const { client } = await inWarRoom();
  const tell = async (name: string, trackId: number = DungeonTrackType.PASS) => {
    client.server.switches.push(RoutoType.PushDungeonTrack, { trackId, args: [name, '1-1'] });
    await client.play();
  };
  await tell('<b>{1}');
  await client.tap('BtnOpen');
  const list = await client.see('WarRoomRecordPanel');
  await tell('北辰', 99);
  expect(client.texts(list).filter((text) => text.includes('1-1'))).toEqual(
    expect.arrayContaining(['北辰 1-1', '<b>{1} 攻克了 1-1']),
  );
  expect(client.find('北辰 1-1', list)?.worldBox.y).toBeGreaterThan(client.find(/<b>/, list)?.worldBox.y ?? Infinity);
  expect(client.texts(await client.see('Ticker'))).toEqual(['北辰 1-1']);

  await client.tap('BtnClose', list);
  expect([list.active, client.find('BtnClosed')]).toEqual([false, undefined]);
  await client.tap('BtnOpen');
  expect(list.active).toBe(true);
});

it('says so while it has no news', async () => {
  const { client } = await onTheRoad();
  client.server.switches.refuse(RoutoType.DungeonTrackList, 2);
  await client.tap('BtnDungeonPanel');
  await client.tap('BtnOpen');
  expect(client.texts(await client.see('WarRoomRecordPanel'))).toEqual(
    [WarRoomText.News, WarRoomText.NoNews].map((id) => caption(id)),
  );
});
