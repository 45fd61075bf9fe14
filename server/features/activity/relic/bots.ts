import { between } from '@/runtime/rules/numbers';
import { feature, type PlayerStep, type Step } from '@server/core';
import { isBot, peopleOf } from '@server/features/people/bots';
import { freeBots } from '@server/features/people/freeBots';
import { cardOf } from '@server/features/people/people';
import { isAwayTooLong } from '@server/features/team/patience';
import { hasNoneLeft, setOut } from './journeys';
import { admit, allTeams, dismiss, foundTeam, isFull, leastCrew, type RelicTeam } from './teams';

declare module '@server/core/registries' {
  interface WorldDues {
    /** The bots' next move in a team. */
    relicTeamStirs: number;
  }
}

/** Seconds until the next move, at least and at most. */
const PACE = {
  /** Until there are enough to start. */
  first: [12, 20],
  /** Slowly enough for a person to come first. */
  further: [40, 60],
  underBot: [6, 12],
  /** Then a team of bots alone has left without anybody. */
  idle: [300, 600],
} as const;

/** Seconds between two explorations: time to read the report, and to leave. */
const REST = [180, 300] as const;

/** More than one page of them. */
const OPEN_TEAMS = 13;

/** Sees to it that the player finds teams to join. */
export function gatherBots({ step, player }: PlayerStep): void {
  const open = allTeams(step).filter((team) => isBot(team.leaderUid) && !isFull(step, team));
  if (open.length >= OPEN_TEAMS) return;
  const bots = freeBots(step, player.basicInfo.level, allTeams(step)).map(({ uid }) => uid);
  for (let count = open.length; count < OPEN_TEAMS && bots.length > 0; count++) {
    foundTeam(step, bots.splice(0, 1 + (count % 2)));
  }
}

function paceOf(step: Step, team: RelicTeam): readonly [number, number] {
  if (!isBot(team.leaderUid)) return team.uids.length < leastCrew(step) ? PACE.first : PACE.further;
  return peopleOf(team).length > 0 ? PACE.underBot : PACE.idle;
}

const soon = (step: Step, pace: readonly [number, number]) => step.now + 1000 * between(step, ...pace);

const awaitMove = (step: Step, team: RelicTeam) =>
  step.schedule(soon(step, paceOf(step, team)), 'relicTeamStirs', team.teamId);

function rest(step: Step, team: RelicTeam): void {
  team.restsUntil = soon(step, REST);
  awaitMove(step, team);
}

function admitBot(step: Step, team: RelicTeam): void {
  const bots = freeBots(step, cardOf(step, team.leaderUid).level, allTeams(step));
  const newcomer = bots.find(({ uid }) => !team.dismissed.includes(uid));
  if (newcomer) admit(step, team, newcomer.uid);
}

export function fillWithBots(step: Step, team: RelicTeam): void {
  while (!isFull(step, team)) admitBot(step, team);
}

function stir(step: Step, team: RelicTeam): void {
  const people = peopleOf(team);
  if (people.length === 0) return void step.records('relicTeams').delete(team.teamId);
  if (!isFull(step, team)) return admitBot(step, team);
  if (!isBot(team.leaderUid)) return;
  const { teamId, restsUntil = 0 } = team;
  if (step.now < restsUntil) return step.schedule(restsUntil, 'relicTeamStirs', teamId);
  const unfit = people.filter((uid) => hasNoneLeft(step, uid) || isAwayTooLong(step, uid));
  for (const uid of unfit) dismiss(step, team, uid);
  if (unfit.length === 0) setOut(step, team);
}

export default feature({
  world: {
    on: {
      relicTeamChanged: awaitMove,
      relicTeamReturned: rest,
    },
    due: {
      relicTeamStirs(step, teamId) {
        const team = step.records('relicTeams').get(teamId);
        if (team) stir(step, team);
      },
    },
  },
});
