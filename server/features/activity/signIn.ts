import { EnumActivityID } from '@/runtime/config/ClientEnum';
import { dayStart, feature, type PlayerStep } from '@server/core';
import { runningActivity } from './activities';

declare module '@server/core/registries' {
  interface Player {
    signedInAt: number;
  }
  interface Deeds {
    /** Once on each day of the sign-in on which he comes aboard. */
    signedIn: {};
  }
}

function signIn(ctx: PlayerStep): void {
  const { step, player, now } = ctx;
  const run = runningActivity(ctx, EnumActivityID.SignIn);
  if (!run || !step.isInGame(player.uid) || player.signedInAt >= Math.max(run.startTime, dayStart(now))) return;
  player.signedInAt = now;
  ctx.emit('deed', { kind: 'signedIn' });
}

export default feature({
  defaults: () => ({ signedInAt: 0 }),
  // The second is for those who stay through the night.
  on: { login: signIn, storing: signIn },
});
