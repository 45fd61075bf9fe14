import { errorCodes } from '@content/define';
import { BattleError } from '@server/features/battle/BattleError';

export default errorCodes({
  [BattleError.EmptyLineup]: '请先让船员上阵',
  [BattleError.NoTroops]: '上阵的船员都没有兵力',
  [BattleError.UnknownVideo]: '这场战斗已经不能回放',
});
