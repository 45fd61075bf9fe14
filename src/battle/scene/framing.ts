import { clamp, type Point, type Size } from '@/engine';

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
export function framingOf(cells: readonly Point[], window: Size): Framing {
  const rearRow = Math.max(...cells.map(({ y }) => y));
  const bottom = Math.min(...cells.map(({ y }) => y)) - REACH.down;
  const height = rearRow + REACH.up - bottom;
  const halfWidth = Math.max(...cells.map(({ x }) => Math.abs(x))) + REACH.side;
  const room = window.height - MARGIN.top - MARGIN.bottom;
  const zoom = clamp(Math.min(room / height, (window.width / 2 - MARGIN.side) / halfWidth), 1, MOST_ZOOM);
  const lowerEdge = -window.height / 2;
  const y = lowerEdge + MARGIN.bottom + (room - height * zoom) * (1 - HEADROOM) - bottom * zoom;

  const cover = coverOf(LANDSCAPE, window);
  const floorNeeded = y + (rearRow + FLOOR_BEHIND) * zoom - lowerEdge;
  return { zoom, y, landscapeZoom: Math.max(1, floorNeeded / (LANDSCAPE.floorEnd * cover - lowerEdge)) };
}
