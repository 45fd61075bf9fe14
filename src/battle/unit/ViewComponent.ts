import { Component } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { onEvent, type Wire } from '@/runtime/wiring';
import type { EntityLogicBase } from './EntityLogicBase';

/** One part of a unit's view. What it listens to ends with its node. */
export abstract class ViewComponent<Logic extends EntityLogicBase> extends Component {
  /** From `Init` on. */
  declare protected Logic: Logic;

  protected abstract OnInit(): void;

  Init(logic: Logic): void {
    this.Logic = logic;
    this.OnInit();
  }

  protected onOwnTroopsChanged(listener: () => void): Wire {
    return onEvent(CustomEvents.TroopsChanged, ({ spriteId }) => {
      if (spriteId === this.Logic.getSpriteId()) listener();
    });
  }
}
