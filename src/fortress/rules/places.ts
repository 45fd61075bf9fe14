import type { PagePlace } from '@/fortress/messages';
import type { AboriginesGroundRow, FortressResourceRow, LocationRow, MonsterGroundRow } from '@/fortress/tables';
import { FortressResType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';

// What the tables put where in a fortress. An unknown fortress has no places.

export const isAt =
  ({ page, index }: PagePlace) =>
  (other: PagePlace): boolean =>
    other.page === page && other.index === index;

/** Those of one page, which the houses and the resources share. */
export function locationsOf(tables: AllTables, fortressId: number): LocationRow[] {
  const set = tables.mapFortressCfg[fortressId]?.locationSet;
  return tables.locationSetCfg.filter(({ id }) => id === set);
}

export function monsterPlacesOf(tables: AllTables, fortressId: number): MonsterGroundRow[] {
  const ground = tables.mapFortressCfg[fortressId]?.monsterGroundId;
  return tables.fortressMonsterGroundCfg.filter(({ groundId }) => groundId === ground);
}

/** The places among the houses that belong to the insects. */
export function nestsOf(tables: AllTables, fortressId: number): AboriginesGroundRow[] {
  const ground = tables.mapFortressCfg[fortressId]?.aboriginesGroundId;
  return tables.fortressAboriginesGroundCfg.filter(({ groundId }) => groundId === ground);
}

export function resourceAt(
  tables: AllTables,
  fortressId: number,
  type: FortressResType,
  index: number,
): FortressResourceRow | undefined {
  const fortress = tables.mapFortressCfg[fortressId];
  const set = type === FortressResType.ALLOY ? fortress?.alloySet : fortress?.energySet;
  const place = tables.resourceSetCfg.find((row) => row.id === set && row.index === index);
  return place && tables.fortressResourceCfg[place.mapLodeId];
}

/** 0 for points that fall in no range. On a shared bound the higher level counts. */
export const evolveLevelOf = ({ evolvePointsCfg }: AllTables, points: number): number =>
  Object.values(evolvePointsCfg).findLast(
    ({ pointsLower, pointsUpper }) => points >= pointsLower && points <= pointsUpper,
  )?.id ?? 0;
