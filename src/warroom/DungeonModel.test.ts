/*
 * Drives DungeonModel through a simulated client and server and checks what the player would
 * notice: the touch mask, the tips and the scene switches. Each test gets its own game from start,
 * then sends a request or receives a push and lets time or messages run before it asserts. Answers
 * are held back on chosen routes to test the waiting itself.
 */
import { expect, it, vi } from 'vitest';
import { director } from '@/engine';
import type { AnyBattleRecord } from '@/battle/messages';
import { BattleType, WinLevel } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { isAsked } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { required } from '@/runtime/rules/records';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { fightDungeon } from '@server/features/warroom/dungeons';
import { sampleTeamBattle } from '@testing/features/battles';
import { ModelClient } from '@testing/ModelClient';

const { SceneTypeBattleSingle, SceneTypeBattleMulti } = SceneType;

async function start() {
  const game = await ModelClient.start();
  // Spying on an already spied method returns the same spy with its old calls, so mockReset clears
  // what earlier tests left. The mocked return keeps a real scene from loading.
  const switchScene = vi.spyOn(SceneMgr, 'SwitchScene').mockReset().mockReturnValue();
  const isMasked = () => game.client.find('CommonMask') !== undefined;
  return { game, client: game.client, switchScene, isMasked };
}

/** Fights on the server, and files the record as a battle of another type. */
const storedBattle = (game: ModelClient, battleType: BattleType): AnyBattleRecord =>
  game.withPlayer((ctx) => {
    // The battle is always a fight in dungeon 101. Its type is overwritten in the stored record
    // itself, so the later video request is answered with the changed type.
    const { battleUuid } = fightDungeon(ctx, 101).battleReport;
    const record = required(ctx.step.records('battles').get(battleUuid), 'record');
    record.battleReport.battleType = battleType;
    return record;
  });

it('a fight blocks touches until its answer, which opens the battle scene', async () => {
  const { client, switchScene, isMasked } = await start();
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  // Checked before settle, because the mask must be up as soon as the request is made.
  expect(isMasked()).toBe(true);
  await client.settle();

  expect(isMasked()).toBe(false);
  expect(switchScene.mock.calls).toMatchObject([
    [SceneTypeBattleSingle, true, { data: { dungeonId: 101, battleReport: { result: WinLevel.LEFT_VICTORY } } }],
  ]);
});

it('a refusal frees the screen, says why, and opens nothing', async () => {
  const { client, switchScene, isMasked } = await start();
  // Dungeon 102 is still closed here, since a new player has not passed 101.
  ModelMgr.DungeonModel.reqDungeonBattle(102);
  await client.settle();
  expect([isMasked(), client.tips, switchScene.mock.calls]).toEqual([false, ['该关卡尚未开放'], []]);
});

it('a double tap asks once; after ten seconds the screen is free, and a late answer still counts', async () => {
  const { client, switchScene, isMasked } = await start();
  const release = client.server.switches.hold(RoutoType.DungeonBattle);
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  // The second request at 9.5 seconds falls inside the wait and is dropped. One more second makes
  // 10.5, past the limit of ten, which also shows that the second tap did not start the wait
  // afresh.
  await client.play(9.5);
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  expect([isMasked(), client.sent(RoutoType.DungeonBattle).length]).toEqual([true, 1]);
  await client.play(1);
  expect(isMasked()).toBe(false);

  release();
  // The mask has already gone by now, yet the answer must still open the scene.
  await client.until(() => switchScene.mock.calls.length > 0);
});

it('what a stalled link may yet carry is not asked for again, also after a time away, but all else is', async () => {
  const { client } = await start();
  // Heartbeats are held too, so the link stays open but nothing comes back on either route.
  for (const route of [RoutoType.DungeonBattle, RoutoType.Heartbeat]) client.server.switches.hold(route);
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  await client.play(1);
  // A single jump of 30 seconds stands for the time away. The wait is then 31.5 seconds old in
  // all, but the request for 101 may still be answered, so it is not repeated; 102 has a different
  // body and goes out.
  director.tick(30);
  await client.play(0.5);
  for (const dungeonId of [101, 102]) ModelMgr.DungeonModel.reqDungeonBattle(dungeonId);
  expect(client.sent(RoutoType.DungeonBattle)).toEqual([{ dungeonId: 101 }, { dungeonId: 102 }]);
});

it('a lost link ends the wait, and without a link none begins', async () => {
  const { client, isMasked } = await start();
  client.server.switches.hold(RoutoType.DungeonBattle);
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  await client.settle();
  NetworkMgr.close();
  // Asked after the close, this must neither raise the mask nor leave the route marked as asked.
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  expect([isMasked(), isAsked(RoutoType.DungeonBattle)]).toEqual([false, false]);
});

it.each([
  [BattleType.DONGEON, SceneTypeBattleSingle],
  [BattleType.PVP, SceneTypeBattleSingle],
  [BattleType.DUNGEON_TEAM, SceneTypeBattleMulti],
])('a replay of battle type %i plays in scene %i', async (battleType, scene) => {
  const { game, client, switchScene, isMasked } = await start();
  const record = storedBattle(game, battleType);
  ModelMgr.DungeonModel.reqGetVideo(record.battleReport.battleUuid);
  // Unlike a fight, a replay request leaves the screen usable while it waits.
  expect(isMasked()).toBe(false);
  await client.settle();
  expect(switchScene.mock.calls).toEqual([[scene, true, { data: { ...record, isPlayback: true } }]]);
});

it("a team's report is announced, and played as a live battle", async () => {
  const { game, client, switchScene } = await start();
  const record = sampleTeamBattle(ResTableMgr.tables, { left: [101], right: [102] });
  const announced = client.record(CustomEvents.StartTeamBattle);
  await game.push(RoutoType.pushDungeonTeamBattleReport, record);
  expect(announced).toHaveLength(1);
  // The data is the pushed record without isPlayback, which is what tells a live battle from a
  // replay.
  expect(switchScene.mock.calls).toEqual([[SceneTypeBattleMulti, true, { data: record }]]);
});
