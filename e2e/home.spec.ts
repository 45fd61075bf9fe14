import { RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { setRedDot } from '@server/features/player/redDots';
import { WINDOWS } from './support/browser';
import { expect, test } from './support/test';

/** Longer than a new level of the ship is celebrated. */
const CELEBRATION_SECONDS = 4;

for (const [shape, viewport] of Object.entries(WINDOWS)) {
  test.describe(shape, () => {
    test.use({ viewport });

    test('a commander grows into his ship', async ({ game, server }) => {
      test.slow();
      const { uid } = await game.enter(server, { name: '林澈' });
      const run = (...commands: string[]) => server.command(uid, ...commands);
      const shot = (name: string) => game.shot(`home-${name}-${shape}`);

      await test.step('a new player', async () => {
        for (const name of ['部队', '背包', '作战室', '设置', 'Lv.1']) await game.see(name);
        expect(await game.all('BtnWorld')).toEqual([]);
        await shot('new');
        await game.tap('军营');
        await game.see('建成军营后开放');
        await game.skip(3);
      });

      await test.step('two unlocks', async () => {
        run('level 2', 'open 9');
        await game.see('世界地图已解锁');
        expect(await game.all('BtnWorld')).toEqual([]);
        await game.skip(3);
        await game.see('征兵已解锁');
        await shot('unlock');
        await game.see('BtnWorld');
        await game.skip(4.5);
        await game.see(['Barracks', '征兵']);
        await game.skip(CELEBRATION_SECONDS);
      });

      await test.step('cards', async () => {
        run('buff 1 9000', 'buff 4 200000', 'buff 3 1800');
        await game.tap('2h');
        await game.see('合金产量提高25%');
        await shot('buff');
        await game.tap('BuffDetailPanel');
        await game.tap('BtnHead');
        await game.tap('复制');
        await game.see('复制成功');
        await game.see(`(id:${uid})`);
        await shot('card');
        await game.tap('BtnClose');
        await game.skip(3);
      });

      await test.step('purchases, on the ship and in the world', async () => {
        const stamina = await game.read('physical');
        await game.tap(['physical', 'BtnAdd']);
        await game.see(/花费 \d+ .*体力[^]*还可购买 5 次/);
        await shot('purchase');
        await game.tap(['CommonDialogBox', /不再/]);
        await game.tap(['CommonDialogBox', '确定']);
        await expect.poll(() => game.read('physical')).not.toBe(stamina);

        await game.tap('BtnWorld');
        for (let left = 5; left > 0; left--) {
          const orders = await game.read('militaryOrders');
          await game.tap(['militaryOrders', 'BtnAdd']);
          await expect.poll(() => game.read('militaryOrders')).not.toBe(orders);
        }
        await game.tap(['militaryOrders', 'BtnAdd']);
        await game.see('今日的购买次数已用完');
        await shot('world');
        await game.tap('返回星舰');
      });

      await test.step('level and gems change while the link is lost', async () => {
        const gems = Number(await game.read('blueGems'));
        server.switches.dropLinks();
        run('level 42', 'give resource 2 17000', ...[8, 10, 11, 12, 13, 14].map((id) => `open ${id}`));
        await game.see('Lv.42');
        await game.see(['blueGems', String(gems + 17000)]);
        await game.skip(CELEBRATION_SECONDS);
      });

      await test.step('everything open', async () => {
        const wars = { legionWarId: 1, legionWarCountDownTime: server.now() + 600_000 };
        server.withPlayer(uid, (ctx) => {
          for (const dot of [RedDotType.LEGION_WAR, RedDotType.CAMP_WAR, RedDotType.SUPPLIES_SHOP])
            setRedDot(ctx, dot, 3);
          ctx.push(RoutoType.ActorPushActorBattleId, { ...ctx.player.battleIdInfo, ...wars });
        });
        await game.see('BtnReturn');
        await game.skip(3);
        await shot('open');
        await game.tap('更多');
        await game.see('军衔');
        await shot('options');
      });
    });
  });
}
