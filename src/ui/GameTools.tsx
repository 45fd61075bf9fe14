import { assets, type Node } from '@/engine';
import type { RewardType } from '@/runtime/config/CommonEnum';
import type { DropRow } from '@/runtime/config/Tables';
import { log } from '@/runtime/log';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { parseList } from '@/runtime/rules/goods';
import { commonGoodsPrefab, goodsLook } from './goods';
import { RedPoint, RedPointView } from './kit';
import { commonHeadPrefab, convertToCommonFrameString } from './player';
import { propertyUIPrefab } from './resources/PropertyUI';
import { frames } from './tools/frames';
import * as spending from './tools/spending';
import * as unlocks from './tools/unlocks';

/** Nearly every screen draws from these, so they are fetched while the player logs in. */
const SHARED_ATLASES = ['Kit', 'Common', 'Goods', 'HeroHead', 'HeroBg', 'HeadFrame'];

/** What many screens share. It keeps no state. */
export const GameTools = {
  ...frames,
  ...unlocks,
  ...spending,
  convertToCommonFrameString,

  createCommonGoods: () => commonGoodsPrefab.instantiate(),
  createCommonHead: () => commonHeadPrefab.instantiate(),
  createPropertyUI: () => propertyUIPrefab.instantiate(),

  getItemQuality: (type: RewardType, id: number): number => goodsLook({ type, id }).quality,

  /** The rows of the drops in a text such as "[[dropId,weight],…]", each different reward once. */
  getRewardsForCommonFormat(text: string): DropRow[] {
    const rows = parseList(text).flatMap((drop) =>
      Array.isArray(drop) ? ResTableMgr.getDropCfgByID(Number(drop[0])) : [],
    );
    const keys = rows.map(({ itemType, itemId, num }) => `${itemType}/${itemId}/${num}`);
    return rows.filter((_, index) => keys.indexOf(keys[index] ?? '') === index);
  },

  /** Writes the count on the red point in the node, which gets one if it has none. The caller shows or hides it. */
  updateRedPointNum(node: Node | null | undefined, count: number): void {
    if (!node) return;
    if (!node.getComponentInChildren(RedPoint)) node.addChild(<RedPointView active />);
    node.requireComponent(RedPoint).write(count);
  },
};

/** The tools, with their atlases on the way. */
export function loadGameTools(): typeof GameTools {
  for (const name of SHARED_ATLASES) assets.sheet.load(`Atlas/${name}`, (error) => error && log.warn(error));
  return GameTools;
}
