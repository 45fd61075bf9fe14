import { director } from '../core/director';
import type { Point } from '../core/geometry';
import { steadyTime } from '../platform';
import { touches } from '../touch/touches';

/** If a browser's events and its page go by different clocks, a new screen must not be deaf for longer. */
const LONGEST_DELAY_MS = 1000;

/** When it happened, which may be a long frame ago. */
const timeOf = ({ timeStamp }: Event) => Math.max(timeStamp, steadyTime() - LONGEST_DELAY_MS);

/** Hands pointers, the wheel, keys and the page's visibility to the engine. */
export function listenToInput(canvas: HTMLCanvasElement): void {
  /** Where the canvas stood when each finger came down: it moves when a touch closes a keyboard. */
  const frames = new Map<number, DOMRect>();
  const inWorld = ({ clientX, clientY }: MouseEvent, finger?: number): Point => {
    const frame = frames.get(finger ?? -1) ?? canvas.getBoundingClientRect();
    const units = director.visibleSize.width / frame.width;
    return { x: (clientX - frame.left) * units, y: (frame.bottom - clientY) * units };
  };

  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    frames.set(event.pointerId, canvas.getBoundingClientRect());
    const field = document.activeElement;
    if (field instanceof HTMLElement) {
      field.blur();
      // The touch may come before its window is in front, and until then Firefox does not tell a field of this.
      field.dispatchEvent(new FocusEvent('blur'));
    }
    canvas.setPointerCapture(event.pointerId);
    touches.start(event.pointerId, inWorld(event, event.pointerId), timeOf(event));
  });
  canvas.addEventListener('pointermove', (event) => touches.move(event.pointerId, inWorld(event, event.pointerId)));
  canvas.addEventListener('pointerup', (event) =>
    touches.end(event.pointerId, inWorld(event, event.pointerId), timeOf(event)),
  );
  canvas.addEventListener('pointercancel', (event) => touches.cancel(event.pointerId));
  canvas.addEventListener('lostpointercapture', (event) => frames.delete(event.pointerId));
  canvas.addEventListener('wheel', (event) => touches.wheel(inWorld(event), { x: event.deltaX, y: event.deltaY }), {
    passive: true,
  });
  // The mouse events that follow a tap would take the focus from the edit box that the tap has just opened.
  canvas.addEventListener('touchend', (event) => event.cancelable && event.preventDefault());
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());

  window.addEventListener('keydown', (event) => director.keyPressed.emit(event.key));
  document.addEventListener('visibilitychange', () => director.visibilityChanged.emit(!document.hidden));
}
