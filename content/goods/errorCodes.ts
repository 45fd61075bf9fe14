/*
 * Words the errors of GoodsError in Chinese for the player.
 */
import { errorCodes } from '@content/define';
import { GoodsError } from '@server/features/goods/GoodsError';

/**
 * {0} in LevelTooLow and WearerTooLow stands for the level needed; the other messages take no
 * value. The result of errorCodes is exported as it is, without an array around it.
 */
export default errorCodes({
  [GoodsError.NotInBackpack]: '背包里没有这件物品',
  [GoodsError.WrongCount]: '数量不正确',
  [GoodsError.NoSuchChoice]: '请选择一项奖励',
  [GoodsError.LevelTooLow]: '达到{0}级后才能使用',
  [GoodsError.NotUsable]: '这件物品不能直接使用',
  [GoodsError.NotForSale]: '这件物品不能回收',
  [GoodsError.NothingToRepair]: '星舰完好，无需修理',
  [GoodsError.PieceIsWorn]: '请先卸下这件装备',
  [GoodsError.AlreadyIdentified]: '这件装备已经鉴定过了',
  [GoodsError.QuotaUsedUp]: '超出了限购数量',
  [GoodsError.NotIdentified]: '请先鉴定这件装备',
  [GoodsError.WornByAnother]: '这件装备在另一名船员身上',
  [GoodsError.WearerTooLow]: '船员达到{0}级后才能穿戴',
  [GoodsError.SwapTooLow]: '有船员等级不足，穿不上对方的装备',
  [GoodsError.AtStrengthenLimit]: '这件装备无法继续强化',
  [GoodsError.RoomTooLow]: '装备舱等级不足',
});
