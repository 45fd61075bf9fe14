/*
 * Sets one constant of the fortress feature and pairs its FortressError codes with Chinese
 * messages for the player.
 */
import { constants, errorCodes } from '@content/define';
import { FortressError } from '@server/features/fortress/FortressError';

/**
 * The {0} in ShipTooSmall, DungeonNotPassed and TakenJustNow is a slot for a ship level, a dungeon
 * and a rival's name. Keep it when rewording, or that detail drops out of the message.
 */
export default [
  constants({ TransferTimePrice: '[[1,2,1]]' }),
  ...errorCodes({
    [FortressError.HeldByInsects]: '这座要塞还在虫群手里',
    [FortressError.PlaceTaken]: '这个泊位已经有人了',
    [FortressError.StillCoolingDown]: '迁移冷却中，点自己的星舰可以立即结束',
    [FortressError.ShipTooSmall]: '星舰达到{0}级才能迁入',
    [FortressError.DungeonNotPassed]: '通关 {0} 后才能迁入',
    [FortressError.NoCooldown]: '迁移冷却已经结束',
    [FortressError.ShipDisabled]: '星舰耐久耗尽，请先在居住区修理',
    [FortressError.NotAtHome]: '只能在自己居住的要塞采集',
    [FortressError.AlreadyCollecting]: '同一种资源只能同时采集一处',
    [FortressError.NotCollecting]: '这次采集已经结束了',
    [FortressError.CollectorIsMate]: '不能抢夺同军团成员的矿点',
    [FortressError.CollectorIsShielded]: '这处矿点有护盾保护，无法攻击',
    [FortressError.NoChoice]: '现在不能选择采集效果',
    [FortressError.TakenJustNow]: '{0}抢先一步，占下了这处矿点',
    [FortressError.InsectIsGone]: '目标已经不在这里了',
    [FortressError.ForTeams]: '虫巢只能组队讨伐',
    [FortressError.NoInsect]: '这里没有可以攻击的虫群',
    [FortressError.TooLittleExploit]: '清剿分还不够',
    [FortressError.BoxIsEmpty]: '今天的清剿宝箱已经领完了',
  }),
];
