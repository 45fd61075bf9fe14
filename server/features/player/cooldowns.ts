import type { ActorCdInfo } from '@/player/messages';
import type { ActorLockCdRow } from '@/player/tables';
import type { ActorCdType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import type { Some } from '@/runtime/rules/records';
import { MINUTE_MS } from '@/runtime/rules/time';
import { feature, GeneralError, handle, refuse, valueBody, type PlayerStep } from '@server/core';
import { takePrice } from './goods';
import { PlayerError } from './PlayerError';

declare module '@server/core/registries' {
  interface Player {
    actorCdInfos: Some<ActorCdType, Required<ActorCdInfo>>;
  }
  interface Dues {
    cooldownEnds: ActorCdType;
  }
}

const idle = ({ cdType, cdMax }: ActorLockCdRow): Required<ActorCdInfo> => ({
  cdType,
  cdMax,
  recoveryTime: 0,
  ifLock: false,
});

const cooldownOf = ({ player }: PlayerStep, type: ActorCdType): Required<ActorCdInfo> =>
  player.actorCdInfos[type] ?? refuse(GeneralError.NotFound);

/** One that reaches its maximum locks until all of it has run out; meanwhile this refuses with `locked`. */
export function addCooldown(ctx: PlayerStep, type: ActorCdType, seconds: number, locked: number): void {
  const cooldown = cooldownOf(ctx, type);
  if (cooldown.ifLock) refuse(locked);
  cooldown.recoveryTime = Math.max(cooldown.recoveryTime, ctx.now) + seconds * 1000;
  cooldown.ifLock = cooldown.recoveryTime - ctx.now >= cooldown.cdMax * 1000;
  if (cooldown.ifLock) ctx.schedule(cooldown.recoveryTime, 'cooldownEnds', type);
  ctx.push(RoutoType.PushActorCdChange, ctx.player.actorCdInfos);
}

export default feature({
  defaults: ({ tables }) => ({
    actorCdInfos: Object.fromEntries(Object.values(tables.actorLockCdCfg).map((row) => [row.cdType, idle(row)])),
  }),
  loginData: ({ player }) => ({ actorCdInfos: player.actorCdInfos }),
  due: {
    cooldownEnds(ctx, type) {
      cooldownOf(ctx, type).ifLock = false;
      ctx.push(RoutoType.PushActorCdChange, ctx.player.actorCdInfos);
    },
  },
  routes: [
    handle(RoutoType.ClearPlayerCd, valueBody, (ctx, { value: type }) => {
      const row = ctx.tables.actorLockCdCfg[type] ?? refuse(GeneralError.NotFound);
      const { actorCdInfos } = ctx.player;
      const minutesLeft = ((actorCdInfos[type]?.recoveryTime ?? 0) - ctx.now) / MINUTE_MS;
      if (minutesLeft <= 0) refuse(PlayerError.NothingToClear);
      const price = paresGameGoods(row.clearCost).map((goods) => ({
        ...goods,
        num: Math.ceil(goods.num * minutesLeft),
      }));
      takePrice(ctx, price);
      ctx.cancel('cooldownEnds', row.cdType);
      return (actorCdInfos[type] = idle(row));
    }),
  ],
});
