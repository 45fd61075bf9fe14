import { heroProps } from '@/crew/rules/heroProps';
import type { LeaderRow, TroopRow } from '@/crew/tables';
import type { HeroInfo, LineupInfo, PropMap } from '@/player/messages';
import { PropType, SpriteType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { CELLS } from '@/runtime/rules/cells';
import { sumOf } from '@/runtime/rules/lists';
import { constantOf, textOf } from '@/runtime/rules/lookUps';
import { required } from '@/runtime/rules/records';

/** A hero and his troops as they enter a battle. */
export interface Fighter {
  spriteType: SpriteType;
  cell: number;
  hero: Pick<LeaderRow, 'atkType' | 'atkSkillId' | 'skillId1' | 'skillId2'> & { heroId: number };
  soldier: Pick<TroopRow, 'type'> & { soldierId: number };
  level: number;
  troops: number;
  props: PropMap;
}

export interface ArmyOwner {
  uid: number;
  name: string;
  level: number;
}

export interface Army {
  owner: ArmyOwner;
  fighters: Fighter[];
  /** The share of the losses that is dead; the rest is wounded. */
  deadRate: number;
}

/** A camp of a team battle. */
export interface Team {
  name: string;
  /** In the order of the queue. */
  armies: Army[];
  /** A legion's badge; in a camp war a `MapAffiliationType`. */
  badgeId?: number;
  /** By default as many as have come. */
  maxMembers?: number;
}

type FightingHero = Pick<HeroInfo, 'heroId' | 'level' | 'troops' | 'mainProps'>;

export const troopsOf = ({ fighters }: Army): number => sumOf(fighters, ({ troops }) => troops);

/** A player's lineup. Heroes without troops stay at home. */
export function playerArmy(
  tables: AllTables,
  { uid, name, level }: ArmyOwner,
  cells: LineupInfo['cells'],
  heroes: Record<number, FightingHero>,
): Army {
  const fighters = CELLS.flatMap((cell): Fighter[] => {
    const info = heroes[cells[cell] ?? 0];
    if (!info || info.troops <= 0) return [];
    const hero = required(tables.heroCfg[info.heroId], `hero ${info.heroId}`);
    const soldier = required(tables.soldiersCfg[hero.soldierId], `soldier ${hero.soldierId}`);
    const { troops, mainProps: props } = info;
    return [{ spriteType: SpriteType.ARMY, cell, hero, soldier, level: info.level, troops, props }];
  });
  return { owner: { uid, name, level }, fighters, deadRate: tables.starshipLvCfg[level]?.levelDeadRate ?? 0 };
}

/** A hero with full troops and nothing but his level and these bonuses. */
export function heroAt(tables: AllTables, heroId: number, level: number, bonuses: PropMap = {}): FightingHero {
  const conversion = constantOf(tables, 'CommandConversionArmy');
  const hero = required(tables.heroCfg[heroId], `hero ${heroId}`);
  const soldier = required(tables.soldiersCfg[hero.soldierId], `soldier ${hero.soldierId}`);
  const mainProps = heroProps({ hero, soldier, level, bonuses: [bonuses] }, conversion);
  return { heroId, level, troops: mainProps[PropType.TROOPS_MAX], mainProps };
}

/** Heroes of their owner's level, by cell, with 0 for an empty one. */
export function plainArmy(tables: AllTables, owner: ArmyOwner, heroIds: readonly number[]): Army {
  const cells = Object.fromEntries(heroIds.map((heroId, index) => [index + 1, heroId]));
  const heroes = heroIds.filter(Boolean).map((heroId) => [heroId, heroAt(tables, heroId, owner.level)]);
  return playerArmy(tables, owner, cells, Object.fromEntries(heroes));
}

/** A row of `monsterArmyCfg` at full strength. */
export function monsterArmy(tables: AllTables, monsterArmyId: number): Army {
  const army = required(tables.monsterArmyCfg[monsterArmyId], `monster army ${monsterArmyId}`);
  const conversion = constantOf(tables, 'CommandConversionArmy');
  const fighters = CELLS.flatMap((cell): Fighter[] => {
    const entry = army[`index${cell}`];
    if (entry.length === 0) return [];
    const hero = required(tables.monsterHeroCfg[entry[0]], `monster hero ${entry[0]}`);
    const soldier = required(tables.monsterSoldierCfg[entry[2]], `monster soldier ${entry[2]}`);
    const level = Number(entry[1]);
    const props = heroProps({ hero, soldier, level, bonuses: [army.bonuses ?? {}] }, conversion);
    return [{ spriteType: SpriteType.MONSTER, cell, hero, soldier, level, troops: props[PropType.TROOPS_MAX], props }];
  });
  // Below zero, so that no player is ever taken for the owner.
  const owner = { uid: -monsterArmyId, name: textOf(tables, army.name), level: army.Level };
  return { owner, fighters, deadRate: 1 };
}

/** A row of `monsterForcesCfg` at full strength. */
export function monsterTeam(tables: AllTables, monsterForcesId: number): Team {
  const { name, armies } = required(tables.monsterForcesCfg[monsterForcesId], `monster forces ${monsterForcesId}`);
  return { name: textOf(tables, name), armies: armies.map((id) => monsterArmy(tables, id)) };
}
