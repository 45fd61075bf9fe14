/*
 * Plays whole team battles on a test client and checks what they show, which duels start in which
 * order, and what is left afterwards. `stageFor`, `duel`, `round` and `after` build a record by
 * hand, and `begin` opens it and sends it into the fight. A test then lets game time pass, for a
 * fixed span or until an event, and reads the layers, the texts and the recorded events.
 */
import { expect, test, vi } from 'vitest';
import { uidOf } from '@/battle/rules/teams';
import { Animation, assets, director, type Node } from '@/engine';
import { prefabLibrary } from '@/runtime/assets/prefabLibrary';
import { BattleCamp, PropType, WinLevel } from '@/runtime/config/CommonEnum';
import { CustomEvents, EVENT_LISTS } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { oneTo } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { BattleClient, tables } from '@testing/features/BattleClient';
import { sampleTeamBattle } from '@testing/features/battles';
import type { BattleInfo, DuelRound, TeamBattleRecord } from './messages';
import { MultiWaitingArmy } from './MultiWaitingArmy';

/** Thirteen gunners in cell 1. */
const GUNNERS = [1013];
/**
 * Each unit gets it as its maximum too, so shares are easy to read: 500 is half, which leaves 7 of
 * the 13 gunners.
 */
const FULL_TROOPS = 1000;

/** The uids count from 1 on the left and from 101 on the right. Member n of both camps together has the unit n01. */
function stageFor(battles: BattleInfo[], size = 4): TeamBattleRecord {
  const team = oneTo(size).map(() => GUNNERS);
  const record = sampleTeamBattle(tables, { left: team, right: team });
  const { campInfos } = Object.assign(record.battleReport, { battles });
  for (const { spriteInfoList } of [...campInfos[0].battleMembers, ...campInfos[1].battleMembers])
    for (const unit of spriteInfoList) unit[PropType.TROOPS] = unit[PropType.TROOPS_MAX] = FULL_TROOPS;
  return record;
}

/** By default without rounds, and won by the left member, who stays. Its id is the right member's uid. */
const duel = (battleLine: number, leftUid: number, rightUid: number, more?: Partial<BattleInfo>): BattleInfo => ({
  battleUuid: rightUid,
  battlePair: { battleLine, leftUid, rightUid, round: 0, winLevel: 'LEFT_VICTORY' },
  firstCamp: BattleCamp.LEFT,
  result: WinLevel.LEFT_VICTORY,
  roundList: [],
  backSpriteId: 0,
  winCount: 1,
  winCampOutStage: false,
  ...more,
});

/**
 * For the `more` of a duel, which may then start only when all duels with these ids have finished.
 */
const after = (...preFinishUuids: number[]) => ({ preFinishUuids });

/** Leaves the first member of each camp with these troops. */
const round = (left: number, right: number, hurts = [FULL_TROOPS - left, FULL_TROOPS - right] as const): DuelRound => ({
  attackCamp: '1',
  hurts,
  spriteProps: [[{ 1: 101, 201: left }], [{ 1: 501, 201: right }]],
});

/**
 * The recorders listen before `open`, so that no event is missed, and their arrays go on filling
 * while the battle plays. A test passes its own `stage` to arrange something beforehand, such as
 * an asset that fails, or to play several battles on one.
 */
async function begin(record: TeamBattleRecord, stage?: BattleClient) {
  stage ??= await BattleClient.start();
  const { client } = stage;
  const starts = client.record(CustomEvents.DeleteFromWaitingList);
  const counts = client.record(CustomEvents.MemberCountChanged);
  const ends = client.record(CustomEvents.PlayBattleResultAnim);
  await stage.open(record);
  const { layers, scene } = stage.teamBattle;
  // MultiPlayerMgr leads the scene no further than `goShowUIState`, so the test asks for the fight
  // itself.
  scene.goStartBattleState();
  await client.settle();
  return { stage, client, layers, starts, counts, ends };
}

/**
 * A blast has an Animation as well, so it is counted for as long as it is on the layer.
 */
const soldiersOn = (layer: Node) => layer.getComponentsInChildren(Animation);

test.each<[string, BattleInfo[], number[]]>([
  ['no duel', [], []],
  ['duels on line 2 only', [duel(2, 1, 101), duel(2, 1, 102)], [101, 102]],
  ['line 1 before line 2', [duel(2, 1, 101), duel(1, 2, 102)], [102, 101]],
  [
    'a duel that waits for the other line',
    [duel(1, 1, 101), duel(2, 2, 102, after(101)), duel(2, 3, 103)],
    [101, 103, 102],
  ],
  [
    'three that wait',
    [duel(1, 1, 101, after(104)), duel(1, 1, 102, after(101)), duel(1, 1, 103, after(102)), duel(1, 2, 104)],
    [104, 101, 102, 103],
  ],
  ['two that wait for each other', [duel(1, 1, 101, after(102)), duel(2, 2, 102, after(101))], [101, 102]],
  ['a missing member', [duel(1, 9, 101), duel(1, 1, 102, after(101))], [102]],
  ['a pair that stands already', [duel(1, 1, 101), duel(1, 1, 101, { result: WinLevel.DRAW })], [101, 101]],
  ['a winner who comes straight back', [duel(1, 1, 101, { backSpriteId: 1 }), duel(1, 1, 102)], [101, 102]],
  ['a third line', [duel(3, 1, 101), duel(1, 2, 102)], [102]],
])('a list with %s ends once', async (_, duels, order) => {
  const { client, starts, ends } = await begin(stageFor(duels));
  director.timeScale = 5;
  await client.until(() => ends.length > 0);
  // A second end would be recorded during this time.
  await client.play(1);
  expect([starts.map(({ rightUid }) => rightUid), ends.length]).toEqual([order, 1]);
});

test('a duel walks in, strikes, shows its losses and its winner, and is counted', async () => {
  // The second round needs its own `hurts`, since the default reckons from full troops: from 500
  // to 0 is a loss of 500, not of 1000.
  const duels = [
    duel(1, 1, 101, { roundList: [round(1000, 500), round(900, 0, [100, 500])], winCount: 3 }),
    duel(1, 1, 102),
  ];
  const { client, layers, counts } = await begin(stageFor(duels));
  const { Left1, Right1 } = layers;
  const clips = () => [Left1, Right1].map((layer) => soldiersOn(layer).at(-1)?.currentClip);
  // Halfway through the walk of 1 second. The plates stay hidden until the squads arrive, so there
  // is no text yet.
  await client.play(0.5);
  expect([clips(), client.texts(Left1)]).toEqual([['gunner_walk', 'gunnerHostile_walk'], []]);
  // Cell 1 is slot 1 on the left, but `RIGHT_SLOTS` makes it slot 7 on the right.
  expect(
    [Left1, Right1].map(
      (layer) => layer.find(({ children }) => children.some(({ name }) => name === 'MultiArmyPrefab'))?.name,
    ),
  ).toEqual(['pos1', 'pos7']);
  // After 1.1 seconds in all, the walk is over and the first strike has begun.
  await client.play(0.6);
  expect([clips(), client.texts(Left1)]).toEqual([['gunner_atk1', 'gunnerHostile_atk1'], ['Lv.20\n长夜队1']]);

  await client.see('-500', Right1);
  expect(client.texts(Left1)).toContain('0');
  // 7 of the 13 still stand for 500 troops, so 6 fall.
  expect(soldiersOn(Right1).filter(({ currentClip }) => currentClip?.endsWith('_die'))).toHaveLength(6);
  await client.see('连胜×3', Left1);
  // `changeProps` hides the plate of a squad without troops, and the loss numbers have gone by
  // now.
  expect(client.texts(Right1)).toEqual([]);

  await client.until(() => counts.length > 0);
  await client.play(0.5);
  // Sent after the next duel has started. On the left 3 wait and 1 fights; on the right 101 is
  // gone, 102 fights and 2 wait.
  expect(counts).toEqual([{ curLeftCount: 4, curRightCount: 3 }]);
  // The winner keeps his place and stands while 102 walks in. His 900 troops are 12 gunners.
  expect([clips(), soldiersOn(Left1).length]).toEqual([['gunner_stand', 'gunnerHostile_walk'], 12]);
});

test('a winner goes back with his losses, and troops that return raise nobody on the spot', async () => {
  // The left member drops to 200 and then rises to 500, so he loses nothing in the second round.
  const rounds = [round(200, 500), round(500, 0, [0, 500])];
  const record = stageFor([
    duel(1, 1, 101, { roundList: rounds, backSpriteId: 1, winCount: 4 }),
    duel(2, 1, 102, after(101)),
  ]);
  // Copied before the battle is opened, so that it cannot change along with the record.
  const arrived = structuredClone(record);
  const { stage, client, layers, starts } = await begin(record);
  await client.see('连胜×4', layers.Left1);
  // Still the 3 gunners of 200 troops, although he has 500 again.
  expect(soldiersOn(layers.Left1)).toHaveLength(3);
  expect(stage.teamBattle.getLeftCampInfos().battleMembers.map(uidOf)).toEqual([2, 3, 4, 1]);
  expect(client.texts(layers.Left)).toContain('Lv.20\n长夜队1');

  await client.until(() => starts.length === 2);
  expect(soldiersOn(layers.Left2)).toHaveLength(7);
  expect(stage.teamBattle.getCachedBattleData()).toEqual(arrived);
});

test('at the cap a winner is not queued again, and walks off before the next pair comes', async () => {
  const { stage, client, layers, starts } = await begin(
    stageFor([duel(1, 1, 101, { backSpriteId: 1, winCount: 5 }), duel(1, 2, 102)]),
  );
  await client.see('连胜×5');
  await client.play(1.5);
  // The line stays busy until `clearFor` calls back, so the second duel has not started while he
  // walks off.
  expect([soldiersOn(layers.Left1)[0]?.currentClip, starts.length]).toEqual(['gunner_walk', 1]);
  await client.until(() => starts.length === 2);
  // Member 1 is not queued again in spite of his `backSpriteId`, and 2 has been taken for the
  // second duel.
  expect(stage.teamBattle.getLeftCampInfos().battleMembers.map(uidOf)).toEqual([3, 4]);
});

test('eighteen of a queue are seen and move up; the first row and the player show their names', async () => {
  const stage = await BattleClient.start();
  vi.spyOn(ModelMgr.PlayerModel, 'isMe').mockImplementation((uid) => uid === 115);
  const { client, layers } = await begin(stageFor([duel(1, 1, 101)], 20), stage);
  // Reads the label itself, so figures whose names are hidden are found too. The sign before the
  // number keeps 2 apart from 12.
  const placeOf = (name: string) =>
    layers.Right.children.find((figure) => figure.requireComponent(MultiWaitingArmy).plate.label.text.endsWith(name))
      ?.position;
  // One of the 20 fights and 19 wait, so the last of them has no figure.
  expect(layers.Right.children).toHaveLength(18);
  expect(['队2', '队19', '队20'].map(placeOf)).toEqual([{ x: 618, y: 16 }, { x: 464, y: 364 }, undefined]);
  const named = client.texts(layers.Right).map((text) => Number(text.split('队')[1]));
  // 2 to 9 are the first row, and 15 is the player.
  expect(new Set(named)).toEqual(new Set([2, 3, 4, 5, 6, 7, 8, 9, 15]));
});

// `canStartBattle` asks each unit of a squad, so one that draws nobody must report itself loaded
// as well, or the walk would never begin.
test('a unit whose maximum is 0 has no soldiers, and holds nothing up', async () => {
  const record = stageFor([duel(1, 1, 101, { roundList: [round(5, 0)] })]);
  for (const unit of record.battleReport.campInfos[0].battleMembers[0]?.spriteInfoList ?? [])
    unit[PropType.TROOPS_MAX] = 0;
  const { client, layers, ends } = await begin(record);
  await client.until(() => ends.length > 0);
  expect(soldiersOn(layers.Left1)).toEqual([]);
});

test('generated battles reach their end with the troops of their results, while every fourth asset fails', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const stage = await BattleClient.start();
  for (const seed of oneTo(8)) {
    const asked: string[] = [];
    // An asset keeps its place in `asked`, so one that fails does so on each further read, and
    // files that differ only in their ending share a place. The seed shifts the failures: counted
    // from 0, seed 1 hits places 3, 7 and 11, seed 4 hits 0, 4 and 8.
    stage.client.platform.beforeRead = (file) => {
      const asset = file.replace(/\.\w+$/, '');
      if (!asked.includes(asset)) asked.push(asset);
      if ((asked.indexOf(asset) + seed) % 4 === 0) throw new Error(`${file} was made to fail`);
    };
    // The three ids come from separate ranges, 1001 to 1040, 1042 to 1046 and 1048 to 1055, so no
    // crew has the same one twice.
    const crews = oneTo(5).map((number) => [1000 + seed * number, 1041 + number, 1047 + seed]);
    const right = seed % 2 === 0 ? crews.toReversed() : [116, 110, 204, 110, 108, 208];
    // Seed 1 plays a sample from the tables, cloned because playing uses a record up.
    const record =
      seed === 1
        ? structuredClone(required(tables.battleTest[1], 'sample'))
        : sampleTeamBattle(tables, { left: crews, right, seed });
    // Copied first, because MultiBattleMgr takes the duels out of the list as it goes.
    const duels = [...record.battleReport.battles];
    const { client, ends } = await begin(record, stage);
    director.timeScale = 12;
    await client.until(() => ends.length > 0, `the end of battle ${seed}`, 60);

    expect(duels.filter(({ played }) => !played)).toEqual([]);
    // A member who is not found gives an empty object, which cannot match a map with entries.
    for (const [uid, { troopMap }] of Object.entries(record.battleReport.campResults[0].memberKills)) {
      const units = stage.teamBattle.getBattleMemberByUid(Number(uid), true)?.spriteInfoList ?? [];
      expect(Object.fromEntries(units.map((unit) => [unit[PropType.GRID_INDEX], unit[PropType.TROOPS]]))).toEqual(
        troopMap,
      );
    }
    // The next seed then has to ask for its assets again, and meets its own failures.
    for (const kind of [prefabLibrary, assets.sheet]) kind.releaseAll();
  }
}, 120_000);

// Reaching the end is the check here. `showTotalHurt` returns when it gets no word, and nothing in
// a duel may wait for one.
test('without its marker and its numbers a duel goes on', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const stage = await BattleClient.start();
  stage.client.assets.fail('FightingWord');
  const { client, ends } = await begin(stageFor([duel(1, 1, 101, { roundList: [round(900, 0)] })]), stage);
  await client.until(() => ends.length > 0);
});

test('a stage that cannot be had leads home with a tip', async () => {
  const stage = await BattleClient.start();
  stage.client.assets.fail('MultiArmyPrefab');
  await stage.enter(stageFor([]));
  await stage.client.until(() => SceneMgr.IsMainScene());
  expect(stage.client.tips).toHaveLength(1);
});

test('a battle that is left in mid-duel goes no further and leaves no listener behind', async () => {
  const { client, starts } = await begin(stageFor([duel(1, 1, 101, { roundList: [round(900, 0)] }), duel(1, 1, 102)]));
  // Past the walk of 1 second, so the scene changes while the first duel is being fought.
  await client.play(1.2);
  SceneMgr.SwitchScene(SceneType.SceneTypeMain);
  await client.play(6);
  // The duel with 102 would be a second start if the line went on.
  expect(starts).toHaveLength(1);
  // The recorders of `begin` are still listening. The names stand in the order of the event list,
  // which `filter` keeps.
  const heardByTheTest = ['PlayBattleResultAnim', 'MemberCountChanged', 'DeleteFromWaitingList'];
  expect(EVENT_LISTS.BattleEvent.filter((name) => EventMgr.hasEventListener(CustomEvents[name]))).toEqual(
    heardByTheTest,
  );
});
