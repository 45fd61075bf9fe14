import { DAILY_COMPLETIONS, DAILY_PLANS } from '@/plans/rules/daily';
import { ActorCountType } from '@/runtime/config/CommonEnum';
import { Help } from '@content/help/Help';
import { amountIn, entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import counters from '@content/player/counters';
import captions from './captions';
import main from './main';

const tables = assemble({ captions, counters, main });
const chapters = new Set(Object.values(tables.mainPlanCfg).map(({ planGroup }) => planGroup));
const counter = known(tables.actorCountCfg[ActorCountType.DAILY_PLAN_COMPLETE_COUNT]);
const swapPrice = amountIn(tables.constValueCfg.DailyPlanRefreshGemCost?.value);

export default [
  jumps({ 1401: Help.Plans }),
  entry(
    Help.Plans,
    '任务',
    '不知道接下来做什么，就看这里：每项计划都写明要做的事，点“前往”直达，做完领取奖励。',
    `主线计划共 ${strong(chapters.size)} 个阶段，一个接一个。领完一个阶段的全部奖励，还能再领一份阶段奖励，然后进入下一阶段。`,
    '主界面左下角始终写着主线的下一步，点一下就能前往或者领奖。',
    '支线计划随时可做。领取一步的奖励，它的下一步就会接上来。',
  ),
  entry(
    Help.DailyPlans,
    '每日军务',
    `每天有 ${strong(DAILY_PLANS)} 项军务等你挑选，其中 ${strong(DAILY_COMPLETIONS)} 项可以领奖。每领一项，就有新的补上；${link(Help.NewDay, '每日重置')}时全部换新，没领的奖励也随之作废。`,
    `边框的颜色是军务的品质，越高奖励越丰厚。不合心意，花 ${strong(swapPrice)} 蓝晶就能换一项。`,
    `次数用完后，可以再买 ${strong(counter.buyLimit)} 次，每次 ${strong(amountIn(counter.cost))} 蓝晶起。`,
  ),
].flat();
