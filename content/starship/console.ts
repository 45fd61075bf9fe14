/*
 * Lays out the facility console: which tabs it has and where each facility stands within them.
 * groups turns lists of ids into positions, and tab indexes those by facility id. The root tab
 * holds the starship alone and borrows its name from the facilities' own texts; the other three
 * are named here.
 */
import { FacilityType as Tab } from '@/runtime/config/ClientEnum';
import { FacilityType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { FacilityUiRow, Placement } from '@/starship/tables';
import { constants, keyed, texts } from '@content/define';
import { references, to } from '@content/references';
import { SHIP_NAME } from './facilities';

/**
 * Stamps the tab's key on its places as their type. ShowCfg is indexed by facility id, so an id
 * listed twice in one tab would keep just its last position. From groups([101], [102, 103])
 * facility 103 gets group 2, row 1, column 2.
 */
const tab = (key: Tab, name: number, places: Omit<Placement, 'type'>[]): FacilityUiRow => ({
  key,
  name,
  ShowCfg: Object.fromEntries(places.map((place) => [place.key, { type: key, ...place }])),
});

/** Each group is one row of facility ids. */
const groups = (...rows: number[][]) =>
  rows.flatMap((ids, index) => ids.map((key, cell) => ({ key, group: index + 1, row: 1, col: cell + 1 })));

export default [
  keyed(ResTableNames.facilityUiCfg, 'key', [
    tab(Tab.Root, SHIP_NAME, [{ key: FacilityType.STAR_SHIP, group: 0, row: 0, col: 0 }]),
    tab(Tab.Base, 10001, groups([101], [102, 103], [104, 105], [106, 107])),
    tab(Tab.Military, 10002, groups([202], [201], [203, 204], [205, 206])),
    // The last two places are kept for facilities to come.
    tab(Tab.Other, 10003, groups([304, 301], [302, 303], [306, 307, 308], [309, 310])),
  ]),
  texts({ 10001: '生产', 10002: '军事', 10003: '科研' }),
  constants({ NewbieStarshipLevel: '20', DefeatedStarshipLevel: '25' }),
  references(ResTableNames.facilityUiCfg, { name: to.text }),
];
