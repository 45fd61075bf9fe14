/*
 * Spends the ship's stores on facilities, docks, build slots, research and troops. Each step works
 * out from the player's state whether it is possible, and simply returns when it is not, so the
 * functions can be called again in every round. They draw on the same stores, which makes the
 * order of the calls a matter of priority: whoever comes first has first pick.
 */
import { FacilityType, QueueType, ResourceId } from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import { costOfTroops, troopPrices } from '@/starship/rules/conscription';
import { costOf, prerequisitesOf } from '@/starship/rules/upgrades';
import { isRunning, nextSlotPrice } from '@/starship/rules/waits';
import type { PlayerStep } from '@server/core';
import { hasOutgrown, moveIn } from '@server/features/fortress/moving';
import { isInfested } from '@server/features/fortress/onlookers';
import { firstFreePlace } from '@server/features/fortress/residents';
import { startConscription } from '@server/features/starship/conscription';
import { facilitiesAboard, facilityLevel, upgradeFacility } from '@server/features/starship/facilities';
import { freeTroopInfo, takeFreeTroops } from '@server/features/starship/freeTroops';
import { buySlot, hasIdleSlot, queueOf } from '@server/features/starship/queues';
import { mayResearch, startResearch, technologyLevel } from '@server/features/starship/research';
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
/** He neither explores nor trades, so that the road asks for neither. */
const SKIPPED = [FacilityType.EXPLORE_HANGAR, FacilityType.LOGISTICS_MODULE];

/**
 * Compares alloy alone and ignores the other resources. Equal prices keep the order of the table,
 * since sorting is stable.
 */
const cheapestFirst = (a: { next: { alloy: number } }, b: typeof a) => a.next.alloy - b.next.alloy;

function nextBuild(ctx: PlayerStep): FacilityType | undefined {
  // A ship that has outgrown its dock drops out here, so that the stores go to other facilities
  // until it has moved.
  const possible = facilitiesAboard(ctx)
    .filter(({ key }) => !SKIPPED.includes(key) && !isRunning(queueOf(ctx, BUILDS, key)))
    .filter(({ key }) => key !== FacilityType.STAR_SHIP || !hasOutgrown(ctx))
    .flatMap(({ key, facilityUpCfg }) => {
      // There is no row beyond the highest level. The empty array makes `flatMap` drop such a
      // facility, as well as one he cannot pay for.
      const next = facilityUpCfg[facilityLevel(ctx, key) + 1];
      return next && canPay(ctx, costOf(next)) ? { key, next } : [];
    })
    .filter(({ next }) =>
      prerequisitesOf(next).every(({ facilityId, level }) => facilityLevel(ctx, facilityId) >= level),
    )
    .sort(cheapestFirst);
  // The order of the backbone goes before price: if the barracks cost 500 alloy and a facility
  // outside the list 100, the barracks are chosen. The cheapest gets its turn only when nothing of
  // the backbone is possible.
  return BACKBONE.find((id) => possible.some(({ key }) => key === id)) ?? possible[0]?.key;
}

export function build(ctx: PlayerStep): void {
  // Chooses again after each start, because the last one has changed both the stores and the
  // queues. It stops when nothing is possible or no slot is idle.
  for (let id = nextBuild(ctx); id && hasIdleSlot(ctx, BUILDS); id = nextBuild(ctx)) upgradeFacility(ctx, id);
}

/** When the ship has no room left to grow: to the largest dock that will have him. */
export function moveOn(ctx: PlayerStep): void {
  const { basicInfo, dungeons, fortressInfo } = ctx.player;
  // Until the transfer time has passed he stays where he is, however cramped.
  if (!hasOutgrown(ctx) || ctx.now < fortressInfo.transferEndTime) return;
  // The upper bound is exclusive: a dock from level 5 with a maximum of 10 takes ships of level 5
  // to 9, as a ship of level 10 could not grow there.
  const next = Object.values(ctx.tables.mapFortressCfg)
    .filter(({ levelLower, upgradeMaxLevel }) => levelLower <= basicInfo.level && basicInfo.level < upgradeMaxLevel)
    .findLast(({ id, dungeonId }) => dungeons[dungeonId]?.pass && !isInfested(ctx.step, id));
  if (next) moveIn(ctx, firstFreePlace(ctx.step, next.id));
}

/** All that he ever spends gems on. */
export function buyBuildSlot(ctx: PlayerStep): void {
  const [row, slots] = [ctx.tables.queueCfg[BUILDS], ctx.player.queues[BUILDS]];
  // Stays without a price if the table or the player has no such queue; then nothing is bought.
  const price = row && slots && nextSlotPrice(row, slots);
  if (price && canPay(ctx, [price])) buySlot(ctx, BUILDS);
}

export function research(ctx: PlayerStep): void {
  if (!hasIdleSlot(ctx, QueueType.TECHNOLOGY_QUEUE)) return;
  // Starts one technology at most per call, unlike `build`, which goes on while slots are idle.
  const [cheapest] = Object.values(ctx.tables.techCfg)
    .flatMap(({ technologyId, techLevelCfg }) => {
      const next = techLevelCfg[technologyLevel(ctx, technologyId) + 1];
      return next && mayResearch(ctx, next) && canPay(ctx, costOf(next)) ? { technologyId, next } : [];
    })
    .sort(cheapestFirst);
  if (cheapest) startResearch(ctx, cheapest.technologyId);
}

/** Takes the volunteers, and pays for more only while the reserve could not replace the whole lineup. */
export function raiseTroops(ctx: PlayerStep): void {
  if (facilityLevel(ctx, FacilityType.BARRACKS) === 0) return;
  const { count, freeTroopTime } = freeTroopInfo(ctx);
  // The volunteers come first, so that the count of missing troops below already includes them.
  if (count > 0 && freeTroopTime === 0) takeFreeTroops(ctx);
  const wanted = sumOf(strongest(ctx), ({ troopsMax }) => troopsMax);
  // The store's maximum caps the goal: for a lineup of 3000, a store of 2500 and 1800 in reserve,
  // 700 are missing.
  const missing = Math.min(wanted, ctx.player.resources[ResourceId.TROOPS].max) - amountOf(ctx, ResourceId.TROOPS);
  if (missing <= 0 || !hasIdleSlot(ctx, QueueType.TROOPS_RECRUIT)) return;
  const prices = troopPrices(ctx.tables.constValueCfg.ResourceConsumePerTroop?.value);
  // All or nothing: if he cannot pay for the whole number, he conscripts none.
  if (canPay(ctx, costOfTroops(prices, missing))) startConscription(ctx, missing);
}
