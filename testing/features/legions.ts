/*
 * Finds the newest legion and fills a legion with bots, working directly on the server's state
 * within a step.
 */
import { LegionPositionType } from '@/runtime/config/CommonEnum';
import { required } from '@/runtime/rules/records';
import type { Step } from '@server/core';
import { seat, type Legion } from '@server/features/legion/Legion';
import { allLegions, legionOf, memberUids } from '@server/features/legion/legions';
import { release } from '@server/features/legion/membership';
import { botCards } from '@server/features/people/bots';

export const newestLegion = (step: Step): Legion => required(allLegions(step).at(-1), 'legion');

/** Brings the legion to that size with bots, at the cost of the bots' own legions. Its members are not told. */
export function crowd(step: Step, legion: Legion, size: number): void {
  // Leaders stay where they are, so no legion loses its head to the move.
  const movable = botCards(step).filter(
    ({ legionId, legionPosition }) => legionId !== legion.legionId && legionPosition !== LegionPositionType.LEADER,
  );
  // The first level listed with room for the size, or 1 if none has it.
  legion.level = Object.values(step.tables.legionLevelCfg).find(({ memberNum }) => memberNum >= size)?.level ?? 1;
  // With 3 members and a size of 10 the start is -7, which takes the last seven movable bots.
  for (const { uid } of movable.slice(memberUids(legion).length - size)) {
    const former = legionOf(step, uid);
    // Leaves the old legion before joining the new one, so that no bot sits in two.
    if (former) release(step, former, uid);
    seat(step, legion, uid, LegionPositionType.MEMBER);
  }
}
