/*
 * Supplies the Chinese captions of the backpack, from its lists to the dialogs for using,
 * recycling, buying and choosing. The texts are keyed by BackpackText, so the wording can change
 * freely as long as placeholders and colour tags stay intact.
 */
import { BackpackText } from '@/goods/backpack/BackpackText';
import { texts } from '@content/define';

/**
 * Count shows two numbers, {0} in colour and {1} after the slash, so their order matters. Use and
 * UseOne read alike but are separate keys, and each can be reworded alone.
 */
export default [
  texts({
    [BackpackText.StrengthenRose]: '强化成功，等级+1',
    [BackpackText.StrengthenStayed]: '强化失败，等级不变',
    [BackpackText.StrengthenFell]: '强化失败，等级-1',
    [BackpackText.Received]: '获得 <color=#17d7f4>{0}</color>',
    [BackpackText.RewardTitle]: '恭喜获得',

    [BackpackText.Items]: '物品',
    [BackpackText.Materials]: '材料',
    [BackpackText.NoItems]: '还没有物品，去作战室赢些补给吧',
    [BackpackText.NoMaterials]: '还没有材料，虫巢里多的是',
    [BackpackText.NoEquipment]: '没有符合条件的装备',
    [BackpackText.Capacity]: '容量',
    [BackpackText.EquipType]: '类型',

    [BackpackText.Use]: '使用',
    [BackpackText.UseOne]: '使用',
    [BackpackText.UseMany]: '批量使用',
    [BackpackText.LevelTooLow]: '等级不足，暂时无法使用',
    [BackpackText.BuffUsed]: '<color=#17d7f4>{0}</color> 已生效',
    [BackpackText.Recycle]: '回收',
    [BackpackText.UnitYield]: '回收单价',
    [BackpackText.Identify]: '鉴定',
    [BackpackText.IdentifyCost]: '鉴定消耗',

    [BackpackText.RecycleTitle]: '回收物资',
    [BackpackText.UseTitle]: '批量使用',
    [BackpackText.Count]: '数量 <color=#17d7f4>{0}</color>/{1}',
    [BackpackText.ConfirmRecycle]: '确定回收',
    [BackpackText.Yields]: '可获得',
    [BackpackText.ExchangeTitle]: '兑换物资',
    [BackpackText.Exchange]: '兑换',
    [BackpackText.BuyTitle]: '购买物资',
    [BackpackText.Buy]: '购买',
    [BackpackText.ChoiceTitle]: '选择奖励',
    [BackpackText.ChoiceHint]: '任选一项。整叠物品将一次用完，每件都换成所选的奖励。',
  }),
];
