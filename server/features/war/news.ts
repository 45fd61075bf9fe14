/*
 * Brings people's clients up to date about wars: which war a person is in, who stands in its
 * ranks, and how many wars call for him. tellEngagement rewrites the player's battleIdInfo before
 * pushing it, while tellRanks and pushLegionWar just send what the views build from the war. The
 * two red points are counted afresh from the list of wars at login, when a function opens, when a
 * person joins or leaves a legion, and when a hearsCall due comes up.
 */
import { NO_WARS } from '@/player/rules/wholeness';
import { BattleWarType, FunctionUnlockType, RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, type PlayerStep, type Step } from '@server/core';
import { pushTies } from '@server/features/legion/membership';
import { isBot } from '@server/features/people/bots';
import { isOnline, onlineUids, reachEach } from '@server/features/people/presence';
import { setRedDot } from '@server/features/player/redDots';
import { legionWarInfo, previewOf, sidesOf } from './views';
import { allWars, isCampWar, isReady, peopleAtWar, sideOfLegion, timesOf, type War } from './wars';

declare module '@server/core/registries' {
  interface WorldDues {
    /** The uid of a person who is to see how many wars there are. */
    hearsCall: number;
  }
}

/** Tells a person which war he is in now, or that he is in none. */
export function tellEngagement(ctx: PlayerStep, war?: War): void {
  const { player } = ctx;
  const before = player.battleIdInfo.legionWarId;
  // NO_WARS comes first so that the fields of the other kind of war are reset as well; otherwise
  // an old campWarId could stay beside a new legionWarId.
  player.battleIdInfo = { ...NO_WARS, ...(war && engagementIn(ctx.step, war)) };
  ctx.push(RoutoType.ActorPushActorBattleId, player.battleIdInfo);
  if (player.battleIdInfo.legionWarId !== before) pushTies(ctx);
}

function engagementIn(step: Step, war: War) {
  const { countDownEndTime } = timesOf(step, war);
  return isCampWar(war)
    ? { campWarId: war.warId, campWarCountDownTime: countDownEndTime, campWarLigaturesId: war.itemId }
    : { legionWarId: war.warId, legionWarCountDownTime: countDownEndTime };
}

export function pushLegionWar(step: Step, war: War, uids: readonly number[]): void {
  // Both sides are worked out once for the whole list, as just the skills differ from one receiver
  // to the next.
  const sides = sidesOf(step, war);
  for (const uid of uids) step.pushTo([uid], RoutoType.PushLegionWarInfo, legionWarInfo(step, war, uid, sides));
}

/** Shows those who are in the war who else is. */
export function tellRanks(step: Step, war: War): void {
  const uids = peopleAtWar(war).filter((uid) => isOnline(step, uid));
  if (uids.length === 0) return;
  const route = isCampWar(war) ? RoutoType.PostWarGetCampWarPreview : RoutoType.LegionWarGetLegionWarPreview;
  step.pushTo(uids, route, previewOf(step, war));
  if (!isCampWar(war)) pushLegionWar(step, war, uids);
}

export const knowsTheWorld = ({ player }: PlayerStep): boolean => Boolean(player.functionIds[FunctionUnlockType.WORLD]);

/** The home screen shows its two calls to war by these red points. */
function callToArms(ctx: PlayerStep): void {
  const { step, player } = ctx;
  // Camp wars count once they are ready, and give 0 to a person who has not unlocked the world.
  const open = knowsTheWorld(ctx) ? allWars(step, BattleWarType.CAMP_WAR).filter((war) => isReady(step, war)) : [];
  // Unlike camp wars, these count from the declaration on, whichever side the legion is on.
  const ours = allWars(step).filter((war) => sideOfLegion(war, player.basicInfo.legionId));
  const counts = [
    [RedDotType.CAMP_WAR, open.length],
    [RedDotType.LEGION_WAR, ours.length],
  ] as const;
  // A missing point counts as 0, so a person with neither wars nor a point causes no write.
  for (const [dot, count] of counts) if (count !== (player.redDots[dot]?.num ?? 0)) setRedDot(ctx, dot, count);
}

/** Who is away learns of it when he comes back. */
export function callAllToArms(step: Step): void {
  reachEach(step, onlineUids(step), callToArms, (at, uid) => step.schedule(at, 'hearsCall', uid));
}

function followMember(step: Step, { uid }: { uid: number }): void {
  if (!isBot(uid)) callToArms(step.player(uid));
}

export default feature({
  on: { login: callToArms, functionOpened: callToArms },
  world: {
    due: { hearsCall: (step, uid) => callToArms(step.player(uid)) },
    on: { legionJoined: followMember, legionLeft: followMember },
  },
});
