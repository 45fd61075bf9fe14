/*
 * Checks the finished research tables against each other after one load of the whole content,
 * which both tests share. The first plays the tree through from nothing, the second compares the
 * drawn lines with the prerequisites.
 */
import { expect, it } from 'vitest';
import { levelsIn, TreePiece } from '@/starship/rules/research';
import { loadContent } from '@content/load';

const { techCfg, techUICfg, techLineCfg, facilityCfg } = await loadContent();
const technologies = Object.values(techCfg);

it('every level of every technology can be reached', () => {
  const reached: Record<number, number> = {};
  const nextOpen = () =>
    technologies.find(({ technologyId, techLevelCfg }) => {
      const next = techLevelCfg[(reached[technologyId] ?? 0) + 1];
      return (
        next &&
        levelsIn(next.preposeFacility).every(({ id, level }) => (facilityCfg[id]?.maxLv ?? 0) >= level) &&
        levelsIn(next.preposeTechnology).every(({ id, level }) => (reached[id] ?? 0) >= level)
      );
    });
  // Each pass raises one technology by one level, so the loop ends once nothing more is open.
  // Technologies that wait for each other in a circle would stay below maxLv and fail the
  // comparison.
  for (let open = nextOpen(); open; open = nextOpen())
    reached[open.technologyId] = (reached[open.technologyId] ?? 0) + 1;
  expect(reached).toEqual(Object.fromEntries(technologies.map(({ technologyId, maxLv }) => [technologyId, maxLv])));
  expect(technologies).toHaveLength(33);
});

it('the drop that ends on a tile lights with exactly the technologies that the tile waits for', () => {
  const drops = [TreePiece.LeftDrop, TreePiece.MiddleDrop, TreePiece.RightDrop];
  for (const places of Object.values(techUICfg).map(({ techShowCfg }) => Object.values(techShowCfg))) {
    for (const { key, group, col } of places) {
      const above = places.filter((place) => place.group === group - 1).flatMap(({ show }) => show);
      // Columns count from 1, hence col - 1. The top box has no drop above it, and its {} matches
      // its empty prerequisites.
      const drop = above.map((id) => techLineCfg[id]).find((piece) => piece?.lineId === drops[col - 1]);
      expect(drop?.unlock ?? {}, `technology ${key}`).toEqual(techCfg[key]?.techLevelCfg[1]?.preposeTechnology);
    }
  }
});
