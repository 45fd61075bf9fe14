/** Where everything lies on the world map. The tables, the server and the scripts that draw the map all read this. */

/** In pixels, from the lower left corner with y upward. */
export const WORLD_SIZE = { width: 5400, height: 2000 } as const;

/**
 * A spot on the map that fortresses, lodes and posts have in common, so that code which needs just
 * position, area or owner can treat them alike. The area is the id from AREAS, which is the place
 * in that list counted from 1; a new area put in the middle would shift the ids after it, and the
 * sites would have to follow.
 */
export interface Site {
  id: number;
  name: string;
  x: number;
  y: number;
  area: number;
  /** Who has it when the world begins. */
  camp: 'humans' | 'insects';
}

/** What the ground inside a fortress looks like. */
export type Land = 'plain' | 'desert' | 'blood';
export type Planet = 'moon' | 'sand' | 'ice' | 'earth';

/**
 * The leading columns of every row in the tables below. The order must match what site takes
 * apart: x and y are both numbers, so swapping them would pass the type check and move the site.
 */
type Place = [id: number, name: string, x: number, y: number, area: number, camp: Site['camp']];

/**
 * Reads the six shared columns and ignores what follows, so rows of any of the three tables fit.
 * The columns of their own are added by each table afterwards.
 */
const site = ([id, name, x, y, area, camp]: readonly [...Place, ...unknown[]]): Site => ({
  id,
  name,
  x,
  y,
  area,
  camp,
});

/**
 * From west to east, each with the ship level that opens it and the place of its name.
 * An area reaches as far as its sites are the nearest.
 */
export const AREAS = (
  [
    ['归航星域', 1, 770, 1200],
    ['灯塔回廊', 1, 1400, 1230],
    ['青岚星云', 5, 1030, 730],
    ['望舒环带', 8, 1900, 1040],
    ['赤沙暗礁', 12, 1660, 380],
    ['天枢星团', 16, 2270, 820],
    ['熔金裂谷', 20, 2660, 505],
    ['沉舟之海', 24, 2700, 1095],
    ['猩红之眼', 26, 2290, 1815],
    ['霜环远岸', 30, 2930, 1715],
    ['双子风暴', 34, 3220, 1045],
    ['余烬长滩', 40, 3680, 440],
    ['破晓前线', 44, 3640, 1450],
    ['孢子之潮', 46, 3880, 790],
    ['长夜深渊', 50, 4580, 1500],
  ] satisfies [name: string, shipLevel: number, x: number, y: number][]
).map(([name, shipLevel, x, y], index) => ({ id: index + 1, name, shipLevel, x, y }));

// prettier-ignore
export const FORTRESSES = (
  [
    [101, '归航要塞', 840, 1400, 1, 'humans', 'earth', 'plain', 1, 5, 0],
    [102, '灯塔要塞', 1420, 1440, 2, 'humans', 'ice', 'plain', 3, 12, 0],
    [103, '青岚要塞', 1173, 914, 3, 'humans', 'earth', 'plain', 10, 20, 1],
    [104, '望舒要塞', 1840, 888, 4, 'humans', 'moon', 'plain', 15, 25, 2],
    [105, '赤沙要塞', 1476, 536, 5, 'insects', 'sand', 'desert', 18, 28, 3],
    [106, '天枢要塞', 2290, 1005, 6, 'humans', 'earth', 'plain', 20, 30, 4],
    [107, '熔金要塞', 2230, 460, 7, 'humans', 'sand', 'desert', 25, 35, 0],
    [108, '沉舟要塞', 2708, 937, 8, 'humans', 'moon', 'desert', 28, 38, 5],
    [109, '血瞳要塞', 2267, 1530, 9, 'insects', 'ice', 'blood', 30, 40, 6],
    [110, '霜环要塞', 2800, 1520, 10, 'humans', 'ice', 'plain', 35, 45, 0],
    [111, '参宿要塞', 3188, 1261, 11, 'humans', 'sand', 'desert', 38, 48, 7],
    [112, '商宿要塞', 3214, 853, 11, 'humans', 'moon', 'desert', 40, 50, 8],
    [113, '余烬要塞', 3420, 430, 12, 'humans', 'sand', 'desert', 45, 55, 0],
    [114, '孢雨要塞', 3562, 962, 14, 'insects', 'moon', 'blood', 48, 58, 9],
    [115, '破晓要塞', 3480, 1620, 13, 'humans', 'earth', 'plain', 50, 60, 0],
    [116, '回声要塞', 3922, 1374, 15, 'insects', 'ice', 'blood', 52, 60, 10],
    [117, '白骨要塞', 3980, 983, 14, 'insects', 'sand', 'blood', 54, 60, 11],
    [118, '永夜要塞', 4515, 1271, 15, 'insects', 'earth', 'blood', 56, 60, 12],
  ] satisfies [...Place, Planet, Land, levelLower: number, upgradeMaxLevel: number, campaignId: number][]
).map((row) => {
  // Skips the six columns that site has read. The last three are all numbers, so only their order
  // tells them apart: 103 has lower level 10, upper level 20 and campaign 1.
  const [, , , , , , planet, land, levelLower, upgradeMaxLevel, campaignId] = row;
  // Campaign ids do not identify a fortress, since several rows share 0.
  return { ...site(row), planet, land, levelLower, upgradeMaxLevel, campaignId };
});

// prettier-ignore
export const LODES = (
  [
    [201, '拾荒矿带', 510, 1330, 1, 'humans', 'alloy', 1, [101]],
    [202, '萤火晶簇', 1660, 1665, 2, 'humans', 'energy', 1, [102]],
    [203, '青岚晶簇', 790, 770, 3, 'humans', 'energy', 1, [103]],
    [204, '月桂矿带', 1990, 1210, 4, 'humans', 'alloy', 2, [104, 106]],
    [205, '铁锈矿带', 1090, 400, 5, 'insects', 'alloy', 2, [103, 105]],
    [206, '流金矿带', 2580, 340, 7, 'humans', 'alloy', 2, [107]],
    [207, '磷光晶簇', 2900, 1160, 8, 'humans', 'energy', 3, [108, 111]],
    [208, '泣血晶簇', 2040, 1670, 9, 'insects', 'energy', 3, [109]],
    [209, '寒铁矿带', 2560, 1670, 10, 'humans', 'alloy', 3, [110]],
    [210, '残焰晶簇', 3070, 340, 12, 'humans', 'energy', 4, [113]],
    [211, '晨星矿带', 3790, 1670, 13, 'humans', 'alloy', 4, [115]],
    [212, '幽蓝晶簇', 4130, 620, 14, 'insects', 'energy', 4, [113, 117]],
    [213, '陨王矿带', 4330, 1650, 15, 'insects', 'alloy', 5, [116, 118]],
    [214, '深渊晶簇', 4900, 1000, 15, 'insects', 'energy', 5, [118]],
  ] satisfies [...Place, 'alloy' | 'energy', level: number, fortressIds: number[]][]
).map((row) => {
  // The fortress ids are listed by hand and not derived from the area: 204 lies in area 4 and
  // belongs to 104 and also to 106, which lies in area 6. The atlas test holds each lode within
  // 800 pixels of every fortress it names.
  const [, , , , , , ore, level, fortressIds] = row;
  return { ...site(row), ore, level, fortressIds };
});

// prettier-ignore
export const POSTS = (
  [
    [300, '断桅哨站', 1090, 1180, 1, 'insects', 1],
    [301, '引航哨站', 1130, 1560, 2, 'humans', 1],
    [302, '静默哨站', 1640, 1170, 2, 'insects', 1],
    [303, '长亭哨站', 1500, 890, 3, 'humans', 1],
    [304, '风蚀哨站', 1850, 520, 5, 'insects', 2],
    [305, '北斗哨站', 2520, 1270, 6, 'humans', 2],
    [306, '砺锋哨站', 2520, 660, 7, 'insects', 2],
    [307, '孤帆哨站', 2960, 650, 11, 'insects', 3],
    [308, '惊蛰哨站', 1850, 1440, 9, 'insects', 2],
    [309, '雪线哨站', 3140, 1620, 10, 'humans', 3],
    [310, '焦土哨站', 3730, 650, 12, 'insects', 3],
    [311, '守夜哨站', 3560, 1290, 13, 'insects', 4],
    [312, '噬光哨站', 4330, 900, 14, 'insects', 4],
    [313, '无归哨站', 4220, 1330, 15, 'insects', 4],
    [314, '王庭之门', 4850, 1490, 15, 'insects', 5],
  ] satisfies [...Place, level: number][]
).map((row) => ({ ...site(row), level: row[6] }));

/**
 * The three tables use separate id ranges, 101 to 118, 201 to 214 and 300 to 314, so an id is
 * unique in this list too. Keep that when adding a site, because the lanes name fortresses and
 * posts by id alone.
 */
export const SITES: readonly Site[] = [...FORTRESSES, ...LODES, ...POSTS];

/** The lanes that ships fly, as the sites they pass. Two fortresses on one lane are neighbours. */
// prettier-ignore
const LANES: readonly (readonly number[])[] = [
  [101, 301, 102], [101, 300, 103], [102, 103], [102, 302, 104], [102, 308, 109], [103, 303, 104], [103, 105],
  [104, 105], [104, 106], [105, 304, 107], [106, 107], [106, 108], [106, 109], [106, 305, 110], [107, 306, 108],
  [108, 112], [108, 307, 113], [109, 110], [110, 111], [110, 309, 115], [111, 112], [111, 311, 116], [112, 113],
  [112, 114], [113, 310, 117], [114, 117], [115, 116], [116, 117], [116, 313, 118], [117, 312, 118], [118, 314],
];

/**
 * Two fortresses are neighbours when some lane holds both, whatever posts lie between. For 101
 * that gives 102, by way of 301, and 103, by way of 300. The relation works both ways, and each
 * neighbour appears once, in the order of the fortress table. Posts are never returned, so the
 * lane from 118 to 314 adds no neighbour.
 */
export const neighboursOf = (fortressId: number): number[] =>
  FORTRESSES.map(({ id }) => id).filter(
    (id) => id !== fortressId && LANES.some((lane) => lane.includes(id) && lane.includes(fortressId)),
  );

/**
 * Fortresses come first, then lodes, then posts, as in SITES: area 2 gives 102, 202, 301 and 302.
 * An unknown area gives an empty list.
 */
export const sitesIn = (area: number): Site[] => SITES.filter((each) => each.area === area);
