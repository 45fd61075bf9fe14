import type { EquipInfo, ItemInfo } from '@/goods/messages';
import type { ItemRow } from '@/goods/tables';
import { ItemUseType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';

/** A stack as the lists hand it out: a copy of the server's record, with its row. */
export interface ItemStack extends ItemInfo {
  cfg: Readonly<ItemRow>;
}

export type BackpackEntry = ItemStack | EquipInfo;

export const isPiece = (entry: BackpackEntry): entry is EquipInfo => 'equipUuid' in entry;

export const pieceRow = ({ equipId }: EquipInfo) => ResTableMgr.row(ResTableNames.equipCfg, equipId);

const usability = ({ cfg }: ItemStack) => Number(cfg.ifUse !== ItemUseType.CAN_NOT_USE);

export const plainOrder = (a: ItemStack, b: ItemStack): number =>
  usability(b) - usability(a) || b.cfg.quality - a.cfg.quality || a.itemId - b.itemId;

export const orderByCount = (a: ItemStack, b: ItemStack): number => plainOrder(a, b) || b.num - a.num;

/** The best piece comes last: the screens walk the list from its end. */
export const pieceOrder = (a: EquipInfo, b: EquipInfo): number =>
  (pieceRow(a)?.quality ?? 0) - (pieceRow(b)?.quality ?? 0) || b.equipId - a.equipId;
