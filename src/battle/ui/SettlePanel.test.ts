/*
 * Plays single battles through a test client and checks what their result panel shows and where
 * its buttons lead. Some tests ask the server for a real dungeon battle; others build a record
 * with recordWith and switch straight to the battle scene, often through skipToResult. The model
 * singletons hold the player's state, so the tests change or spy on them to reach a given piece of
 * advice. Screen texts are matched in Chinese, as the player reads them.
 */
import { expect, test, vi } from 'vitest';
import { BattleText } from '@/battle/BattleText';
import type { BattleRecord } from '@/battle/messages';
import { ActorKey, BattleType, LineupType, ResourceId, RewardType, WinLevel } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { CommonGoodsOfHero } from '@/ui/goods/CommonGoodsOfHero';
import { UIText } from '@/ui/UIText';
import { drillGround } from '@testing/features/BattleClient';
import { TestClient } from '@testing/TestClient';
import { SettlePanel } from './SettlePanel';

const { LEFT_VICTORY, LEFT_FAIL, DRAW } = WinLevel;

/**
 * The fields in more replace whole top-level fields of a drill record. The result is written
 * afterwards, so it also holds for a battleReport passed in more.
 */
function recordWith(result: WinLevel, more?: Partial<BattleRecord>): BattleRecord {
  const record = { ...drillGround(), ...more };
  record.battleReport.result = result;
  // With -1 as uid in both camps the player belongs to neither, and ownCampOf falls back to the
  // left. LEFT_FAIL is therefore a defeat unless a test puts the player's uid on the right.
  for (const camp of [0, 1] as const) record.battleReport.campInfos[camp].actorInfoMap[ActorKey.UID] = -1;
  return record;
}

/**
 * Shows a ready record without asking the server, and skips the fight to reach the panel.
 */
async function skipToResult(client: TestClient, data: BattleRecord): Promise<SettlePanel> {
  SceneMgr.SwitchScene(SceneType.SceneTypeBattleSingle, true, { data });
  await client.tap('跳过');
  return (await client.see('SettlePanel')).requireComponent(SettlePanel);
}

test('a dungeon is fought at double speed, replayed from its result without the server, and left for home', async () => {
  const { client } = await TestClient.enter();
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  const hud = await client.see('BattleUI');
  // Kept to compare with the replay, which has to open on the same texts.
  const atStart = client.texts(hud);
  // The button switches between two speeds: two taps end at 1 again, and a third gives 2.
  await client.tapTwice('BtnTimescale');
  expect(TimeMgr.getTimeScale()).toBe(1);
  await client.tap('BtnTimescale');
  expect(TimeMgr.getTimeScale()).toBe(2);
  await client.see('胜利', hud);
  const troops = client.texts(hud).filter((text) => text.includes('/'));
  // The winner on the left has at least one soldier left, the loser on the right none.
  expect(troops).toEqual([expect.stringMatching(/^[1-9]\d*\/\d+$/), expect.stringMatching(/^0\/\d+$/)]);
  expect(Number(client.texts(client.find('Round'))[0])).toBeGreaterThan(0);

  const result = await client.see('SettlePanel');
  // The panel has to repeat the very troop figures on which the HUD ended.
  expect(client.texts(result)).toEqual(expect.arrayContaining(['胜利', ...troops]));
  expect(client.find('BtnTraining')).toBeUndefined();

  await client.tap('回放');
  expect(client.texts(await client.see('BattleUI'))).toEqual(atStart);
  // The replay starts at normal speed, although the fight before it was left at 2.
  expect(TimeMgr.getTimeScale()).toBe(1);
  await client.tap('跳过');
  await client.tap('返回');
  await client.see('MainUI');
  // The replay is played from the record at hand, so the one request is that of the fight itself.
  expect(client.sent(RoutoType.DungeonBattle)).toHaveLength(1);
});

test.each([
  [LEFT_VICTORY, 0, '胜利', 'battle_win'],
  [LEFT_VICTORY, 1, '失败', 'battle_lose'],
  [LEFT_FAIL, 0, '失败', 'battle_lose'],
  [LEFT_FAIL, 1, '胜利', 'battle_win'],
  [DRAW, 1, '平局', 'battle_draw'],
] as const)('result %i for a player in camp %i is %s on flag and panel', async (result, camp, word, sound) => {
  const { client, player } = await TestClient.enter();
  const data = recordWith(result);
  // This puts the player in one camp, from which the result is then told: LEFT_FAIL seen from camp
  // 1 is a victory.
  data.battleReport.campInfos[camp].actorInfoMap[ActorKey.UID] = player.uid;
  // Recording starts before the scene switch, so that the panel's own PanelShow is among the
  // events.
  const shown = client.record(CustomEvents.PanelShow);
  SceneMgr.SwitchScene(SceneType.SceneTypeBattleSingle, true, { data });
  await client.see(word, await client.see('BattleUI'));
  expect(client.texts(await client.see('SettlePanel'))).toContain(word);
  expect(client.sounds).toContain(sound);
  // The fanfare has a key and a beat of its own.
  expect(client.platform.speaker.plays.filter(({ file, isPlaying }) => isPlaying && file.includes('BGM'))).toEqual([]);
  // A draw counts as not won, so the shortcut is offered there just as after a defeat.
  expect(client.find('BtnTraining') === undefined).toBe(word === '胜利');
  expect(shown.at(-1)?.getGuideValue()).toEqual({ battleType: BattleType.DONGEON, result, dungeonId: data.dungeonId });
});

test('the result names a hero who was won, and after a defeat those on the bench before any other advice', async () => {
  const { client } = await TestClient.enter();
  async function fight(dungeonId: number): Promise<string> {
    ModelMgr.DungeonModel.reqDungeonBattle(dungeonId);
    await client.tap('跳过');
    const words = client.texts(await client.see('SettlePanel')).join();
    await client.tap('返回');
    await client.see('MainUI');
    return words;
  }
  // The first victory names the officer and a free place for him; winning the same dungeon again
  // brings no second greeting.
  expect(await fight(101)).toMatch(/新船员科菲.*还有空位/);
  expect(await fight(101)).not.toContain('新船员');
  // The officer won above still sits on the bench, and that advice goes before the others.
  expect(await fight(102)).toContain(caption(BattleText.FieldTheBench));

  // Both officers have fought, though the arena's own lineup is empty.
  ModelMgr.PlayerModel.setUsingLineupId(LineupType.ARENA);
  const heroRewardInfos = [1005, 1008].map((heroId) => ({ heroId, level: 1, heroExp: 0, addExp: 0 }));
  // From here on the fighters stay the same and the player's state changes step by step, so that
  // each later answer has to outrank the one before it.
  const panel = await skipToResult(client, recordWith(LEFT_FAIL, { heroRewardInfos }));
  expect(client.texts(panel.node)).toContain(caption(BattleText.GrowStronger));

  // With a breach due for both fighters, the general advice gives way to it.
  vi.spyOn(ModelMgr.PlayerModel, 'needsBreach').mockReturnValue(true);
  const later = await skipToResult(client, recordWith(LEFT_FAIL, { heroRewardInfos }));
  expect(client.texts(later.node)).toContain(caption(BattleText.BreachFirst));

  // The breach is still due, so this also proves that having no troops left ranks higher.
  ModelMgr.PlayerModel.getActorResource(ResourceId.TROOPS).cur = 0;
  const atLast = await skipToResult(client, recordWith(LEFT_FAIL, { heroRewardInfos }));
  expect(client.texts(atLast.node)).toContain(caption(BattleText.CallUpTroops));
});

test('an officer among the spoils shows his page at once', async () => {
  const { client } = await TestClient.enter();
  const firstRewards = [{ type: RewardType.HERO, id: 1008, num: 1 }];
  const { node } = await skipToResult(client, recordWith(LEFT_VICTORY, { firstRewards }));
  // Icons that are hidden, themselves or through a parent, are filtered out, which leaves the face
  // on display.
  const [face] = node.getComponentsInChildren(CommonGoodsOfHero).filter((face) => face.node.activeInHierarchy);
  // Gives the goods time to be revealed before the tap.
  await client.play(1);
  await client.tap(face?.node ?? '');
  await client.see('科菲', await client.see('HeroDetailPanel'));
  // The officer's page opens over the result without leaving the battle scene.
  expect(SceneMgr.isInBattle).toBe(true);
});

test('an officer who was aboard before his dungeon is not greeted again', async () => {
  const { client } = await TestClient.enter({ commands: ['give hero 1008'] });
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  await client.tap('跳过');
  // The lookahead rejects the greeting and the officer's name anywhere in the joined texts, while
  // the rest still demands the first victory mark, so the reward itself is not lost.
  expect(client.texts(await client.see('SettlePanel')).join()).toMatch(/^(?!.*(新船员|科菲)).*首通/);
});

test('an officer who joins a full lineup is shown, and is not promised a free place', async () => {
  const { client } = await TestClient.enter();
  // The mock answers false whether or not a number of fighters is passed, so both the news and the
  // defeat advice would see a full lineup.
  vi.spyOn(ModelMgr.PlayerModel, 'canLineupHero').mockReturnValue(false);
  const firstRewards = [{ type: RewardType.HERO, id: 1008, num: 1 }];
  const { recruitNews } = await skipToResult(client, recordWith(LEFT_VICTORY, { firstRewards }));
  // One second outlasts the 0.7 seconds of the entrance, so the opacity checked below is the final
  // 255.
  await client.play(1);
  expect(client.texts(recruitNews.node)).toContain(caption(BattleText.LineupFull));
  expect([recruitNews.picture.picture, recruitNews.node.opacity]).toEqual(['Atlas/BigTextures/HeroDraw/1008', 255]);
});

test('a flag whose picture fails ends the battle at once', async () => {
  const { client } = await TestClient.enter();
  // Without its picture the flag can't play its animation; the battle must still go on to the
  // result.
  client.assets.fail('bg_shengli');
  const flags = client.record(CustomEvents.PlayBattleResultAnim);
  SceneMgr.SwitchScene(SceneType.SceneTypeBattleSingle, true, { data: recordWith(LEFT_VICTORY) });
  await client.until(() => flags.length > 0);
  await client.play();
  expect(client.find('SettlePanel')).toBeDefined();
});

test('stars light one by one, bars shrink to what is left, and first rewards lead with their mark', async () => {
  const { client } = await TestClient.enter();
  // The amount equals the id, so the number on an icon tells which goods it shows.
  const goods = (id: number) => [{ type: RewardType.ITEM, id, num: id }];
  const data = recordWith(LEFT_VICTORY, {
    atkTroopsResult: { totalSoldier: 1000, hurtSoldier: 300, deadSoldier: 100 },
    defTroopsResult: { totalSoldier: 0, hurtSoldier: 0, deadSoldier: 0 },
    rewards: goods(215),
    firstRewards: goods(216),
  });
  // Three of the five stars in the row are to light.
  data.battleReport.starCount = 3;
  const panel = await skipToResult(client, data);
  const lit = [];
  // A star takes 0.46 + 0.2 = 0.66 seconds. The first look comes at 0.3, before any is lit; the
  // next ones, at 0.96, 1.62 and 2.28, fall midway between two changes and find one, two and
  // three. The fifth proves that it stops there.
  for (let look = 0; look < 5; look++) {
    await client.play(look === 0 ? 0.3 : 0.66);
    lit.push(
      panel.stars.stars.map(({ node, frame }) => (!node.active ? '' : frame.endsWith('01') ? '*' : '.')).join(''),
    );
  }
  expect(lit).toEqual(['.....', '*....', '**...', '***..', '***..']);
  // Hurt and dead both count as lost: 1000 - 300 - 100 = 600, a bar of 0.6. A camp with a total of
  // 0 keeps a full bar.
  expect([panel.left.troopsLabel.plainText, panel.left.bar.progress, panel.right.bar.progress]).toEqual([
    '600/1000',
    0.6,
    1,
  ]);
  // The first rewards were passed separately from the others, yet their icon has to come first and
  // carry the mark alone.
  const [first, second] = panel.goods.icons.map(({ node }) => client.texts(node));
  expect(first).toEqual(expect.arrayContaining(['216', '首通']));
  expect(second).toContain('215');
  expect(second).not.toContain('首通');
});

test('after a defeat the way to a locked facility leads by a question to where it is built', async () => {
  const { client } = await TestClient.enter();
  await skipToResult(client, recordWith(LEFT_FAIL));
  // The facility is still locked for a new player, so a question comes first, and confirming it
  // leads to the place where it is built.
  await client.tap('BtnEquipmentRoom');
  await client.tap('确定');
  await client.see('装备舱', await client.see('FacilityDetail'));
});

test.each([
  ['BtnTraining', 'Seats'],
  ['BtnOptimition', 'BtnOptimize'],
  ['BtnEquipmentRoom', 'EquipmentRoomPanel'],
])('after a defeat %s leads to %s, and from there home', async (button, place) => {
  // With these commands given beforehand the buttons lead straight to their place, with no
  // question to confirm.
  const { client } = await TestClient.enter({ commands: ['facility 202', 'facility 304'] });
  await skipToResult(client, recordWith(LEFT_FAIL));
  await client.tap(button);
  await client.see(place);
  await client.tap('BtnBack');
  await client.see('MainUI');
});

test('a shortcut to a facility whose screen cannot be loaded ends at home', async () => {
  const { client } = await TestClient.enter();
  // The way to a locked facility opens this panel. When it fails to load, the player must get a
  // tip and land at home, not stay in a battle he has left.
  client.assets.fail('ConsolePanel');
  await skipToResult(client, recordWith(LEFT_FAIL));
  await client.tap('BtnTraining');
  await client.tap('确定');
  await client.until(() => client.tips.includes(caption(UIText.PanelFailed)), 'the tip');
  await client.see('MainUI');
});
