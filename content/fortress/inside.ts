/*
 * Derives what lies inside a fortress from two facts: its position in the atlas, which gives the
 * ids, and its land, which gives backgrounds, music and battle scene. The sibling files build
 * their rows from the same helpers, so their ids meet those that insideOf hands out.
 */
import { listed } from '@content/define';
import { references, to } from '@content/references';
import { STOPS } from '@content/warroom/stops';
import { FORTRESSES, type Land } from '@content/world/atlas';
import type { FortressInside, Location } from '@/fortress/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { CELL_PLACES, type GroundPlace } from './places';

/**
 * Pass the atlas's own objects: numberOf searches by identity, so a copy would get number 0.
 */
export type Fortress = (typeof FORTRESSES)[number];

/**
 * One set of cell positions serves all fortresses.
 */
const LOCATION_SET = 1;

/** `music` is the step from a track's first landscape in `bgmCfg`. */
const LANDS: Record<Land, { ground: string; music: number; scene: string }> = {
  plain: { ground: 'pingyuan', music: 0, scene: 'field-jungle' },
  desert: { ground: 'huangmo', music: 1, scene: 'huangmo_map' },
  blood: { ground: 'xueyuan', music: 2, scene: 'field-hive' },
};

/** From 1, from west to east: the id of its grounds. */
export const numberOf = (fortress: Fortress): number => FORTRESSES.indexOf(fortress) + 1;

export const sceneOf = ({ land }: Fortress): string => LANDS[land].scene;

/**
 * The table holds coordinates as strings: [-440, 140] becomes ['-440', '140'].
 */
export const locationOf = ([x, y]: GroundPlace): Location => [String(x), String(y)];

export function insideOf(fortress: Fortress): FortressInside {
  // Fortress 3 gets energy set 31 and alloy set 32.
  const number = numberOf(fortress);
  const { ground, music } = LANDS[fortress.land];
  // `dungeonId` is the boss stop of the chapter one below the fortress's number, or 0 where there
  // is no such stop.
  return {
    locationSet: LOCATION_SET,
    energySet: 10 * number + 1,
    alloySet: 10 * number + 2,
    monsterGroundId: number,
    aboriginesGroundId: number,
    liveAreaBg: `fortressHuman_${ground}01`,
    liveZergAreaBg: `fortressZerg_${ground}01`,
    resAreaBg: `fortressRes_${ground}01`,
    monsterAreaBg: `fortressMonster_${ground}01`,
    humanAreaBgm: 4001 + music,
    zergAreaBgm: 5001 + music,
    monsterAreaBgm: 6001 + music,
    collectionAreaBgm: 7001 + music,
    facilityId: {},
    dungeonId: STOPS.find(({ chapter, rank }) => chapter === number - 1 && rank === 'boss')?.dungeonId ?? 0,
  };
}

const toGround = to.asset('TiledMap/ChapterMap/');
const toMusic = to.row(ResTableNames.bgmCfg);

/**
 * Sets and grounds span many rows under one shared id, so their references name the column to
 * match.
 */
export default [
  references(ResTableNames.starshipLvCfg, { starshipIcon: to.frame('Atlas/FortressItem') }),
  listed(
    ResTableNames.locationSetCfg,
    CELL_PLACES.map((place, index) => ({ id: LOCATION_SET, num: index + 1, location: locationOf(place) })),
  ),
  references(ResTableNames.mapFortressCfg, {
    alloySet: to.row(ResTableNames.resourceSetCfg, 'id'),
    energySet: to.row(ResTableNames.resourceSetCfg, 'id'),
    monsterGroundId: to.row(ResTableNames.fortressMonsterGroundCfg, 'groundId'),
    aboriginesGroundId: to.row(ResTableNames.fortressAboriginesGroundCfg, 'groundId'),
    liveAreaBg: toGround,
    liveZergAreaBg: toGround,
    resAreaBg: toGround,
    monsterAreaBg: toGround,
    humanAreaBgm: toMusic,
    zergAreaBgm: toMusic,
    collectionAreaBgm: toMusic,
    monsterAreaBgm: toMusic,
    dungeonId: to.row(ResTableNames.dungeonCfg),
  }),
];
