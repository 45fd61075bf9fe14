/*
 * Writes the player's guide to relic expeditions. It assembles the card content first and reads
 * team size, redraw price and daily limit from the constants there, so the guide follows when
 * those values change.
 */
import { Help } from '@content/help/Help';
import { amountIn, entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import cards from './cards';

const { constValueCfg } = assemble({ cards });
/**
 * Constants are stored as text, and the redraw price as a list, so that one still goes through
 * amountIn before it is shown.
 */
const valueOf = (key: string) => known(constValueCfg[key]).value;

export default [
  jumps({ 1801: Help.Relics }),
  entry(
    Help.Relics,
    '遗迹探险',
    '带上探险卡，和别的指挥官结伴走进古代遗迹。途中找到的物资人人有份，随报告寄到邮箱。',
    `${strong(valueOf('ExpeditionActorMinNum'))} 至 ${strong(valueOf('ExpeditionActorMaxNum'))} 人组成一队，由队长出发。没有人手也不要紧：创建队伍后稍等片刻，就会有人加入。跟着别人的队伍，休息几分钟就会再次出发；不想再去，记得先退出队伍。`,
    '全队卡牌的星数加起来，就是出发时的星数。宝箱和休整增加星数，虫群消耗星数，用完就得返回；越往深处，找到的东西越珍贵。走到尽头，还有首领守着一份宝藏。',
    `每张卡都有一项效果，品质越高越强。同类的卡只有最好的一张生效，所以队友带的卡各不相同，才走得远。不满意自己的卡，花 ${strong(amountIn(valueOf('ExpeditionCardRandomCost')))} 蓝晶就能换一张。`,
    `每天可以探险 ${strong(valueOf('ExpeditionDailyExploreMaxCount'))} 次，${link(Help.NewDay, '每日重置')}时恢复。`,
  ),
].flat();
