import { numberOf } from '@/runtime/rules/lookUps';
import { feature, type Step } from '@server/core';
import { peopleOf } from '@server/features/people/bots';
import type { TeamKind } from './TeamKind';

declare module '@server/core/feature' {
  interface Feature {
    /** The teams that it keeps. They go on without a member whose link has been lost for too long. */
    teams?: TeamKind<'teams'> | TeamKind<'relicTeams'>;
  }
}

declare module '@server/core/registries' {
  interface WorldDues {
    /** For the person with this uid. */
    teamWaitsNoLonger: number;
  }
}

const kindsIn = ({ world }: Step) => world.features.flatMap(({ teams }) => teams ?? []);

/** From the first time that he was found missing. */
function awaitReturn(step: Step, uid: number): void {
  if (step.dueTime('teamWaitsNoLonger', uid)) return;
  step.schedule(step.now + numberOf(step.tables, 'OrganizeTeamCountdown') * 1000, 'teamWaitsNoLonger', uid);
}

export default feature({
  on: {
    login: ({ step, player }) => step.cancel('teamWaitsNoLonger', player.uid),
    left({ step, player: { uid } }) {
      if (kindsIn(step).some((kind) => kind.of(step, uid))) awaitReturn(step, uid);
    },
  },
  world: {
    on: {
      /** Nobody was seen leaving. */
      started(step) {
        const uids = kindsIn(step).flatMap((kind) => kind.all(step).flatMap(peopleOf));
        for (const uid of uids) awaitReturn(step, uid);
      },
    },
    due: {
      teamWaitsNoLonger(step, uid) {
        for (const kind of kindsIn(step)) kind.giveUpOn(step, uid);
      },
    },
  },
});
