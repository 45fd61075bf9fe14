import { ItemType, type EquipStatus, type RewardType } from '@/runtime/config/CommonEnum';
import type { Collection } from './bodies';

/** Goods as the tables write them: JSON text of a list of [type, id, num], or of one such triple. */
export type GoodsTriple = string;

export interface EquipProp {
  propType: number;
  propValue: number;
}

/** What sets one piece of equipment apart from the others of its kind. */
export interface EquipDetails {
  strengthenLevel: number;
  mainProp: EquipProp;
  /** None until the piece is identified. */
  secondaryProps?: Collection<EquipProp>;
  status: EquipStatus;
}

export interface CommonGoodsInfo extends Partial<EquipDetails> {
  type: RewardType;
  id: number;
  num: number;
  /** Always equal to `num`. */
  value: number;
  isEquipUsing?: boolean;
}

export function getCommonGoodsInfo(
  type: RewardType,
  id: number,
  num: number,
  equip?: EquipDetails | null,
  isEquipUsing?: boolean,
): CommonGoodsInfo {
  const goods: CommonGoodsInfo = { type, id, num, value: num };
  if (equip) {
    const { strengthenLevel, mainProp, secondaryProps, status } = equip;
    Object.assign(goods, { strengthenLevel, mainProp, secondaryProps, status });
  }
  if (isEquipUsing !== undefined) goods.isEquipUsing = isEquipUsing;
  return goods;
}

/** The JSON list in a table's text; anything else gives an empty list. */
export function parseList(text: string | undefined): unknown[] {
  try {
    const parsed: unknown = JSON.parse(text ?? '');
    return Array.isArray(parsed) ? parsed : [];
  } catch {
    return [];
  }
}

const isTriple = (value: unknown): value is [number, number, number] => Array.isArray(value) && value.length >= 3;

/** Bad or empty text gives no goods. */
export function paresGameGoods(text: GoodsTriple | undefined): CommonGoodsInfo[] {
  const list = parseList(text);
  const triples = Array.isArray(list[0]) ? list : [list];
  return triples.filter(isTriple).map(([type, id, num]) => getCommonGoodsInfo(type, id, num));
}

const isPair = (value: unknown): value is [number, number] => Array.isArray(value) && value.length >= 2;

/** The pairs of a text "[[dropId, weight], …]". */
export const parseDropList = (text: string | undefined): [dropId: number, weight: number][] =>
  parseList(text).filter(isPair);

/** Whether goods of this kind have their row in `itemCfg`. */
export const isItemType = (type: number): boolean => type !== ItemType.NONE && type in ItemType;

/** What strengthening adds to a piece's main property; `ratio` is per ten thousand. */
export const strengthenBonus = (mainValue: number, ratio: number): number => Math.trunc((ratio * mainValue) / 10_000);
