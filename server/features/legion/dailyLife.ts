/*
 * Turns what players do in a day into experience for their legion and activity for themselves, and
 * lets comrades support each other's explorations. Logins, new days and deeds of a player lead to
 * credit or countHelp, which do nothing for one without a legion. The world's own new day runs
 * over the legions instead: it clears the daily help counts and credits the bots, who never log
 * in. When somebody leaves, the supporters chosen on both sides are looked at again.
 */
import { MERITS } from '@/legion/rules/limits';
import { ExploreHelpType } from '@/runtime/config/CommonEnum';
import { DAY_MS, dayStart, feature, weekStart, type PlayerStep, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { isOnline } from '@server/features/people/presence';
import { reviewSupporter } from '@server/features/starship/supporters';
import type { Legion } from './Legion';
import {
  addActivity,
  addLegionExp,
  allLegions,
  findLegion,
  helpsLeft,
  legionOf,
  memberUids,
  peopleIn,
  positionRowOf,
  pushMember,
  requireMember,
} from './legions';
import { personOf, pushTies, type Membership } from './membership';

declare module '@server/core/registries' {
  interface Player {
    /** The start of the last day on which his coming counted for a legion. */
    legionVisitDay: number;
  }
}

function credit({ step, player }: PlayerStep, { exp, activity }: { exp: number; activity: number }): void {
  const legion = legionOf(step, player.uid);
  if (!legion) return;
  addLegionExp(step, legion, exp);
  addActivity(step, legion, player.uid, activity);
}

function countVisit(ctx: PlayerStep): void {
  const { player, now } = ctx;
  // The day is marked only for a player who has a legion. One who joins after his login can
  // therefore still count at his next login that day, while one who changes legions after counting
  // can't count twice.
  if (player.basicInfo.legionId === 0 || player.legionVisitDay === dayStart(now)) return;
  player.legionVisitDay = dayStart(now);
  credit(ctx, MERITS.dailyLogin);
}

function showToComrades({ step, player }: PlayerStep): void {
  const legion = legionOf(step, player.uid);
  if (legion) pushMember(step, legion, player.uid);
}

/** From 100 to 990, and another amount every day. */
const botActivity = ({ now }: Step, uid: number) => 10 * (10 + ((7 * uid + 31 * Math.floor(now / DAY_MS)) % 90));

/** The bots come every day. */
function beginDay(step: Step, legion: Legion): void {
  // On the first day of a week both starts fall together, so activity begins again from zero. On
  // other days it adds up.
  const isNewWeek = weekStart(step.now) === dayStart(step.now);
  for (const uid of memberUids(legion)) {
    const member = requireMember(legion, uid);
    member.helpsGiven = 0;
    // With uid 10 on day 20000, the sum is 70 + 620000, which leaves 60 when divided by 90, so the
    // bot gains 10 * (10 + 60) = 700.
    member.activity = (isNewWeek ? 0 : member.activity) + (isBot(uid) ? botActivity(step, uid) : 0);
  }
  // One daily login for each bot in the legion. People are left out here, since theirs is credited
  // through countVisit.
  addLegionExp(step, legion, memberUids(legion).filter(isBot).length * MERITS.dailyLogin.exp);
}

function countHelp({ step, player }: PlayerStep, officerUid: number): void {
  const legion = legionOf(step, player.uid);
  // The supporter may be missing from the deed or from the legion, and then nothing is counted.
  if (!legion?.members[officerUid]) return;
  legion.members[officerUid].helpsGiven++;
  pushMember(step, legion, officerUid);
}

/** Neither the leaver's drones nor those of his comrades go with one from the other side. */
function partSupporters(step: Step, { legionId, uid }: Membership): void {
  const legion = findLegion(step, legionId);
  // The leaver is named apart from the remaining people, and is still reviewed when the legion
  // itself can't be found.
  for (const each of [uid, ...(legion ? peopleIn(legion) : [])]) {
    const person = personOf(step, each);
    if (person) reviewSupporter(person);
  }
}

export default feature({
  defaults: () => ({ legionVisitDay: 0 }),
  supporters: {
    [ExploreHelpType.LEGION]({ step, player }, uid) {
      const officer = uid === player.uid ? undefined : legionOf(step, player.uid)?.members[uid];
      // Choosing oneself, a stranger, or an officer whose helps for the day are used up gives no
      // supporter.
      if (!officer || helpsLeft(step, officer) === 0) return undefined;
      const { name, headId, legionPosition } = cardOf(step, uid);
      return {
        info: { uid, name, headId, legionPosition },
        helperSuccessRate: positionRowOf(step, officer.position).supportSuccessRate,
      };
    },
  },
  on: {
    login(ctx) {
      countVisit(ctx);
      showToComrades(ctx);
    },
    left: showToComrades,
    levelChanged: showToComrades,
    newDay(ctx) {
      // Whoever is offline at midnight counts at his next login instead.
      if (ctx.player.basicInfo.legionId === 0 || !isOnline(ctx.step, ctx.player.uid)) return;
      countVisit(ctx);
      // Every member's numbers have changed: one fresh record is less than a push for each.
      pushTies(ctx);
    },
    deed(ctx, deed) {
      if (deed.kind === 'clearedDungeon') credit(ctx, MERITS.firstClear);
      if (deed.kind === 'sentDrones' && deed.helpType === ExploreHelpType.LEGION)
        countHelp(ctx, deed.supporterUid ?? 0);
    },
  },
  world: {
    on: {
      newDay: (step) => allLegions(step).forEach((legion) => beginDay(step, legion)),
      legionLeft: partSupporters,
    },
  },
});
