/*
 * Lets friends support a player's explorations. The supporter rule offers a friend while he has
 * helps left, a deed of sent drones notes one help in the player's book, and the new day clears
 * the notes. The count left is pushed to the client after both.
 */
import { ExploreHelpType, FacilityType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import { feature, type PlayerStep } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { facilityLevel } from '@server/features/starship/facilities';
import { reviewSupporter } from '@server/features/starship/supporters';
import { areFriends, bookOf, hangarLevelOf, helpsLeft } from './contacts';

function pushHelpsLeft(ctx: PlayerStep, uids: readonly number[]): void {
  const counts = uids.map((uid) => [uid, helpsLeft(ctx.step, ctx.player.uid, uid)]);
  if (counts.length > 0) ctx.push(RoutoType.PushFriendHelpCount, Object.fromEntries(counts));
}

/** Friends send their drones along with the player's explorations. */
export default feature({
  glimpses: { hangarLevel: (ctx) => facilityLevel(ctx, FacilityType.EXPLORE_HANGAR) },
  supporters: {
    [ExploreHelpType.FRIEND]({ step, player, tables }, uid) {
      // Undefined means that this friend cannot be chosen. The count also covers a friend without
      // a hangar, for whom it is 0.
      if (!areFriends(step, player.uid, uid) || helpsLeft(step, player.uid, uid) <= 0) return undefined;
      const { name, headId } = cardOf(step, uid);
      const byHangar = hangarLevelOf(step, uid) * numberOf(tables, 'ExploreFriendRatePerLevel');
      return { info: { uid, name, headId }, helperSuccessRate: numberOf(tables, 'ExploreFriendRate') + byHangar };
    },
  },
  on: {
    deed(ctx, deed) {
      if (deed.kind !== 'sentDrones' || !deed.supporterUid || deed.helpType !== ExploreHelpType.FRIEND) return;
      bookOf(ctx.step, ctx.player.uid).helps.push(deed.supporterUid);
      pushHelpsLeft(ctx, [deed.supporterUid]);
    },
    // splice empties the list before the counts are taken, so they are full again. A friend who
    // helped twice is pushed once, as the uid is the key.
    newDay: (ctx) => pushHelpsLeft(ctx, bookOf(ctx.step, ctx.player.uid).helps.splice(0)),
  },
  world: {
    on: {
      // Also happens when a contact only changes groups, since he is dropped from the old one
      // first.
      contactDropped(step, { owner }) {
        if (!isBot(owner)) reviewSupporter(step.player(owner));
      },
    },
  },
});
