/*
 * Serves the relic exploration activity, in which players hold a card, gather in teams and set out
 * together. Handlers check their conditions first and refuse, and only then change player.relics
 * or the team through the functions of teams.ts, which also push the news to the members. The card
 * and the day's journey count stay with the player, while a team lives in the relicTeams records.
 * Exit, dismissal and the closing of the activity all go through leave, so a leader who goes
 * dissolves his team in each case.
 */
import * as v from 'valibot';
import type { ExpeditionInfo, ExpeditionTeamInfo, ExpeditionTeamPage } from '@/activity/relic/messages';
import { ActivityAchievementType, HeroQuality } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { constantOf } from '@/runtime/rules/lookUps';
import {
  feature,
  GeneralError,
  handle,
  integer,
  noBody,
  refuse,
  valueBody,
  type PlayerStep,
  type Step,
} from '@server/core';
import { runningActivity } from '@server/features/activity/activities';
import { drawByWeight } from '@server/features/goods/drawByWeight';
import { isBot, peopleOf } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { isOnline } from '@server/features/people/presence';
import { takePrice } from '@server/features/player/goods';
import { TeamError } from '@server/features/team/TeamError';
import { fillWithBots, gatherBots } from './bots';
import { hasNoneLeft, journeysADay, setOut } from './journeys';
import { RelicError } from './RelicError';
import { admit, dismiss, foundTeam, infoOf, leastCrew, leave, membersOf, relicTeams, type RelicTeam } from './teams';

declare module '@server/core/registries' {
  interface Player {
    relics: {
      /**
       * A key of expeditionCardCfg. Member lists look the card up by it each time, so a change
       * here shows in the next list that is built.
       */
      cardId: number;
      /** Today's. */
      journeys: number;
    };
  }
}

/**
 * Finds the running activity and the player's state of it, and goes out as activityId in the daily
 * push.
 */
const ID = 402;
const PER_PAGE = 10;

/**
 * Serves both the activity's content and the daily push. For a player without a team, infoOf gives
 * teamId 0 and no members.
 */
export const relicContent = ({ step, player }: PlayerStep): ExpeditionInfo => ({
  cardId: player.relics.cardId,
  teamInfo: infoOf(step, relicTeams.of(step, player.uid)),
  expeditionCount: player.relics.journeys,
  expeditionMaxCount: journeysADay(step),
});

/** Everybody starts with a plain card, and neighbours with different ones. */
function firstCard({ tables, player }: PlayerStep): number {
  const plain = Object.values(tables.expeditionCardCfg).filter(({ quality }) => quality === HeroQuality.NORMAL);
  // With three plain cards, uid 7 gets place 1 and uid 8 place 2. With none, the remainder is NaN,
  // nothing is found and the id becomes 0.
  return plain[player.uid % plain.length]?.id ?? 0;
}

function requireOpen(ctx: PlayerStep): void {
  if (!runningActivity(ctx, ID)) refuse(GeneralError.NotOpenYet);
}

function redraw(ctx: PlayerStep): { value: number } {
  const { step, player, tables } = ctx;
  requireOpen(ctx);
  takePrice(ctx, paresGameGoods(constantOf(tables, 'ExpeditionCardRandomCost')));
  // The card in hand is left out of the lots, so a paid redraw cannot bring the same one again.
  const others = Object.values(tables.expeditionCardCfg).filter(({ id }) => id !== player.relics.cardId);
  const lots = others.map(({ id, weight }) => [id, weight] as const);
  player.relics.cardId = drawByWeight(lots, ctx.random);
  const team = relicTeams.of(step, player.uid);
  // All members get the whole list, since a new card can also change which of the others' cards
  // have an effect.
  if (team) step.pushTo(team.uids, RoutoType.ExpeditionPushJoinTeam, membersOf(step, team));
  return { value: player.relics.cardId };
}

/** Nobody waits for a leader who is away, or has no exploration left. */
const canSetOut = (step: Step, { leaderUid }: RelicTeam): boolean =>
  isBot(leaderUid) || (isOnline(step, leaderUid) && !hasNoneLeft(step, leaderUid));

function listTeams(ctx: PlayerStep, page = 1): ExpeditionTeamPage {
  const { step } = ctx;
  requireOpen(ctx);
  // Comes before the teams are read, so that what it changes already shows in this answer. Turning
  // to a later page does not set it off again.
  if (page === 1) gatherBots(ctx);
  const open = relicTeams.all(step).filter((team) => !relicTeams.isFull(step, team) && canSetOut(step, team));
  // Page 2 takes places 10 to 19. A page past the end gives an empty list, not an error.
  const list = open.slice((page - 1) * PER_PAGE, page * PER_PAGE).map((team) => infoOf(step, team));
  return { page, list };
}

function requireFree(ctx: PlayerStep): void {
  requireOpen(ctx);
  relicTeams.requireFree(ctx);
  if (hasNoneLeft(ctx.step, ctx.player.uid)) refuse(RelicError.NoneLeft);
}

function create(ctx: PlayerStep): ExpeditionTeamInfo {
  requireFree(ctx);
  return infoOf(ctx.step, foundTeam(ctx.step, [ctx.player.uid]));
}

function join(ctx: PlayerStep, teamId: number): ExpeditionTeamInfo {
  const { step, player } = ctx;
  requireFree(ctx);
  const team = relicTeams.named(step, teamId);
  // admit adds the uid without counting seats, so the check has to stand before it.
  if (relicTeams.isFull(step, team)) refuse(TeamError.Full);
  admit(step, team, player.uid);
  return infoOf(step, team);
}

function exit(ctx: PlayerStep): ExpeditionTeamInfo {
  leave(ctx.step, relicTeams.own(ctx), ctx.player.uid);
  // The others hear of it from leave. He himself gets the record of one without a team.
  return infoOf(ctx.step);
}

function start(ctx: PlayerStep): void {
  const { step, player } = ctx;
  requireOpen(ctx);
  const team = relicTeams.led(ctx);
  if (team.uids.length < leastCrew(step)) refuse(TeamError.TooFew, leastCrew(step));
  // The leader comes before the search through the crew, so that he is told of his own lack and
  // not named as a tired member.
  if (hasNoneLeft(step, player.uid)) refuse(RelicError.NoneLeft);
  const tired = peopleOf(team).find((uid) => hasNoneLeft(step, uid));
  if (tired) refuse(RelicError.MemberHasNoneLeft, cardOf(step, tired).name);
  setOut(step, team);
}

/** Without an answer to tell him, he hears of it like one whose team has ended. */
function part(ctx: PlayerStep): void {
  const team = relicTeams.of(ctx.step, ctx.player.uid);
  if (!team) return;
  leave(ctx.step, team, ctx.player.uid);
  // leave pushes only to those still in the team, and he is no longer among them.
  ctx.push(RoutoType.ExpeditionPushTeamDestroy, infoOf(ctx.step));
}

export default feature({
  teams: relicTeams,
  // A function, because the first card depends on the player's uid.
  defaults: (ctx) => ({ relics: { cardId: firstCard(ctx), journeys: 0 } }),
  activities: { [ActivityAchievementType.EXPEDITION]: { content: relicContent, closed: part } },
  routes: [
    handle(RoutoType.ExpeditionRefreshCard, noBody, redraw),
    handle(
      RoutoType.ExpeditionListTeams,
      v.object({ value: v.optional(v.pipe(integer, v.minValue(1))) }),
      (ctx, { value }) => listTeams(ctx, value),
    ),
    handle(RoutoType.ExpeditionCreateTeam, noBody, create),
    handle(RoutoType.ExpeditionJoinTeam, valueBody, (ctx, { value }) => join(ctx, value)),
    handle(RoutoType.ExpeditionExitTeam, noBody, exit),
    handle(RoutoType.ExpeditionKickMember, valueBody, (ctx, { value }) =>
      dismiss(ctx.step, relicTeams.ledOver(ctx, value), value),
    ),
    handle(RoutoType.ExpeditionStartBattle, noBody, start),
  ],
  on: {
    // The count is set back before relicContent reads it, so the push already carries 0.
    newDay(ctx) {
      ctx.player.relics.journeys = 0;
      if (ctx.player.activities[ID]) {
        ctx.push(RoutoType.ExpeditionPushExpeditionInfo, { activityId: ID, ...relicContent(ctx) });
      }
    },
  },
  commands: {
    relics: {
      usage: '<fill|go>',
      about: "fill the player's relic team with bots, or send it out; without a team he founds one",
      run(ctx, what) {
        const { step, player } = ctx;
        if (!/^(fill|go)$/.test(what)) throw new Error(`"${what}" is neither fill nor go`);
        const team = relicTeams.of(step, player.uid) ?? foundTeam(step, [player.uid]);
        fillWithBots(step, team);
        // Goes to setOut directly, without the checks that start makes on crew and journeys.
        if (what === 'go') setOut(step, team);
      },
    },
  },
});
