/*
 * Stocks the shop where tournament points buy goods. SHELF becomes one row for each entry, with
 * the goods and the price each written as a JSON triple, and the captions of the shop are added
 * beside it.
 */
import { ExchangeText } from '@/activity/store/ExchangeText';
import { IntegralType, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, texts } from '@content/define';
import { item, material, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';

const STORE = 1001;
/**
 * Stands as the limit of the two goods that carry no purchase cap.
 */
const ANY = -1;

/**
 * The first entry sells ten of material 104 for 200 points with a limit of 5. Ids follow the
 * position, so an entry inserted in the middle shifts the ids of those below it.
 */
const SHELF: [goods: Triple, points: number, limit: number][] = [
  [material(104, 10), 200, 5],
  [material(105, 10), 500, 5],
  [item(227), 20, 10],
  [item(228), 100, 5],
  [item(229), 200, 1],
  [item(230), 20, 10],
  [item(231), 100, 5],
  [item(232), 200, 1],
  [material(1009, 10), 100, ANY],
  [material(101, 10), 20, ANY],
  [item(205), 2000, 2],
  [item(206), 1000, 2],
];

export default [
  keyed(
    ResTableNames.exchangeShopCfg,
    'id',
    SHELF.map(([goods, points, limit], index) => ({
      id: index + 1,
      activityId: STORE,
      item: JSON.stringify(goods),
      integral: JSON.stringify([RewardType.RESOURCE, IntegralType.TOURNAMENT, points]),
      limit,
    })),
  ),
  texts({
    [ExchangeText.TooLittleOf]: '{0}不足',
    [ExchangeText.OpenFor]: '开放时间：',
    [ExchangeText.Points]: '争霸积分',
    [ExchangeText.Exchange]: '兑换',
  }),
  references(ResTableNames.exchangeShopCfg, {
    activityId: to.row(ResTableNames.activityCfg),
    item: to.goods,
    integral: to.goods,
  }),
];
