import type { TroopRow } from '@/crew/tables';
import { Component } from '@/engine';
import { PoolMgr } from '@/runtime/assets/PoolMgr';
import { ModelMgr } from '@/runtime/ModelMgr';

type Troop = Pick<TroopRow, 'model' | 'modelNum'>;

/** A troop's figures at rest. They are borrowed from the pool for as long as they are in view. */
export class SoldierFigures extends Component {
  private troop: Troop | null = null;
  /** Tells the figures that are still wanted from those that arrive for an earlier troop. */
  private order = 0;

  show(troop: Troop | null): void {
    if (troop?.model === this.troop?.model && troop?.modelNum === this.troop?.modelNum) return;
    this.troop = troop;
    this.giveBack();
    if (this.isRunning) this.borrow();
  }

  protected override onEnable(): void {
    this.borrow();
  }

  protected override onDisable(): void {
    this.giveBack();
  }

  private borrow(): void {
    const { troop, order } = this;
    if (!troop) return;
    for (let index = 0; index < troop.modelNum; index++) {
      PoolMgr.getSoldierAvatar(troop.model, ({ node }) => {
        if (order !== this.order) return PoolMgr.recoverSoldierAvatar(node);
        Object.assign(node, ModelMgr.PlayerModel.getSoldierPosBySoldierNumAndIndex(troop.modelNum, index));
        this.node.addChild(node);
      });
    }
  }

  private giveBack(): void {
    this.order++;
    for (const figure of [...this.node.children]) PoolMgr.recoverSoldierAvatar(figure);
  }
}
