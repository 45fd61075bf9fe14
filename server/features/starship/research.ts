/*
 * Raises technologies, one level at a time through a paid research or straight to a level by
 * command. `startResearch` checks the conditions, takes the cost and hands the waiting to the
 * queues, which call `finishResearch` or `cancelResearch` at the end. A finished research and a
 * command both pass through `setTechnologyLevel`, which stores the level, renews the properties
 * and tells the client. Levels are kept by technology id, and one without an entry counts as 0.
 */
import { InteriorType, QueueType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { Some } from '@/runtime/rules/records';
import type { QueueInfo } from '@/starship/messages';
import type { TechnologyInfo } from '@/starship/research/messages';
import type { TechLevelRow, TechRow } from '@/starship/research/tables';
import { levelsIn } from '@/starship/rules/research';
import { StarshipError } from '@/starship/rules/StarshipError';
import { costOf, refundOf } from '@/starship/rules/upgrades';
import { spedUp } from '@/starship/rules/waits';
import { feature, GeneralError, handle, integerArg, refuse, valueBody, type PlayerStep } from '@server/core';
import { handOver, takePrice } from '@server/features/player/goods';
import { raiseProps } from '@server/features/player/props';
import { facilityLevel } from './facilities';
import { dropQueue, hasIdleSlot, queueOf, startQueue } from './queues';
import { ResearchError } from './ResearchError';

declare module '@server/core/registries' {
  interface Player {
    /** Of those that are researched. */
    technologyLevels: Some<number, number>;
  }
  interface Deeds {
    researched: { technologyId: number; level: number };
  }
}

const RESEARCH = QueueType.TECHNOLOGY_QUEUE;

export const technologyLevel = ({ player }: PlayerStep, id: number): number => player.technologyLevels[id] ?? 0;

/**
 * Joins the stored level with the running queue, or an idle one. While a research runs, the level
 * is still the old one.
 */
export const technologyInfo = (ctx: PlayerStep, technologyId: number): TechnologyInfo => ({
  technologyId,
  level: technologyLevel(ctx, technologyId),
  queueInfo: queueOf(ctx, RESEARCH, technologyId),
});

/** Whether the facilities and technologies that this level asks for are there. */
export const mayResearch = (ctx: PlayerStep, row: TechLevelRow): boolean =>
  levelsIn(row.preposeFacility).every(({ id, level }) => facilityLevel(ctx, id) >= level) &&
  levelsIn(row.preposeTechnology).every(({ id, level }) => technologyLevel(ctx, id) >= level);

/** Takes the cost of the next level and starts its research. */
export function startResearch(ctx: PlayerStep, id: number): TechnologyInfo {
  // For a technology at level 0 this is the row of level 1. Past the last row it refuses, before
  // conditions or means are looked at.
  const next = nextLevel(ctx, id);
  if (!mayResearch(ctx, next)) refuse(ResearchError.ConditionMissing);
  // `startQueue` would refuse as well, but only after the price; asking here gives the research's
  // own answer first.
  if (!hasIdleSlot(ctx, RESEARCH)) refuse(ResearchError.Busy);
  takePrice(ctx, costOf(next));
  startQueue(ctx, RESEARCH, id, spedUp(next.takeTime, ctx.player.props[InteriorType.DEVELOPMENT_SPEED]));
  return technologyInfo(ctx, id);
}

/** For nothing, and whatever its conditions. */
export function setTechnologyLevel(ctx: PlayerStep, id: number, level: number): void {
  // Any level that has a row is accepted, including one below the present. This differs from
  // facilities, which only rise.
  if (!rowOf(ctx, id).techLevelCfg[level]) throw new RangeError(`Technology ${id} has no level ${level}`);
  // A research that a command has overtaken would end in a level that nobody paid for.
  dropQueue(ctx, queueOf(ctx, RESEARCH, id));
  // Comes before `raiseProps`, because the properties are worked out from the stored levels. The
  // message goes last and so shows the new level with an idle queue.
  ctx.player.technologyLevels[id] = level;
  raiseProps(ctx);
  ctx.push(RoutoType.PushTechonlogyChange, technologyInfo(ctx, id));
}

const rowOf = ({ tables }: PlayerStep, id: number): TechRow => tables.techCfg[id] ?? refuse(GeneralError.NotFound);

const nextLevel = (ctx: PlayerStep, id: number): TechLevelRow =>
  rowOf(ctx, id).techLevelCfg[technologyLevel(ctx, id) + 1] ?? refuse(StarshipError.AtTopLevel);

/** Each technology that is researched, at its present level. */
const reachedLevels = (ctx: PlayerStep): TechLevelRow[] =>
  Object.values(ctx.tables.techCfg).flatMap((row) => row.techLevelCfg[technologyLevel(ctx, row.technologyId)] ?? []);

/**
 * Only a research that ran its course, or was hurried, counts as a deed. A level set by command
 * emits none.
 */
function finishResearch(ctx: PlayerStep, { functionId: technologyId }: QueueInfo): void {
  const level = technologyLevel(ctx, technologyId) + 1;
  setTechnologyLevel(ctx, technologyId, level);
  ctx.emit('deed', { kind: 'researched', technologyId, level });
}

/**
 * The slot is already free, so the message shows an idle queue. The level didn't change while the
 * research ran, as setting it would have dropped the queue, so the next level's cost is what was
 * paid: of 530, 424 return.
 */
function cancelResearch(ctx: PlayerStep, { functionId: technologyId }: QueueInfo): void {
  ctx.push(RoutoType.PushTechonlogyChange, technologyInfo(ctx, technologyId));
  handOver(ctx, refundOf(costOf(nextLevel(ctx, technologyId))));
}

export default feature({
  defaults: () => ({ technologyLevels: {} }),
  // Lists every technology in the table, also those at level 0. Object keys are text, so the id is
  // turned back into a number.
  loginData: (ctx) => ({
    technologyInfos: Object.fromEntries(
      Object.keys(ctx.tables.techCfg).map((id) => [id, technologyInfo(ctx, Number(id))]),
    ),
  }),
  // One row for each technology: at level 5 only that row counts, so it has to hold the full
  // effect and not just the gain over level 4.
  props: (ctx) => reachedLevels(ctx).map(({ props }) => props),
  queues: { [RESEARCH]: { finish: finishResearch, cancel: cancelResearch } },
  routes: [handle(RoutoType.ResearchTechonlogy, valueBody, (ctx, { value: id }) => startResearch(ctx, id))],
  commands: {
    technology: {
      usage: '<technology id> [level]',
      about: 'raise a technology, by one level unless another is given',
      // The second argument is the level to reach. Without it the technology goes one above its
      // present level, and past the last row that ends in the `RangeError`.
      run(ctx, idArg, level) {
        const id = integerArg(idArg);
        setTechnologyLevel(ctx, id, level ? integerArg(level) : technologyLevel(ctx, id) + 1);
      },
    },
  },
});
