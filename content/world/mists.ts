/*
 * Lays a mist over the fifth to the fourteenth area of the atlas, each with its own picture and at
 * the area's own location.
 */
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { twoDigits } from '@/runtime/rules/time';
import type { MistRow } from '@/world/tables';
import { keyed, pictures } from '@content/define';
import { references, to } from '@content/references';
import { AREAS } from './atlas';

const PICTURES = 9810600;

/**
 * Ids, pictures and stacking follow the position in the slice: the first mist is 401 with look
 * 9810601, whose picture number is 9810601 - 9810600 = 1.
 */
const mists = AREAS.slice(4, 14).map(({ id, x, y }, index): MistRow => ({
  id: 401 + index,
  area: id,
  location: [String(x), String(y)],
  look: PICTURES + 1 + index,
  zIndex: index,
}));

export default [
  keyed(ResTableNames.mistUnlockCfg, 'id', mists),
  ...mists.map(({ look }) =>
    pictures({ [look]: `Atlas/BigTextures/WarMapMask/worldmap_clound_${twoDigits(look - PICTURES)}` }),
  ),
  references(ResTableNames.mistUnlockCfg, { area: to.row(ResTableNames.mapAreaCfg), look: to.pictureOf(to.asset()) }),
];
