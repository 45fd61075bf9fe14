import titles from '@content/arena/titles';
import { CAST } from '@content/crew/cast';
import { assemble } from '@content/load';
import ranks from '@content/rank/ranks';
import facilities from '@content/starship/facilities';
import { TWIGS } from '@content/starship/research/tree';
import { STOPS } from '@content/warroom/stops';
import { episodeOf } from '@content/warroom/story';
import { FORTRESSES } from '@content/world/atlas';
import { textOf } from '@/runtime/rules/lookUps';

const tables = assemble({ facilities, ranks, titles });

/** A plan that asks for something which the game doesn't have stops the build. */
export function known<T>(found: T | undefined, what: string): T {
  if (found === undefined) throw new Error(`A plan asks for ${what}, which does not exist`);
  return found;
}

const one = <T>(list: readonly T[], fits: (each: T) => boolean, what: string): T => known(list.find(fits), what);

export function facility(id: number, level: number): string {
  const { name, facilityUpCfg } = known(tables.facilityCfg[id], `facility ${id}`);
  known(facilityUpCfg[level], `level ${level} of facility ${id}`);
  return level === 1 ? `建成${textOf(tables, name)}` : `${textOf(tables, name)}升到${level}级`;
}

export const technology = (id: number): string => one(TWIGS, (twig) => twig.id === id, `technology ${id}`).discovery[0];

export function dungeon(id: number): string {
  const stop = one(STOPS, ({ dungeonId }) => dungeonId === id, `dungeon ${id}`);
  const [name] = episodeOf(id);
  return stop.kind === 'main' ? `打赢${stop.chapter}-${stop.step}“${name}”` : `组队打赢“${name}”`;
}

export function arenaTitle(id: number): string {
  const { titleName, titleUnderName } = known(tables.arenaCfg[id], `the arena's title ${id}`);
  return textOf(tables, titleName) + textOf(tables, titleUnderName);
}

/** The nearest fortress of ours that docks a ship of this level. */
export const harbour = (level: number) =>
  one(FORTRESSES, ({ camp, upgradeMaxLevel }) => camp === 'humans' && upgradeMaxLevel >= level, `a dock for ${level}`);

export const rank = (id: number): string => textOf(tables, known(tables.militaryRankCfg[id], `rank ${id}`).rankName);

export const officer = (id: number): string => one(CAST, ({ heroId }) => heroId === id, `officer ${id}`).name;
