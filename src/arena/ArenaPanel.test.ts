import { expect, it, onTestFinished } from 'vitest';
import { centreOf, contains } from '@/engine';
import { ActorCdType, ActorCountType, LineupType, ResourceId, WinLevel } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { required } from '@/runtime/rules/records';
import { MINUTE, MINUTE_MS } from '@/runtime/rules/time';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { palette } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { DAY_MS } from '@server/core';
import { ArenaError } from '@server/features/arena/ArenaError';
import { Ladder } from '@server/features/arena/Ladder';
import { pushArenaInfo } from '@server/features/arena/standing';
import { addCooldown } from '@server/features/player/cooldowns';
import { counterOf } from '@server/features/player/counters';
import { fieldCrew } from '@testing/features/fieldCrew';
import { leaveBattle } from '@testing/features/warRoom';
import { findAll } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';
import { ArenaPanel } from './ArenaPanel';
import type { ArenaRecord } from './messages';
import { SEASON, SETTLEMENT } from './rules/ladder';

/** A player who wins on the first rungs, with the arena open. */
async function inArena(...commands: string[]) {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const client = await TestClient.create({ server });
  const player = await client.remember({ commands: ['level 6', 'road 410', ...commands] });
  server.withPlayer(player.uid, fieldCrew);
  await client.restart();
  await client.logIn();
  await client.tap('BtnArena');
  const panel = (await client.see('ArenaPanel')).requireComponent(ArenaPanel);
  await client.play();
  return {
    client,
    player,
    panel,
    litStars: (name: string) => findAll('light', client.find(name)).length,
    gems: () => ModelMgr.PlayerModel.getActorResource(ResourceId.BLUE_GEM).cur,
    /** Past the question before the first one. */
    async challenge() {
      await client.tap('挑战');
      if (client.find('直接挑战')) await client.tap('直接挑战');
    },
  };
}

it.each([
  { title: '3 2', own: '三阶 新锐三阶 我的排名 未上榜', lit: 2, next: /^下一称号：精英一阶/ },
  { title: '4 0', own: /^一阶 精英一阶 我的排名 \d+$/, lit: 0, next: /^下一称号：精英二阶/ },
  { title: '10 700', own: '霸主 X700 我的排名 1', lit: 1, next: /^已是最高称号/ },
])('title and stars $title show as $own', async ({ title, own, lit, next }) => {
  const { client, litStars } = await inArena(`title ${title}`);
  expect(client.read('OwnTitle')).toMatch(own);
  expect(client.read('NextTitle')).toMatch(next);
  expect(litStars('OwnTitle')).toBe(lit);
});

it("the first challenge offers the lineup once, and any way out gives the war room's lineup back", async () => {
  const { client } = await inArena();
  await client.tap('挑战');
  await client.tap('布阵', await client.see('CommonDialogBox'));
  await client.see('竞技场布阵');
  expect([client.sent(RoutoType.ArenaChallengr), ModelMgr.ArenaModel.ArenaPlayerInfo.ifSetArenaLineup]).toEqual([
    [],
    true,
  ]);
  expect(ModelMgr.PlayerModel.usingLineupId).toBe(LineupType.ARENA);
  UIManager.toHomePanel();
  await client.play(0.1);
  expect([ModelMgr.PlayerModel.usingLineupId, client.find('ArenaPoint')]).toEqual([LineupType.NORMAL, undefined]);
});

it('a promotion is kept secret until after the battle, then played star by star and paid', async () => {
  const { client, player, litStars, gems, challenge } = await inArena('title 1 4');
  const before = gems();
  const shown = client.record(CustomEvents.PanelShow);
  await challenge();
  await client.until(() => !SceneMgr.IsMainScene(), 'the battle');
  expect(shown.map((panel) => panel.getPanelType())).not.toContain(UIPanelType.ArenaRewardPanel);
  await leaveBattle(client);

  const celebration = await client.see('ArenaRewardPanel');
  expect([client.read('ArenaRewardPanel'), litStars('ArenaRewardPanel')]).toEqual([
    expect.stringContaining('新锐一阶'),
    4,
  ]);
  await client.until(() => litStars('ArenaRewardPanel') === 5, 'the fifth star');
  await client.see('新锐二阶', celebration);
  expect(litStars('ArenaRewardPanel')).toBe(0);

  client.server.switches.refuse(RoutoType.GetTitleReward, ArenaError.NoReward);
  await client.tap('领取');
  expect(client.find('ArenaRewardPanel')).toBeUndefined();
  client.server.withPlayer(player.uid, pushArenaInfo);
  await client.tap('领取');
  expect([gems() - before, client.find('ArenaRewardPanel')]).toEqual([50, undefined]);
});

it('a challenge is sent once, and again when its answer is given up for lost', async () => {
  const { client, challenge } = await inArena();
  client.server.switches.hold(RoutoType.ArenaChallengr);
  await challenge();
  await challenge();
  expect(client.sent(RoutoType.ArenaChallengr)).toHaveLength(1);
  await client.play(20.5);
  await challenge();
  await client.until(() => !SceneMgr.IsMainScene(), 'the battle');
});

it('without challenges the key buys one at rising prices, turns grey at the end and wakes with the new day', async () => {
  const { client, player, panel, gems } = await inArena();
  const useUp = async () => {
    client.server.withPlayer(player.uid, (ctx) => {
      const counter = Object.assign(counterOf(ctx, ActorCountType.ARENA_CHALLENGE_COUNT), {
        count: 10,
        buyAvailCount: 0,
      });
      ctx.push(RoutoType.PushActorCountChange, { [counter.type]: counter });
    });
    await client.play();
  };
  const before = gems();
  await useUp();
  await client.tap('挑战');
  await client.see(/花费 10 蓝晶/);
  await client.tap('确定');
  expect(client.read('Challenges')).toBe('剩余次数 1 /10');
  await client.tap('addBtn');
  await client.see(/花费 15 蓝晶/);
  await client.tap('不再提示');
  await client.tap('确定');
  for (let bought = 2; bought < 5; bought++) await client.tap('addBtn');
  await useUp();
  expect([before - gems(), client.find('addBtn'), panel.challengrBtn.gray]).toEqual([100, undefined, true]);
  await client.tap('挑战');
  expect(client.tips.at(-1)).toBe('今日的挑战次数已用完');
  await client.turnClock(DAY_MS);
  expect([client.read('Challenges'), panel.challengrBtn.gray]).toEqual(['剩余次数 10 /10', false]);
});

it('whoever is overtaken sees it while he looks, unless he reads the last season', async () => {
  const { client, player } = await inArena('title 4 0');
  const place = Number(client.read('OwnTitle')?.split(' ').at(-1));
  const passHim = () =>
    client.server.withPlayer(player.uid, ({ step }) => {
      const ladder = new Ladder(step);
      ladder.put(required(ladder.season.seats.at(-1), 'the last seat'), { titleId: 9, star: 0 });
    });
  passHim();
  await client.play(20);
  expect(client.read('OwnTitle')).toMatch(new RegExp(` ${place + 1}$`));
  await client.tap('历史');
  passHim();
  await client.play(20);
  expect(client.read('OwnTitle')).toMatch(new RegExp(` ${place + 1}$`));
});

it('the cooldown turns red when it locks, and ending it costs what the question names', async () => {
  const { client, player, panel, gems } = await inArena();
  const add = async (minutes: number) => {
    client.server.withPlayer(player.uid, (ctx) =>
      addCooldown(ctx, ActorCdType.ARENA_CHALLENGE_CD, minutes * MINUTE, 0),
    );
    await client.play();
    return panel.cooldown.cdTime.color;
  };
  expect([client.find('冷却'), await add(5), await add(25)]).toEqual([undefined, palette.text, palette.alert]);
  await client.turnClock(10.5 * MINUTE_MS);
  const before = gems();
  await client.tap('冷却');
  await client.see(/花费 20 蓝晶/);
  await client.tap('确定');
  expect([before - gems(), client.find('冷却')]).toEqual([20, undefined]);
});

it("when the challenges close, this season's list gives way to the settlement, and that to the new season", async () => {
  const { client } = await inArena();
  const current = client.read('Places');
  await client.tap('历史');
  const last = client.read('Places');
  expect([last === current, client.read('Season')]).toEqual([false, expect.stringContaining('距赛季结束')]);

  await client.turnClock(SEASON * 1000 + 1000);
  await client.see('距结算完成');
  expect(client.read('Places')).toBe(last);
  await client.tap('当前');
  await client.see('赛季结算中，新赛季稍后开启');
  await client.turnClock(SETTLEMENT * 1000);
  await client.see('距赛季结束');
  expect(client.read('Places')).toMatch(/^(\[\w+] )?\S+ 精英二阶/);
});

it("records are told from the player's side, follow a new defence while open, and lead to the replay", async () => {
  const { client, player, challenge } = await inArena();
  await challenge();
  await leaveBattle(client);
  await client.turnClock(20 * MINUTE_MS);
  await client.see('redHistory');
  await client.tap('战报');
  const list = await client.see('ArenaRecordPanel');

  const { LEFT_VICTORY, DRAW } = WinLevel;
  client.server.withPlayer(player.uid, (ctx) => {
    const log = ctx.step.records('arenaRecords');
    const [attack] = log.under(player.uid);
    if (!attack) return;
    const defence: ArenaRecord = { ...attack, attacker: attack.defender, defender: attack.attacker };
    for (const record of [attack, defence]) {
      for (const result of [LEFT_VICTORY, DRAW]) log.append(player.uid, { ...record, result }, 4);
    }
    ctx.push(RoutoType.PushActorChallengeHistory, defence);
  });
  await client.play();
  const outcomes = client.texts(list).filter((text) => /^(进攻|防守)/.test(text));
  expect(outcomes).toEqual(['防守成功', '防守失败', '进攻失败', '进攻胜利']);
  expect(client.texts(list)).not.toContain(player.data.basicInfo.name);

  await client.tap('回放');
  await leaveBattle(client);
  expect([client.find('ArenaPanel') !== undefined, client.find('redHistory')]).toEqual([true, undefined]);
});

it.each([
  { title: '1 0', way: '奖励', own: /^当前排名 未上榜 当前可得 50 /, row: '未上榜' },
  { title: '4 0', way: '奖励', own: /^当前排名 \d+ 当前可得 300 /, row: '101~500' },
  { title: '2 3', way: 'awardTips', own: /新锐二阶/, row: '新锐二阶' },
])('at $title the preview behind $way scrolls to the row $row', async ({ title, way, own, row }) => {
  const { client } = await inArena(`title ${title}`);
  await client.tap(way);
  const list = await client.see('Awards');
  await client.play(0.5);
  expect(client.read('Own')).toMatch(own);
  const label = await client.see(row, list);
  expect(contains(list.worldBox, centreOf(label.worldBox))).toBe(true);
});
