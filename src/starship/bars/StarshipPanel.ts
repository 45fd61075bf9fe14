/*
 * Covers locked rooms with masks and fades a mask out when its function is unlocked. refresh sets
 * every mask at once from UnlockModel, while an UpdateFunctionUnlock event goes to lift. That
 * event is kept out of refreshOn, since a refresh would switch the mask off before its fade could
 * be seen.
 */
import { call, fadeOut, tween, type Node } from '@/engine';
import type { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import { Piece } from '@/ui/Piece';

const LIFT_SECONDS = 1.2;

/** Keeps the lights out in the rooms that are still locked. */
export class StarshipPanel extends Piece {
  readonly masks = new Map<FunctionUnlockType, Node>();
  protected override readonly refreshOn = [CustomEvents.RoleDataTaken];
  protected override readonly wiring = [onEvent(CustomEvents.UpdateFunctionUnlock, (id) => this.lift(id))];

  protected override refresh(): void {
    for (const [id, mask] of this.masks) mask.active = !ModelMgr.UnlockModel.checkFunctionUnlock(id);
  }

  /**
   * Functions without a mask are passed over. The node is switched off after the fade, so it
   * doesn't stay behind unseen.
   */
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
