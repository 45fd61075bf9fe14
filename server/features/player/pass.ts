/*
 * Sells the next pass level at its table price and supplies the bonuses of the level held.
 */
import { PassExpChangeReasonType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { feature, handle, noBody, refuse } from '@server/core';
import { takePrice } from './goods';
import { PlayerError } from './PlayerError';
import { refreshProps } from './props';

export default feature({
  bonuses: ({ player, tables }) => tables.strategyPassCfg[player.basicInfo.passLevel]?.property ?? [],
  routes: [
    handle(RoutoType.UpgradePassLevel, noBody, (ctx) => {
      const { basicInfo } = ctx.player;
      // A missing row marks the top, and is noticed before anything is paid.
      const next = ctx.tables.strategyPassCfg[basicInfo.passLevel + 1] ?? refuse(PlayerError.PassAtTop);
      takePrice(ctx, paresGameGoods(next.cost));
      const pass = { passLevel: next.id, passExp: 0 };
      Object.assign(basicInfo, pass);
      ctx.push(RoutoType.PushPassLevelChange, { reason: PassExpChangeReasonType.BUY, ...pass });
      // Has to follow the new level, since the recount calls `bonuses`, which reads `passLevel`.
      refreshProps(ctx);
    }),
  ],
});
