/*
 * Watches battles in a real browser by taking over the engine's clock. A helper advances the game
 * in fixed steps until a named node appears, freezes it for a shot or a reading, then lets it run
 * on. The main test does so in each window shape and compares troop counts between HUD, result and
 * replay. Two more cover a defeat and the sample team battle.
 */
import type { InspectableCanvas } from '@/engine';
import { WINDOWS } from './support/browser';
import type { Game } from './support/Game';
import { expect, test } from './support/test';

/** Lets the battle run, undrawn, until a node of that name or text shows in full, and holds it there for `look`. */
async function atMoment(game: Game, name: string, look: () => Promise<unknown>): Promise<void> {
  const canvas = game.page.locator('canvas');
  // This function runs inside the page, so `name` has to be handed over as an argument instead of
  // being captured.
  await canvas.evaluate(async ({ engine }: InspectableCanvas, name) => {
    if (!engine) return;
    const { director, AssetKind, TextView } = engine;
    // The list holds a node's name and its text, so the match is with the whole of either, not a
    // part. Nodes that are inactive or still fading in don't count.
    const shows = () =>
      director.root.find(
        (node) =>
          [node.name, node.getComponent(TextView)?.plainText].includes(name) &&
          node.activeInHierarchy &&
          node.opacity > 240,
      );
    // At 0.05 seconds a step, 10,000 steps cover 500 seconds of game time before the search gives
    // up.
    for (let frames = 0; !shows(); frames++) {
      if (frames > 10_000) throw new Error(`${name} never showed`);
      director.paused = false;
      director.tick(0.05);
      // Paused again between steps, so that the page's own loop can't move the battle on while
      // this one waits for art.
      director.paused = true;
      // The battle stands still for its art, however long a busy machine takes over it.
      while (AssetKind.allLoading.length > 0) await new Promise((resolve) => setTimeout(resolve));
    }
    // Needed when the node shows from the outset: the loop's body has then never run, and nothing
    // has paused the game yet.
    director.paused = true;
  }, name);
  await look();
  await canvas.evaluate(({ engine }: InspectableCanvas) => engine && void (engine.director.paused = false));
}

/**
 * Gives the left camp's count first, then the right's, as texts such as "900/1000". The same shape
 * from HUD and result panel lets the two be compared directly.
 */
const troopsOn = (game: Game, panel: string) =>
  Promise.all(['LeftCamp', 'RightCamp'].map((camp) => game.read([panel, camp, /^\d+\/\d+$/])));

for (const [shape, viewport] of Object.entries(WINDOWS)) {
  test.describe(shape, () => {
    // The viewport is a fixture option, which is why each shape has a group of its own.
    test.use({ viewport });

    test('a fight from the lineup editor, at double speed, then a skip, a replay and the way back', async ({ dev }) => {
      const shot = (name: string) => dev.shot(`battle-${name}-${shape}`);
      await dev.open('/dev/lineup');
      await dev.tap('单人关卡');
      await dev.tap('出战');
      await dev.see('BattleScene');

      let atStart: string[] = [];
      let atEnd: string[] = [];
      // Both counts are read while the battle stands still, so no blow can fall between the two
      // readings.
      await atMoment(dev, 'StartFlag', async () => {
        atStart = await troopsOn(dev, 'BattleUI');
        await dev.tap('BtnTimescale');
        await shot('start');
      });
      await atMoment(dev, 'smallExplosion', () => shot('hit'));
      await atMoment(dev, 'banner', () => shot('banner'));
      await atMoment(dev, 'OutcomeFlag', async () => {
        atEnd = await troopsOn(dev, 'BattleUI');
        await shot('flag');
      });
      await dev.see('SettlePanel');
      await dev.skip(4);
      await shot('result');
      // The HUD has added up the blows; the result shows the server's own sums.
      expect(atEnd).not.toEqual(atStart);
      expect(await troopsOn(dev, 'SettlePanel')).toEqual(atEnd);

      await dev.tap('回放');
      await atMoment(dev, 'StartFlag', async () => {
        // The replay has to begin from the same troops, and skipping it has to arrive at the same
        // end.
        expect(await troopsOn(dev, 'BattleUI')).toEqual(atStart);
        await dev.tap('跳过');
      });
      expect(await troopsOn(dev, 'SettlePanel')).toEqual(atEnd);
      await dev.tap('返回');
      await dev.gone('BattleScene');
    });
  });
}

test('a defeat offers the ways to grow stronger', async ({ dev }) => {
  await dev.open('/dev/battle?left=1001,0&level=1');
  await dev.tap('跳过');
  await dev.see('失败');
  await dev.skip(1);
  await dev.shot('battle-defeat');
  await dev.tap('船员培养');
  await dev.see('CommonDialogBox');
  await dev.shot('battle-facility-locked');
});

test('the sample team battle, at double speed: the walk-in, a streak and the result', async ({ dev }) => {
  await dev.open('/dev/lineup');
  await dev.see('单人关卡');
  // The key starts the sample team battle from the lineup page.
  await dev.page.keyboard.press('q');
  await atMoment(dev, 'StartFlag', () => dev.tap('BtnTimescale'));
  await atMoment(dev, 'MultiArmyPrefab', () => dev.shot('team-battle-walk-in'));
  await atMoment(dev, '连胜×5', () => dev.shot('team-battle-streak'));
  // Nothing to look at yet: this just runs the battle on to its result.
  await atMoment(dev, 'MutilSettlePanel', async () => {});
  await dev.skip(1);
  await dev.shot('team-battle-result');
  expect(await dev.read('Members')).toMatch(/夜航西飞 \S+ 4 .*长夜号 \S+ 5 /);
  await dev.tap('返回');
  await dev.gone('BattleScene');
});
