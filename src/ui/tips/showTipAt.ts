import type { Point } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { captionTitle, richCaption } from '@/runtime/text';

/** Opens the tip box with a text and its title, at a point of the world. */
export function showTipAt(textId: number, WorldPosition: Point): void {
  EventMgr.emit(CustomEvents.ShowItemTips, {
    Title: captionTitle(textId),
    Content: richCaption(textId),
    WorldPosition,
  });
}
