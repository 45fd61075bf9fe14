import { expect, test, vi } from 'vitest';
import { BattleScene } from '@/battle/scene/BattleScene';
import { currentBattle } from '@/battle/scene/currentBattle';
import { RecruitGetCrewPanel } from '@/crew/recruit/result/RecruitGetCrewPanel';
import { director } from '@/engine';
import { ActorKey, OriginType, RewardType, WinLevel } from '@/runtime/config/CommonEnum';
import { finger } from '@/engine/headless';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { playSingleBattle, playTeamBattle } from '@/runtime/scenes/playBattle';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { heroLook } from '@/ui/hero';
import { UIManager } from '@/ui/UIManager';
import { equipIdOf } from '@content/goods/armoury';
import { reward } from '@server/features/goods/rewards';
import { drillGround } from '@testing/features/BattleClient';
import { sampleBattle, sampleTeamBattle } from '@testing/features/battles';
import { TestClient } from '@testing/TestClient';

/** Leads into a battle, and may return what lets a held load go. */
type Moment = (client: TestClient, begin: () => void) => Promise<(() => void) | void>;

const whileLoading =
  (asset: string): Moment =>
  async (client, begin) => {
    const release = client.assets.hold(asset);
    begin();
    await client.until(() => SceneMgr.IsBattleScene());
    await client.play(5);
    return release;
  };

const UNDER_WAY = Object.entries<Moment>({
  'while its units load': whileLoading('Battle/ArmyPrefab'),
  'while its HUD loads': whileLoading('BattleScene/BattleUI'),
  'in a skill at double speed': async (client, begin) => {
    begin();
    await client.tap('BtnTimescale');
    await client.see('SkillAndPlayerShow');
  },
});

const MOMENTS: typeof UNDER_WAY = [
  ...UNDER_WAY,
  [
    'on its result',
    async (client, begin) => {
      begin();
      await client.tap('跳过');
      await client.see('SettlePanel');
    },
  ],
];

const fight = () => ModelMgr.DungeonModel.reqDungeonBattle(101);

/** Who finds no words meanwhile. */
const enter = () => TestClient.enter({ commands: ['activity 701 close'] });

const battleParts = () =>
  director.root
    .findAll(({ name }) => ['BattleScene', 'BattleUI', 'SettlePanel'].includes(name))
    .map(({ name }) => name);

test.each(MOMENTS)('a link lost in a battle %s leads home, with the victory kept', async (_, reach) => {
  const { client } = await enter();
  const release = await reach(client, fight);
  const hasSeenResult = client.find('SettlePanel') !== undefined;
  client.server.switches.dropLinks();
  await client.until(() => SceneMgr.IsMainScene());
  release?.();
  await client.see('MainUI');
  await client.play(2);
  expect([battleParts(), director.timeScale]).toEqual([[], 1]);
  expect(client.tips).toEqual([
    expect.stringMatching(/^计划.*已达成$/),
    ...(hasSeenResult ? [] : ['上一场战斗以胜利告终，新船员科菲登舰！']),
  ]);

  ModelMgr.DungeonModel.reqDungeonBattle(102);
  await client.tap('跳过');
  await client.tap('返回');
  await client.see('MainUI');
  expect(client.sent(RoutoType.DungeonBattle)).toHaveLength(2);
});

test('whoever loses the page in a fight hears at home how it ended, once', async () => {
  const { client } = await enter();
  fight();
  await client.see('跳过');
  for (let logins = 0; logins < 2; logins++) {
    await client.restart();
    await client.logIn();
    await client.see('MainUI');
    await client.play(3);
  }
  expect(client.tips).toEqual(['上一场战斗以胜利告终，新船员科菲登舰！']);
});

test('a result that comes before the player is back after a lost link counts as unseen', async () => {
  const { client } = await enter();
  fight();
  await client.see('跳过');
  const logIn = client.server.switches.hold(RoutoType.ActorLogin);
  client.server.switches.dropLinks();
  await client.until(() => NetworkMgr.isConnectedStatus(), 'a new link');
  currentBattle()?.scene.goBattleEndState();
  await client.see('SettlePanel');
  logIn();
  await client.until(() => client.tips.some((tip) => tip.startsWith('上一场战斗以胜利告终')));
});

test.each([
  ['its units', 'Battle/ArmyPrefab', () => playSingleBattle(drillGround([]))],
  ['its HUD', 'BattleScene/BattleUI', () => playSingleBattle(drillGround([]))],
  [
    "a team's HUD",
    'BattleScene/BattleUITeam',
    () => playTeamBattle(sampleTeamBattle(ResTableMgr.tables, { left: [[1005]], right: [[1018]] })),
  ],
])('a battle shows that it waits for %s', async (_, asset, begin) => {
  const { client } = await enter();
  const release = client.assets.hold(asset);
  begin();
  const { wait } = (await client.see('BattleScene')).requireComponent(BattleScene);
  await client.play(5);
  expect(wait.active).toBe(true);
  release();
  await client.see('跳过');
  expect(wait.active).toBe(false);
});

/** In which the player has been beaten. */
function ownDefeat({ uid }: { uid: number }) {
  const record = drillGround([]);
  record.battleReport.result = WinLevel.LEFT_VICTORY;
  record.battleReport.campInfos[1].actorInfoMap[ActorKey.UID] = uid;
  return record;
}

test.each<[string, (scene: Awaited<ReturnType<typeof enter>>) => unknown, string[]]>([
  ['his own', ({ player }) => playSingleBattle(ownDefeat(player)), ['上一场战斗以失败告终']],
  ['a past one of his own', ({ player }) => playSingleBattle({ ...ownDefeat(player), isPlayback: true }), []],
  ["other people's", () => playSingleBattle(drillGround([])), []],
  [
    'his own once more',
    async ({ client, player }) => {
      playSingleBattle(ownDefeat(player));
      await client.tap('跳过');
      await client.tap('回放');
    },
    [],
  ],
])('whoever loses the link in a fight, %s, hears at home of the end that he has not seen', async (_, begin, told) => {
  const scene = await enter();
  const { client } = scene;
  await begin(scene);
  await client.see('跳过');
  client.server.switches.dropLinks();
  await client.see('MainUI');
  await client.play(3);
  expect(client.tips).toEqual(told);
});

const shield = { type: RewardType.EQUIP, id: equipIdOf('“登舰桥”大盾'), num: 1 };

test('valuables that a battle covers, and those that arrive in it, are shown together after it', async () => {
  const { client, player } = await TestClient.enter();
  const win = () =>
    client.server.withPlayer(player.uid, (ctx) => reward(ctx, [shield], OriginType.AUCTION_BIDDER_SUCCESS));
  win();
  await client.see('RewardInfoPanel');
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  for (const key of ['跳过', '返回']) {
    await client.see(key);
    win();
    await client.play(0.3);
    expect(client.find('RewardInfoPanel')).toBeUndefined();
    await client.tap(key);
  }
  await client.see('“登舰桥”大盾');
  expect(client.texts().filter((text) => text === '“登舰桥”大盾')).toHaveLength(3);
});

test('officers who join in a battle show their cards after it, one after the other', async () => {
  const { client, player } = await enter();
  ModelMgr.DungeonModel.reqDungeonBattle(101);
  await client.see('跳过');
  const heroes = [1001, 1002];
  for (const id of heroes) {
    const heroInfo = { reward: { type: RewardType.HERO, id, num: 1 }, decompose: false };
    client.server.switches.push(RoutoType.PushHeroReward, { heroInfo, rewardInfos: [] }, { uid: player.uid });
  }
  await client.tap('跳过');
  await client.tap('返回');
  for (const id of heroes) {
    const panel = await client.see('RecruitGetCrewPanel');
    await client.see(heroLook(id).name, panel);
    panel.requireComponent(RecruitGetCrewPanel).close();
    await client.play();
  }
  await client.see('MainUI');
});

const officer = { reward: { type: RewardType.HERO, id: 1001, num: 1 }, decompose: false };
const came = (originType: OriginType) => ({ rewardInfos: [shield], popup: true, originType });

test.each<[string, (server: TestClient['server']) => void]>([
  [
    'RecruitGetCrewPanel',
    ({ switches }) => switches.push(RoutoType.PushHeroReward, { heroInfo: officer, rewardInfos: [] }),
  ],
  ['RewardInfoPanel', ({ switches }) => switches.push(RoutoType.PushRewards, came(OriginType.AUCTION_BIDDER_SUCCESS))],
  ['RechargeRewardPanel', ({ switches }) => switches.push(RoutoType.PushRewards, came(OriginType.GOODS_BUY))],
])('a lost link that ends a battle keeps %s, but no other screen that has waited', async (announcement, give) => {
  const { client } = await enter();
  fight();
  await client.see('跳过');
  give(client.server);
  const wait = vi.fn<() => void>();
  UIManager.whenInMainScene(wait);
  UIManager.showHoverPanel(UIPanelType.GameHelpPanel);
  await client.play();
  client.server.switches.dropLinks();
  await client.see(announcement);
  await client.play(1);
  expect([wait.mock.calls, client.find('GameHelpPanel')]).toEqual([[], undefined]);
});

test.each(UNDER_WAY)('a replay %s gives way to a battle that begins by itself', async (_, reach) => {
  const { client } = await enter();
  const past = sampleBattle(ResTableMgr.tables, { left: [1005], right: [1018] });
  const release = await reach(client, () => playSingleBattle({ ...past, isPlayback: true }));
  const data = drillGround([]);
  data.battleReport.result = WinLevel.DRAW;
  const rounds = client.record(CustomEvents.RoundChanged);
  playSingleBattle(data);
  release?.();
  await client.settle();

  await client.see(data.battleReport.campInfos[1].actorInfoMap[ActorKey.NAME]);
  await client.see('平局', await client.see('SettlePanel'));
  expect([rounds.length, battleParts().toSorted(), client.tips]).toEqual([
    1,
    ['BattleScene', 'BattleUI', 'SettlePanel'],
    [],
  ]);
  await client.tap('返回');
  await client.see('MainUI');
  expect(battleParts()).toEqual([]);
});

test.each(MOMENTS)('a fight %s comes to its result before those that begin by themselves', async (_, reach) => {
  const { client, player } = await enter();
  const release = await reach(client, fight);
  for (const name of ['甲', '乙']) {
    const record = sampleTeamBattle(ResTableMgr.tables, { left: [[1005]], right: [[1018]] });
    record.battleReport.campResults[1].teamName = name;
    client.server.switches.push(RoutoType.PushFortressMonsterTeamBattleReport, record, { uid: player.uid });
  }
  release?.();
  const leave = async (result: string, said: string) => {
    if (!client.find(result)) await client.tap('跳过');
    await client.see(said, await client.see(result));
    await client.play(1);
    // Twice, before the first tap has led anywhere.
    finger.tap(await client.see('返回'));
    finger.tapAgain();
    await client.play();
  };
  await leave('SettlePanel', '胜利');
  await leave('MutilSettlePanel', '甲');
  await leave('MutilSettlePanel', '乙');
  await client.see('MainUI');
});

test('whoever taps on where the key to skip will be is heard once he has seen it', async () => {
  const { client } = await enter();
  fight();
  const key = await client.see('跳过');
  const tapOn = async (times: number) => {
    for (let taps = 0; taps < times; taps++) {
      finger.tapAgain(key);
      await client.play(0.3);
    }
    return client.find('SettlePanel') !== undefined;
  };
  expect([await tapOn(2), await tapOn(3)]).toEqual([false, true]);
});
