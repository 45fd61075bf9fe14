import { trustMarkup, type Markup } from '@/engine';
import type { EquipInfo, ItemInfo } from '@/goods/messages';
import type { ItemRow } from '@/goods/tables';
import { ChatMsgType, EquipStatus, ItemUseType, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { getCommonGoodsInfo, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { colored } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';

/** A stack as the lists hand it out: a copy of the server's record, with its row. */
export interface ItemStack extends ItemInfo {
  cfg: Readonly<ItemRow>;
}

export type BackpackEntry = ItemStack | EquipInfo;

export const isPiece = (entry: BackpackEntry): entry is EquipInfo => 'equipUuid' in entry;

export const pieceRow = ({ equipId }: EquipInfo) => ResTableMgr.row(ResTableNames.equipCfg, equipId);

/** A hero's map of slots may leave out the empty ones. */
export const piecesWornBy = (heroId: number): EquipInfo[] =>
  ModelMgr.PlayerModel.getWearingEquipUuids(heroId).flatMap(
    (equipUuid) => ModelMgr.BackpackModel.getEquipInfoByUuid(equipUuid) ?? [],
  );

export const isUnidentified = ({ status }: EquipInfo): boolean => status === EquipStatus.ORIGINAL;

export function sharePiece({ equipUuid }: EquipInfo): void {
  const Value = { uuid: equipUuid, rewardType: RewardType.EQUIP } as const;
  UIManager.CommonTipsManager.showShareMessagePanel({ Data: { Type: ChatMsgType.ITEM_SHARE, Value } });
}

/** `capacity` is a key of `constValueCfg`. It is only shown: nothing is refused for want of room. */
export function capacityText(count: number, capacity: string): Markup {
  const most = Number(ResTableMgr.GetConstValueByKey(capacity));
  return trustMarkup(colored(count, '#6ff7ff') + colored(`/${most}`, '#b6ffff'));
}

/** What its icon shows: no count, which stands beside it. */
export function goodsOf(entry: BackpackEntry): CommonGoodsInfo {
  return isPiece(entry)
    ? getCommonGoodsInfo(RewardType.EQUIP, entry.equipId, 0, entry, entry.heroId > 0)
    : itemGoods(entry.itemId, 0);
}

export const countOf = (entry: BackpackEntry): number => (isPiece(entry) ? 1 : entry.num);

/** Units of an item, of the kind that its row names. */
export function itemGoods(itemId: number, num: number): CommonGoodsInfo {
  // The item types have the numbers of their reward types.
  const type: number = ResTableMgr.row(ResTableNames.itemCfg, itemId)?.type ?? RewardType.ITEM;
  return getCommonGoodsInfo(type, itemId, num);
}

/** Stacks and pieces are numbered apart, so a number alone does not tell them from each other. */
export const keyOf = (entry: BackpackEntry): string =>
  isPiece(entry) ? `piece ${entry.equipUuid}` : `stack ${entry.uuid}`;

const usability = ({ cfg }: ItemStack) => Number(cfg.ifUse !== ItemUseType.CAN_NOT_USE);

export const plainOrder = (a: ItemStack, b: ItemStack): number =>
  usability(b) - usability(a) || b.cfg.quality - a.cfg.quality || a.itemId - b.itemId;

export const orderByCount = (a: ItemStack, b: ItemStack): number => plainOrder(a, b) || b.num - a.num;

/** The best piece comes last: the screens walk the list from its end. */
export const pieceOrder = (a: EquipInfo, b: EquipInfo): number =>
  (pieceRow(a)?.quality ?? 0) - (pieceRow(b)?.quality ?? 0) || b.equipId - a.equipId;
