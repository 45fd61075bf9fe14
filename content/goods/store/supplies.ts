import { NO_LIMIT } from '@/goods/store/rules/supplies';
import { StoreText } from '@/goods/store/StoreText';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { errorCodes, keyed, texts } from '@content/define';
import { blueGems, item, material, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';
import { StoreError } from '@server/features/goods/store/StoreError';

const SUPPLIES: [goods: Triple, gems: number, limit: number][] = [
  [material(101, 10), 100, 5],
  [material(102, 20), 80, 3],
  [material(103, 15), 150, 3],
  [material(104, 10), 200, 2],
  [material(105, 5), 375, 1],
  [material(114, 2), 60, 3],
  [material(1009, 2), 120, 2],
  [item(121, 5), 50, NO_LIMIT],
  [item(122, 5), 200, 5],
  [item(125, 5), 50, NO_LIMIT],
  [item(126, 5), 200, 5],
  [item(129, 2), 60, 3],
  [item(132, 2), 40, 5],
  [item(134), 50, 3],
  [item(151), 60, 1],
  [item(152), 60, 1],
  [item(207), 80, 3],
  [item(208), 80, 3],
  [item(209), 80, 3],
];

export default [
  keyed(
    ResTableNames.suppliesShopCfg,
    'id',
    SUPPLIES.map(([goods, gems, limit], index) => ({
      id: index + 1,
      item: JSON.stringify(goods),
      cost: JSON.stringify(blueGems(gems)),
      limit,
    })),
  ),
  references(ResTableNames.suppliesShopCfg, { item: to.goods, cost: to.goods }),
  texts({
    [StoreText.Store]: '补给站',
    [StoreText.RenewedIn]: '下次到货',
    [StoreText.SoldOut]: '售罄',
    [StoreText.OfferRenewed]: '补给站刚到了新货，请重新挑选',
    [StoreText.Greeting]: '报告指挥官！今天的货都在这儿了，贴红签的最划算！',
  }),
  ...errorCodes({
    [StoreError.NotOnOffer]: '这件补给已经下架了',
    [StoreError.OverQuota]: '超出了今日的限购数量',
  }),
];
