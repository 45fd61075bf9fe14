/*
 * Plays whole team battles through the client, from the switch of scene to the result panel, and
 * checks what the player reads on the way. Each test makes a sample record, changes the few fields
 * it is about, and then waits for panels and texts to appear. `easyWin` and `rowsOf` keep the
 * set-up and the reading of rows short. The records must be changed before `play`, which hands
 * them to the scene.
 */
import { expect, test } from 'vitest';
import type { TeamBattleRecord } from '@/battle/team/messages';
import { BattleType, MapAffiliationType, RewardType, WinLevel } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { oneTo } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { TimeMgr } from '@/runtime/TimeMgr';
import { tables } from '@testing/features/BattleClient';
import { sampleTeamBattle, type SampleTeamSetup } from '@testing/features/battles';
import { TestClient } from '@testing/TestClient';
import { BattleUITeam } from './BattleUITeam';
import { MutilSettlePanel } from './MutilSettlePanel';
import { MutiSettleMember } from './MutiSettleMember';

const CREW = [1001, 1023, 1018];
/**
 * The id serves as the amount too, so the number on an icon tells which reward it is.
 */
const goods = (id: number) => [{ type: RewardType.ITEM, id, num: id }];
const play = (data: TeamBattleRecord) => SceneMgr.SwitchScene(SceneType.SceneTypeBattleMulti, true, { data });

/** The left camp wins all three duels: its first member two. */
const easyWin = (more: Partial<SampleTeamSetup>) =>
  sampleTeamBattle(tables, { left: [CREW, CREW], right: [101, 101, 101], ...more });

/**
 * For each visible row: name, wins, whether the player's highlight can be found, and whether there
 * is a divider.
 */
const rowsOf = (client: TestClient, { node }: MutilSettlePanel) =>
  node
    .getComponentsInChildren(MutiSettleMember)
    .filter((row) => row.node.activeInHierarchy)
    .map((row) => [row.nickname.text, row.winCount.text, !!client.find('Own', row.node), row.separator.active]);

test('a team battle is watched at double speed, read in its result, replayed, skipped and left for home', async () => {
  const { client, player } = await TestClient.enter();
  const data = { ...easyWin({ firstUid: player.uid }), dungeonId: 218, firstRewards: goods(216) };
  required(data.actorRewards[player.uid], 'own reward').rewards = goods(215);
  // Recording starts before the battle, so that the panels shown on the way are caught; the last
  // of them is the result.
  const shown = client.record(CustomEvents.PanelShow);
  play(data);
  const hud = (await client.see('BattleUITeam')).requireComponent(BattleUITeam);
  // Taken before the speed is changed, for the comparison with the replay.
  const atStart = client.texts(hud.node);
  expect(atStart).toEqual(expect.arrayContaining(['长夜队', '参战 2/2', '陪练队', '参战 3/3']));
  await client.tap('BtnTimescale');
  await client.see('胜利', hud.node);
  // The winners keep more than nine tenths of their troops, while the losers' bar ends at exactly
  // 0.
  expect([hud.left.bar.progress > 0.9, hud.right.bar.progress]).toEqual([true, 0]);

  const panel = (await client.see('MutilSettlePanel')).requireComponent(MutilSettlePanel);
  expect(rowsOf(client, panel)).toEqual([
    ['长夜队1', '2', true, true],
    ['长夜队2', '1', false, false],
  ]);
  // The first rewards come before the player's own.
  expect(panel.goods.icons.map(({ node }) => client.texts(node))).toEqual([['216'], ['215']]);
  expect(shown.at(-1)?.getGuideValue()).toEqual({
    battleType: BattleType.DUNGEON_TEAM,
    result: WinLevel.LEFT_VICTORY,
    dungeonId: 218,
  });

  await client.tap('回放');
  // The first showing ran to its end at double speed. Equal texts mean that the replay begins with
  // full member counts and at normal speed again.
  expect(client.texts(await client.see('BattleUITeam'))).toEqual(atStart);
  expect(TimeMgr.getTimeScale()).toBe(1);
  await client.tap('跳过');
  await client.tap('返回');
  await client.see('MainUI');
});

test("a player of the right camp is told that camp's outcome, wins and loss, also after he has left its queue", async () => {
  const { client, player } = await TestClient.enter();
  // The player has to be the member on the right: with the first uid 100 below his, that member's
  // uid is his own, as the lookup in `memberKills` below requires.
  const data = sampleTeamBattle(tables, { left: [[1001]], right: [CREW], firstUid: player.uid - 100 });
  // Rewards cover the receiver's camp, which is now the right one, so its single member replaces
  // the sample's entries.
  data.actorRewards = {
    [player.uid]: { uid: player.uid, name: '守将', level: 20, headId: 1001, heroRewardInfos: [], rewards: [] },
  };
  required(data.battleReport.campResults[1].memberKills[player.uid], 'kills').actualDeadSoldier = 77;
  play(data);
  // The report tells its result from the left, so reading a victory here shows that it has been
  // turned round for a player on the right.
  await client.see('胜利', await client.see('BattleUITeam'));
  const panel = (await client.see('MutilSettlePanel')).requireComponent(MutilSettlePanel);
  expect([panel.flag.title.text, panel.deadCount.text, rowsOf(client, panel)]).toEqual([
    '胜利',
    '77',
    [['守将', '1', true, false]],
  ]);
});

test('a skip lets the duels end unheard behind the result, where a player without a row sees no goods', async () => {
  const { client } = await TestClient.enter();
  const ends = client.record(CustomEvents.PlayBattleResultAnim);
  // No `firstUid` is given, so the player is none of the members. The first rewards are there all
  // the same, to show that they stay hidden.
  play({ ...easyWin({}), firstRewards: goods(216) });
  // Waits for the first sound of fire, so that the skip falls into a duel under way.
  await client.until(() => client.sounds.some((sound) => sound.includes('fire')));
  await client.tap('跳过');
  const panel = (await client.see('MutilSettlePanel')).requireComponent(MutilSettlePanel);
  const heard = client.sounds;
  // The battle goes on behind the panel until it announces its end. After that, playing on gives a
  // late sound or a closing panel the time to show itself.
  await client.until(() => ends.length > 0);
  await client.play(3);
  expect([panel.node.activeInHierarchy, panel.goods.icons, client.sounds]).toEqual([true, [], heard]);
});

test('whoever has only watched reads why he has gained nothing', async () => {
  const { client, player } = await TestClient.enter();
  const data = easyWin({ firstUid: player.uid });
  // The rewards are emptied along with the flag, as the text explains why there are none.
  Object.assign(required(data.actorRewards[player.uid], 'own reward'), { rewards: [], onlyWatched: true });
  play(data);
  await client.tap('跳过');
  await client.see(/只算旁观/, await client.see('MutilSettlePanel'));
});

test('a legion battle counts its members down, and names the legions in its result', async () => {
  const { client } = await TestClient.enter();
  const data = easyWin({
    battleType: BattleType.LEGION,
    left: oneTo(3).map(() => CREW),
    right: oneTo(5).map(() => 101),
  });
  // A name of its own, so that the result can only have it from the legion.
  required(data.battleLegions, 'legions')[1].legionName = '铁砧军团';
  play(data);
  await client.see('参战 5/5', await client.see('BattleUILegion'));
  // Two of the five are out: the first number falls and the second stays.
  await client.see('参战 3/5');
  await client.tap('跳过');
  expect(client.texts(await client.see('MutilSettlePanel'))).toEqual(expect.arrayContaining(['铁砧军团', '军团阵亡']));
});

// In the second case the right camp has no badge, and the left one loses its icon as well,
// although its own badge is set below.
test.each([
  [MapAffiliationType.MONSTER, ['WorldMap/WorldMap_icon_renlei01', 'WorldMap/WorldMap_icon_chongzu01']],
  [0, ['', '']],
])('a camp war against camp %i has the icons %j', async (badgeId, icons) => {
  const { client } = await TestClient.enter();
  const data = easyWin({ battleType: BattleType.CAMP_WAR_LIGATURES });
  data.battleReport.campResults[0].badgeId = MapAffiliationType.HUMEN_ACTOR;
  data.battleReport.campResults[1].badgeId = badgeId;
  play(data);
  const { left, right } = (await client.see('BattleUITeam')).requireComponent(BattleUITeam);
  expect([left.nameLabel.text, left.icon.frame, right.icon.frame]).toEqual(['人类联军', ...icons]);
});
