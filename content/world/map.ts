/*
 * Builds the tables of the world map from the atlas: a common row for each site, details for
 * lodes, posts and areas, the names, and the constants that limit marks, wars and holdings. Sites
 * keep their atlas id throughout, which is what joins a common row to its detail row and its name.
 * The details of fortresses are built elsewhere and reuse `nameOf`, so both sides point at the
 * same text.
 */
import { constants, keyed, texts } from '@content/define';
import { references, to } from '@content/references';
import { MapCampType, MapItemType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { MapAreaRow, MapLodeRow, MapPostRow, MapRow } from '@/world/tables';
import { AREAS, FORTRESSES, LODES, POSTS, SITES, sitesIn, type Planet, type Site } from './atlas';
import { looksOf } from './looks';
import { humansAt, insectsAt } from './npcLegions';

/**
 * Site names and area names share one range of text ids. They stay apart as long as site ids don't
 * go above 500.
 */
const NAME_TEXTS = 9810000;
const AREA_TEXTS = 9810500;

/** A shield fits its planet. */
const SHIELDS: Record<Planet, string> = { moon: '0.72', sand: '0.78', ice: '0.84', earth: '0.9' };

export const nameOf = ({ id }: Site): number => NAME_TEXTS + id;

const gems = (amount: number) => JSON.stringify([RewardType.RESOURCE, ResourceId.BLUE_GEM, amount]);

/**
 * Fills the row that fortresses, lodes and posts have in common. `look` holds one look id per
 * possible holder, and any camp other than `humans` becomes the insects' side.
 */
function mapRow({ id, area, x, y, camp }: Site, type: MapItemType, look: string[], protectScale: string): MapRow {
  // The share of the way east, from 0 in area 1 to 1 in the last area. It relies on area ids
  // running from 1 to `AREAS.length`. Both camps get a force for that share, whichever of them
  // holds the site.
  const east = (area - 1) / (AREAS.length - 1);
  return {
    id,
    type,
    area,
    location: [String(x), String(y)],
    look,
    objectScale: '1',
    protectScale,
    camp: camp === 'humans' ? MapCampType.HUMEN : MapCampType.MONSTE,
    npcLegion: { [MapCampType.HUMEN]: humansAt(east), [MapCampType.MONSTE]: insectsAt(east) },
  };
}

/**
 * Yields, revenue and the legion level needed all grow with the lode's level: level 3 gives an
 * amount of 30, a bonus of 108 and needs a legion of level 3. The price stays at 100 gems.
 */
const lodes = LODES.map((lode): MapLodeRow => ({
  id: lode.id,
  type: MapItemType.MAP_LODE,
  name: nameOf(lode),
  level: lode.level,
  cost: gems(100),
  resourceId: lode.ore === 'alloy' ? ResourceId.ALLOY : ResourceId.ENERGY,
  amount: 10 * lode.level,
  amountBonus: 36 * lode.level,
  minLegionLevel: lode.level,
  fortressId: lode.fortressIds,
  legionRevenues: lode.level,
}));

/**
 * Price and durability scale with the level: a post of level 2 costs 100 gems and has a durability
 * of 200.
 */
const posts = POSTS.map((post): MapPostRow => ({
  id: post.id,
  type: MapItemType.MAP_LIGATURES,
  name: nameOf(post),
  level: post.level,
  cost: gems(50 * post.level),
  durability: 100 * post.level,
  battleNum: 3,
  militaryRank: 5,
}));

const areas = AREAS.map(({ id, shipLevel, x, y }): MapAreaRow => {
  // `sitesIn` gives sites of different types, but `ObjectId` below keeps just the ids that belong
  // to fortresses.
  const sites = sitesIn(id).map((site) => site.id);
  return {
    id,
    name: AREA_TEXTS + id,
    location: [`${x}`, `${y}`],
    ObjectId: sites.filter((site) => FORTRESSES.some((fortress) => fortress.id === site)),
    prefab: `Area${100 + id}`,
    lockPrefab: `lockArea${100 + id}`,
    unlock: shipLevel,
  };
});

/**
 * The help texts quote `SignNumMax`, `FortressWarNumMax` and `LodeMaxNumForLegion` from the
 * constants below, so renaming one of these keys must be matched there.
 */
export default [
  keyed(ResTableNames.mapCfg, 'id', [
    ...FORTRESSES.map((site) => mapRow(site, MapItemType.MAP_FORTRESS, looksOf(site.planet), SHIELDS[site.planet])),
    ...LODES.map((site) => mapRow(site, MapItemType.MAP_LODE, looksOf(site.ore), '')),
    ...POSTS.map((site) => mapRow(site, MapItemType.MAP_LIGATURES, looksOf('post'), '0.7')),
  ]),
  keyed(ResTableNames.mapLodeCfg, 'id', lodes),
  keyed(ResTableNames.mapPostsCfg, 'id', posts),
  keyed(ResTableNames.mapAreaCfg, 'id', areas),
  ...SITES.map((site) => texts({ [nameOf(site)]: site.name })),
  ...AREAS.map(({ id, name }) => texts({ [AREA_TEXTS + id]: name })),
  constants({
    FortressKernelRange: '[[0,29],[30,99],[100,100]]',
    SignNumMax: '30',
    FortressWarNumMax: '3',
    FortressMaxNumForLegion: '15',
    LodeMaxNumForLegion: '3',
  }),
  references(ResTableNames.mapCfg, { area: to.row(ResTableNames.mapAreaCfg), look: to.row(ResTableNames.mapTypeCfg) }),
  references(ResTableNames.mapLodeCfg, {
    name: to.text,
    cost: to.goods,
    fortressId: to.row(ResTableNames.mapFortressCfg),
  }),
  references(ResTableNames.mapPostsCfg, { name: to.text, cost: to.goods }),
  references(ResTableNames.mapAreaCfg, { name: to.text, ObjectId: to.row(ResTableNames.mapCfg) }),
];
