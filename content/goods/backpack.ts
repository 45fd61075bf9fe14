import { constants } from '@content/define';
import { equipIdOf } from './armoury';
import { goodsText, item, material, piece } from './notation';

// Something of every kind, so that a new player can try all that the backpack does. The bag sorts by quality:
// the welcome gift leads, and only one box (204) waits for a higher level.
// prettier-ignore
const FIRST_ITEMS = {
  115: 2, 121: 12, 122: 3, 125: 12, 126: 3, 129: 2, 131: 5, 133: 6, 134: 2, 136: 3, 151: 2, 153: 1, 154: 1,
  202: 8, 203: 2, 204: 1, 206: 1, 207: 3, 208: 3, 209: 2, 212: 10, 214: 3, 216: 1, 230: 1,
};
const FIRST_MATERIALS = { 101: 10, 102: 8, 114: 2, 1009: 2, 1101: 24, 1102: 15, 1107: 1 };
// prettier-ignore
const FIRST_PIECES = [
  '制式手枪', '脉冲冲锋枪', '练习飞刃', '登陆卡宾枪', '“急雨”冲锋枪', '“燕返”飞刃',
  '防刺背心', '镜面面罩', '“教官”胸甲', '“登舰桥”大盾', '稳定陀螺', '备用电池组',
];

export default [
  constants({
    BackpackItemCell: '100',
    BackpackEquipMaterialCell: '100',
    BackpackEquipCell: '200',
    BackpackFirstGoods: goodsText(
      ...Object.entries(FIRST_ITEMS).map(([id, num]) => item(Number(id), num)),
      ...Object.entries(FIRST_MATERIALS).map(([id, num]) => material(Number(id), num)),
      ...FIRST_PIECES.map((name) => piece(equipIdOf(name))),
    ),
  }),
];
