import { numberOf } from '@/runtime/rules/lookUps';
import { feature, type PlayerStep } from '@server/core';
import { peopleOf } from '@server/features/people/bots';
import type { TeamKind } from './TeamKind';

declare module '@server/core/feature' {
  interface Feature {
    /** The teams that it keeps. They go on without a member whose link has been lost for too long. */
    teams?: TeamKind<'teams'> | TeamKind<'relicTeams'>;
  }
}

declare module '@server/core/registries' {
  interface Dues {
    teamWaitsNoLonger: undefined;
  }
}

const kindsIn = ({ world }: PlayerStep['step']) => world.features.flatMap(({ teams }) => teams ?? []);

/** From the first time that he was found missing. */
function awaitReturn(ctx: PlayerStep): void {
  if (ctx.dueTime('teamWaitsNoLonger')) return;
  ctx.schedule(ctx.now + numberOf(ctx.tables, 'OrganizeTeamCountdown') * 1000, 'teamWaitsNoLonger');
}

export default feature({
  on: {
    login: (ctx) => ctx.cancel('teamWaitsNoLonger'),
    left(ctx) {
      if (kindsIn(ctx.step).some((kind) => kind.of(ctx.step, ctx.player.uid))) awaitReturn(ctx);
    },
  },
  due: {
    teamWaitsNoLonger({ step, player }) {
      for (const kind of kindsIn(step)) kind.giveUpOn(step, player.uid);
    },
  },
  world: {
    on: {
      /** Nobody was seen leaving. */
      started(step) {
        const uids = kindsIn(step).flatMap((kind) => kind.all(step).flatMap(peopleOf));
        for (const uid of new Set(uids)) awaitReturn(step.player(uid));
      },
    },
  },
});
