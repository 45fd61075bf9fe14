import { ResourceId } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { DAY_MS, feature, type PlayerStep, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import type { Card } from '@server/features/people/people';

/** What the boards know of a commander beside his card. */
export interface Merits {
  /** When he reached his level. */
  levelTime: number;
  exploit: number;
}

declare module '@server/core/registries' {
  interface Player extends Pick<Merits, 'levelTime'> {}
  interface Glimpses {
    merits: Merits;
  }
  interface Records {
    /** One time, from which the bots' merits are reckoned. */
    boardsOpened: number;
  }
}

const ONLY = 'time';
/** The higher a bot's level, the longer it may have been waiting for the next. */
const DAYS_PER_LEVEL = 0.4;
/** In so many days a bot earns about two thirds of what it lacks for a promotion, which it never quite gets. */
const EARNING_DAYS = { least: 30, most: 150 };

const meritsFrom = ({ player }: PlayerStep): Merits => ({
  levelTime: player.levelTime,
  exploit: player.resources[ResourceId.EXPLOIT].cur,
});

/** By the clock and by dice of its own, so that the boards move without timers. */
function botMerits(step: Step, { uid, level, militaryRank }: Card): Merits {
  const dice = new Dice(uid);
  const opened = step.records('boardsOpened').get(ONLY) ?? step.now;
  const [floor = 0, next = 0] = [militaryRank - 1, militaryRank].map(
    (id) => step.tables.militaryRankCfg[id]?.militaryExploitNum,
  );
  const days = Math.max(0, step.now - opened) / DAY_MS;
  const lacking = dice.next() * Math.exp(-days / dice.between(EARNING_DAYS.least, EARNING_DAYS.most));
  return {
    levelTime: opened - Math.round(dice.next() * level * DAYS_PER_LEVEL * DAY_MS),
    exploit: next - 1 - Math.floor(lacking * (next - floor)),
  };
}

export const meritsOf = (step: Step, card: Card): Merits =>
  isBot(card.uid) ? botMerits(step, card) : step.glimpse('merits', card.uid);

export default feature({
  defaults: ({ player }) => ({ levelTime: player.createTime }),
  glimpses: { merits: meritsFrom },
  on: { levelChanged: ({ player, now }) => void (player.levelTime = now) },
  world: { seed: { boards: (step) => void step.records('boardsOpened').set(ONLY, step.now) } },
});
