import { Dice } from '@/runtime/rules/Dice';
import { pickOne } from '@/runtime/rules/lists';
import { dayStart, type Step } from '@server/core';

/** Luck for small things, such as what bots do. No player's luck in battle hangs on it. */
export class SideDice {
  private readonly dice: Dice;

  constructor(step: Step, sequence: string) {
    this.dice = new Dice(dayStart(step.now) / 1000 + step.nextId(sequence));
  }

  chance(share: number): boolean {
    return this.dice.next() < share;
  }

  /** In milliseconds. */
  pause(leastSeconds: number, mostSeconds: number): number {
    return Math.round(this.dice.between(leastSeconds, mostSeconds) * 1000);
  }

  pick<T>(choices: readonly T[]): T {
    return pickOne(choices, () => this.dice.next());
  }
}
