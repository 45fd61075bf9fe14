import { EquipType, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { DropRow } from '@/runtime/config/Tables';
import { getItemOrEquipNameColor, WHITE } from '@/runtime/looks';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { getCommonGoodsInfo, isItemType, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';

export type GoodsId = Pick<CommonGoodsInfo, 'type' | 'id'>;

interface GoodsLook {
  name: string;
  nameColor: string;
  quality: number;
  /** For `sprite.frame`. */
  frame: string;
}

const EQUIP_TYPE_ICONS: Partial<Record<EquipType, string>> = {
  [EquipType.CHIP_MODULE]: 'Common/Common_icon_mozu_xingpian',
  [EquipType.WEAPON_MODULE]: 'Common/Common_icon_mozu_wuqi',
  [EquipType.DEFENSE_MODULE]: 'Common/Common_icon_mozu_fangyumozu',
  [EquipType.ENGINEERING_MODULE]: 'Common/Common_icon_mozu_gongcheng',
  [EquipType.COLLECTION_MODULE]: 'Common/Common_icon_mozu_shoucang',
};

export const equipTypeFrame = (type: EquipType): string => EQUIP_TYPE_ICONS[type] ?? '';

function rowOf({ type, id }: GoodsId) {
  if (type === RewardType.HERO) return ResTableMgr.row(ResTableNames.heroCfg, id);
  return ResTableMgr.row(isItemType(type) ? ResTableNames.itemCfg : ResTableNames.equipCfg, id);
}

/** How an item, a piece of equipment or a hero is shown. Goods without a row have no name, quality or picture. */
export function goodsLook(goods: GoodsId): GoodsLook {
  const row = rowOf(goods);
  if (!row) return { name: '', nameColor: WHITE, quality: 0, frame: '' };
  return {
    name: caption(row.name),
    nameColor: getItemOrEquipNameColor(row.quality) || WHITE,
    quality: row.quality,
    frame: 'icon' in row ? `Goods/${row.icon}` : `HeroHead/${row.battleHead}`,
  };
}

export const goodsOfReward = ({ type, id, num }: GoodsId & { num: number }): CommonGoodsInfo =>
  getCommonGoodsInfo(type, id, num);

export const goodsOfDropRow = ({ itemType, itemId, num }: DropRow): CommonGoodsInfo =>
  getCommonGoodsInfo(itemType, itemId, num);

/** Everything that a drop can give, in the table's order. */
export const goodsOfDrop = (dropId: number): CommonGoodsInfo[] =>
  ResTableMgr.getDropCfgByID(dropId).map(goodsOfDropRow);
