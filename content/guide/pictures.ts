import { pictures } from '@content/define';

const GUIDE = 'Atlas/BigTextures/Guide/';

/** The bridge, the story's three pictures, and the speakers, framed as the heroes' pictures are. */
export default [
  pictures({
    11001: 'Places/room-bridge',
    11002: `${GUIDE}Guide_bg_02`,
    11003: `${GUIDE}Guide_bg_01`,
    11004: `${GUIDE}Guide_bg_03`,
    12001: `${GUIDE}speaker1`,
    12002: `${GUIDE}speaker2`,
  }),
];
