import { feature, type PlayerStep, type Step } from '@server/core';
import { isBot, peopleOf } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { isOnline } from '@server/features/people/presence';
import { nextMove, timeIn } from '@server/features/team/pace';
import { hasNoneLeft, setOut } from './journeys';
import { admit, dismiss, foundTeam, leastCrew, relicTeams, type RelicTeam } from './teams';

declare module '@server/core/registries' {
  interface WorldDues {
    /** The bots' next move in a team. */
    relicTeamStirs: number;
  }
}

/** Seconds until the first bot comes, at least and at most. */
const SOON = [12, 20] as const;
/** And between two explorations: time to read the report, and to leave. */
const REST = [180, 300] as const;
/** Until they look again for a member who is away. */
const ABSENCE_MS = 10_000;

/** More than one page of them. */
const OPEN_TEAMS = 13;

/** Sees to it that the player finds teams to join. */
export function gatherBots({ step, player }: PlayerStep): void {
  const open = relicTeams.all(step).filter((team) => isBot(team.leaderUid) && !relicTeams.isFull(step, team));
  if (open.length >= OPEN_TEAMS) return;
  const bots = relicTeams.freeBots(step, player.basicInfo.level).map(({ uid }) => uid);
  for (let count = open.length; count < OPEN_TEAMS && bots.length > 0; count++) {
    foundTeam(step, bots.splice(0, 1 + (count % 2)));
  }
}

const awaitMove = (step: Step, team: RelicTeam) =>
  step.schedule(nextMove(step, team, leastCrew(step), SOON), 'relicTeamStirs', team.teamId);

function rest(step: Step, team: RelicTeam): void {
  team.restsUntil = timeIn(step, REST);
  awaitMove(step, team);
}

/** Tells whether one was free. */
function admitBot(step: Step, team: RelicTeam): boolean {
  const bots = relicTeams.freeBots(step, cardOf(step, team.leaderUid).level);
  const newcomer = bots.find(({ uid }) => !team.dismissed.includes(uid));
  if (newcomer) admit(step, team, newcomer.uid);
  return newcomer !== undefined;
}

export function fillWithBots(step: Step, team: RelicTeam): void {
  while (!relicTeams.isFull(step, team) && admitBot(step, team));
}

function stir(step: Step, team: RelicTeam): void {
  const people = peopleOf(team);
  if (people.length === 0) return void step.records('relicTeams').delete(team.teamId);
  if (!relicTeams.isFull(step, team)) return void admitBot(step, team);
  if (!isBot(team.leaderUid)) return;
  const { teamId, restsUntil = 0 } = team;
  if (step.now < restsUntil) return step.schedule(restsUntil, 'relicTeamStirs', teamId);
  // Whoever has lost his link is back within a minute, or out of the team.
  if (!people.every((uid) => isOnline(step, uid)))
    return step.schedule(step.horizon + ABSENCE_MS, 'relicTeamStirs', teamId);
  const unfit = people.filter((uid) => hasNoneLeft(step, uid));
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
