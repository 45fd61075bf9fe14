import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import { DAY } from '@/runtime/rules/time';
import { Help } from '@content/help/Help';
import { amountIn, entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import { GATES } from '@content/warroom/chapters';
import events from './events';
import pass from './pass';

const { strategyEventCfg, strategyPassCfg } = assemble({ events, pass });
const rows = Object.values(strategyEventCfg);
const days = rows.map(({ time }) => time / DAY);
const [normal, best] = [PassCheckLevel.Normal, PassCheckLevel.Super].map((level) => known(strategyPassCfg[level]));
const expOf = (level: PassCheckLevel) => strong(known(strategyPassCfg[level]).passExp);

export default [
  entry(
    Help.Strategy,
    '行星战略',
    '全服指挥官共同推进一场战争。战略事件依次展开，新的章节和战役随之开放。',
    `每项事件持续 ${strong(Math.min(...days))} 到 ${strong(Math.max(...days))} 天。在时限内完成战略目标，所有人都能领取事件奖励，晚来的指挥官也一样；没能完成，故事照样继续。`,
    '有人率先打通事件对应的章节，战局就此决出，目标直接达成。',
    `你为战略目标出的力都计入个人贡献，军团事件则计入全${link(Help.Legions, '军团')}的贡献。贡献到达标记处，就能打开那里的军需箱。`,
    `${link(Help.WarRoom, '作战室')}的第 ${GATES.map(({ chapter }) => strong(chapter)).join('、')} 章要等战略事件开启，打通前一章即可。`,
  ),
  entry(
    Help.StrategyPass,
    '战略通行证',
    `通行证决定你能从${link(Help.Strategy, '个人军需箱')}里拿到几份物资：每升一级，多拿一份。升级还会提高星舰的产量。`,
    `领取事件奖励时会得到通行证经验。攒满 ${expOf(PassCheckLevel.None)} 点升到第二级，再攒满 ${expOf(PassCheckLevel.Normal)} 点升到第三级。`,
    `也可以用红晶提前解锁：原价 ${strong(amountIn(normal?.cost))} 和 ${strong(amountIn(best?.cost))}，已有的经验按比例抵扣。`,
    '升级之后，此前打开过的军需箱会补发这一级的物资，每级可领一次。',
  ),
  jumps({ 1001: Help.Strategy, 1101: Help.StrategyPass }),
].flat();
