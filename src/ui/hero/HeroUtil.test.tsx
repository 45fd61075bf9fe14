/*
 * Checks the sorting against five invented heroes and the pictures against the client's real
 * assets. The sorting tests replace the hero table and the lineup, so their orders can be worked
 * out from `CREW` alone. The picture tests watch one sprite through several requests, where the
 * order of calls and the loading times matter.
 */
import { describe, expect, it, vi } from 'vitest';
import { assets, Sprite } from '@/engine';
import { prefabLibrary } from '@/runtime/assets/prefabLibrary';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { ModelClient } from '@testing/ModelClient';
import { mount } from '@testing/mount';
import * as HeroUtil from './HeroUtil';

describe('sorting', () => {
  // Hero id → quality, place in name order, level.
  const CREW = { 1: [4, 5, 10], 2: [2, 1, 30], 3: [4, 2, 10], 4: [1, 4, 10], 5: [3, 3, 1] } as const;
  // Quality and name order are left out because the sorters must look them up in the table.
  const crew = () =>
    Object.entries(CREW).map(([id, [, , level]]) => ({ heroId: Number(id), level, sortFirstFlag: false }));

  // The client starts first, then the invented rows are adopted and the lineup is answered by the
  // spy.
  async function startWithLineup(...lineup: number[]): Promise<void> {
    await ModelClient.start();
    const rows = Object.entries(CREW).map(([id, [quality, nameSort]]) => [id, { quality, nameSort }]);
    ResTableMgr.adopt({ heroCfg: Object.fromEntries(rows) });
    vi.spyOn(ModelMgr.PlayerModel, 'isLineupedHeroId').mockImplementation((id) => lineup.includes(id));
  }

  // With 1 the highest level leads: hero 2 at 30, then 3, 1 and 4 at 10, then 5 at 1. The three
  // equals keep their order with -1 too, so the direction does not turn ties. Flagged heroes
  // precede the lineup, and the lineup precedes the rest: in the last case 4 leads 5 by level,
  // although 5 is in the lineup.
  it.each([
    ['sortLv', 1, [], [], [2, 3, 1, 4, 5]],
    ['sortLv', -1, [], [], [5, 3, 1, 4, 2]],
    ['sortQuality', -1, [], [], [4, 2, 5, 3, 1]],
    ['sortNameIndex', -1, [], [], [1, 4, 5, 3, 2]],
    ['sortLv', 1, [5], [], [5, 2, 3, 1, 4]],
    ['sortLv', 1, [5, 1], [5, 4], [4, 5, 1, 2, 3]],
  ] as const)(
    '%s(%d) with the lineup %j and the flagged %j',
    async (sort, dir, lineup, flagged: readonly number[], order) => {
      await startWithLineup(...lineup);
      const heroes = crew().map((hero) => ({ ...hero, sortFirstFlag: flagged.includes(hero.heroId) }));
      HeroUtil[sort](dir, heroes);
      // The passed array itself must have been reordered.
      expect(heroes.map(({ heroId }) => heroId)).toEqual(order);
    },
  );

  it('ids are sorted by their rows alone, into a new list', async () => {
    await startWithLineup(4);
    // Frozen, so that a sort in place would throw. Hero 4 is in the lineup, yet comes last by
    // quality, because ids are sorted without regard to it.
    const ids = Object.freeze([1, 2, 3, 4, 5]);
    expect(HeroUtil.sortQualityByHeroId(1, ids)).toEqual([3, 1, 5, 2, 4]);
    expect(HeroUtil.sortNameIndexByHeroId(1, ids)).toEqual([2, 3, 5, 4, 1]);
  });
});

describe('pictures', () => {
  it('a head is mirrored on request, and empty for an unknown hero', async () => {
    const { client } = await ModelClient.start();
    const sprite = mount(Sprite, <Sprite />);
    HeroUtil.setHeroIconAddress(1005, sprite, true);
    await client.until(() => sprite.texture);
    // Hero 7 is unknown and empties the sprite. This call does not ask for mirroring, and the
    // scale of -1 from the first one stays.
    HeroUtil.setHeroIconAddress(7, sprite);
    expect([sprite.texture, sprite.node.scaleX]).toEqual([null, -1]);
  });

  it('a card stays until the next has come, and a late one is dropped', async () => {
    const { client } = await ModelClient.start();
    const sprite = mount(Sprite, <Sprite />);
    // Fetched beforehand, so that the card of 1005 is there at once while that of 1018 still has
    // to load.
    const card = await assets.picture.fetch('Atlas/BigTextures/HeroCard/1005');
    HeroUtil.setHeroCardAddress(1005, sprite);
    HeroUtil.setHeroCardAddress(1018, sprite);
    expect(sprite.texture).toBe(card);
    // Going back to 1005 makes the pending request for 1018 outdated; once all has settled, it
    // must not have replaced the card.
    HeroUtil.setHeroCardAddress(1005, sprite);
    await client.settle();
    expect(sprite.texture).toBe(card);
  });

  it('every figure of the tables shows its own hero, whose lights breathe', async () => {
    const { client } = await ModelClient.start();
    const figureOf = async (ske: string) => (await prefabLibrary.fetch(`./Prefabs/Ske/${ske}`)).instantiate().node;
    for (const { ske, heroId } of [
      ...ResTableMgr.rows(ResTableNames.heroCfg),
      ...ResTableMgr.rows(ResTableNames.initialHeroCfg),
    ]) {
      expect((await figureOf(ske)).requireComponent(Sprite).picture).toBe(`Atlas/BigTextures/HeroDraw/${heroId}`);
    }

    const glow = mount(Sprite, await figureOf('hero_1005_ske')).node.find('Glow');
    await client.play(1.6);
    // The glow is at half of 255 after 1.6 and near zero after 3.2, each within half a unit.
    expect(glow?.opacity).toBeCloseTo(127.5, 0);
    await client.play(1.6);
    expect(glow?.opacity).toBeCloseTo(0, 0);
  });
});
