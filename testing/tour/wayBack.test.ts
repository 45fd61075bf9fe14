/*
 * Scrolls what can be scrolled on a screen to its middle, lays the ranking over it, closes that
 * again and notes which lists have moved. Trial brings the visit to the screens and gathers the
 * notes, which fail the test at the end.
 */
import { it } from 'vitest';
import { director, ScrollView } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import { Trial } from './Trial';

const { RankPanel } = UIPanelType;

/** What he has room to scroll. */
const scrollables = () =>
  director.root
    .getComponentsInChildren(ScrollView)
    .filter(({ isRunning, maxOffset: { x, y } }) => isRunning && x + y > 4);

const middleOf = ({ maxOffset: { x, y } }: ScrollView) => ({ x: x / 2, y: y / 2 });
const distanceFromMiddle = (view: ScrollView) =>
  Math.abs(view.offset.x - middleOf(view).x) + Math.abs(view.offset.y - middleOf(view).y);

it('whoever comes back from another screen finds each list where he has left it', async () => {
  const trial = await Trial.run(async ({ client, lookout }) => {
    // Where the ranking is already on top, opening it would lead to no other screen.
    if (!SceneMgr.IsMainScene() || UIManager.isTopPanel(RankPanel)) return;
    // A list may be gliding to what the player has chosen.
    await client.play(0.3);
    const lists = scrollables().map((view) => ({ view, start: view.offset }));
    // The middle tells a kept place from a reset one: with 300 to scroll, a list waits at 150, and
    // one thrown back to 0 is 150 off.
    for (const { view } of lists) view.scrollTo(middleOf(view));
    UIManager.showPanel(RankPanel);
    await client.see('RankPanel');
    UIManager.closePanelByType(RankPanel);
    await client.play(0.3);
    for (const { view, start } of lists) {
      if (!view.isValid) continue;
      if (distanceFromMiddle(view) > 4) lookout.note(`"${view.node.name}" has moved`);
      view.scrollTo(start);
    }
  });
  trial.expectNoFaults();
}, 600_000);
