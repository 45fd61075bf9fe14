/*
 * Plays the strip of heads with a simulated finger in both its modes, lineup and college.
 * `startStrip` mounts it, stands in for the screen around it and records what the strip reports.
 * The tests then compare those records and the visible heads with what is expected, often several
 * values in one array so that a failure shows them together.
 */
import { describe, expect, it } from 'vitest';
import { Animation, type Point } from '@/engine';
import { finger } from '@/engine/headless';
import { HeroSortViewType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { WidgetText } from '@/ui/WidgetText';
import { CREW, startCrewClient } from '@testing/features/crewClient';
import { mount } from '@testing/mount';
import { HeroSortView, HeroStrip } from './HeroSortView';
import { LineupItem } from './LineupItem';

const { rareGunner, legendMedic, epicRaider } = CREW;

/**
 * Returns the running strip with its records. `selections` starts recording before the first draw,
 * so it also holds the selection that the strip makes by itself.
 */
async function startStrip(type: HeroSortViewType, visitHeroId = 0) {
  const { client } = await startCrewClient();
  const strip = mount(HeroSortView, <HeroStrip width={414} height={260} />);
  const selections = client.record(CustomEvents.ArmyHeadClickArmy);
  const drags: { horizontal: boolean; at?: Point; end?: [Point | null, number] }[] = [];
  // Draws all the player's heroes unless a test passes a shorter list to force a redraw.
  const show = (data = Object.values(ModelMgr.PlayerModel.getHeroData())) =>
    strip.refreshWithOutData({
      type,
      data,
      // The newest drag goes to the front, so `drags[0]` is the one in progress. A sideways drag
      // stops the scrolling and hides the hero, as the strip expects of its user; any other leaves
      // the list free to scroll.
      touchStartCb(horizontal, rows, position) {
        drags.unshift({ horizontal });
        if (!horizontal) return;
        strip.setSvState(false);
        strip.hideMovingHeroItem(rows[position]?.heroId ?? 0);
      },
      // Without a drag the values land in a throwaway object, so a stray call adds no record.
      touchMoveCb: (at) => Object.assign(drags[0] ?? {}, { at }),
      touchCancelCb: (...end) => Object.assign(drags[0] ?? {}, { end }),
    });
  // The visitor must be set before `init`, which reads him, and `init` must run before `show`,
  // which looks for him among the rows.
  ModelMgr.MilitaryCcollegeModel.setVisitHeroId(visitHeroId);
  strip.init();
  show();
  await client.play(0.1);
  // The strip keeps spare entries and switches them off, so the active ones are those on show.
  const entries = () => strip.node.getComponentsInChildren(LineupItem).filter(({ node }) => node.active);
  const heroesWith = (test: (entry: LineupItem) => unknown) =>
    entries()
      .filter(test)
      .map((entry) => entry.getHeroId());
  return { client, strip, show, drags, selections, heroesWith };
}

describe('the strip of a lineup', () => {
  // The border lies between 58° and 62° from the horizontal: below it the hero is dragged, above
  // it the list scrolls.
  it.each([
    [0, true],
    [45, true],
    [58, true],
    [62, false],
    [90, false],
  ])('takes a quick drag at %d° as sideways: %s', async (degrees, horizontal) => {
    const { client, strip, drags } = await startStrip(HeroSortViewType.Lineup);
    // The finger travels 60 to the left at 0° and 60 upwards at 90°. At 62° it goes about 28 left
    // and 53 up, which already counts as scrolling.
    const angle = (degrees * Math.PI) / 180;
    finger.down(await client.see('考尔'));
    finger.moveBy({ x: -60 * Math.cos(angle), y: 60 * Math.sin(angle) }, 1);
    // Checked while the finger is still down: the list has moved exactly when the drag was not
    // sideways.
    expect([drags.map((drag) => drag.horizontal), strip.scrollView.offset.y > 0]).toEqual([[horizontal], !horizontal]);
    finger.up();
    await client.play();
    // A drag that became a scroll has to end with null for its place. Neither kind may open the
    // hero's page as a tap would.
    expect([drags[0]?.end?.[0] !== null, client.find('HeroDetailPanel')]).toEqual([horizontal, undefined]);
  });

  // Both endings must restore the strip; they differ in the place reported, the last point or
  // null.
  it.each([
    ['a release', finger.up, { x: 200, y: 300 }],
    ['a cancelled touch', finger.cancel, null],
  ])('holds the same hero through a redraw, and is itself again after %s', async (_, end, place) => {
    const { client, strip, show, drags, heroesWith } = await startStrip(HeroSortViewType.Lineup);
    finger.down(await client.see('考尔'));
    finger.moveTo({ x: 200, y: 300 });
    // The redraw during the drag leaves two heroes and may give them other entries, so the hidden
    // one must be found again by id.
    show(
      Object.values(ModelMgr.PlayerModel.getHeroData()).filter(
        ({ heroId }) => heroId === rareGunner || heroId === epicRaider,
      ),
    );
    // `Boolean` accepts every entry, so this lists all visible heroes: the dragged one is missing.
    expect([heroesWith(Boolean), drags[0]?.at]).toEqual([[epicRaider], { x: 200, y: 300 }]);
    end();
    expect([drags[0]?.end, heroesWith(Boolean), strip.scrollView.enabled]).toEqual([
      [place, rareGunner],
      [epicRaider, rareGunner],
      true,
    ]);
  });

  it('opens and closes its filter without announcing a panel', async () => {
    const { client } = await startStrip(HeroSortViewType.Lineup);
    const announced = [client.record(CustomEvents.PanelShow), client.record(CustomEvents.PanelClosed)];
    // The first round confirms and the second cancels, since both ways of closing must stay
    // silent.
    for (const key of [WidgetText.FilterConfirm, WidgetText.FilterCancel]) {
      for (const target of ['筛选', caption(key)]) await client.tap(target);
    }
    expect([client.find('ChooseArmyView'), announced.flat().length]).toEqual([undefined, 0]);
  });

  it('starts from the top in a new order, and keeps its place through a redraw', async () => {
    const { client, strip, show } = await startStrip(HeroSortViewType.Lineup);
    strip.scrollView.scrollTo({ y: 40 });
    // A plain redraw must not scroll, whereas the new order below goes through `refreshFromTop`.
    show();
    expect(strip.scrollView.offset.y).toBe(40);
    await client.tap('名称');
    expect(strip.scrollView.offset.y).toBeCloseTo(0);
  });

  it('opens a hero’s page on a tap, also with a trembling finger', async () => {
    const { client, drags } = await startStrip(HeroSortViewType.Lineup);
    // The finger strays by 5 in all, from 4 and 3, which is too little for a drag.
    await client.drag('考尔', { by: { x: 4, y: 3 } });
    await client.see('考尔', await client.see('HeroDetailPanel'));
    expect(drags).toEqual([]);
  });
});

describe('the strip of the college', () => {
  it('selects the visitor, then whoever is tapped, and the first when the filter hides him', async () => {
    const { client, selections, heroesWith } = await startStrip(HeroSortViewType.Science, rareGunner);
    const selected = () => heroesWith(({ head }) => head.selection.active);
    // An announcement holds the position and then the id: by level the visitor stands third, at
    // position 2.
    expect([selected(), selections]).toEqual([[rareGunner], [[2, rareGunner]]]);
    await client.tap('黑泽隼');
    // The new order moves the heads, so this shows that the selection follows the hero and not the
    // position.
    await client.tap('名称');
    expect(selected()).toEqual([epicRaider]);
    for (const target of ['筛选', 'A级', caption(WidgetText.FilterConfirm)]) await client.tap(target);
    // The changed filter drops the selected hero, so the first of the rest is selected and
    // announced with position 0.
    expect([selected(), selections.at(-1)]).toEqual([[legendMedic], [0, legendMedic]]);
  });

  it('opens a hero’s page on a long press only', async () => {
    const { client } = await startStrip(HeroSortViewType.Science);
    await client.tap('考尔');
    expect(client.find('HeroDetailPanel')).toBeUndefined();
    finger.down(await client.see('考尔'));
    // The finger rests for 1.6 before it is lifted, long enough to count as a long press.
    await client.play(1.6);
    finger.up();
    await client.see('考尔', await client.see('HeroDetailPanel'));
  });

  it('lights up the hero whose values have risen, once', async () => {
    const { client, heroesWith } = await startStrip(HeroSortViewType.Science);
    const lit = () => heroesWith(({ node }) => node.getComponentInChildren(Animation)?.isRunning);
    EventMgr.emit(CustomEvents.ArmyHeadPropUp, epicRaider);
    await client.play();
    expect(lit()).toEqual([epicRaider]);
    // By now the effect must have ended by itself, with nothing having switched it off.
    await client.play(3);
    expect(lit()).toEqual([]);
  });
});
