import { boundsOf, centreOf, clamp, type Point, type Rect, type Size } from '@/engine';

/** What a unit needs around its anchor: its figures, the marker beneath them, its badge. */
const REACH = { side: 104, up: 112, down: 72 };
/** The top bar stays free, and a strip of the landscape below it. */
const MARGIN = { side: 12, top: 124, bottom: 4 };
/** Beyond this the figures turn soft. */
const MOST_ZOOM = 1.8;
/** Of every battlefield: the picture's size, and how far above its middle the floor ends. */
const LANDSCAPE = { width: 1650, height: 750, floorEnd: 130 };
/** From a unit's anchor to the ground behind its rearmost figures. */
const FLOOR_BEHIND = 58;
/** Where there is room to spare, so much of it lies above the armies. */
const HEADROOM = 0.55;

interface Framing {
  zoom: number;
  y: number;
  /** About the window's lower edge. */
  landscapeZoom: number;
}

/** The scale at which a picture just fills the window. */
export const coverOf = (picture: Size, window: Size): number =>
  Math.max(window.width / picture.width, window.height / picture.height);

/** Shows the cells in use as large as the window allows, and keeps floor under all of them. */
export function framingOf(cells: readonly Point[], window: Size, notch: number): Framing {
  const rearRow = Math.max(...cells.map(({ y }) => y));
  const bottom = Math.min(...cells.map(({ y }) => y)) - REACH.down;
  const height = rearRow + REACH.up - bottom;
  const halfWidth = Math.max(...cells.map(({ x }) => Math.abs(x))) + REACH.side;
  const room = window.height - MARGIN.top - MARGIN.bottom;
  const zoom = clamp(Math.min(room / height, (window.width / 2 - notch - MARGIN.side) / halfWidth), 1, MOST_ZOOM);
  const lowerEdge = -window.height / 2;
  const y = lowerEdge + MARGIN.bottom + (room - height * zoom) * (1 - HEADROOM) - bottom * zoom;

  const cover = coverOf(LANDSCAPE, window);
  const floorNeeded = y + (rearRow + FLOOR_BEHIND) * zoom - lowerEdge;
  return { zoom, y, landscapeZoom: Math.max(1, floorNeeded / (LANDSCAPE.floorEnd * cover - lowerEdge)) };
}

/** What the camera does to the field: it magnifies it about the window's middle, then shifts it. */
export interface View extends Point {
  zoom: number;
}

export const WHOLE_FIELD: View = { x: 0, y: 0, zoom: 1 };

/** Lies over the window's upper edge. */
const TOP_BAR = 76;
/** Of framing and camera together; but wherever the field is large already, the camera adds at least its own share. */
const CLOSEST = { overall: 2.1, share: 1.3 };
/** From a unit's anchor to what the camera must not cut off, on its left the tag. */
const FILMED = { left: 98, right: 98, up: 112, down: 72 };
/** A unit's numbers drift to the right, and keep their own size on the field. */
const NUMBER_REACH = 148;

/** The box around units at these places, each of which reaches so far. */
export const spaceOf = (units: readonly Point[], { left, right, up, down }: typeof FILMED): Rect =>
  units.map(({ x, y }) => ({ x: x - left, y: y - down, width: left + right, height: up + down })).reduce(boundsOf);

/** Shows these places of the field as large as the window allows, and never the end of the landscape. */
export function viewOf(units: readonly Point[], field: Point & { scale: number }, window: Size, notch: number): View {
  if (units.length === 0) return WHOLE_FIELD;
  const space = spaceOf(units, { ...FILMED, right: Math.max(FILMED.right, NUMBER_REACH / field.scale) });
  const fitting = Math.min((window.width - 2 * notch) / space.width, (window.height - TOP_BAR) / space.height);
  const zoom = clamp(fitting / field.scale, 1, Math.max(CLOSEST.share, CLOSEST.overall / field.scale));
  const middle = centreOf(space);
  const landscapeWidth = LANDSCAPE.width * coverOf(LANDSCAPE, window);
  const slack = { x: (landscapeWidth * zoom - window.width) / 2, y: (window.height * (zoom - 1)) / 2 };
  return {
    zoom,
    x: clamp(-middle.x * field.scale * zoom, -slack.x, slack.x),
    y: clamp(-(field.y + middle.y * field.scale) * zoom - TOP_BAR / 2, -slack.y, slack.y),
  };
}
