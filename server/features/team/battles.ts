import { TeamType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { TeamText } from '@/team/TeamText';
import { feature, type Step } from '@server/core';
import { cardOf } from '@server/features/people/people';
import { reportTeamBattle } from '@server/features/social/mail/reports';
import { quarryOf } from './quarries';
import { battleTeams, dissolve, forget, teamsFor, type Team } from './teams';

/** The battle is fought at once, and the team is no more. */
export function setOut(step: Step, team: Team): void {
  const { uids, leaderUid, target } = team;
  const quarry = quarryOf(step, target);
  // First, since a monster that is gone dissolves the teams that still wait for it.
  forget(step, team);
  const fought = quarry.fight(
    { uids, name: cardOf(step, leaderUid).name, maxMembers: battleTeams.seatsOf(step) },
    leaderUid,
  );
  reportTeamBattle(step, fought, {
    ...quarry.report,
    attacker: { uid: leaderUid },
    defender: { forcesId: quarry.forcesId },
  });
  step.pushTo(uids, RoutoType.WarRoomPushActorTeamInfo, { teamId: 0 });
  for (const [uid, record] of fought.recordsByUid) step.pushTo([uid], quarry.route, record);
}

export default feature({
  world: {
    on: {
      teamMonsterGone(step, teamTypeValue) {
        for (const team of teamsFor(step, { teamType: TeamType.FORTRESS_TEAM, teamTypeValue }))
          dissolve(step, team, TeamText.TargetGone);
      },
    },
    due: {
      teamBattle(step, teamId) {
        const team = step.records('teams').get(teamId);
        if (team) setOut(step, team);
      },
    },
  },
});
