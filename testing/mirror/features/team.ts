import { TeamShareType, TeamType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { TeamInfo, TeamListPanelParam } from '@/team/messages';
import { botCards } from '@server/features/people/bots';
import { admit, battleTeams, foundTeam, infoOf } from '@server/features/team/teams';
import type { Draw } from '@testing/Draw';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const TARGET: TeamListPanelParam = { teamType: TeamType.DUNGEON_TEAM, teamTypeValue: { dungeonId: 218 } };
// Without a countdown: a battle would take the player away from the other features' screens.
const TERMS = { levelMin: 1, levelMax: 60, shardType: TeamShareType.SECRET, autoBattle: false };

const model = () => ModelMgr.TeamModel;
const anyMember = (draw: Draw) => draw.pick(model().MyTeamInfo?.memberList.map(({ uid }) => uid) ?? [0]);

/** A member's level and head are told with the next change of the team, not when they change themselves. */
const withoutLooks = (team?: TeamInfo | null) =>
  team ? { ...team, memberList: team.memberList.map(({ uid, position }) => ({ uid, position })) } : null;

export default {
  requests: {
    'remove a member': (draw) => model().onReqMsgWarRoomKickMember(anyMember(draw)),
    'move a member': (draw) =>
      model().onReqMsgWarRoomChangeMemberPosition(model().MyTeamInfo?.teamId ?? 0, anyMember(draw), draw.int(0, 2)),
    'stop the countdown': () => model().onReqMsgWarRoomCancelDestroy(),
    'dissolve the team': () => model().onReqMsgWarRoomDestroyTeam(),
  },

  happenings: {
    'the team grows'(ctx, draw) {
      const { step, player } = ctx;
      const team =
        battleTeams.of(step, player.uid) ??
        foundTeam(step, { target: TARGET, uids: [player.uid], isFirst: false, ...TERMS });
      ctx.push(RoutoType.WarRoomPushTeamInfo, infoOf(step, team));
      const { uid } = draw.pick(botCards(step));
      if (!battleTeams.isFull(step, team) && !battleTeams.of(step, uid)) admit(step, team, uid);
    },
  },

  routes: [
    RoutoType.WarRoomPushMemberList,
    RoutoType.WarRoomPushRemoveMember,
    RoutoType.WarRoomPushTeamBattleTime,
    RoutoType.WarRoomPushDestoryTeam,
  ],

  mirrored: () => ({ team: withoutLooks(model().MyTeamInfo) }),
  stored({ step, player }) {
    const team = battleTeams.of(step, player.uid);
    return { team: withoutLooks(team && infoOf(step, team)) };
  },
} satisfies MirrorFeature;
