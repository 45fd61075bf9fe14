import { it } from 'vitest';
import { UIManager } from '@/ui/UIManager';
import { VETERANS_ROADS } from './roads';
import { panelOf, stopsOf } from './Tour';
import { Trial } from './Trial';

const LATE_SECONDS = 2;
/** It tells what he has got, wherever he is. */
const WELCOME = 'RewardInfoPanel';
/** He goes there without an answer. */
const ELSEWHERE = stopsOf(Object.values(VETERANS_ROADS).flat()).filter(({ name }) => name === 'BackpackPanel');

it('an answer that comes when the player is elsewhere changes nothing that he sees', async () => {
  const trial = await Trial.run(async ({ client, traveller, tour, lookout }, stop, trail) => {
    await tour.quit(stop, trail);
    for (const move of stop.road.slice(0, -1)) await tour.make(move);
    const release = client.traffic.hold();
    for (const move of stop.road.slice(-1)) await tour.make(move);
    await client.play(0.5);
    if (UIManager.uiPanelManager.commonMaskNode.active) {
      // He is made to wait for it.
      release();
      await traveller.see(panelOf(stop));
      return undefined;
    }
    if (await tour.canSee(stop)) await tour.quit(stop, trail);
    await tour.goTo(ELSEWHERE);
    await client.play(LATE_SECONDS);
    const before = await tour.openPanels();
    release();
    await client.play(1);
    const opened = (await tour.openPanels()).filter((name) => name !== WELCOME && !before.includes(name));
    if (opened.length > 0) lookout.note(`${opened.join()} opens though he has left`);
    lookout.lookAround();
    await tour.goTo(stop.beyond.length > 0 ? [...trail, stop] : trail);
    return stop.beyond.length > 0 ? undefined : 'left';
  });
  trial.expectNoFaults();
}, 600_000);
