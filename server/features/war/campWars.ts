/*
 * Answers players' requests about camp wars: to start one over a post, list them, join, leave or
 * look at the forces. The rules about the post itself stand in `objectionAt`, which the bots use
 * too, while those about the player stand in `startWar`. Once these are met, the change itself is
 * left to `openWar`, `joinWar` and `leaveWar`.
 */
import * as v from 'valibot';
import { BattleCamp, BattleWarType, CampWarType, FunctionUnlockType, MapCampType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { MapPostRow } from '@/world/tables';
import { feature, GeneralError, handle, integer, refuse, valueBody, type PlayerStep, type Step } from '@server/core';
import { requireFunction } from '@server/features/player/functions';
import { isProtected, mapItem } from '@server/features/world/items';
import { requireOpenArea } from '@server/features/world/map';
import { openWar } from './course';
import { payForWar } from './outcome';
import { joinWar, leaveWar, requireFit } from './ranks';
import { campWarInfo, previewOf } from './views';
import { allWars, namedWar, requireSide, type War } from './wars';
import { WarError } from './WarError';

const KIND = BattleWarType.CAMP_WAR;
/**
 * As the post's id in a request for the list, this asks for the wars over every post.
 */
const ALL_POSTS = 0;

const warsFor = (step: Step, postId: number): War[] =>
  allWars(step, KIND).filter(({ itemId }) => postId === ALL_POSTS || itemId === postId);

/** Why no further war can be started for this post, if none can. */
export function objectionAt(step: Step, { id, battleNum }: MapPostRow): WarError | undefined {
  const post = mapItem(step, id);
  if (post.camp !== MapCampType.MONSTE) return WarError.NotTheInsects;
  if (isProtected(step, post)) return WarError.Protected;
  // Wars still open count against the post's limit: with a `battleNum` of 2, a third is refused
  // until one closes.
  return warsFor(step, id).length >= battleNum ? WarError.TooManyWars : undefined;
}

function startWar(ctx: PlayerStep, itemId: number): War {
  const { step, player, tables } = ctx;
  const post = tables.mapPostsCfg[itemId] ?? refuse(GeneralError.NotFound);
  requireOpenArea(ctx, itemId);
  if (player.basicInfo.militaryRank < post.militaryRank) refuse(WarError.RankTooLow);
  const objection = objectionAt(step, post);
  if (objection) refuse(objection);
  requireFit(ctx);
  // Paid only after every check above, and before `openWar`, which takes both the checks and the
  // price for granted.
  payForWar(ctx, itemId);
  return openWar(step, { kind: KIND, itemId, founderUid: player.uid });
}

/**
 * Shared by creating and listing. Both read only `ligaturesId`.
 */
const postBody = v.object({ warType: v.enum(CampWarType), typeValue: v.object({ ligaturesId: integer }) });

export default feature({
  routes: [
    handle(RoutoType.PostWarCreateWar, postBody, (ctx, { typeValue }) => {
      requireFunction(ctx, FunctionUnlockType.WORLD);
      return campWarInfo(ctx.step, startWar(ctx, typeValue.ligaturesId), ctx.player.uid);
    }),
    handle(RoutoType.PostWarGetWarList, postBody, ({ step, player }, { typeValue }) =>
      warsFor(step, typeValue.ligaturesId).map((war) => campWarInfo(step, war, player.uid)),
    ),
    handle(RoutoType.PostWarJoinWar, valueBody, (ctx, { value }) => {
      requireFunction(ctx, FunctionUnlockType.WORLD);
      // The player has no camp to choose: he joins the attackers, where `openWar` also puts the
      // founder.
      joinWar(ctx, namedWar(ctx.step, KIND, value), BattleCamp.LEFT);
    }),
    handle(RoutoType.PostWarExitWar, valueBody, (ctx, { value }) => leaveWar(ctx, namedWar(ctx.step, KIND, value))),
    handle(RoutoType.PostWarGetCampWarPreview, valueBody, (ctx, { value }) => {
      const war = namedWar(ctx.step, KIND, value);
      // Called for its refusal alone; the camp it finds is not needed for the preview.
      requireSide(ctx, war);
      return previewOf(ctx.step, war);
    }),
  ],
});
