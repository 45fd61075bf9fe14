/*
 * Turns the fortresses of the atlas into config rows: one map row per fortress, plus the property
 * rows for the bonuses it grants. A fortress's place in `FORTRESSES` sets its level and its block
 * of bonus ids, and the map row then refers to those bonuses by id. The bonus texts are shared by
 * the fortresses, so they are written once per kind of bonus.
 */
import { keyed, texts } from '@content/define';
import { insideOf } from '@content/fortress/inside';
import { buffIcon } from '@content/player/properties';
import { references, to } from '@content/references';
import type { PropertyRow } from '@/player/tables';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import { InteriorType, MapItemType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { MapFortressRow } from '@/world/tables';
import { FORTRESSES, neighboursOf } from './atlas';
import { nameOf } from './map';

const BONUS_IDS = 9812000;
const BONUS_TEXTS = 9810600;

/** What living in a fortress brings for each of its levels, in ten-thousandths; twice that to the legion that holds it. */
const BONUSES = [
  { propId: InteriorType.RESOURCE_COLLECT_UP, step: 200, from: 1, icon: 16, name: '要塞航道', desc: '采集收益+{0}%' },
  { propId: InteriorType.RESOURCES_OUT_PUT, step: 100, from: 2, icon: 18, name: '要塞补给', desc: '资源产量+{0}%' },
].map((bonus, kind) => ({ ...bonus, kind, nameId: BONUS_TEXTS + 2 * kind, descId: BONUS_TEXTS + 2 * kind + 1 }));

/**
 * Levels rise by one for every two places in the list: indexes 0 and 1 are level 1, 2 and 3 are
 * level 2. Reordering `FORTRESSES` therefore changes levels, bonuses and ids alike.
 */
function fortressRows(fortress: (typeof FORTRESSES)[number], index: number) {
  const { id, levelLower, upgradeMaxLevel, campaignId } = fortress;
  const level = 1 + Math.floor(index / 2);
  // At level 1 only the first bonus passes; from level 2 both do.
  const bonuses = BONUSES.filter(({ from }) => level >= from);
  // `times` is 1 for other legions and 2 for the holders, and it enters both value and id. At
  // index 4 (level 3) the supply bonus for holders gets the id 9812000 + 40 + 2 + 2 = 9812044 and
  // the value 100 * 3 * 2 = 600, which is 6%. Ten ids per fortress leave room for five kinds.
  const bonusRows = (times: number) =>
    bonuses.map(({ propId, step, icon, kind, nameId, descId }): PropertyRow => ({
      id: BONUS_IDS + 10 * index + 2 * kind + times,
      propId,
      valueType: PropValueShowType.ExtremeRatio,
      value: step * level * times,
      icon: buffIcon(icon),
      name: nameId,
      desc: descId,
      unit: 0,
    }));
  const [forOthers, forHolders] = [bonusRows(1), bonusRows(2)];
  const row: MapFortressRow = {
    id,
    type: MapItemType.MAP_FORTRESS,
    name: nameOf(fortress),
    level,
    cost: '[[8,20002,500]]',
    levelLower,
    upgradeMaxLevel,
    capacity: 5,
    propertyId: bonuses.map(({ propId }) => propId),
    occupyLegionBuff: forHolders.map((bonus) => bonus.id),
    otherLegionBuff: forOthers.map((bonus) => bonus.id),
    zergRefresh: 1000 + 500 * level,
    zergBuff: 500 + 200 * level,
    canAttackList: neighboursOf(id),
    campaignId,
    legionRevenues: 1 + level,
    ...insideOf(fortress),
  };
  return [
    keyed(ResTableNames.mapFortressCfg, 'id', [row]),
    keyed(ResTableNames.propertyCfg, 'id', [...forOthers, ...forHolders]),
  ];
}

export default [
  ...FORTRESSES.flatMap(fortressRows),
  ...BONUSES.map(({ nameId, name, descId, desc }) => texts({ [nameId]: name, [descId]: desc })),
  references(ResTableNames.mapFortressCfg, {
    name: to.text,
    occupyLegionBuff: to.row(ResTableNames.propertyCfg),
    otherLegionBuff: to.row(ResTableNames.propertyCfg),
    canAttackList: to.row(ResTableNames.mapFortressCfg),
  }),
];
