/*
 * Gives each refusal of the war room's server the message for the player.
 */
import { errorCodes } from '@content/define';
import { DungeonError } from '@server/features/warroom/DungeonError';

export default errorCodes({
  [DungeonError.NotOpen]: '该关卡尚未开放',
  [DungeonError.TimeIsUp]: '来晚了，限时关卡已经关闭',
  [DungeonError.ForTeams]: '该关卡需要组队挑战',
  [DungeonError.NoFightsLeft]: '该关卡的挑战次数已用完',
});
