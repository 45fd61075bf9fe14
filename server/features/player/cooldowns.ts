import type { ActorCdInfo, PlayerData } from '@/player/messages';
import type { ActorLockCdRow } from '@/player/tables';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { MINUTE } from '@/runtime/rules/time';
import { feature, GeneralError, handle, refuse, valueBody } from '@server/core';
import { takePrice } from './goods';
import { PlayerError } from './PlayerError';

declare module '@server/core/registries' {
  interface Player {
    actorCdInfos: PlayerData['actorCdInfos'];
  }
}

const idle = ({ cdType, cdMax }: ActorLockCdRow): ActorCdInfo => ({ cdType, cdMax, recoveryTime: 0, ifLock: false });

export default feature({
  defaults: ({ tables }) => ({
    actorCdInfos: Object.fromEntries(Object.values(tables.actorLockCdCfg).map((row) => [row.cdType, idle(row)])),
  }),
  loginData: ({ player }) => ({ actorCdInfos: player.actorCdInfos }),
  routes: [
    handle(RoutoType.ClearPlayerCd, valueBody, (ctx, { value: type }) => {
      const row = ctx.tables.actorLockCdCfg[type] ?? refuse(GeneralError.NotFound);
      const { actorCdInfos } = ctx.player;
      const minutesLeft = ((actorCdInfos[type]?.recoveryTime ?? 0) - ctx.now) / (MINUTE * 1000);
      if (minutesLeft <= 0) refuse(PlayerError.NothingToClear);
      const price = paresGameGoods(row.clearCost).map((goods) => ({
        ...goods,
        num: Math.ceil(goods.num * minutesLeft),
      }));
      takePrice(ctx, price);
      return (actorCdInfos[type] = idle(row));
    }),
  ],
});
