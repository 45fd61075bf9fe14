/*
 * Checks how WarRoomModel turns records, counts and events from the server into dungeon states,
 * progress, marks and tips. Some tests play on the simulated server and let its pushes arrive,
 * others push a hand-made body to reach one exact case. Dungeon ids here carry the chapter in
 * front, so 417 belongs to chapter 4 and 501 to chapter 5.
 */
import { expect, it } from 'vitest';
import { DungeonStateType } from '@/runtime/config/ClientEnum';
import { DungeonTrackType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { caption } from '@/runtime/text';
import { GeneralError } from '@server/core';
import { clearRoadThrough, fightDungeon } from '@server/features/warroom/dungeons';
import { UIText } from '@/ui/UIText';
import { ModelClient } from '@testing/ModelClient';
import { WarRoomText } from './WarRoomText';

const { None, Lock, Unlock, Complete } = DungeonStateType;

/**
 * A function, so the model is looked up when a test needs it, after its client exists.
 */
const model = () => ModelMgr.WarRoomModel;
/**
 * Gives undefined for an id without a row, such as 199, which differs from the state None.
 */
const states = (...ids: number[]) => ids.map((id) => model().getDungeonDataByDungeonID(id)?.State);
const marks = () => ({ dungeon: model().IsNewDungeon, chapter: model().IsNewChapter });

async function clearThrough(game: ModelClient, dungeonId: number): Promise<void> {
  game.withPlayer((ctx) => clearRoadThrough(ctx, dungeonId));
  // The server's records reach the model during settle; without it the assertions would see the
  // old road.
  await game.client.settle();
}

it('stands at the first dungeon before any login', async () => {
  // The client is created but not logged in, so these values come from the tables and an empty set
  // of records.
  await ModelClient.create();
  expect(model().getDungeonProgress()).toEqual({ Chapter: 1, Dungeon: 101, Sort: 1 });
  expect(states(101, 102, 103, 106, 199)).toEqual([Unlock, Lock, None, None, undefined]);
  expect(model().getDungeonDataByDungeonID(101)?.Config.cost).toMatchObject({ id: ResourceId.PHYSICAL, num: 1 });
  expect([...model().getDungeonDatasOfChapter(2).keys()]).toEqual(Array.from({ length: 18 }, (_, i) => 201 + i));
});

it('marks a new dungeon and a new chapter by the latest record alone', async () => {
  const game = await ModelClient.start();
  const changes = game.client.record(CustomEvents.PushActorDungeonChange);
  await clearThrough(game, 105);
  expect(states(105, 106, 107, 108)).toEqual([Complete, Unlock, Unlock, Lock]);
  expect(marks()).toEqual({ dungeon: true, chapter: false });
  // The record for 105 comes last, after that of 106. The marks asserted above therefore compare
  // the progress just before and just after 105, not across the whole batch.
  expect(changes.map(({ dungeonId }) => dungeonId)).toEqual([101, 102, 103, 104, 106, 105]);

  await clearThrough(game, 117);
  expect(marks()).toEqual({ dungeon: true, chapter: true });

  const timed = { dungeonId: 106, pass: true, battleCount: 1, closeTime: 1 };
  // A push with an error code must store nothing, so 106 stays unpassed and the marks keep their
  // values.
  await game.push(RoutoType.PushDungeonChange, timed, GeneralError.NotAllowed);
  expect([model().isCompleteDungeon(106), marks()]).toEqual([false, { dungeon: true, chapter: true }]);
  await game.push(RoutoType.PushDungeonChange, timed);
  // The same body without the error completes 106. Progress already stands beyond it and does not
  // move, so both marks fall back to false.
  expect([model().isCompleteDungeon(106), marks()]).toEqual([true, { dungeon: false, chapter: false }]);
});

it('takes what happened while the link was down, into the same dungeon objects', async () => {
  const game = await ModelClient.start();
  const first = model().getDungeonDataByDungeonID(101);
  // Two fights in 101 happen while the client is cut off, so no single push tells of them. The
  // object fetched beforehand must still show the count of 2.
  await game.reconnect(() => game.withPlayer((ctx) => [101, 101].forEach((id) => fightDungeon(ctx, id))));
  expect(first).toMatchObject({ State: Complete, FightCount: { cur: 2, max: 99 } });
  expect(model().getDungeonProgress().Dungeon).toBe(102);
});

it('counts fights at once, and tells only of a used-up count', async () => {
  const game = await ModelClient.start();
  await clearThrough(game, 101);
  const counted = game.client.record(CustomEvents.PushDungeonCount);
  await game.push(RoutoType.PushDungeonCount, { 101: 98 });
  // There is no record for 103, so its count is dropped, although the event is still announced.
  await game.push(RoutoType.PushDungeonCount, { 103: 5 });
  // 101 has 98 of 99 fights used and may be fought once more. 103 and 199 are refused, and the
  // empty tip list below shows that those refusals were silent.
  expect([101, 102, 103, 199].map((id) => model().checkAllowFightByDungeonID(id))).toEqual([true, true, false, false]);
  expect([model().getServerDataByDungeonID(103), counted.length]).toEqual([undefined, 2]);

  // 99 reaches the maximum of 99, so 101 is now refused. The first check asks for no tip, the
  // second shows one.
  await game.push(RoutoType.PushDungeonCount, { 101: 99 });
  expect([model().checkAllowFightByDungeonID(101, false), game.client.tips]).toEqual([false, []]);
  model().checkAllowFightByDungeonID(101);
  expect(game.client.tips).toEqual([caption(UIText.NoFightsLeft)]);
});

it('waits before chapter 5 for its event, and goes on as soon as that opens', async () => {
  const game = await ModelClient.start();
  const win = (dungeonId: number) =>
    game.push(RoutoType.PushDungeonChange, { dungeonId, pass: true, battleCount: 1, closeTime: 0 });
  await win(416);
  await win(417);
  // 417 has been won, but with chapter 5 shut it still reads Unlock rather than Complete.
  expect(states(417, 501)).toEqual([Unlock, Lock]);
  expect(model().getChapterLockTips(5)).toBe(caption(WarRoomText.ChapterOpensWithEvent, '挥师北上'));
  // Chapter 6 gets the general text, as no event is named for it.
  expect(model().getChapterLockTips(6)).toBe(caption(WarRoomText.ChapterClosed));

  game.client.server.console.run('event 10102');
  await game.client.settle();
  // No new dungeon record was pushed in between: the opened event alone makes the model work out
  // the states again.
  expect(states(417, 501)).toEqual([Complete, Unlock]);
  expect(model().checkAllowFightByDungeonID(501)).toBe(true);
});

it('marks the new chapter when the last victory before a gate opens it', async () => {
  const game = await ModelClient.start();
  await clearThrough(game, 417);
  expect(model().getDungeonProgress().Dungeon).toBe(501);
  expect(marks()).toEqual({ dungeon: true, chapter: true });
});

it('fetches records, and keeps the news oldest first', async () => {
  const game = await ModelClient.start();
  const records = game.client.record(CustomEvents.GetDungeonHistorys);
  const lists = game.client.record(CustomEvents.DungeonTrackList);
  const entry = { trackId: DungeonTrackType.FAIL, args: ['林舟', '1-1'] };
  // Pushed before the list is asked for, so the answer replaces it; the same entry pushed
  // afterwards is kept at the end.
  await game.push(RoutoType.PushDungeonTrack, entry);
  model().onReqMsgDungeonHistorys(101);
  model().onReqMsgDungeonTrackList();
  await game.client.settle();
  // A missing first would be filled in as false, so true must have come from the server.
  expect(records[0]?.historys[0]).toMatchObject({ first: true });
  expect(model().WarRoomRecordData).toEqual(lists[0]?.trackList);
  expect(model().WarRoomRecordData).not.toContainEqual(entry);

  await game.push(RoutoType.PushDungeonTrack, entry);
  expect(model().WarRoomRecordData.at(-1)).toEqual(entry);
});
