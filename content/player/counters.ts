import type { ActorCountRow } from '@/player/tables';
import { ActorCdType, ActorCountType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UNLIMITED } from '@/runtime/rules/counters';
import { constants, keyed } from '@content/define';
import { gemPrices } from '@content/goods/notation';
import { references, to } from '@content/references';

const HALF_A_DAY = 43_200;

const EXTRA_USE_PRICES = gemPrices(10, 15, 20, 25, 30);

/** Whoever plays already keeps the `maxCount` that he began with, unless it comes anew every day. */
function lasting(countType: ActorCountType, name: string, maxCount: number, more?: Partial<ActorCountRow>) {
  return { countType, maxCount, buyLimit: 0, cost: '', recoveryTime: 0, reset: false, name, ...more };
}

const daily: typeof lasting = (countType, name, maxCount, more) =>
  lasting(countType, name, maxCount, { reset: true, ...more });

const C = ActorCountType;

export default [
  keyed(ResTableNames.actorCountCfg, 'countType', [
    daily(C.CHAT_WORLD_COUNT, '世界频道发言', 5),
    daily(C.MILITARY_ORDER_COUNT, '购买军令', 5),
    lasting(C.RECRUIT_SINGLE_PUMPING_FREE_COUNT, '免费单抽', 1, { recoveryTime: HALF_A_DAY }),
    lasting(C.RECRUIT_TOTAL_COUNT, '招募总数', UNLIMITED),
    lasting(C.NOT_HIT_AS_HERO_COUNT, '连续未得A级以上船员', 9),
    lasting(C.NOT_HIT_S_HERO_COUNT, '连续未得S级船员', 49),
    daily(C.GENE_IMPROVED_COUNT, '基因优化', UNLIMITED),
    lasting(C.RECRUIT_SINGLE_PUMPING_DISCOUNT, '折扣单抽', 1, { recoveryTime: HALF_A_DAY }),
    lasting(C.RECRUIT_FIVE_PUMPING_FREE_COUNT, '免费五连抽', 0),
    lasting(C.RECRUIT_SINGLE_PUMPING_COUNT, '单抽', UNLIMITED),
    lasting(C.RECRUIT_FIVE_PUMPING_COUNT, '五连抽', UNLIMITED),
    lasting(C.RECRUIT_FIVE_PUMPING_DISCOUNT, '折扣五连抽', 0),
    daily(C.CHAT_FORTRESS_COUNT, '要塞频道发言', 10),
    daily(C.ARENA_CHALLENGE_COUNT, '竞技场挑战', 10, { buyLimit: 5, cost: EXTRA_USE_PRICES }),
    daily(C.CAMPAIGN_COUNT, '战役挑战', 3),
    daily(C.DAILY_PLAN_COMPLETE_COUNT, '完成每日军务', 0, { buyLimit: 10, cost: EXTRA_USE_PRICES }),
    daily(C.PHYSICAL_COUNT, '购买体力', 5, { buyLimit: 5 }),
  ]),
  keyed(ResTableNames.actorLockCdCfg, 'cdType', [
    { cdType: ActorCdType.ARENA_CHALLENGE_CD, cdMax: 1800, clearCost: gemPrices(1) },
  ]),
  keyed(
    ResTableNames.ordersPriceCfg,
    'dailyBoughtCount',
    [75, 75, 75, 75, 75].map((price, i) => ({ dailyBoughtCount: i + 1, needCost: gemPrices(price), orderGet: 5 })),
  ),
  keyed(
    ResTableNames.PhysicalPriceCfg,
    'dailyBoughtCount',
    [50, 50, 75, 75, 75].map((price, i) => ({ dailyBoughtCount: i + 1, needCost: gemPrices(price), physicalGet: 5 })),
  ),
  constants({ EngineLoadPrice: gemPrices(4) }),
  references(ResTableNames.actorCountCfg, { cost: to.goods }),
  references(ResTableNames.actorLockCdCfg, { clearCost: to.goods }),
  references(ResTableNames.ordersPriceCfg, { needCost: to.goods }),
  references(ResTableNames.PhysicalPriceCfg, { needCost: to.goods }),
];
