import { ResTableNames } from './config/ResTableNames';
import * as looks from './looks';
import { ResTableMgr } from './ResTableMgr';
import { getErrorCodeType } from './rules/errorCodes';
import { format } from './rules/format';
import { getCommonGoodsInfo, isItemType, paresGameGoods, type CommonGoodsInfo } from './rules/goods';
import {
  shortAmount,
  getRandomInt,
  getPropShowValue,
  getEquipStrengthenLvStr,
  GetRomanNum,
  strFormatBigThanNum,
} from './rules/numbers';
import { ResetObjAll } from './rules/records';
import { RuntimeText } from './RuntimeText';
import { caption } from './text';

/** The stateless helpers of all rooms: the pure rules, and those that need a table or a node. */
export const Util = {
  ...looks,
  format,
  paresGameGoods,
  getCommonGoodsInfo,
  isItemType,
  getErrorCodeType,
  getRandomInt,
  getPropShowValue,
  getEquipStrengthenLvStr,
  GetRomanNum,
  strFormatBigThanNum,
  ResetObjAll,

  getDropCfgsByDropId: (dropId: number | string) => ResTableMgr.getDropCfgByID(Number.parseInt(String(dropId), 10)),

  getSoldierDesInfo: (soldierType: number): string => caption(looks.getSoldierDesText(soldierType)),

  getPropertyFormatString(amount: number | undefined): string {
    if (typeof amount !== 'number' || Number.isNaN(amount)) return '';
    return shortAmount(amount, caption(RuntimeText.TenThousands), caption(RuntimeText.HundredMillions));
  },

  getEquipSecondaryPropCountStr(equip?: { extraPropNum: object } | null): string {
    const counts = Object.keys(equip?.extraPropNum ?? {}).map(Number);
    return counts.length ? caption(RuntimeText.SecondaryPropCount, Math.min(...counts), Math.max(...counts)) : '';
  },

  getEquipPrice(equipId: number, strengthenLevel = 0): CommonGoodsInfo[] {
    return paresGameGoods(ResTableMgr.row(ResTableNames.equipPriceCfg, equipId)?.[`price${strengthenLevel}`]);
  },

  getStrengthenRatio(equipTypeID: number, level: number): number {
    const rows = ResTableMgr.tables.equipStrengthenCfg;
    return rows.find((row) => row.equipTypeID === equipTypeID && row.strengthenLevel === level)?.strengthenRatio ?? 0;
  },

  setItemOrEquipNameColor(label: { color: string | number }, quality: number): void {
    label.color = looks.getItemOrEquipNameColor(quality) || looks.WHITE;
  },

  /** Whether the node or component that asked for an asset is still there when it arrives. */
  IsValidAfterLoad: (owner: { isValid: boolean } | null | undefined): boolean => owner?.isValid ?? false,
};
