/*
 * Plays the core's panel against the test server: commands set up the player, taps go by the
 * visible label, and the panel's text and the tips are compared. The cases cover what the panel
 * shows, when an attack is offered, why it is refused, and how a declared war comes and goes.
 */
import { expect, it } from 'vitest';
import { BattleWarType, MapCampType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { PlayerStep } from '@server/core';
import { openWar } from '@server/features/war/course';
import { settleItem } from '@server/features/world/holdings';
import { LEGION_WAIT, READY } from '@testing/features/wars';
import { inWorld } from '@testing/features/world';

const LEADER = ['level 12', 'fortress 102', 'legion found ABC'];

/**
 * `says` reads the panel anew at each call, so it can be used again after the world has changed.
 */
async function atCore(id: number, ...commands: string[]) {
  const world = await inWorld(...commands);
  await world.select(id);
  await world.client.tap('核心区');
  await world.client.see('FortressCorePanel');
  return { ...world, says: () => world.client.read('FortressCorePanel') };
}

/**
 * Returns the step that `onServer` runs. Id 0 stands for the player's own legion, as the `||`
 * below replaces it.
 */
const warsBy =
  (...legionIds: number[]) =>
  ({ step, player }: PlayerStep) => {
    for (const legionId of legionIds)
      openWar(step, {
        kind: BattleWarType.LEGION_WAR,
        itemId: 104,
        founderUid: player.uid,
        legionId: legionId || player.basicInfo.legionId,
      });
  };

// The attack is missing for three different reasons: the fortress is protected, it belongs to the
// own legion, or the player has merely joined a legion and lacks the authority.
it.each([
  {
    id: 101,
    commands: LEADER,
    says: /保护中 .* 人口：\d+\/\d+ .* 运转中 耐久 {2}100\/100 .*采集收益\+4%[^]*采集收益\+2%/,
    canAttack: false,
  },
  { id: 105, commands: LEADER, says: /虫巢核心 搏动中 .*繁殖速度提高 25%\n虫群的战力提高 11%/, canAttack: true },
  {
    id: 105,
    commands: [...LEADER, 'conquer 105'],
    says: /\[ABC].* 已损毁 耐久 {2}0\/100 \S+ 后修复 .*（核心重建中）/,
    canAttack: false,
  },
  { id: 104, commands: ['level 12', 'legion join'], says: /未受保护/, canAttack: false },
])('the core of $id after $commands', async ({ id, commands, says, canAttack }) => {
  const core = await atCore(id, ...commands);
  expect(core.says()).toMatch(says);
  expect(core.client.find('进攻核心') !== undefined).toBe(canAttack);
});

// Each step brings up a rule that ranks before the last one told, except the second, where moving
// to fortress 102 settles the question of neighbours and leaves only the fund.
it('the first rule that forbids an attack says why, and the panel follows the news', async () => {
  const { client, onServer, run } = await atCore(104, ...LEADER, 'fortress 101');
  const tips: unknown[] = [];
  async function attack() {
    await client.tap('进攻核心');
    tips.push(client.tips.at(-1));
  }
  await attack();
  await run('fortress 102');
  await attack();
  // Three foreign wars reach the limit, which is told before the missing fund.
  await onServer(warsBy(1, 2, 3));
  await attack();
  // The own war comes on top of the three, so both rules hold and the own declaration has to win.
  await onServer(warsBy(0));
  await attack();
  await onServer(({ step }) => settleItem(step, 104, { camp: MapCampType.HUMEN, legionId: 0 }, { durability: 0 }));
  await attack();
  expect(tips).toEqual([
    '只能进攻与你所在要塞相邻的要塞',
    '军团资金不足',
    '对这座要塞宣战的军团已满',
    '本军团已经对这座要塞宣战',
    '核心正在重建，暂时无法进攻',
  ]);
  // Every tap was refused on the client, so no request may have gone out.
  expect(client.sent(RoutoType.LegionWarCreateWar)).toEqual([]);
});

it('with the fund a war is declared, and listed until its time has come', async () => {
  const { client, run, says } = await atCore(104, ...LEADER);
  await run('legion fund 500');
  await client.tap('进攻核心');
  // The start lies twenty minutes ahead; 19 is allowed too, as a second may have passed.
  expect(says()).toMatch(/交战中 [^]*距开战 \[ABC].* 00:(20|19):/);
  await client.turnClock(LEGION_WAIT + READY);
  // Gives the row time to tick, ask the server and receive the list without the war.
  await client.play(2);
  expect(says()).toMatch(/还没有军团对这座要塞宣战/);
});
