import { baseProps, ENGINE_LOAD_CAP, ENGINE_LOAD_PER_FIGHT, ENGINE_LOAD_SHED_PER_MINUTE } from '@/player/rules/economy';
import type { PurchaseRow } from '@/player/tables';
import { FacilityType, FunctionUnlockType, InteriorType } from '@/runtime/config/CommonEnum';
import { DAY_START_HOUR } from '@/runtime/rules/calendar';
import { PRICED_LOAD } from '@/runtime/rules/engineLoad';
import exchange from '@content/goods/store/exchange';
import { Help } from '@content/help/Help';
import { amountIn, entry, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import sharedCaptions from '@content/ui/captions';
import captions from './captions';
import counters from './counters';
import functions from './functions';
import starshipLevels from './starshipLevels';

const tables = assemble({ captions, sharedCaptions, counters, functions, starshipLevels, exchange });
const ships = Object.values(tables.starshipLvCfg);
const [firstShip, bestShip] = [known(ships[0]), known(ships.at(-1))];
const base = (id: InteriorType) => strong(known(baseProps(tables, firstShip.lv)[id]));

/** The functions that the ship's level alone opens, the earliest first. */
const gates = Object.values(tables.functionUnlockCfg)
  .flatMap(({ functionId, unlockId: [unlockId, ...more], nameAfterUnlock }) => {
    const [facility, level] = known(tables.unlockCfg[known(unlockId)]).parameter.map(Number);
    if (facility !== FacilityType.STAR_SHIP || more.length > 0) return [];
    return { functionId, level: known(level), name: known(tables.textCfg[nameAfterUnlock]).text };
  })
  .toSorted((a, b) => a.level - b.level);
const worldLevel = known(gates.find(({ functionId }) => functionId === FunctionUnlockType.WORLD)).level;

function offer<Row extends PurchaseRow>(table: Record<string, Row>, gain: (row: Row) => number): string {
  const rows = Object.values(table);
  const prices = rows.map(({ needCost }) => amountIn(needCost));
  const price = [...new Set([Math.min(...prices), Math.max(...prices)])].map(strong).join(' 至 ');
  return `每次花 ${price} 蓝晶买 ${strong(gain(known(rows[0])))} 点，每天可买 ${strong(rows.length)} 次。`;
}

export default [
  entry(
    Help.Starship,
    '长夜号',
    `长夜号是你的基地。初次登舰，先看${link(Help.FirstSteps, '第一步做什么')}。`,
    `星舰等级决定阵容的规模和${link(Help.Unlocks, '开放的功能')}：`,
    ...[firstShip, bestShip].map(
      (ship) =>
        `${strong(ship.lv)} 级时可上阵 ${strong(ship.maxLineupHeros)} 人，船员最高 ${strong(ship.heroMaxLevel)} 级。`,
    ),
    `星舰和各项${link(Help.Facilities, '设施')}一样，在控制台里升级。`,
  ),
  entry(
    Help.ShipView,
    '星舰视图',
    `所有功能都从这里进入。顶部是${link(Help.Stores, '资源')}，右下角的${link(Help.WarRoom, '作战室')}用来出击，“部队”里是你的${link(Help.Crew, '船员')}。`,
    '点“更多”展开全部入口。带锁的舱室和入口还没开放，点一下，就知道还差什么。',
  ),
  entry(
    Help.WorldView,
    '世界视图',
    `在${link(Help.WorldMap, '世界地图')}上俯瞰整片战区。星舰达到 ${strong(worldLevel)} 级后，点“世界地图”进入，点“返回星舰”回来。`,
    `在世界视图里，资源栏显示的是${link(Help.Orders, '军令')}，而不是体力。`,
  ),
  entry(
    Help.Stores,
    '合金与能源',
    `舰上最基本的两种物资，建造和研究两样都要，${link(Help.Identifying, '鉴定装备')}也要用能源。`,
    `起初星舰每小时生产 ${base(InteriorType.ALLOY_OUT_PUT)} 合金和 ${base(InteriorType.ENERGY_OUT_PUT)} 能源，离线时也不停，存到 ${base(InteriorType.CAPACITY)} 为止。`,
    `升级${link(Help.Facilities, '生产设施和仓库')}可以提高产量和上限。急用时就去${link(Help.DungeonRewards, '打关卡')}或${link(Help.Recycling, '回收材料')}，这些收入不受上限限制。`,
  ),
  entry(
    Help.Gems,
    '蓝晶与红晶',
    `蓝晶是舰队的通用货币，可以购买${link(Help.Stamina, '体力')}和${link(Help.Orders, '军令')}；红晶更稀有。`,
    `它们不会随时间恢复。许多关卡的${link(Help.DungeonRewards, '首通奖励')}里有蓝晶。`,
    `点蓝晶旁的加号，可以把红晶换成蓝晶：每颗换 ${strong(known(tables.constValueCfg.GemsSubscriptionRatio).value)} 颗，不能换回。`,
    `红晶不能直接购买，在${link(Help.Welfare, '福利')}里达成累计充值的目标，每一档都能得到一些。`,
  ),
  entry(
    Help.EngineLoad,
    '引擎负载',
    `在${link(Help.WarRoom, '作战室')}每出击一次，负载增加 ${strong(ENGINE_LOAD_PER_FIGHT)}；它每分钟自行消退 ${strong(ENGINE_LOAD_SHED_PER_MINUTE)}。`,
    `负载达到 ${strong(ENGINE_LOAD_CAP)} 时引擎过热，要等负载全部消退才能再次出击。`,
    `点主界面右下角的负载条，可以花蓝晶一次清空：每 ${strong(PRICED_LOAD)} 点负载 ${strong(amountIn(tables.constValueCfg.EngineLoadPrice?.value))} 蓝晶，总价向上取整。`,
  ),
  entry(
    Help.Commander,
    '指挥官',
    `你就是长夜号的指挥官，你的等级就是${link(Help.Starship, '星舰')}的等级。`,
    '点主界面左上角的头像，可以查看资料、复制自己的编号。',
  ),
  entry(Help.RedPoints, '红点', '按钮上的红点表示里面有新东西，或者有事等你处理，数字就是件数。处理完，红点就会消失。'),
  entry(
    Help.Stamina,
    '体力',
    `在${link(Help.WarRoom, '作战室')}出击、发起${link(Help.Campaigns, '战役')}都要消耗体力。`,
    `起初每 ${base(InteriorType.PHYSICAL_RECOVERY_NEED_MINUTE)} 分钟恢复 ${strong(1)} 点，到 ${base(InteriorType.PHYSICAL_MAX)} 点为止；购买和物品得到的体力可以超过上限。`,
    `点体力旁的加号购买：${offer(tables.PhysicalPriceCfg, (row) => row.physicalGet)}`,
  ),
  entry(
    Help.Orders,
    '军令',
    `军令是在要塞里调动部队的授权，${link(Help.Collecting, '采集')}和${link(Help.Hunting, '狩猎')}都要用到，作战室则用不到。`,
    `起初每 ${base(InteriorType.MILITARY_RECOVERY_NEED_MINUTE)} 分钟恢复 ${strong(1)} 点，到 ${base(InteriorType.MILITARY_ORDER_MAX)} 点为止。`,
    `点军令旁的加号购买：${offer(tables.ordersPriceCfg, (row) => row.orderGet)}`,
  ),
  entry(
    Help.NewDay,
    '每日重置',
    `每天北京时间 ${strong(DAY_START_HOUR)} 点，各种每日次数重新计算，购买的价格也回到第一档。没用完的次数不会留到第二天。`,
  ),
  entry(
    Help.Buffs,
    '增益',
    `增益提高产量、上限等各种能力。${link(Help.UsingItems, '某些物品')}和${link(Help.DailyBuff, '每日增益')}的效果持续一段时间；${link(Help.Fortress, '所在要塞')}的加成没有期限。`,
    '生效中的增益排在主界面的头像下方，点图标查看效果。再用一件同样的物品只会延长时间，效果不叠加。',
  ),
  entry(
    Help.Unlocks,
    '功能开放',
    '部队、背包、作战室和设置从一开始就能用。下面这些随星舰等级开放：',
    ...gates.map(({ level, name }) => `${strong(level)} 级　${name}`),
    `其余功能还要建成相应的${link(Help.Facilities, '设施')}，或者推进${link(Help.Strategy, '战略')}。`,
  ),
].flat();
