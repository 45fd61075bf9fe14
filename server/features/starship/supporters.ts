/*
 * Keeps the one supporter that a player has picked for his next exploration, and counts how often
 * friends have helped him today. Who may support is decided by the features that register a
 * `supporters` entry for a helper type. A choice is checked when it is made, checked again by
 * reviewSupporter, and used up by useSupporter, which clears it and tells the client.
 */
import * as v from 'valibot';
import { ExploreHelpType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import type { Some } from '@/runtime/rules/records';
import type { FriendCountInfo, Supporter, SupporterRecord } from '@/starship/explore/messages';
import { feature, handle, integer, refuse, type PlayerStep } from '@server/core';
import { ExploreError } from './ExploreError';

declare module '@server/core/feature' {
  interface Feature {
    /** The kinds of supporter that it knows. Gives nothing for somebody who cannot support this player's drones now. */
    supporters?: Some<ExploreHelpType, (ctx: PlayerStep, uid: number) => Omit<Supporter, 'helpType'> | undefined>;
  }
}

declare module '@server/core/registries' {
  interface Player {
    /** Of the next exploration. */
    supporter: SupporterRecord;
    /**
     * Goes up when a friend is used, not when he is chosen, and returns to 0 on a new day.
     */
    friendHelpCount: number;
  }
}

export const friendCountInfo = ({ player, tables }: PlayerStep): FriendCountInfo => ({
  friendHelpCount: player.friendHelpCount,
  friendHelpMaxCount: numberOf(tables, 'ExploreDailyFriendHelpMax'),
});

function dismiss(ctx: PlayerStep): void {
  // Puts a new record in place and leaves the old object whole, so useSupporter can still return
  // it after this.
  ctx.player.supporter = {};
  ctx.push(RoutoType.PushResmoveTaskHelper, undefined);
}

/** A supporter goes along with one task. Returns him, or the empty record. */
export function useSupporter(ctx: PlayerStep): SupporterRecord {
  const { supporter, friendHelpCount } = ctx.player;
  // Without info nobody was chosen: nothing is pushed and no help is counted.
  if (!supporter.info) return supporter;
  dismiss(ctx);
  if (supporter.helpType === ExploreHelpType.FRIEND) setFriendHelpCount(ctx, friendHelpCount + 1);
  return supporter;
}

/**
 * Asks the features in order and takes the first that answers; those without this helper type, or
 * with no answer, drop out through the empty list.
 */
const candidate = (ctx: PlayerStep, uid: number, helpType: ExploreHelpType) =>
  ctx.step.world.features.flatMap(({ supporters }) => supporters?.[helpType]?.(ctx, uid) ?? [])[0];

/** To be called when a tie has ended: who is no candidate any more does not come along. */
export function reviewSupporter(ctx: PlayerStep): void {
  const { info, helpType } = ctx.player.supporter;
  if (info && helpType && !candidate(ctx, info.uid, helpType)) dismiss(ctx);
}

function setFriendHelpCount(ctx: PlayerStep, count: number): void {
  if (count === ctx.player.friendHelpCount) return;
  ctx.player.friendHelpCount = count;
  ctx.push(RoutoType.PushSelfFriendHelpCount, friendCountInfo(ctx));
}

function chooseSupporter(ctx: PlayerStep, uid: number, helpType: ExploreHelpType): SupporterRecord {
  // A uid of 0 picks nobody and just returns the present choice.
  if (uid === 0) return ctx.player.supporter;
  const { friendHelpCount, friendHelpMaxCount } = friendCountInfo(ctx);
  if (helpType === ExploreHelpType.FRIEND && friendHelpCount >= friendHelpMaxCount)
    refuse(ExploreError.NoFriendHelpLeft);
  const supporter = candidate(ctx, uid, helpType) ?? refuse(ExploreError.NoCandidate);
  return (ctx.player.supporter = { ...supporter, helpType });
}

export default feature({
  defaults: () => ({ supporter: {}, friendHelpCount: 0 }),
  routes: [
    handle(
      RoutoType.SetExploreHelper,
      v.object({ helper: integer, type: v.enum(ExploreHelpType) }),
      (ctx, { helper, type }) => chooseSupporter(ctx, helper, type),
    ),
  ],
  on: { newDay: (ctx) => setFriendHelpCount(ctx, 0) },
});
