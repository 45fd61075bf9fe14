import type { Episode } from './Episode';
import { LIGHTHOUSE } from './lighthouse';
import { NIGHT } from './night';
import { QUEENS } from './queens';
import { SIGNAL } from './signal';

/** Four acts of five chapters. A chapter lists its dungeons by id: the sixth is timed, the eighteenth is for teams. */
const STORY = [...SIGNAL, ...LIGHTHOUSE, ...QUEENS, ...NIGHT];

export function episodeOf(dungeonId: number): Episode {
  const episode = STORY[Math.floor(dungeonId / 100) - 1]?.[(dungeonId % 100) - 1];
  if (!episode) throw new Error(`Dungeon ${dungeonId} has no story`);
  return episode;
}
