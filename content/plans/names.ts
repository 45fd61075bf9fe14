import titles from '@content/arena/titles';
import { CAST } from '@content/crew/cast';
import { assemble } from '@content/load';
import ranks from '@content/rank/ranks';
import facilities from '@content/starship/facilities';
import { TWIGS } from '@content/starship/research/tree';
import { STOPS } from '@content/warroom/stops';
import { episodeOf } from '@content/warroom/story';
import { textOf } from '@/runtime/rules/lookUps';

const tables = assemble({ facilities, ranks, titles });

/** A plan that asks for something which the game doesn't have stops the build. */
export function known<T>(found: T | undefined, what: string): T {
  if (found === undefined) throw new Error(`A plan asks for ${what}, which does not exist`);
  return found;
}

const reached = (level: number, top: number, name: string): string =>
  known(level <= top ? name : undefined, `level ${level} of ${name}`);

export function facility(id: number, level: number): string {
  const { name, maxLv } = known(tables.facilityCfg[id], `facility ${id}`);
  return reached(level, maxLv, textOf(tables, name));
}

export function technology(id: number, level: number): string {
  const twig = known(
    TWIGS.find((one) => one.id === id),
    `technology ${id}`,
  );
  const [name, maxLv] = twig.discovery;
  return reached(level, maxLv, name);
}

export function dungeon(id: number): string {
  const stop = known(
    STOPS.find(({ dungeonId }) => dungeonId === id),
    `dungeon ${id}`,
  );
  const [name] = episodeOf(id);
  return stop.kind === 'main' ? `${stop.chapter}-${stop.step}“${name}”` : `“${name}”`;
}

export function arenaTitle(id: number): string {
  const { titleName, titleUnderName } = known(tables.arenaCfg[id], `the arena's title ${id}`);
  return textOf(tables, titleName) + textOf(tables, titleUnderName);
}

export const rank = (id: number): string => textOf(tables, known(tables.militaryRankCfg[id], `rank ${id}`).rankName);

export const officer = (id: number): string =>
  known(
    CAST.find(({ heroId }) => heroId === id),
    `officer ${id}`,
  ).name;
