import { ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed } from '@content/define';
import { item, material, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';

const ANY = -1;

const SHELF: [goods: Triple, contribution: number, limit: number, legionLevel?: number][] = [
  [material(104, 10), 4000, 5, 3],
  [item(227, 5), 2000, 10],
  [item(228), 2000, 5, 4],
  [item(230, 5), 2000, 10],
  [item(231), 2000, 5, 4],
  [item(115, 5), 500, 10],
  [item(116, 5), 1000, 10],
  [item(117, 5), 1500, 10],
  [item(301, 5), 5000, 1],
  [item(302), 6000, 1, 5],
  [item(225, 2), 1600, 5],
  [item(226, 2), 1600, 5],
  [material(114, 2), 1600, 5],
  [material(1009, 5), 1000, ANY],
  [material(101, 10), 400, ANY],
];

export default [
  keyed(
    ResTableNames.legionShopCfg,
    'id',
    SHELF.map(([goods, contribution, limit, legionLevel], index) => ({
      id: index + 1,
      item: JSON.stringify(goods),
      cost: JSON.stringify([RewardType.RESOURCE, ResourceId.ACTOR_CONTRIBUTION, contribution]),
      limit,
      unlock: legionLevel ? [legionLevel] : [],
    })),
  ),
  references(ResTableNames.legionShopCfg, { item: to.goods, cost: to.goods }),
];
