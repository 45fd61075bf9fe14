/*
 * Makes bots behave like people around legions: they apply to or join those led by a person,
 * review applicants where a bot leads, accept invitations and send some to players without a
 * legion. Each act is scheduled with a delay and set off by an event, such as a login or an
 * application. Because the world can change during the delay, the conditions are checked again
 * when the due comes. Knocking keeps itself going, as each knock schedules the next.
 */
import { FunctionUnlockType, LegionJoinType } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { pickOne } from '@/runtime/rules/lists';
import { feature, type PlayerStep, type Step } from '@server/core';
import { botCards, isBot } from '@server/features/people/bots';
import { cardOf, type Card } from '@server/features/people/people';
import { isOnline } from '@server/features/people/presence';
import { answerApplication, fileApplication } from './applications';
import { invite, isInvited } from './invitations';
import { openingLevel, type Legion } from './Legion';
import { allLegions, findLegion, isLedByBot, legionOf, memberUids } from './legions';
import { admit, concerning, whyClosed, type Membership } from './membership';

declare module '@server/core/registries' {
  interface Dues {
    botInvites: undefined;
  }
  interface WorldDues {
    botReviews: Membership;
    botAccepts: Membership;
    /** The legion's id. */
    botKnocks: number;
  }
}

/** How long the bots take, in milliseconds. */
export const BOT_PACE = { review: 20_000, accept: 10_000, knock: 30_000, invite: 60_000 };
/** No more come by themselves, so that some are left for the next founder. */
const MOST_BOTS = 12;
/** How many of the best fitting a draw is among. */
const SHORTLIST = 6;

/** Not the step's: no player's luck hangs on what the bots do. */
function draw<T>({ now }: Step, bestFirst: readonly T[]): T | undefined {
  // Seeded from the clock, so the same list at the same millisecond gives the same pick.
  const dice = new Dice(now % 2 ** 31);
  return bestFirst.length > 0 ? pickOne(bestFirst.slice(0, SHORTLIST), () => dice.next()) : undefined;
}

/** Those who might come to this legion, the nearest to its leader's level first. */
export function freeBots(step: Step, legion: Legion): Card[] {
  const least = openingLevel(step);
  const leaderLevel = cardOf(step, legion.leaderUid).level;
  // Leaves out former members and those whose application is still waiting.
  const known = [...legion.formerUids, ...legion.applicantUids];
  // filter makes a new array, so the sort leaves the bots' own list as it is. For a leader of
  // level 20, a bot of 19 comes before one of 23.
  return botCards(step)
    .filter(({ uid, level, legionId }) => legionId === 0 && level >= least && !known.includes(uid))
    .sort((a, b) => Math.abs(a.level - leaderLevel) - Math.abs(b.level - leaderLevel));
}

/**
 * Applicants count too, so unanswered bots can't pile up beyond the limit.
 */
const botsAround = (legion: Legion) => [...memberUids(legion), ...legion.applicantUids].filter(isBot).length;

/** While a person leads it and is online. The more have come, the longer the next one takes. */
function awaitKnock(step: Step, legion: Legion | undefined): void {
  if (!legion || isLedByBot(legion) || botsAround(legion) >= MOST_BOTS) return;
  // One knock is pending at a time, whichever event asks for it. With no bots around it takes 30
  // seconds, with three 2 minutes.
  if (step.dueTime('botKnocks', legion.legionId) === undefined)
    step.schedule(step.now + BOT_PACE.knock * (1 + botsAround(legion)), 'botKnocks', legion.legionId);
}

function knock(step: Step, legionId: number): void {
  const legion = findLegion(step, legionId);
  // With the leader offline the chain ends here, and his next login starts it again.
  if (!legion || !isOnline(step, legion.leaderUid) || botsAround(legion) >= MOST_BOTS) return;
  const bot = draw(step, freeBots(step, legion));
  const comeIn = legion.joinType === LegionJoinType.AUTO_JOIN ? admit : fileApplication;
  // A closed legion gets nobody this time, but the next knock is still scheduled below, in case it
  // opens again. The chain stops when no bot is free.
  if (bot && !whyClosed(step, legion)) comeIn(step, legion, bot.uid);
  if (bot) awaitKnock(step, legion);
}

const awaitReview = (step: Step, application: Membership) =>
  step.schedule(step.now + BOT_PACE.review, 'botReviews', application);

function review(step: Step, { legionId, uid }: Membership): void {
  const legion = findLegion(step, legionId);
  // In the meantime the application may have been answered or withdrawn, or a person may have
  // taken the lead.
  if (!legion?.applicantUids.includes(uid) || !isLedByBot(legion)) return;
  // An applicant below leastLevel is refused, and so is anyone while the legion is closed.
  answerApplication(step, legion, uid, cardOf(step, uid).level >= legion.leastLevel && !whyClosed(step, legion));
}

function accept(step: Step, { legionId, uid }: Membership): void {
  const legion = findLegion(step, legionId);
  if (legion && isInvited(step, legion, uid) && !whyClosed(step, legion)) admit(step, legion, uid);
}

/** One invitation at a time is enough. */
const isWorthInviting = ({ player, now }: PlayerStep) =>
  player.functionIds[FunctionUnlockType.LEGION] &&
  player.basicInfo.legionId === 0 &&
  player.legionTies.invites.every(({ time }) => time <= now);

/**
 * Browsing again while an invitation is on its way doesn't schedule a second one.
 */
function awaitInvitation(ctx: PlayerStep): void {
  if (isWorthInviting(ctx) && ctx.dueTime('botInvites') === undefined)
    ctx.schedule(ctx.now + BOT_PACE.invite, 'botInvites');
}

/** From one of the small legions, which need him most. */
function sendInvitation(ctx: PlayerStep): void {
  const { step, player } = ctx;
  // A minute has passed since browsing, and he may have joined a legion or been invited by now.
  if (!isWorthInviting(ctx)) return;
  // Passes over legions he has left and those on his list of applications, whatever their status.
  // With the fewest members first, the draw is among the six smallest.
  const suitors = allLegions(step)
    .filter((legion) => isLedByBot(legion) && !whyClosed(step, legion) && !legion.formerUids.includes(player.uid))
    .filter(({ legionId }) => !player.legionTies.applys.some(concerning(legionId)))
    .sort((a, b) => memberUids(a).length - memberUids(b).length);
  const legion = draw(step, suitors);
  if (legion) invite(step, legion, player.uid);
}

export default feature({
  on: {
    browsedLegions: awaitInvitation,
    login: ({ step, player }) => awaitKnock(step, legionOf(step, player.uid)),
  },
  due: { botInvites: sendInvitation },
  world: {
    on: {
      legionJoined: (step, { legionId }) => awaitKnock(step, findLegion(step, legionId)),
      legionAppliedTo: awaitReview,
      // Serves both outcomes: a bot in the lead reviews the applicants already waiting, and for a
      // person the knocks begin. Whichever doesn't suit the new leader comes to nothing by the
      // checks on isLedByBot.
      legionHandedOver(step, { legionId }) {
        const legion = findLegion(step, legionId);
        for (const uid of legion?.applicantUids ?? []) awaitReview(step, { legionId, uid });
        awaitKnock(step, legion);
      },
      legionInvited(step, invitation) {
        // People answer for themselves, so an acceptance is scheduled for bots alone.
        if (isBot(invitation.uid)) step.schedule(step.now + BOT_PACE.accept, 'botAccepts', invitation);
      },
    },
    due: { botReviews: review, botAccepts: accept, botKnocks: knock },
  },
});
