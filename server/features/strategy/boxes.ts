/*
 * Finds the reward boxes that a contribution has opened and pays out what they still hold. What
 * was taken is noted per event and box in the player's effort, and the rules for levels and drops
 * compare that note with the pass level. Callers collect boxes with openBoxes, may narrow them
 * with holdsLevel, and hand them to emptyBoxes.
 */
import { EventContributionType, OriginType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { dropsLeft, levelsLeft } from '@/strategy/rules/boxes';
import type { ContributionRewardRow } from '@/strategy/tables';
import { refuse, type PlayerStep } from '@server/core';
import { goodsOfDrop, reward } from '@server/features/goods/rewards';
import { contributionTo, effortIn } from './efforts';
import { StrategyError } from './StrategyError';
import type { Episode } from './storyline';

/** A box that the player's contribution has opened. */
export interface Box {
  episode: Episode;
  row: ContributionRewardRow;
}

/** What a legion's box notes as taken, which has no levels. */
const TAKEN = 1;

/**
 * Reaching openPoint exactly is enough. Boxes already emptied are included.
 */
export function openBoxes(ctx: PlayerStep, episode: Episode): Box[] {
  const { rewardGroup } = episode.row;
  const contribution = contributionTo(ctx, episode);
  return Object.values(ctx.tables.contributionRewardCfg)
    .filter((row) => row.rewardGroup === rewardGroup && row.openPoint <= contribution)
    .map((row) => ({ episode, row }));
}

const takenFrom = (ctx: PlayerStep, { episode, row }: Box) => effortIn(ctx, episode.row.eventId).boxes[row.boxId] ?? [];

/** Whether it still holds what this very pass level brings. */
export const holdsLevel = (ctx: PlayerStep, box: Box, level: number): boolean =>
  box.episode.row.contributionType === EventContributionType.PERSON &&
  levelsLeft(box.row, takenFrom(ctx, box), level).includes(level);

/** Pays all that the boxes hold up to the pass level. */
export function emptyBoxes(ctx: PlayerStep, boxes: readonly Box[], passLevel: number): void {
  // Has to be worked out before the loop below notes the levels as taken, after which the boxes
  // would count as empty.
  const drops = boxes.flatMap((box) => dropsLeft(box.row, takenFrom(ctx, box), passLevel));
  if (drops.length === 0) refuse(StrategyError.NothingToTake);
  for (const box of boxes) {
    const { boxes: paid } = effortIn(ctx, box.episode.row.eventId);
    const levels = box.row.legionReward ? [TAKEN] : levelsLeft(box.row, takenFrom(ctx, box), passLevel);
    // Sorted as numbers, because the default order would put 10 before 2.
    paid[box.row.boxId] = [...takenFrom(ctx, box), ...levels].sort((a, b) => a - b);
  }
  const goods = drops.flatMap((dropId) => goodsOfDrop(ctx, dropId));
  reward(ctx, goods, OriginType.STRATEGY_CONTRIBUTION_REWARD);
  // A set of rows, so that an event with several boxes is reported once.
  const concerned = new Set(boxes.map(({ episode }) => episode.row));
  ctx.push(
    RoutoType.StrategyPushEventReward,
    [...concerned].map(({ phaseId, eventId }) => ({
      phaseId,
      eventId,
      contributionReward: effortIn(ctx, eventId).boxes,
    })),
  );
}
