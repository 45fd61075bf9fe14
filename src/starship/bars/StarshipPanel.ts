import { call, Component, fadeOut, tween, type Node } from '@/engine';
import type { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent, whileAlive } from '@/runtime/wiring';

const LIFT_SECONDS = 1.2;

/** Keeps the lights out in the rooms that are still locked. */
export class StarshipPanel extends Component {
  readonly masks = new Map<FunctionUnlockType, Node>();

  protected override onLoad(): void {
    whileAlive(
      this,
      onEvent(CustomEvents.RoleDataTaken, () => this.refresh()),
      onEvent(CustomEvents.UpdateFunctionUnlock, (id) => this.lift(id)),
    );
    this.refresh();
  }

  private refresh(): void {
    for (const [id, mask] of this.masks) mask.active = !ModelMgr.UnlockModel.checkFunctionUnlock(id);
  }

  private lift(id: FunctionUnlockType): void {
    const mask = this.masks.get(id);
    if (!mask) return;
    tween(
      mask,
      fadeOut(LIFT_SECONDS),
      call(() => (mask.active = false)),
    );
  }
}
