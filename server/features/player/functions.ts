import type { FunctionUnlockRow } from '@/player/tables';
import type { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { Some } from '@/runtime/rules/records';
import { feature, GeneralError, integerArg, refuse, type PlayerStep } from '@server/core';
import { meets } from './conditions';

declare module '@server/core/registries' {
  interface Player {
    functionIds: Some<FunctionUnlockType, true>;
  }
  interface Happenings {
    functionOpened: FunctionUnlockType;
  }
  interface Dues {
    earnedWhileAway: undefined;
  }
}

export function requireFunction({ player }: PlayerStep, id: FunctionUnlockType): void {
  if (!player.functionIds[id]) refuse(GeneralError.NotOpenYet);
}

export function openFunction(ctx: PlayerStep, id: FunctionUnlockType): void {
  if (!ctx.tables.functionUnlockCfg[id]) refuse(GeneralError.NotFound);
  if (ctx.player.functionIds[id]) return;
  ctx.player.functionIds[id] = true;
  ctx.push(RoutoType.PushFunctionUnlock, { value: id });
  ctx.emit('functionOpened', id);
}

/** Those that open together are announced in the order of the levels that they ask for. */
export function openEarnedFunctions(ctx: PlayerStep): void {
  const { functionUnlockCfg, unlockCfg } = ctx.tables;
  const levelAskedBy = ({ unlockId: [first = 0] }: FunctionUnlockRow) => Number(unlockCfg[first]?.parameter[1]);
  const earned = Object.values(functionUnlockCfg).filter(({ unlockId }) => meets(ctx, unlockId));
  for (const { functionId } of earned.sort((a, b) => levelAskedBy(a) - levelAskedBy(b))) openFunction(ctx, functionId);
}

export default feature({
  defaults: () => ({ functionIds: {} }),
  loginData: ({ player }) => ({ functionIds: player.functionIds }),
  on: {
    // What he earns while he is away opens once he is back, where it is announced and begins its lesson. During the
    // login itself the client's way home would sweep both away.
    login: (ctx) => ctx.schedule(ctx.now, 'earnedWhileAway'),
    progressed: (ctx) => ctx.step.world.linkOf(ctx.player.uid) && openEarnedFunctions(ctx),
  },
  due: { earnedWhileAway: openEarnedFunctions },
  commands: {
    open: {
      usage: '<function id>',
      about: 'open a function, 1 to 14',
      run: (ctx, id) => openFunction(ctx, integerArg(id)),
    },
  },
});
