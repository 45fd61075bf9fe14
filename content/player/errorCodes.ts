import { errorCodes } from '@content/define';
import { CrewError } from '@server/features/crew/CrewError';
import { PlayerError } from '@server/features/player/PlayerError';

export default errorCodes({
  [PlayerError.NotEnough]: '{0}不足',
  [PlayerError.NotEnoughGems]: '{0}不足',
  [PlayerError.NotEnoughOrders]: '军令不足',
  [PlayerError.NotEnoughStamina]: '体力不足',
  [PlayerError.NoPurchaseLeft]: '今日的购买次数已用完',
  [PlayerError.NothingToClear]: '当前无需清除',
  [PlayerError.PassAtTop]: '通行证已是最高等级',
  [PlayerError.ResourceLocked]: '{0}已被锁定，暂时无法使用',
  [CrewError.HeroNotOwned]: '这位船员还未加入你的星舰',
  [CrewError.LineupFull]: '最多上阵{0}名船员，提升星舰等级可增加人数',
});
