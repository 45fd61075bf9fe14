/*
 * Exercises the relic expedition, whose teams are shared between the player and the server's bots.
 * Requests draw cards and found, join, leave or use a team through the client's model. Happenings
 * work on the teams directly, looking up the player's own by his uid, and do nothing when the
 * needed team or companion is missing. Both views pass through withoutNames before they are
 * compared.
 */
import type { ExpeditionInfo } from '@/activity/relic/messages';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { botCards } from '@server/features/people/bots';
import { fillWithBots } from '@server/features/activity/relic/bots';
import { relicContent } from '@server/features/activity/relic/relics';
import { dismiss, foundTeam, leave, relicTeams } from '@server/features/activity/relic/teams';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const model = () => ModelMgr.ActivityRelicExplorationModel;
const team = () => model().SubModelData.teamInfo;

/** A member's name is told with the next change of the team, not when he changes it. */
const withoutNames = ({ cardId, teamInfo, expeditionCount, expeditionMaxCount }: ExpeditionInfo) => ({
  cardId,
  expeditionCount,
  expeditionMaxCount,
  teamInfo: { ...teamInfo, memberInfos: teamInfo.memberInfos.map(({ name: _name, ...member }) => member) },
});

/**
 * The 0 among the uids for sending a companion away leaves something to pick when the client's
 * team has no members.
 */
export default {
  requests: {
    'draw a relic card': () => model().onReqMsgExpeditionRefreshCard(),
    'found a relic team': () => model().onReqMsgExpeditionCreateTeam(),
    'join a relic team': (draw) => model().onReqMsgExpeditionJoinTeam(draw.int(1, 40)),
    'leave the relic team': () => model().onReqMsgExpeditionExitTeam(),
    'send a companion away': (draw) =>
      model().onReqMsgExpeditionKickMember(draw.pick([0, ...team().memberInfos.map(({ uid }) => uid)])),
    'explore the relics': () => model().onReqMsgExpeditionStartBattle(),
  },

  happenings: {
    'the relic team fills up'({ step, player }) {
      const own = relicTeams.of(step, player.uid);
      if (own) fillWithBots(step, own);
    },
    'a bot waits for others at the relics'({ step }, draw) {
      const { uid } = draw.pick(botCards(step));
      // A bot without a team founds one only while no team has room, so open teams do not pile up.
      // With no teams at all, every is true for the empty list, and the first team is founded.
      if (!relicTeams.of(step, uid) && relicTeams.all(step).every((each) => relicTeams.isFull(step, each)))
        foundTeam(step, [uid]);
    },
    'a companion leaves the relic team'({ step, player }, draw) {
      const own = relicTeams.of(step, player.uid);
      // The player and the captain are left out, so neither can be the one who leaves. In a team
      // of 1, 2, 3 and 4, led by 1 with the player as 2, the choice is between 3 and 4.
      const others = own?.uids.filter((uid) => uid !== player.uid && uid !== own.leaderUid) ?? [];
      if (own && others.length > 0) leave(step, own, draw.pick(others));
    },
    'a captain sends the player away'({ step, player }) {
      const own = relicTeams.of(step, player.uid);
      // Skipped when the player leads the team himself, since he would then be dismissing himself.
      if (own && own.leaderUid !== player.uid) dismiss(step, own, player.uid);
    },
  },

  routes: [
    RoutoType.ExpeditionRefreshCard,
    RoutoType.ExpeditionCreateTeam,
    RoutoType.ExpeditionExitTeam,
    RoutoType.ExpeditionPushJoinTeam,
    RoutoType.ExpeditionPushExitTeam,
    RoutoType.ExpeditionPushExpeditionInfo,
  ],

  mirrored: () => ({ relics: withoutNames(model().SubModelData) }),
  stored: (ctx) => ({ relics: withoutNames(relicContent(ctx)) }),
} satisfies MirrorFeature;
