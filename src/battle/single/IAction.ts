import { EffectHandleContainer } from '@/battle/effect/EffectHandleContainer';
import type { ActionRecord } from '@/battle/messages';
import type { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';

/** An action that is nothing but its effects: a buff's turn, a recovery of energy, or one of an unknown type. */
export class IAction<R extends ActionRecord = ActionRecord> {
  constructor(
    protected readonly battle: SceneBattleLogicSingle,
    protected readonly record: R,
    private readonly actionFinishCb: () => void,
  ) {}

  play(): void {
    this.battle.filming.follow(this.record);
    this.playEffects();
  }

  protected playEffects(): void {
    new EffectHandleContainer(this.battle, () => this.triggerActionFinishCb()).play(this.record.effectList);
  }

  protected triggerActionFinishCb(): void {
    this.actionFinishCb();
  }
}
