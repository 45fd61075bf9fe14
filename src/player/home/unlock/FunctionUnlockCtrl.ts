import type { Point } from '@/engine';
import type { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { onEvent } from '@/runtime/wiring';
import { Piece } from '@/ui/Piece';
import { UnlockSpot } from './UnlockSpot';

/** Knows where on the home screen each function lives, and lights that place up when the function's icon lands. */
export class FunctionUnlockCtrl extends Piece {
  protected override readonly wiring = [
    onEvent(CustomEvents.AnimFunctionUnlockPanelOver, (id) =>
      this.spotOf(id)?.play(() => EventMgr.emit(CustomEvents.AnimFunctionUnlockOver)),
    ),
  ];

  /** In the world. Nothing for a function that has no place. */
  placeOf(id: FunctionUnlockType): Point | undefined {
    return this.spotOf(id)?.node.toWorld();
  }

  private spotOf(id: FunctionUnlockType): UnlockSpot | undefined {
    return this.node.getComponentsInChildren(UnlockSpot).find(({ functions }) => functions.includes(id));
  }
}
