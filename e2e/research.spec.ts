import { HOUR_MS } from '@/runtime/rules/time';
import { WINDOWS } from './support/browser';
import { test } from './support/test';

/** Longer than a toast stays. */
const TOAST_SECONDS = 3;
/** Longer than a function's announcement takes. */
const UNLOCK_SECONDS = 6;

test('a commander builds three rooms, sets each to work, and finds the work done', async ({ game, server }) => {
  // What the first hour would have brought.
  await game.enter(server, { commands: ['level 2', 'give resource 5 9000', 'give resource 6 18000'] });

  async function shotAt4x3(name: string): Promise<void> {
    await game.resize(WINDOWS['4x3']);
    await game.shot(`${name}-4x3`);
    await game.resize(WINDOWS['16x9']);
  }

  await test.step('the rooms', async () => {
    await game.tap('舰桥');
    for (const [tab, room] of [
      ['军事', '军营'],
      ['科研', '科研中心'],
      ['科研', '探索机库'],
    ] as const) {
      await game.tap(tab);
      await game.tap(['Facilities', room]);
      await game.tap(['FacilityDetail', '建造']);
      await game.see(['FacilityDetail', /^1\/\d+$/]);
    }
    await game.tap(['ConsolePanel', 'BtnBack']);
    await game.see('征兵已解锁');
    await game.skip(3 * UNLOCK_SECONDS);
  });

  await test.step('a research', async () => {
    await game.tap('ResearchRoom');
    await game.tap(['Tree', '轨道货运']);
    await game.shot('research-conditions');
    await game.tap(['Tree', '高压输电']);
    await game.shot('research-offer');
    await game.tap('研究');
    await game.see('ResearchStrip');
    await game.shot('research-running');
    await shotAt4x3('research-running');
    await game.tap(['TechnologyPanel', 'BtnBack']);
  });

  await test.step('a conscription', async () => {
    await game.tap('Barracks');
    await game.tap('BtnPlus');
    await game.shot('barracks-idle');
    await game.tap('开始征兵');
    await game.tap('免费领取');
    await game.see('7000/20000');
    await game.skip(TOAST_SECONDS);
    await game.shot('barracks-busy');
    await shotAt4x3('barracks-busy');
    await game.tap(['BarracksPanel', 'BtnBack']);
    await game.see(['BarracksStateBar', /^00:0/]);
    await game.shot('research-state-bars');
  });

  await test.step('an exploration', async () => {
    await game.tap('BtnExplore');
    await game.tap('选择');
    await game.shot('explore-supporters');
    await game.tap(['DiscoveryHelpPanel', 'BtnClose']);
    for (let drone = 0; drone < 5; drone++) await game.tap('BtnPlus');
    await game.tap('派遣');
    await game.shot('explore-confirm');
    await game.tap('确 定');
    await game.see('探索中');
    await game.shot('explore-tasks');
    await shotAt4x3('explore-tasks');
  });

  await test.step('three hours later', async () => {
    server.switches.turnClock(3 * HOUR_MS);
    await game.see('RewardInfoPanel');
    await game.shot('explore-reward');
    await game.tap(['RewardInfoPanel', '确 定']);
    await game.tap(['DiscoveryPanel', 'BtnBack']);
    await game.see(['BarracksStateBar', '空闲']);
    await game.see('7101');
    await game.tap('ResearchRoom');
    await game.see(['Tree', '1/5']);
    await game.shot('research-lit');
  });
});
