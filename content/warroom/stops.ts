import { DungeonDifficultyType } from '@/runtime/config/ClientEnum';
import { CHAPTERS, placesOf, STEPS, type Land, type Place } from './atlas';

const ELITE_EVERY = 4;

/** What kind of fight a dungeon is. */
export type Rank = 'normal' | 'elite' | 'boss' | 'timed' | 'team';

export const DIFFICULTIES: Record<Rank, DungeonDifficultyType> = {
  normal: DungeonDifficultyType.Normal,
  elite: DungeonDifficultyType.Elite,
  boss: DungeonDifficultyType.Boss,
  timed: DungeonDifficultyType.Normal,
  team: DungeonDifficultyType.Boss,
};

/** A dungeon as the curves see it. */
export interface Stop extends Place {
  chapter: number;
  land: Land;
  rank: Rank;
  /** Steps along the whole main line; a side dungeon has the mile of the one that opens it. */
  mile: number;
}

function rankOf({ kind, step }: Place): Rank {
  if (kind !== 'main') return kind;
  if (step === STEPS) return 'boss';
  return step % ELITE_EVERY === 0 ? 'elite' : 'normal';
}

export const STOPS: readonly Stop[] = CHAPTERS.flatMap(({ chapter, land }) =>
  placesOf(chapter).map((place) => ({
    ...place,
    chapter,
    land,
    rank: rankOf(place),
    mile: (chapter - 1) * STEPS + place.step,
  })),
);

/** The n-th of a list that begins anew at its end. */
export const inTurn = <T>(list: readonly [T, ...T[]], n: number): T => list[n % list.length] ?? list[0];
