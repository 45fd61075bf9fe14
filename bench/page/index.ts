// What the bench adds to a page, as the global `bench`, with a copy of PixiJS of its own.
export { startBare } from './bare';
export { markFrames } from './marks';
export { Probe } from './Probe';
