/*
 * Supplies the wording for upgrading facilities, buying build slots, using particles and moving to
 * a larger fortress. The strings pass through texts as one piece, and those that need a heading
 * carry a title beside their text. Values known only at run time are left as numbered
 * placeholders, while the refund share is filled in here from BUILD_REFUND.
 */
import { BUILD_REFUND } from '@/starship/rules/upgrades';
import { StarshipText } from '@/starship/StarshipText';
import { texts } from '@content/define';

/**
 * A placeholder's number is the position of the argument, not its place in the sentence. SlotsBusy
 * shows this: it opens with {2} and {3}, the running job and its remaining time, and ends with {0}
 * and {1}, the price and its unit, numbered as in BuySlot. Reordering a sentence is harmless, but
 * renumbering its placeholders means changing the caller as well. In CancelBuild the backticks
 * fill in the refund, which is printed without rounding.
 */
export default [
  texts({
    [StarshipText.NotEnough]: '{0}不足',
    [StarshipText.NoFreeSlot]: '建造队列都在忙，{0}还要 {1}',
    [StarshipText.SlotBought]: '花费{0}，解锁了新的建造队列',
    [StarshipText.BuySlot]: {
      title: '解锁队列',
      text: '花费 <color=#17d7f4>{0}</color> {1}，永久增加一条建造队列？',
    },
    [StarshipText.CancelBuild]: {
      title: '取消升级',
      text: `取消后只返还 <color=#17d7f4>${BUILD_REFUND * 100}%</color> 的合金与能源，确定取消？`,
    },
    [StarshipText.TooFewParticles]: '粒子不足',
    [StarshipText.ParticlesUsed]: '消耗{0}个粒子，{1}升级完成',
    [StarshipText.DefeatWarning]: {
      title: '升级提醒',
      text: '星舰升至 <color=#17d7f4>{0}</color> 级后将失去新兵护航：耐久一旦耗尽，修好之前无法在要塞中出战。确定升级？',
    },
    [StarshipText.MoveFortress]: {
      title: '需要迁移',
      text: '这里的船坞已容不下更大的星舰。<color=#17d7f4>{0}</color>能让它升到 <color=#17d7f4>{1}</color> 级：在世界地图上点它，进入居住区，点一个空泊位迁入。',
    },
    [StarshipText.AboutParticles]: {
      title: '粒子',
      text: '让设施的升级立即完成，每剩 1 分钟消耗 1 个。粒子随时间恢复，上限随星舰等级提高。',
    },
    [StarshipText.SlotIdle]: '空闲中',
    [StarshipText.ParticlesLocked]: '粒子暂时无法使用',
    [StarshipText.ExtraActive]: '已生效',
    [StarshipText.ExtraFrom]: '{0}级时生效',
    [StarshipText.Prerequisite]: '{0} {1}级',
    [StarshipText.Console]: '控制台',
    [StarshipText.Particles]: '粒子',
    [StarshipText.ExtraEffect]: '额外效果',
    [StarshipText.Cost]: '消耗',
    [StarshipText.Duration]: '耗时',
    [StarshipText.Upgrade]: '升级',
    [StarshipText.Upgrading]: '升级中',
    [StarshipText.FinishNow]: '立即完成',
    [StarshipText.UseParticles]: '粒子加速',
    [StarshipText.Prerequisites]: '前置条件',
    [StarshipText.Met]: '已达成',
    [StarshipText.RowParticles]: '加速',
    [StarshipText.RowUnlock]: '解锁',
    [StarshipText.SlotLocked]: '未解锁',
    [StarshipText.BuildSlot]: '建造队列',
    [StarshipText.NoviceWarning]: '升级星舰至{0}级后将失去新手特权，是否确定升级？',
    [StarshipText.Build]: '建造',
    [StarshipText.AtOnce]: '立即建成',
    [StarshipText.TopLevel]: '已达到最高等级',
    [StarshipText.EngineLoad]: '引擎负载',
    [StarshipText.EngineOverheated]: '引擎过热',
    [StarshipText.ShipRose]: '星舰升级',
    [StarshipText.SlotsBusy]: {
      title: '建造队列正忙',
      text: '{2}正在施工，还要 <color=#17d7f4>{3}</color>。\n选中它，用 <color=#17d7f4>{4}</color> 个粒子就能马上完工。\n\n现在花费 <color=#17d7f4>{0}</color> {1}，永久增加一条队列吗？',
    },
  }),
];
