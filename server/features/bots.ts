import { heroProps } from '@/crew/rules/heroProps';
import { PropType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { playerArmy, type Army, type FightingHero } from '@server/battle/armies';
import { required } from '@server/battle/Rulebook';

/** A commander whom the server plays, so that nobody is alone on it. */
export interface Bot {
  uid: number;
  name: string;
  level: number;
  headId: number;
  /** In the order in which they join the lineup. */
  crew: readonly number[];
}

const FIRST_UID = 900_000_001;
const LINEUP_CELLS = [2, 1, 3, 5, 4];

const CREWS: [name: string, crew: [number, ...number[]]][] = [
  ['夜航西飞', [1018, 1008, 1001, 1022, 1024]],
  ['老沃的扳手', [1023, 1026, 1022, 1004, 1012]],
  ['甜点赌徒', [1005, 1019, 1042, 1013, 1030]],
  ['第七舱的猫', [1029, 1036, 1010, 1038, 1027]],
];

export const BOTS: readonly Bot[] = CREWS.map(([name, crew], index) => ({
  uid: FIRST_UID + index,
  name,
  level: 1,
  headId: crew[0],
  crew,
}));

export const isBot = (uid: number): boolean => BOTS.some((bot) => bot.uid === uid);

/** The first `size` of the bot's heroes, all at one level and at full strength. */
export function botArmy(tables: AllTables, bot: Bot, size: number, level: number): Army {
  const conversion = required(tables.constValueCfg.CommandConversionArmy, 'CommandConversionArmy').value;
  const cells: Record<number, number> = {};
  const heroes: Record<number, FightingHero> = {};
  for (const [index, cell] of LINEUP_CELLS.slice(0, size).entries()) {
    const hero = required(tables.heroCfg[bot.crew[index] ?? 0], `hero ${index + 1} of ${bot.name}`);
    const soldier = required(tables.soldiersCfg[hero.soldierId], `soldier ${hero.soldierId}`);
    const mainProps = heroProps({ hero, soldier, level }, conversion);
    cells[cell] = hero.heroId;
    heroes[hero.heroId] = { heroId: hero.heroId, level, troops: mainProps[PropType.TROOPS_MAX], mainProps };
  }
  return playerArmy(tables, bot, cells, heroes);
}
