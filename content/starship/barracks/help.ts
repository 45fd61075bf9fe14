/*
 * Builds the help topic on conscription and supplies with figures read from the tables that
 * troops.ts produces, so a balance change there reaches the text without an edit here.
 */
import { MINUTE } from '@/runtime/rules/time';
import { conscriptionSeconds, troopPrices } from '@/starship/rules/conscription';
import { Help } from '@content/help/Help';
import { entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import troops from './troops';

const { barracksCfg, constValueCfg } = assemble({ troops });
/**
 * Level 1 can stand for the whole barracks: sum is six times num at any level, so sum / num gives
 * 6 batches, and cd is a constant 30 minutes. The size of a batch does vary, which is why the text
 * gives no number for it.
 */
const { sum, num, cd } = known(barracksCfg[1]);
const { Energy, Alloy } = troopPrices(constValueCfg.ResourceConsumePerTroop?.value);
const BATCH = 10_000;
const batchMinutes = conscriptionSeconds(constValueCfg.ConscriptionTime?.value, BATCH) / MINUTE;

export default [
  jumps({ 401: Help.Supplies }),
  entry(
    Help.Supplies,
    '征兵与补给',
    `${link(Help.Troops, '阵亡')}的士兵要靠军营补充。新到的士兵先补满阵容，其余留作预备队；升级军营能让预备队容下更多人。`,
    `征兵：每名士兵花费 ${strong(Energy)} 能源和 ${strong(Alloy)} 合金，每 ${strong(BATCH)} 人耗时 ${strong(batchMinutes)} 分钟，不足也按一批计算。`,
    `志愿兵：不花资源，每 ${strong(cd / MINUTE)} 分钟可以领一批，${link(Help.NewDay, '每天')} ${strong(sum / num)} 批。军营等级越高，每批人数越多。`,
    `${link(Help.SupplyStore, '补给站')}：用蓝晶购买预备队、物资和材料，多数货品${link(Help.NewDay, '每天')}限量供应。`,
  ),
].flat();
