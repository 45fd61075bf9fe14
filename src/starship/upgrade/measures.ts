import { grid } from '@/ui/kit';

/** Of what stands inside the plate of a detail. */
export const DETAIL_WIDTH = grid.details - 2 * grid.margin;

/** The foot of that plate, where the offer, the running upgrade or the prerequisites stand. */
export const DETAIL_FOOT = { left: grid.margin, right: grid.margin, bottom: grid.margin };
