import { STARS_PER_TITLE } from '@/arena/rules/ladder';
import { collectionOf } from '@/fortress/rules/collecting';
import type { CountGoal, Counts, Goal, StateGoal, States } from '@/player/goals';
import {
  ActorCountType,
  FriendType,
  LineupType,
  PlanStatusType,
  QueueType,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import type { PlayerStep } from '@server/core';
import type { Deed } from '@server/core/registries';
import { Ladder } from '@server/features/arena/Ladder';
import { RES_TYPES } from '@server/features/fortress/claims';
import { fortressRow } from '@server/features/fortress/onlookers';
import { facilityLevel } from '@server/features/starship/facilities';
import { runningQueues } from '@server/features/starship/queues';
import { counterOf } from './counters';
import type { Goods } from './goods';

/** A plan or an activity's task, as the client shows it. */
export interface Task {
  planStatus: PlanStatusType;
  value: number;
  configValue: number;
}

const count = <Item>(items: Iterable<Item>, fits: (item: Item) => boolean) => [...items].filter(fits).length;
const crewOf = ({ player }: PlayerStep) => Object.values(player.heroInfos);
const mainLineup = ({ player }: PlayerStep) => Object.values(player.lineupInfos[LineupType.NORMAL]?.cells ?? {});

const STATES: { [Kind in keyof States]: (ctx: PlayerStep, of: NonNullable<States[Kind]> | 0) => number } = {
  facility: facilityLevel,
  dungeon: ({ player }, dungeonId) => Number(player.dungeons[dungeonId]?.pass ?? false),
  road: ({ player, tables }) =>
    Math.max(
      0,
      ...Object.values(tables.dungeonCfg).map(({ dungeonId, serial }) =>
        serial > 0 && player.dungeons[dungeonId]?.pass ? dungeonId : 0,
      ),
    ),
  technology: ({ player }, technologyId) => player.technologyLevels[technologyId] ?? 0,
  technologies: ({ player }) => Object.keys(player.technologyLevels).length,
  crew: (ctx, quality) => count(crewOf(ctx), ({ heroId }) => (ctx.tables.heroCfg[heroId]?.quality ?? 0) >= quality),
  crewAtLevel: (ctx, level) => count(crewOf(ctx), (hero) => hero.level >= level),
  crewAtGene: (ctx, geneLevel) => count(crewOf(ctx), (hero) => hero.geneLevel >= geneLevel),
  fielded: (ctx, heroId) => Number(mainLineup(ctx).includes(heroId)),
  lineup: (ctx) => count(mainLineup(ctx), (heroId) => heroId > 0),
  worn: ({ player }) => count(Object.values(player.equips), ({ heroId }) => heroId > 0),
  strengthenedTo: ({ player }, level) => count(Object.values(player.equips), (piece) => piece.strengthenLevel >= level),
  pupils: (ctx) => runningQueues(ctx, QueueType.HERO_TRAINING).length,
  collecting: ({ player }) => count(RES_TYPES, (type) => collectionOf(player.fortressInfo, type).endTime > 0),
  militaryRank: ({ player }) => player.militaryRankInfo.militaryRankId,
  arenaTitle: ({ step, player }) => new Ladder(step).seatOf(player.uid)?.titleId ?? 0,
  arenaStars({ step, player }) {
    const { titleId, star } = new Ladder(step).seatOf(player.uid) ?? { titleId: 1, star: 0 };
    return STARS_PER_TITLE * (titleId - 1) + star;
  },
  dailyPlans: (ctx) => counterOf(ctx, ActorCountType.DAILY_PLAN_COMPLETE_COUNT).count,
  legion: ({ player }) => Number(player.basicInfo.legionId > 0),
  friends: ({ step, player }) =>
    count(step.records('addressBooks').get(player.uid)?.contacts ?? [], ({ type }) => type === FriendType.FRIEND),
  dock: (ctx) => fortressRow(ctx, ctx.player.fortressInfo.fortressId).upgradeMaxLevel,
  strategyEvents: ({ player }) =>
    count(Object.values(player.efforts), ({ isRewarded, boxes }) => isRewarded || Object.keys(boxes).length > 0),
  campaigns: ({ player }) => count(Object.values(player.campaigns), ({ winTime }) => winTime > 0),
};

/** Without an `of`, everything counts. */
const isMeant = (of: number | undefined, found: number) => of === undefined || of === found;
const unitsOf = (goods: readonly Goods[], resourceId: number | undefined) =>
  sumOf(goods, ({ type, id, num }) => (type === RewardType.RESOURCE && isMeant(resourceId, id) ? num : 0));

const COUNTS: { [Kind in keyof Counts]: (deed: Deed, of: Counts[Kind]) => number | boolean } = {
  gained: (deed, resourceId) => deed.kind === 'got' && unitsOf(deed.goods, resourceId),
  spent: (deed, resourceId) => deed.kind === 'spent' && unitsOf(deed.goods, resourceId),
  fights: (deed, type) => deed.kind === 'fought' && isMeant(type, deed.battleType),
  wins: (deed, type) => deed.kind === 'fought' && deed.won && isMeant(type, deed.battleType),
  kills: (deed) => deed.kind === 'fought' && deed.kills,
  hunts: (deed, type) => deed.kind === 'hunted' && isMeant(type, deed.monsterType),
  intruders: ({ kind }) => kind === 'beatIntruder',
  collected: (deed, type) => deed.kind === 'collected' && isMeant(type, deed.resType) && deed.amount,
  collections: (deed) => deed.kind === 'collected' && deed.isComplete,
  collectionsBegun: ({ kind }) => kind === 'beganCollecting',
  recruits: (deed, type) => deed.kind === 'recruited' && isMeant(type, deed.recruitType) && deed.cards.length,
  trainings: ({ kind }) => kind === 'trained',
  trainingsBegun: ({ kind }) => kind === 'beganTraining',
  optimizations: ({ kind }) => kind === 'genesOptimized',
  breakthroughs: ({ kind }) => kind === 'brokeThrough',
  dressings: ({ kind }) => kind === 'equipped',
  strengthenings: ({ kind }) => kind === 'strengthened',
  builds: ({ kind }) => kind === 'built',
  researches: ({ kind }) => kind === 'researched',
  conscripted: (deed) => deed.kind === 'conscripted' && deed.troops,
  freeTroops: ({ kind }) => kind === 'tookFreeTroops',
  explorations: (deed) => deed.kind === 'explored' && deed.succeeded,
  explorationsBegun: ({ kind }) => kind === 'sentDrones',
  rankSupplies: ({ kind }) => kind === 'tookSupply',
  hurries: ({ kind }) => kind === 'hurried',
  supplies: (deed) => deed.kind === 'boughtSupplies' && deed.count,
  bids: ({ kind }) => kind === 'bidAtAuction',
  lots: ({ kind }) => kind === 'listedAtAuction',
  campaignFights: ({ kind }) => kind === 'campaigned',
  teams: ({ kind }) => kind === 'foundedTeam' || kind === 'joinedTeam',
  messages: ({ kind }) => kind === 'chatted' || kind === 'wrotePrivately',
  letters: ({ kind }) => kind === 'sentMail',
  moves: ({ kind }) => kind === 'moved',
  signIns: ({ kind }) => kind === 'signedIn',
  planRewards: (deed, type) => deed.kind === 'tookPlanReward' && isMeant(type, deed.planType),
};

const isState = (goal: Goal): goal is StateGoal => goal.kind in STATES;

/** How far the player is now. */
const stateFor = (ctx: PlayerStep, { kind, of }: StateGoal): number =>
  // The compiler cannot see that a kind and its `of` belong together.
  (STATES[kind] as (ctx: PlayerStep, of: number) => number)(ctx, of ?? 0);

/** By how much a deed brings such a goal nearer. */
export const worthOf = (deed: Deed, { kind, of }: CountGoal): number =>
  Number((COUNTS[kind] as (deed: Deed, of?: number) => number | boolean)(deed, of));

/** What was reached before counts too, where the goal asks for a state. */
export function newTask(ctx: PlayerStep, goal: Goal): Task {
  const task = { planStatus: PlanStatusType.QUEST_NOT_ACHIEVE, value: 0, configValue: goal.count };
  advance(ctx, task, goal);
  return task;
}

/**
 * Brings a task up to date: after a deed where the goal counts, without one where it asks for a state.
 * Tells whether the task has changed.
 */
export function advance(ctx: PlayerStep, task: Task, goal: Goal, deed?: Deed): boolean {
  if (task.planStatus !== PlanStatusType.QUEST_NOT_ACHIEVE || isState(goal) === Boolean(deed)) return false;
  const reached = isState(goal) ? stateFor(ctx, goal) : task.value + (deed ? worthOf(deed, goal) : 0);
  const value = Math.min(reached, task.configValue);
  if (value === task.value && value < task.configValue) return false;
  task.value = value;
  if (value >= task.configValue) task.planStatus = PlanStatusType.QUEST_NOT_TAKE_REWARD;
  return true;
}
