/*
 * Plays whole battles in a test client and compares what is left on screen and in the record with
 * what the record foretold. Records come from `battleOf`, which turns a seed into a repeatable
 * battle, or from the fixed `drillGround`. Playback uses up the lists of a record and writes
 * troops into it, so expectations are worked out, or a copy taken, before the battle opens. The
 * later tests cover the ways out of a battle: a skip, a replay, a failed load and a change of
 * scene.
 */
import { expect, test, vi } from 'vitest';
import type { BattleRecord, EffectRecord } from '@/battle/messages';
import { assets, director } from '@/engine';
import { prefabLibrary } from '@/runtime/assets/prefabLibrary';
import { BattleType, PropType } from '@/runtime/config/CommonEnum';
import { CustomEvents, EVENT_LISTS } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { RuntimeText } from '@/runtime/RuntimeText';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { UIManager } from '@/ui/UIManager';
import { BattleClient, drillGround, LEFT, tables } from '@testing/features/BattleClient';
import { sampleBattle } from '@testing/features/battles';

const HEROES = Object.keys(tables.heroCfg).map(Number);
const MONSTER_ARMIES = Object.values(tables.monsterArmyCfg).filter(({ Level }) => Level >= 15 && Level <= 40);

/** Over fifty seeds every hero takes the field, in both camps. */
function battleOf(seed: number): BattleRecord {
  // Steps of 11 spread a crew over the hero list and wrap at its end: among 30 heroes, a first
  // index of 1 would give 1, 12, 23, 4 and 15.
  const crew = (first: number) => [0, 1, 2, 3, 4].map((cell) => HEROES[(first + 11 * cell) % HEROES.length] ?? 0);
  const monsters = MONSTER_ARMIES[(seed * 7) % MONSTER_ARMIES.length];
  // Seeds divisible by three put heroes on the right as well, and so does a missing army. The
  // level still comes from the chosen army in the first case.
  const right = (seed % 3 > 0 && monsters?.monsterArmyId) || crew(seed + 5);
  return sampleBattle(tables, { left: crew(seed), right, level: monsters?.Level, seed });
}

/**
 * Reads whatever the camps hold at the moment of the call: the starting troops before playback,
 * the final ones after it.
 */
const troopsByUnit = ({ battleReport: { campInfos } }: BattleRecord) =>
  new Map(
    [...campInfos[0].spriteInfoList, ...campInfos[1].spriteInfoList].map((unit) => [
      unit[PropType.SPRITE_ID],
      unit[PropType.TROOPS],
    ]),
  );

/** The last troops that the record gives each unit. */
function troopsAtEnd(record: BattleRecord): Map<number, number> {
  // Units that no effect touches keep their starting troops in the result.
  const troops = troopsByUnit(record);
  const read = (effect: EffectRecord) => {
    // Compared with undefined, because zero troops is a real value: the unit has fallen.
    if ('targeterId' in effect && effect.targetPropMap?.[PropType.TROOPS] !== undefined)
      troops.set(effect.targeterId, effect.targetPropMap[PropType.TROOPS]);
    // Nested effects are read after the one that holds them, so their troops win if both name the
    // same unit.
    effect.effectList?.forEach(read);
  };
  const { beforeList, roundList } = record.battleReport;
  // The order matters, since each later value overwrites the earlier one: first the actions before
  // the battle, then the rounds in turn.
  for (const action of [...beforeList, ...roundList.flatMap((round) => round.actionList)])
    action.effectList?.forEach(read);
  return troops;
}

test('fifty battles reach their end with the troops of their records, while every tenth asset fails', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const stage = await BattleClient.start();
  const { client } = stage;
  const ends = client.record(CustomEvents.PlayBattleResultAnim);
  const failed = new Set<string>();
  for (let seed = 1; seed <= 50; seed++) {
    const asked: string[] = [];
    client.platform.beforeRead = (file) => {
      // Without the extension, the files of one asset share a place in the list and fail together.
      const asset = file.replace(/\.\w+$/, '');
      if (!asked.includes(asset)) asked.push(asset);
      // The seed shifts which assets fail: battle 1 loses those at index 9, 19 and so on, battle 2
      // those at 8 and 18.
      if ((asked.indexOf(asset) + seed) % 10 > 0) return;
      failed.add(asset);
      throw new Error(`${file} was made to fail`);
    };
    const record = battleOf(seed);
    // Has to come before the battle opens, while the action lists are still full.
    const expected = troopsAtEnd(record);
    await stage.open(record);
    // Runs from 6 to 15, so that battles are also played at differing frame steps: seed 9 gives 15
    // and seed 10 gives 6.
    director.timeScale = 6 + (seed % 10);
    stage.battle.scene.goStartBattleState();
    // The list of ends grows over the whole test, so battle 7 is over when it holds seven entries.
    await client.until(() => ends.length === seed, `the end of battle ${seed}`, 60);
    await client.play(0.3);

    // Playback has written into the live record by now, so its camps must hold the foretold
    // troops.
    expect(troopsByUnit(record), `battle ${seed}`).toEqual(expected);
    // Each unit must show one figure for every soldier still alive, even where its art failed.
    for (const spriteId of expected.keys())
      expect(stage.figuresOf(spriteId)).toHaveLength(stage.unit(spriteId).attr.getAliveSoldierCount());
    // Buffs may outlast the battle; every other effect must have left the layer.
    expect(stage.battle.layers.EffectLayer.children.filter(({ name }) => !name.startsWith('buff'))).toEqual([]);
    // What is cached cannot fail.
    for (const kind of [prefabLibrary, assets.sheet]) kind.releaseAll();
  }
  // Proves that the failures really happened. It counts distinct assets over all fifty battles,
  // not single reads.
  expect(failed.size).toBeGreaterThan(40);
}, 180_000);

test('a live battle runs through its states into the result panel, and leaves the replay copy untouched', async () => {
  const stage = await BattleClient.start();
  const { client } = stage;
  const record = battleOf(1);
  // Copied before opening, as the live record is emptied on the way.
  const arrived = structuredClone(record);
  const heard: string[] = [];
  // The anchor belongs to the first alternative only: names that begin with "To" pass, and so do
  // those with "Result" anywhere in them.
  for (const name of EVENT_LISTS.BattleEvent.filter((name) => /^To|Result/.test(name)))
    EventMgr.on(CustomEvents[name], () => heard.push(name), client);
  const guide = client.record(CustomEvents.BattleEndToGuide);
  const rounds = client.record(CustomEvents.RoundChanged);

  await stage.open(record);
  // The actions before the battle are already used up when opening is done.
  expect(stage.battle.getBeforeList()).toEqual([]);
  expect(stage.battle.layers.Bg.texture).not.toBeNull();
  director.timeScale = 10;
  stage.battle.scene.goStartBattleState();
  await client.until(() => heard.includes('PlayBattleResultAnim'));
  stage.battle.scene.goBattleEndState();
  await client.until(() => UIManager.isTopPanel(UIPanelType.SettlePanel));

  expect(heard.join(' ')).toBe(
    'ToReadyState ToBeforeBuffState ToShowUIState ToStartBattleState PlayBattleResultAnim ToBattleEndState',
  );
  // Counted against the copy, because the live round list is empty by the end.
  expect(rounds).toHaveLength(arrived.battleReport.roundList.length);
  expect(guide).toEqual([
    { battleType: BattleType.DONGEON, isPlayback: false, extraParams: { dungeonId: record.dungeonId } },
  ]);
  // The 10 above was given to the director, while this is the scale that TimeMgr holds.
  expect(TimeMgr.getTimeScale()).toBe(1);
  expect(record.battleReport.roundList).toEqual([]);
  expect(stage.battle.getCachedBattleData()).toEqual(arrived);
});

test('a skip during the start flag plays no round, and one in the middle starts no further action', async () => {
  const stage = await BattleClient.start();
  const { client } = stage;
  const skills = client.record(CustomEvents.PlaySkillAnim);
  await stage.open(battleOf(1));
  // The end is requested before the start, so the start that follows must not set a round going.
  stage.battle.scene.goBattleEndState();
  stage.battle.scene.goStartBattleState();
  await client.play(3);
  expect(skills).toEqual([]);
  expect(UIManager.isTopPanel(UIPanelType.SettlePanel)).toBe(true);

  // The first battle has used up parts of its live record, so the second one is opened from the
  // cached copy.
  await stage.open(stage.battle.getCachedBattleData());
  stage.battle.scene.goStartBattleState();
  await client.until(() => skills.length === 2);
  stage.battle.scene.goBattleEndState();
  await client.play(6);
  // Still two after six more seconds: the skip lets no third skill begin.
  expect(skills).toHaveLength(2);
});

test('a replay goes straight home, without the guide or a result, and takes its music with it', async () => {
  const stage = await BattleClient.start();
  const guide = stage.client.record(CustomEvents.BattleEndToGuide);
  // A function, so that each call looks at what is playing at that moment.
  const tracks = () =>
    stage.client.platform.speaker.plays.filter(({ file, isPlaying }) => isPlaying && /BGM/.test(file));
  await stage.open({ ...drillGround(), isPlayback: true });
  expect(tracks()).toHaveLength(1);
  stage.battle.scene.goBattleEndState();
  await stage.client.until(() => UIManager.isTopPanel(UIPanelType.MainUI));
  expect(tracks()).toEqual([]);
  expect(guide).toEqual([]);
  expect(stage.client.tips).toEqual([]);
});

// The first case fails through its type, which has no row in `BATTLE_SETTINGS`; the other two have
// a valid type and lose an asset. All three must give the same single tip.
test.each([
  ['an unknown battle type', BattleType.NONE, 'nothing'],
  ['a unit prefab that fails', BattleType.PVP, 'Battle/MonsterPrefab'],
  ['a HUD that fails', BattleType.PVP, 'BattleScene/BattleUI'],
])('%s leads home with a tip', async (_, battleType, failing) => {
  const stage = await BattleClient.start();
  stage.client.assets.fail(failing);
  const record = drillGround();
  record.battleReport.battleType = battleType;
  await stage.enter(record);
  await stage.client.until(() => SceneMgr.IsMainScene());
  expect(stage.client.tips).toEqual([caption(RuntimeText.SceneFailed)]);
});

test('plain figures stand in where the first unit has no art, or no rows', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const stage = await BattleClient.start();
  stage.client.assets.fail('Sheets/walkerTank');
  const record = drillGround();
  // The second kind of gap, next to the failing sheet: a unit whose hero and soldier ids are both
  // changed to 7. Either gap must end in exactly one plain figure.
  Object.assign(record.battleReport.campInfos[0].spriteInfoList[1] ?? {}, {
    [PropType.HERO_ID]: 7,
    [PropType.SOLDIER_ID]: 7,
  });
  await stage.open(record);
  for (const unit of [LEFT[1], LEFT[2]]) expect(stage.figuresOf(unit).map(({ name }) => name)).toEqual(['PlainFigure']);
});

test('a battle that is left in mid-action applies nothing more and leaves no listener behind', async () => {
  const stage = await BattleClient.start();
  const { client } = stage;
  const record = battleOf(2);
  await stage.open(record);
  stage.battle.scene.goStartBattleState();
  // An effect other than a buff on the layer means that an action is under way.
  await client.until(() => stage.battle.layers.EffectLayer.children.some(({ name }) => !name.startsWith('buff')));
  SceneMgr.SwitchScene(SceneType.SceneTypeMain);
  await client.until(() => SceneMgr.IsMainScene());
  // Taken once the main scene is up, so only writes that come after the battle was left can make a
  // difference.
  const left = structuredClone(record);
  await client.play(3);
  expect(record).toEqual(left);
  // Goes through every name in the list of battle events, so a new event there is covered without
  // a change here.
  expect(EVENT_LISTS.BattleEvent.filter((name) => EventMgr.hasEventListener(CustomEvents[name]))).toEqual([]);
});
