/*
 * Gives the starship's refusals their messages. FortressOutgrown is written as a bare row instead,
 * with description 0 and ifDisplay false, so it exists in the table without a text to show.
 */
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { StarshipError } from '@/starship/rules/StarshipError';
import { errorCodes, keyed } from '@content/define';

export default [
  ...errorCodes({
    [StarshipError.NoFreeSlot]: '没有空闲的队列',
    [StarshipError.AlreadyRunning]: '这一项已在进行中',
    [StarshipError.PrerequisiteMissing]: '需要{0}达到{1}级',
    [StarshipError.UnknownQueue]: '这一项已经结束了',
    [StarshipError.AtTopLevel]: '已达到最高等级',
    [StarshipError.NoSlotForSale]: '所有队列都已解锁',
  }),
  keyed(ResTableNames.errorCodeCfg, 'id', [{ id: StarshipError.FortressOutgrown, description: 0, ifDisplay: false }]),
];
