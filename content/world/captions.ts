/*
 * Gives the player-facing texts for three errors of the world feature, keyed by error code.
 */
import { errorCodes } from '@content/define';
import { WorldError } from '@server/features/world/WorldError';

export default [
  ...errorCodes({
    [WorldError.TooManyMarks]: '标记已满，请先删除几个',
    [WorldError.AreaLocked]: '这片星域还没有开放',
    [WorldError.NotOurLode]: '这处矿脉不在本军团手中',
  }),
];
