import { TeamShareType } from '@/runtime/config/CommonEnum';
import type { TeamListPanelParam } from '@/team/messages';
import { feature, type PlayerStep, type Step } from '@server/core';
import { isBot, peopleOf, usualCrew } from '@server/features/people/bots';
import { cardOf, type Card } from '@server/features/people/people';
import { setOut } from './battles';
import { isInvited } from './invitations';
import { nextMove } from './pace';
import { quarryOf } from './quarries';
import { admit, battleTeams, forget, foundTeam, isOpenTo, takesLevel, teamsFor, type Team } from './teams';

declare module '@server/core/registries' {
  interface WorldDues {
    /** The bots' next move in a team. */
    teamStirs: number;
  }
}

const ENOUGH = 3;
/** Seconds until each of these comes, at least and at most. */
const SOON = [6, 13] as const;

const OPEN_TEAMS = 2;
/** How far below its leader's level a bot's team reaches. */
const LEVEL_SPAN = 5;

/** Bots who are free, those first who are near `level` and a match for the enemy. */
function candidates(step: Step, target: TeamListPanelParam, level: number): Card[] {
  const enemyLevel = step.tables.monsterForcesCfg[quarryOf(step, target).forcesId]?.level ?? 0;
  const weakness = (card: Card) => Math.max(0, enemyLevel - usualCrew(step, card).heroLevel);
  return battleTeams.freeBots(step, level, weakness);
}

/** Sees to it that the player finds some teams of bots to join. */
export function gatherBots({ step, player }: PlayerStep, target: TeamListPanelParam): void {
  const { level } = player.basicInfo;
  const open = teamsFor(step, target).filter(
    (team) => isBot(team.leaderUid) && takesLevel(team, level) && !battleTeams.isFull(step, team),
  );
  if (open.length >= OPEN_TEAMS) return;
  const bots = candidates(step, target, level);
  for (let count = open.length; count < OPEN_TEAMS && bots.length > 0; count++) {
    const members = bots.splice(0, 2 + count);
    const levels = [level, ...members.map((card) => card.level)];
    foundTeam(step, {
      target,
      uids: members.map(({ uid }) => uid),
      isFirst: false,
      levelMin: Math.max(1, Math.min(...levels) - Math.floor(LEVEL_SPAN * step.random())),
      levelMax: Object.keys(step.tables.starshipLvCfg).length,
      shardType: TeamShareType.ALL,
      autoBattle: false,
    });
  }
}

function stir(step: Step, team: Team): void {
  if (peopleOf(team).length === 0) return forget(step, team);
  if (battleTeams.isFull(step, team)) return isBot(team.leaderUid) ? setOut(step, team) : undefined;
  const newcomer = candidates(step, team.target, cardOf(step, team.leaderUid).level).find(
    ({ uid, level }) =>
      takesLevel(team, level) &&
      !team.dismissed.includes(uid) &&
      (isOpenTo(step, team, uid) || isInvited(step, team, uid)),
  );
  if (newcomer) admit(step, team, newcomer.uid);
}

export default feature({
  world: {
    on: {
      teamChanged: (step, team) => step.schedule(nextMove(step, team, ENOUGH, SOON), 'teamStirs', team.teamId),
    },
    due: {
      teamStirs(step, teamId) {
        const team = step.records('teams').get(teamId);
        if (team) stir(step, team);
      },
    },
  },
});
