import type { Step } from '@server/core';
import { botCards } from './bots';
import type { Card } from './people';
import { isOnline } from './presence';

/** Bots who are in none of the teams, those first who are near `level`, in the game, and no `misfit` otherwise. */
export function freeBots(
  step: Step,
  level: number,
  teams: readonly { uids: readonly number[] }[],
  misfit: (card: Card) => number = () => 0,
): Card[] {
  const busy = new Set(teams.flatMap(({ uids }) => uids));
  const distance = (card: Card) =>
    Math.abs(card.level - level) + misfit(card) + (isOnline(step, card.uid) ? 0 : 2) + 2 * step.random();
  return botCards(step)
    .filter(({ uid }) => !busy.has(uid))
    .map((card) => ({ card, distance: distance(card) }))
    .sort((a, b) => a.distance - b.distance)
    .map(({ card }) => card);
}
