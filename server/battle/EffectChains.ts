import type { EffectRecord } from '@/battle/messages';
import type { Unit } from './Unit';

/**
 * The effects of one action. A list plays side by side and its values are absolute, so each unit gets one chain,
 * in which every further effect waits inside the one before it.
 */
export class EffectChains {
  readonly list: EffectRecord[] = [];
  private readonly lastOf = new Map<Unit, EffectRecord>();

  add(unit: Unit, record: EffectRecord): void {
    const last = this.lastOf.get(unit);
    if (last) last.effectList = [record];
    else this.list.push(record);
    this.lastOf.set(unit, record);
  }
}
