import { grid } from '@/ui/kit';

export const TABS_WIDTH = 168;
export const LIST_LEFT = TABS_WIDTH + grid.gap;
export const LETTER_WIDTH = 664;
/** The line of keys at the foot of the list and of the letter, with the room above it. */
export const FOOT = 110;
/** What attachments take from a letter's words. */
export const ATTACHMENTS_HEIGHT = 160;
export const FOOT_KEY = { width: 140, height: 64, textSize: 24 };
export const FOOT_LINE = { bottom: 24, gap: 12 };
