/*
 * Exercises life in a legion: founding, applying, invitations, ranks, settings and leaving.
 * Requests act through the client's LegionModel, and happenings let the server's bots and legions
 * act on the player. Those that concern his own legion are built by inOwnLegion and withFreeBot,
 * which do nothing when there is no legion to work on. Both views pass through essentials, so the
 * client's data and what the server computes afresh are cut down by the same rule before they are
 * compared.
 */
import type { ActorLegionInfo, MyLegionData } from '@/legion/messages';
import {
  FunctionUnlockType,
  LegionJoinType,
  LegionPositionType,
  LegionProcessType,
  ResourceId,
} from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { PlayerStep } from '@server/core';
import { fileApplication } from '@server/features/legion/applications';
import { freeBots } from '@server/features/legion/botLife';
import { namedLegion } from '@server/features/legion/directory';
import { invite, isInvited } from '@server/features/legion/invitations';
import type { Legion } from '@server/features/legion/Legion';
import { addLegionExp, legionOf, myLegionData } from '@server/features/legion/legions';
import { actorLegionInfo, admit, whyClosed } from '@server/features/legion/membership';
import { openFunction } from '@server/features/player/functions';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import type { Draw } from '@testing/Draw';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const model = () => ModelMgr.LegionModel;
const anyLegion = (draw: Draw) => draw.int(1, 30);
const anyAnswer = (draw: Draw) => draw.pick([LegionProcessType.AGREE, LegionProcessType.REFUSE]);
/**
 * The 0 keeps the list from being empty when the client knows no members, so there is something to
 * pick even for a player without a legion.
 */
const anyMember = (draw: Draw) => draw.pick([0, ...model().members.map(({ basicInfo }) => basicInfo.uid)]);

/**
 * Turns work on a legion into a step. The legion is looked up each time the step runs, not when it
 * is built, since the player may have changed or left his legion in between.
 */
const inOwnLegion = (work: (ctx: PlayerStep, legion: Legion) => void) => (ctx: PlayerStep) => {
  const legion = legionOf(ctx.step, ctx.player.uid);
  if (legion) work(ctx, legion);
};

const withFreeBot = (work: typeof admit) =>
  inOwnLegion(({ step }, legion) => {
    // Takes the first free bot. The work is skipped when there is none, or when whyClosed returns
    // a reason, so neither admit nor fileApplication is called for a legion that is closed.
    const [bot] = freeBots(step, legion);
    if (bot && !whyClosed(step, legion)) work(step, legion, bot.uid);
  });

/** Without what is only as fresh as the last record: who is online, the cards, the work that goes on by the minute. */
function essentials({ contribution: _shown, ...ties }: ActorLegionInfo, legion?: MyLegionData) {
  // Without a legion just the player's own ties are returned, with no facts or members at all. If
  // one side believes he is in a legion and the other does not, the two results therefore differ
  // in shape.
  if (!legion) return ties;
  const { name, badgeId, declaration, joinType, level, notice, leaderUid, leaderName, dissolveEndTime } = legion;
  // Members are reduced to four values each and applicants to their keys, which leaves their cards
  // out. The track is compared by its last ten entries, so with 25 entries the first 15 do not
  // count, and a shorter track is taken whole.
  return {
    ...ties,
    facts: { name, badgeId, declaration, joinType, level, notice, leaderUid, leaderName, dissolveEndTime },
    members: Object.values(legion.memberList).map(({ basicInfo, activityValue, canHelpNum }) => [
      basicInfo.uid,
      basicInfo.legionPosition,
      activityValue,
      canHelpNum,
    ]),
    applicants: Object.keys(legion.applyList),
    latest: legion.trackList.slice(-10),
  };
}

/**
 * Requests are sent without asking first whether the player may make them, so an outsider may try
 * to dissolve a legion. Where the client holds no application or invitation, legion 1 is named
 * instead, so that the request still goes out. Appointing draws a number from DEPUTY to MEMBER,
 * which relies on those enum values being in ascending order without gaps.
 */
export default {
  requests: {
    'found a legion': (draw) =>
      model().onReqMsgCreateLegion({
        badgeId: 1,
        declaration: '守夜',
        codeName: String(draw.int(500, 999)),
        name: `Watch ${draw.int(1, 999)}`,
        joinType: LegionJoinType.APPLY,
      }),
    'apply to a legion': (draw) => model().onReqMsgApplyJoinLegion(anyLegion(draw)),
    'withdraw an application': () =>
      model().onReqMsgLegionDeleteApply(model().ActorLegionInfo.applys[0]?.legionInfo.legionId ?? 1),
    'read the invitations': () => model().onReqMsgLegionReadInvite(),
    'answer an invitation': (draw) =>
      model().onReqMsgLegionProcessInvite(
        model().ActorLegionInfo.invites[0]?.legionInfo.legionId ?? 1,
        anyAnswer(draw),
      ),
    'answer all applicants': (draw) => model().onReqMsgLegionProcessAllApply(anyAnswer(draw)),
    'appoint a member': (draw) =>
      model().onReqMsgLegionSetPosition(
        anyMember(draw),
        draw.int(LegionPositionType.DEPUTY, LegionPositionType.MEMBER),
      ),
    'remove a member': (draw) => model().onReqMsgLegionKickMember(anyMember(draw)),
    'hand the legion over': (draw) => model().onReqMsgLegionLeaderTransfer(anyMember(draw)),
    'write a notice': (draw) => model().onReqMsgLegionUpdateNotice(`${draw.int(1, 24)} 点集合`),
    'change the settings': (draw) => model().onReqMsgLegionModifyLegionInfo(draw.int(1, 13), '出发', draw.int(1, 2)),
    'raise the legion': () => model().onReqMsgLegionLevelUp(),
    'dissolve the legion': () => model().onReqMsgLegionDestroyLegion(),
    'think better of it': () => model().onReqMsgLegionCancelDestroy(),
    'quit the legion': () => model().onReqMsgLegionExitLegion(),
  },

  happenings: {
    'a legion invites him'(ctx, draw) {
      const { step, player } = ctx;
      const legion = namedLegion(step, anyLegion(draw));
      // The function is opened and the gems are given before the check below, so the player
      // receives them even when no invitation follows.
      openFunction(ctx, FunctionUnlockType.LEGION);
      giveGoods(ctx, [resourceGoods(ResourceId.BLUE_GEM, 200)]);
      // An invitation is sent just when his legionId is 0 and this legion has not invited him yet,
      // so repeating the step with the same legion does not invite him twice.
      if (player.basicInfo.legionId === 0 && !isInvited(step, legion, player.uid)) invite(step, legion, player.uid);
    },
    'a bot joins his legion': withFreeBot(admit),
    'a bot applies to his legion': withFreeBot(fileApplication),
    'his legion gains experience': inOwnLegion(({ step }, legion) => addLegionExp(step, legion, 200_000)),
  },

  routes: [
    RoutoType.GetLegionInfo,
    RoutoType.LegionPushActorLegion,
    RoutoType.LegionPushLegionInvite,
    RoutoType.LegionProcessInvite,
    RoutoType.LegionPushAddApply,
    RoutoType.LegionPushMemberChange,
    RoutoType.LegionPushTrack,
  ],

  mirrored: () => essentials(model().ActorLegionInfo, model().MyLegionData),
  stored(ctx) {
    const legion = legionOf(ctx.step, ctx.player.uid);
    // When legionOf finds nothing, the && passes that on without calling myLegionData, and
    // essentials returns the ties alone, as it does for a client without legion data.
    return essentials(actorLegionInfo(ctx), legion && myLegionData(ctx, legion));
  },
} satisfies MirrorFeature;
