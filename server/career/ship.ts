import type { Goal } from '@/player/goals';
import { FacilityType, PlanStatusType, QueueType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import { numberOf } from '@/runtime/rules/lookUps';
import { costOfTroops, troopPrices } from '@/starship/rules/conscription';
import { costOf, prerequisitesOf } from '@/starship/rules/upgrades';
import { isUnderWay } from '@/starship/rules/exploration';
import { isRunning, nextSlotPrice, particlesToSkip } from '@/starship/rules/waits';
import type { PlayerStep } from '@server/core';
import { hasOutgrown } from '@server/features/fortress/moving';
import { isInfested } from '@server/features/fortress/onlookers';
import { firstFreePlace } from '@server/features/fortress/residents';
import { facilitiesAboard, facilityLevel } from '@server/features/starship/facilities';
import { freeTroopInfo } from '@server/features/starship/freeTroops';
import { hasIdleSlot, queueOf, runningQueues } from '@server/features/starship/queues';
import { mayResearch, technologyLevel } from '@server/features/starship/research';
import { ask } from './ask';
import { strongest } from './lineup';
import { amountOf, canPay } from './means';

const BUILDS = QueueType.FACILITY_QUEUE;
/** The ship and what it waits for. All else is built with what is left over. */
const BACKBONE = [
  FacilityType.STAR_SHIP,
  FacilityType.MILITARY_ACADEMY,
  FacilityType.RESOURCE_STORE,
  FacilityType.BARRACKS,
  FacilityType.SCIENTIFIC_RESEARCH_CENTER,
];

const cheapestFirst = (a: { next: { alloy: number } }, b: typeof a) => a.next.alloy - b.next.alloy;

/** What his main plans still ask for. */
export const plannedGoals = ({ tables, player }: PlayerStep): Goal[] =>
  Object.values(player.mainPlans)
    .filter(({ planStatus }) => planStatus === PlanStatusType.QUEST_NOT_ACHIEVE)
    .flatMap(({ planId }) => tables.mainPlanCfg[planId]?.goal ?? []);

function nextBuild(ctx: PlayerStep): FacilityType | undefined {
  const possible = facilitiesAboard(ctx)
    .filter(({ key }) => !isRunning(queueOf(ctx, BUILDS, key)))
    .filter(({ key }) => key !== FacilityType.STAR_SHIP || !hasOutgrown(ctx))
    .flatMap(({ key, facilityUpCfg }) => {
      const next = facilityUpCfg[facilityLevel(ctx, key) + 1];
      return next && canPay(ctx, costOf(next)) ? { key, next } : [];
    })
    .filter(({ next }) =>
      prerequisitesOf(next).every(({ facilityId, level }) => facilityLevel(ctx, facilityId) >= level),
    )
    .sort(cheapestFirst);
  const planned = plannedGoals(ctx).flatMap(({ kind, of }) => (kind === 'facility' && of ? of : []));
  return [...planned, ...BACKBONE].find((id) => possible.some(({ key }) => key === id)) ?? possible[0]?.key;
}

export function build(ctx: PlayerStep): void {
  for (let id = nextBuild(ctx); id && hasIdleSlot(ctx, BUILDS); id = nextBuild(ctx))
    ask(ctx, RoutoType.Upgrade, { facilityId: id, buyQueue: false });
}

/** When the ship has no room left to grow: to the largest dock that will have him. */
export function moveOn(ctx: PlayerStep): void {
  const { basicInfo, dungeons, fortressInfo } = ctx.player;
  if (!hasOutgrown(ctx) || ctx.now < fortressInfo.transferEndTime) return;
  const next = Object.values(ctx.tables.mapFortressCfg)
    .filter(({ levelLower, upgradeMaxLevel }) => levelLower <= basicInfo.level && basicInfo.level < upgradeMaxLevel)
    .findLast(({ id, dungeonId }) => dungeons[dungeonId]?.pass && !isInfested(ctx.step, id));
  if (next) ask(ctx, RoutoType.EnterFortress, firstFreePlace(ctx.step, next.id));
}

/** All that he ever spends gems on. */
export function buyBuildSlot(ctx: PlayerStep): void {
  const [row, slots] = [ctx.tables.queueCfg[BUILDS], ctx.player.queues[BUILDS]];
  const price = row && slots && nextSlotPrice(row, slots);
  if (price && canPay(ctx, [price])) ask(ctx, RoutoType.BuyQueue, { value: BUILDS });
}

export function research(ctx: PlayerStep): void {
  if (!hasIdleSlot(ctx, QueueType.TECHNOLOGY_QUEUE)) return;
  const wantsNew = plannedGoals(ctx).some(({ kind }) => kind === 'technologies');
  const isWanted = (id: number) => Number(wantsNew && technologyLevel(ctx, id) === 0);
  const [first] = Object.values(ctx.tables.techCfg)
    .flatMap(({ technologyId, techLevelCfg }) => {
      const next = techLevelCfg[technologyLevel(ctx, technologyId) + 1];
      return next && mayResearch(ctx, next) && canPay(ctx, costOf(next)) ? { technologyId, next } : [];
    })
    .sort((a, b) => isWanted(b.technologyId) - isWanted(a.technologyId) || cheapestFirst(a, b));
  if (first) ask(ctx, RoutoType.ResearchTechonlogy, { value: first.technologyId });
}

/** Takes the volunteers, and pays for more only while the reserve could not replace the whole lineup. */
export function raiseTroops(ctx: PlayerStep): void {
  if (facilityLevel(ctx, FacilityType.BARRACKS) === 0) return;
  const { count, freeTroopTime } = freeTroopInfo(ctx);
  if (count > 0 && freeTroopTime === 0) ask(ctx, RoutoType.RecruitFreeTroop);
  const wanted = sumOf(strongest(ctx), ({ troopsMax }) => troopsMax);
  const missing = Math.min(wanted, ctx.player.resources[ResourceId.TROOPS].max) - amountOf(ctx, ResourceId.TROOPS);
  if (missing <= 0 || !hasIdleSlot(ctx, QueueType.TROOPS_RECRUIT)) return;
  const prices = troopPrices(ctx.tables.constValueCfg.ResourceConsumePerTroop?.value);
  if (canPay(ctx, costOfTroops(prices, missing))) ask(ctx, RoutoType.StartConscription, { value: missing });
}

/** Spends his particles on the longest builds that they can end. */
export function hurry(ctx: PlayerStep): void {
  const next = () =>
    runningQueues(ctx, BUILDS)
      .map(({ queueId, endTime }) => ({ queueId, particles: particlesToSkip((endTime - ctx.now) / 1000) }))
      .filter(({ particles }) => particles <= amountOf(ctx, ResourceId.PARTICLE))
      .sort((a, b) => b.particles - a.particles)[0];
  for (let build = next(); build; build = next()) {
    ask(ctx, RoutoType.ImmediateCompletion, { queueId: build.queueId, useParticle: true });
  }
}

/** Shares his drones out among as many tasks as may run at once. */
export function explore(ctx: PlayerStep): void {
  const { exploreTasks } = ctx.player;
  const free = numberOf(ctx.tables, 'ExploreTaskQueueMax') - exploreTasks.filter(isUnderWay).length;
  const droneNum = Math.floor(amountOf(ctx, ResourceId.DRONE) / free);
  if (free <= 0 || droneNum === 0) return;
  for (const { id: taskId } of exploreTasks.filter((task) => !isUnderWay(task)).slice(0, free)) {
    ask(ctx, RoutoType.ExploreTask, { taskId, droneNum });
  }
}
