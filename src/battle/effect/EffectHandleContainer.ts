import type { EffectRecord } from '@/battle/messages';
import type { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import { EffectHandler } from './EffectHandler';

/** Plays a list of effects side by side, and is done when each has finished with all its sub-effects. */
export class EffectHandleContainer {
  constructor(
    private readonly battle: SceneBattleLogicSingle,
    private readonly onDone: () => void,
  ) {}

  play(records: readonly EffectRecord[] = []): void {
    let unfinished = records.length;
    if (unfinished === 0) return this.onDone();
    const onFinished = () => {
      if (--unfinished === 0) this.onDone();
    };
    for (const record of records) {
      const playSubEffects = () => new EffectHandleContainer(this.battle, onFinished).play(record.effectList);
      new EffectHandler(this.battle, record).play(playSubEffects, onFinished);
    }
  }
}
