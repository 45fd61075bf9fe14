import type { Some } from '@/player/messages';
import { FacilityType, UnlockConditionType, type FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, GeneralError, integerArg, refuse, type PlayerStep } from '@server/core';

declare module '@server/core/registries' {
  interface Player {
    functionIds: Some<FunctionUnlockType, true>;
  }
}

export function openFunction(ctx: PlayerStep, id: FunctionUnlockType): void {
  if (!ctx.tables.functionUnlockCfg[id]) refuse(GeneralError.NotFound);
  if (ctx.player.functionIds[id]) return;
  ctx.player.functionIds[id] = true;
  ctx.push(RoutoType.PushFunctionUnlock, { value: id });
}

/** The starship's level that a condition asks for; out of reach for a condition of any other kind. */
function levelAskedBy({ tables }: PlayerStep, unlockId: number): number {
  const row = tables.unlockCfg[unlockId];
  if (row?.unlockCondition !== UnlockConditionType.FACILITY_LEVEL) return Infinity;
  const [facility, level = Infinity] = row.parameter.map(Number);
  return facility === FacilityType.STAR_SHIP ? level : Infinity;
}

export default feature({
  defaults: () => ({ functionIds: {} }),
  loginData: ({ player }) => ({ functionIds: player.functionIds }),
  on: {
    levelChanged(ctx, level) {
      const earned = Object.values(ctx.tables.functionUnlockCfg)
        .map(({ functionId, unlockId }) => ({
          functionId,
          at: Math.max(...unlockId.map((id) => levelAskedBy(ctx, id))),
        }))
        .filter(({ at }) => at <= level)
        .sort((a, b) => a.at - b.at);
      for (const { functionId } of earned) openFunction(ctx, functionId);
    },
  },
  commands: {
    open: {
      usage: '<function id>',
      about: 'open a function, 1 to 14',
      run: (ctx, id) => openFunction(ctx, integerArg(id)),
    },
  },
});
