/*
 * Supplies the Chinese captions for wearing, swapping and strengthening equipment, keyed by
 * EquipText.
 */
import { EquipText } from '@/goods/equipment/EquipText';
import { texts } from '@content/define';

/**
 * Protection takes four values in order: the picture's source, the colour, and the two numbers
 * around the slash. RoomAllows uses {0} twice, since the room's level is also the highest
 * strengthening level it allows.
 */
export default [
  texts({
    [EquipText.Count]: '闲置装备 <color=#17d7f4>{0}</color>/{1}',
    [EquipText.TakeOff]: '卸下',
    [EquipText.ToStrengthen]: '强化',
    [EquipText.NoSpares]: '没有符合条件的闲置装备，去作战室缴获几件吧',
    [EquipText.Exchange]: '交换',
    [EquipText.NoOtherHero]: '没有可以交换的船员',
    [EquipText.ExchangeHint]: '两人的装备将全部互换',
    [EquipText.WearsNothing]: '没有穿戴装备',
    [EquipText.HandedDown]: '{0}换上了{1}',

    [EquipText.RoomTitle]: '装备舱',
    [EquipText.Worn]: '已装备',
    [EquipText.Unworn]: '未装备',
    [EquipText.NothingWornHint]: '在船员详情的“装备”页穿上装备，或者看看“未装备”',
    [EquipText.Strengthen]: '强化',
    [EquipText.AtLimit]: '已强化至最高等级',
    [EquipText.CannotStrengthen]: '这件装备无法强化',
    [EquipText.RoomTooLow]: '装备舱等级不足',
    [EquipText.RoomAllows]: '{0}级装备舱最高可强化至 +{0}',
    [EquipText.Protection]: "强化保护(  <img src='{0}'/>  <color={1}>{2}</color>/{3})",
    [EquipText.UnprotectedQuestion]: '保护材料不足，本次强化不受保护，失败时可能降低等级。仍要强化吗？',
  }),
];
