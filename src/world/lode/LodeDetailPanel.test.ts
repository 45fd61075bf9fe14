/*
 * Plays the lode's panel against the test server: giving a lode up, the refusals and their order,
 * and declaring a war. The tests read the panel's text and tips and look at which requests were
 * sent.
 */
import { expect, it } from 'vitest';
import { BattleWarType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { openWar } from '@server/features/war/course';
import { LEGION_WAIT } from '@testing/features/wars';
import { inWorld } from '@testing/features/world';

const LEADER = ['level 12', 'legion found ABC'];

/**
 * `key` is the label tapped on the map, which decides whether the panel opens for looking or for
 * declaring. The extra `play` lets the lode's details arrive.
 */
async function atLode(id: number, key: string, ...commands: string[]) {
  const world = await inWorld(...commands);
  await world.select(id);
  await world.client.tap(key);
  await world.client.see('LodeDetailPanel');
  await world.client.play();
  return { ...world, says: () => world.client.read('LodeDetailPanel') };
}

// The own legion gets 636 an hour where others get 600, which is 6% more. After giving up, the
// garrison holds the lode without an end, hence the dashes.
it("the own legion's lode yields more, and once given up it is the garrison's again", async () => {
  const { client, says } = await atLode(201, '查看', ...LEADER, 'conquer 201');
  expect(says()).toMatch(/\[ABC].* 636\/h 占领剩余 0[78]:\S+ 还没有军团.* 放弃矿脉/);
  await client.tap('放弃矿脉');
  expect(says()).toMatch(/\[卫]归航卫戍军 .* 600\/h 占领剩余 --:--:-- .*可以争夺$/);
});

// One refusal comes from the member's missing authority, the other from the legion's level.
it.each([
  {
    id: 201,
    key: '查看',
    commands: ['level 12', 'legion join', 'conquer 201'],
    tap: '放弃矿脉',
    tip: '你的职位没有这项权限',
  },
  { id: 205, key: '占领', commands: LEADER, tap: '宣战', tip: '军团等级不足' },
])('$tap after $commands only says $tip', async ({ id, key, commands, tap, tip }) => {
  const { client } = await atLode(id, key, ...commands);
  await client.tap(tap);
  // Both kinds of request are gathered, so the empty list proves that neither was sent.
  const sent = [...client.sent(RoutoType.WorldGiveUpLode), ...client.sent(RoutoType.LegionWarCreateWar)];
  expect([client.tips.at(-1), sent]).toEqual([tip, []]);
});

// Lode 205 is also beyond the legion's level, so the tip shows which check comes first.
it("too few gems are told before the legion's level", async () => {
  const { client, onServer } = await atLode(205, '占领', ...LEADER);
  // Takes all gems but 99, too few for the price.
  await onServer((ctx) =>
    takePrice(ctx, [resourceGoods(ResourceId.BLUE_GEM, ctx.player.resources[ResourceId.BLUE_GEM].cur - 99)]),
  );
  await client.tap('宣战');
  expect(client.tips.at(-1)).toBe('蓝晶不足');
});

it('a declared war is listed, and phases that end together are asked about once', async () => {
  const { client, onServer, says } = await atLode(201, '占领', ...LEADER);
  await client.tap('宣战');
  await client.see('花费 100 蓝晶，为这处矿脉宣战？');
  // The other legion's war opens while the dialog is still waiting, so two wars are listed after
  // the confirmation.
  await onServer(({ step, player }) =>
    openWar(step, { kind: BattleWarType.LEGION_WAR, itemId: 201, founderUid: player.uid, legionId: 30 }),
  );
  await client.tap('确定');
  expect(says()).toMatch(/\[DST]Stardust 宣战中 \S+ \[ABC].* 宣战中/);

  const asked = client.sent(RoutoType.WorldGetLodeInfo).length;
  await client.turnClock(LEGION_WAIT);
  await client.play(3);
  // Both countdowns end within the same stretch of time, yet only one more request may go out.
  expect(client.sent(RoutoType.WorldGetLodeInfo)).toHaveLength(asked + 1);
  expect(says()?.match(/集结中/g)).toHaveLength(2);
});
