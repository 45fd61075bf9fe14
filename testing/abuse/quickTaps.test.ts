/*
 * Checks that taps 0.2 seconds apart are all heard: on one key again and again, on one switch
 * after another, and on a stepper after a miss. Each case opens its panel, settles all places
 * before the first tap, taps them without looking again, and compares a single result at the end.
 */
import { expect, it } from 'vitest';
import { centreOf, type Node, type Point } from '@/engine';
import { finger } from '@/engine/headless';
import { BackpackViewType } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { enterHome } from '@testing/enterHome';
import { findAll } from '@testing/screen';

type Client = Awaited<ReturnType<typeof enterHome>>['client'];

/** Five a second: too fast to look, for one who knows where to tap. */
const GAP = 0.2;

async function tapAlong(client: Client, places: readonly (Node | Point)[]): Promise<void> {
  for (const [index, place] of places.entries()) {
    if (index === 0) finger.tap(place);
    else finger.tapAgain(place);
    await client.play(GAP);
  }
}

const times = <T>(count: number, thing: T): T[] => Array.from({ length: count }, () => thing);

interface Case {
  open: (client: Client) => unknown;
  places: (client: Client) => Promise<(Node | Point)[]>;
  result: (client: Client) => unknown;
  is: unknown;
}

const CASES: Record<string, Case> = {
  'every unit of a stack that he uses': {
    async open(client) {
      UIManager.showPanel(UIPanelType.BackpackPanel, BackpackViewType.Item);
      await client.tap('全舰动员令');
    },
    places: async (client) => times(10, await client.see('BtnUse')),
    result: (client) => client.sent(RoutoType.UseItems).length,
    is: 10,
  },
  'switch after switch': {
    async open(client) {
      UIManager.showHoverPanel(UIPanelType.SettingPanel);
      await client.tap('消费确认');
      await client.play(1);
    },
    // All six are found beforehand and tapped once each, so six requests mean that none was lost.
    places: async () => findAll('Switch').slice(0, 6),
    result: (client) => client.sent(RoutoType.SetGemCostTips).length,
    is: 6,
  },
  'a stepper, also after a miss': {
    open: () => UIManager.showHoverPanel(UIPanelType.ExchangePanel),
    async places(client) {
      const plus = await client.see('BtnPlus');
      const { x, y } = centreOf(plus.worldBox);
      // The first place lies 50 from the middle of the key and is the miss. Of these 11 taps, ten
      // must count, hence a reading of '10'.
      return [{ x, y: y + 50 }, ...times(10, plus)];
    },
    result: (client) => client.read('RedGems'),
    is: '10',
  },
};

it.each(Object.entries(CASES))('whoever taps fast is heard: %s', async (_, { open, places, result, is }) => {
  const { client } = await enterHome({ commands: ['give item 153 20', 'give resource 1 9000'] });
  await open(client);
  // Gives the panel a second to settle, because `places` may measure positions that are not taken
  // again between the taps.
  await client.play(1);
  await tapAlong(client, await places(client));
  expect(result(client)).toEqual(is);
});
