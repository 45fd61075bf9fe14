import type { Size } from './geometry';

export const DESIGN_SIZE: Readonly<Size> = { width: 1334, height: 750 };

/** What notch and home bar take of the visible area at each edge, in design units. Set it through the director. */
export const safeArea = { left: 0, right: 0, top: 0, bottom: 0 };

/** The design units that a window shows: fitted by height while the design width fits in, else by width. */
export function visibleSizeFor(window: Size): Size {
  const pixelsPerUnit = Math.min(window.height / DESIGN_SIZE.height, window.width / DESIGN_SIZE.width);
  return { width: window.width / pixelsPerUnit, height: window.height / pixelsPerUnit };
}
