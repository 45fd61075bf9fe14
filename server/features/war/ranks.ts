import type { BattleCamp } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Dice } from '@/runtime/rules/Dice';
import { removeFirst } from '@/runtime/rules/records';
import { MINUTE } from '@/runtime/rules/time';
import { feature, refuse, type PlayerStep, type Step } from '@server/core';
import { BattleError } from '@server/features/battle/BattleError';
import { isBot } from '@server/features/people/bots';
import { botsFor, hasTroops } from './forces';
import { tellEngagement, tellRanks } from './news';
import {
  allWars,
  isCampWar,
  isReady,
  maxMembers,
  membersOf,
  peopleAtWar,
  requireSide,
  sideOf,
  type Side,
  type War,
} from './wars';
import { WarError } from './WarError';

declare module '@server/core/registries' {
  interface WorldDues {
    /** The war's id. */
    someoneArrives: number;
  }
}

/** In seconds. A legion is quicker than a call to everybody. */
const GATHERING = { legion: 2 * MINUTE, camp: 8 * MINUTE };

/** In milliseconds. When the gathering opens, a whole legion may join at once: all who come within it are one piece of news. */
const NEWS_DELAY = 1000;

/** Bots let people go first, or a latecomer would never get to fight. */
function enter({ roll }: Side, uid: number, since: number): void {
  roll.push({ uid, since });
  roll.sort((a, b) => Number(isBot(a.uid)) - Number(isBot(b.uid)) || a.since - b.since);
}

/** Bots come by the clock; only a person who waits with them needs to be told of each. */
function awaitArrival(step: Step, war: War): void {
  const coming = war.sides.flatMap(({ roll }) => roll.map(({ since }) => since)).filter((since) => since > step.now);
  const next = Math.max(Math.min(...coming), step.horizon);
  if (next < war.battleAt && peopleAtWar(war).length > 0) step.schedule(next, 'someoneArrives', war.warId);
  else step.cancel('someoneArrives', war.warId);
}

/** Puts a side's bots on its roll, each with the moment at which it will come, most of them early. */
export function summonBots(step: Step, war: War, camp: BattleCamp, from = step.now): void {
  const dice = new Dice(2 * war.warId + camp);
  const side = war.sides[camp];
  const span = 1000 * (isCampWar(war) ? GATHERING.camp : GATHERING.legion);
  for (const { uid } of botsFor(step, war, camp, dice)) {
    if (!sideOf(war, uid)) enter(side, uid, Math.min(from + Math.round(span * dice.next() ** 2), war.battleAt));
  }
  awaitArrival(step, war);
}

export function changeRanks(step: Step, war: War): void {
  tellRanks(step, war);
  awaitArrival(step, war);
}

/** Whoever goes to war brings troops, and is in no other. */
export function requireFit({ step, player }: PlayerStep): void {
  const { legionWarId, campWarId } = player.battleIdInfo;
  if (legionWarId || campWarId) refuse(WarError.Engaged);
  if (!hasTroops(step, player.uid)) refuse(BattleError.NoTroops);
}

export function enlist(step: Step, war: War, camp: BattleCamp, uid: number, since = step.now): void {
  enter(war.sides[camp], uid, since);
  if (!isBot(uid)) tellEngagement(step.player(uid), war);
}

export function joinWar(ctx: PlayerStep, war: War, camp: BattleCamp): void {
  const { step, player } = ctx;
  if (!isReady(step, war)) refuse(WarError.NotReady);
  requireFit(ctx);
  if (membersOf(step, war, camp).length >= maxMembers(step, war)) refuse(WarError.Full);
  enlist(step, war, camp, player.uid);
  const newsAt = Math.min(step.now + NEWS_DELAY, step.dueTime('someoneArrives', war.warId) ?? Infinity);
  step.schedule(newsAt, 'someoneArrives', war.warId);
}

function discharge(step: Step, { roll }: Side, uid: number): void {
  removeFirst(roll, (member) => member.uid === uid);
  if (!isBot(uid)) tellEngagement(step.player(uid));
}

export function leaveWar(ctx: PlayerStep, war: War): void {
  discharge(ctx.step, requireSide(ctx, war), ctx.player.uid);
  changeRanks(ctx.step, war);
}

/** Against his will. */
export function expel(step: Step, war: War, side: Side, uid: number): void {
  discharge(step, side, uid);
  step.pushTo([uid], RoutoType.LegionWarBeKicked, undefined);
  changeRanks(step, war);
}

export default feature({
  world: {
    due: {
      someoneArrives(step, warId) {
        const war = step.records('wars').get(warId);
        if (war) changeRanks(step, war);
      },
    },
    on: {
      legionLeft(step, { legionId, uid }) {
        for (const war of allWars(step)) {
          const side = sideOf(war, uid);
          if (side?.legionId === legionId) expel(step, war, side, uid);
        }
      },
    },
  },
});
