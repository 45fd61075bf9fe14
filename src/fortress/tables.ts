import type {
  ActorStaticsType,
  BattleParticipationType,
  FortressMonsterType,
  FortressResBuffType,
} from '@/runtime/config/CommonEnum';

/** From the middle of the screen. */
export type Location = readonly [x: string, y: string];

/** The columns of `mapFortressCfg` that tell what lies inside. */
export interface FortressInside {
  locationSet: number;
  alloySet: number;
  energySet: number;
  /** 0 for none. */
  monsterGroundId: number;
  aboriginesGroundId: number;
  /** Tiled maps. The houses have another while the insects hold them. */
  liveAreaBg: string;
  liveZergAreaBg: string;
  resAreaBg: string;
  monsterAreaBg: string;
  /** `bgmCfg` ids. */
  humanAreaBgm: number;
  zergAreaBgm: number;
  collectionAreaBgm: number;
  monsterAreaBgm: number;
  /** What it takes to move in: levels by facility id, and a dungeon of the main line (0 for none). */
  facilityId: Readonly<Record<number, number>>;
  dungeonId: number;
}

/** A place that every page has. */
export interface LocationRow {
  /** The group of places. */
  id: number;
  /** From 1: the key of a page's records. */
  num: number;
  location: Location;
}

/** Which resource lies at a place of a collection area. */
export interface ResourceSetRow {
  id: number;
  index: number;
  /** A `fortressResourceCfg` id. */
  mapLodeId: number;
}

/** What the three kinds of fight in a fortress have in common. */
export interface FightRow {
  /** For a team, a `monsterForcesCfg` id. */
  monsterArmyId: number;
  costMilitaryOrders: number;
  /** The battlefield. */
  scene: string;
  heroExp: number;
  /** "[[dropId, weight], …]" */
  dropRandom: string;
}

/** Its army guards it while it is free; its drop comes with a collection that has run to the end. */
export interface FortressResourceRow extends FightRow {
  id: number;
  name: number;
  level: number;
  lodeType: ActorStaticsType.ENERGY_COLLECT | ActorStaticsType.ALLOY_COLLECT;
  /** A minute. */
  amount: number;
  /** In milliseconds. */
  maxTime: number;
  picture: string;
}

/** An effect that a collector may choose. */
export interface ResourceReserveRow {
  id: FortressResBuffType;
  name: number;
  /** Its strength, in ten-thousandths. */
  param: number;
  /** A `resourceCfg` id. */
  iconid: number;
  /** Text ids: in a few words, in a sentence, and as an offer with its figures. */
  textidTask: number;
  textidDscr: number;
  textidCalcu: number;
}

/** A place of a fortress to which insects return. */
export interface GroundRow {
  id: number;
  groundId: number;
  page: number;
  index: number;
  /** Milliseconds for which it stays empty. */
  refreshTime: number;
}

export interface MonsterGroundRow extends GroundRow {
  monsterGroupId: number;
  location: Location;
}

export interface MonsterGroupRow extends FightRow {
  monsterId: number;
  monsterGroupId: number;
  monsterType: FortressMonsterType;
  participation: BattleParticipationType;
  /** A big picture under "WarRoomMapIcon/". */
  picture: string;
  /** The defeats that a fresh one can take. */
  attackableCount: number;
  describe: number;
}

export interface AboriginesGroundRow extends GroundRow {
  aboriginesGroupId: number;
}

export interface AboriginesGroupRow extends FightRow {
  aboriginesId: number;
  aboriginesGroupId: number;
  npcLegionId: number;
  /** A frame of the atlas `Fortress`. */
  picture: string;
  evolvePoint: number;
  durability: number;
  /** What a victory adds to the exploit box. */
  exploit: number;
}

export interface EvolvePointsRow {
  id: number;
  pointsLower: number;
  pointsUpper: number;
}

/** A stage of the exploit box. */
export interface ExploitRewardRow {
  id: number;
  score: number;
  /** A drop id. */
  reward: number;
  /** A frame of the atlas `Goods`. */
  icon: string;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    locationSetCfg: LocationRow;
    resourceSetCfg: ResourceSetRow;
    fortressResourceCfg: FortressResourceRow;
    resourceReserveCfg: ResourceReserveRow;
    fortressMonsterGroundCfg: MonsterGroundRow;
    fortressMonsterGroupCfg: MonsterGroupRow;
    fortressAboriginesGroundCfg: AboriginesGroundRow;
    fortressAboriginesGroupCfg: AboriginesGroupRow;
    evolvePointsCfg: EvolvePointsRow;
    exploitRewardCfg: ExploitRewardRow;
  }
}
