/*
 * Leads one player through the military college: building it, training a hero for two hours,
 * optimising genes and being refused a breakthrough. Each part relies on the one before, as the
 * seats open with the building and the hero's level comes from the training. The hours pass by
 * turning the server's clock.
 */
import { HOUR_MS } from '@/runtime/rules/time';
import { WINDOWS } from './support/browser';
import { expect, test } from './support/test';

/** Longer than a function's announcement takes. */
const UNLOCK_SECONDS = 6;

test('a player builds the college, trains a hero, optimises his genes and reads what a breakthrough lacks', async ({
  game,
  server,
}) => {
  await game.enter(server, { commands: ['crew 6', 'give resource 5 30000', 'give resource 6 20000'] });
  for (const target of ['舰桥', '军事', ['Facilities', '军事学院'], ['FacilityDetail', '建造']]) await game.tap(target);
  await game.see(['FacilityDetail', '1/60']);
  await game.shot('college-built');
  await game.tap(['ConsolePanel', 'BtnBack']);
  await game.see(/已解锁/);
  // Taps during the announcement could land on it instead of the room, so it is allowed to finish
  // first.
  await game.skip(UNLOCK_SECONDS);

  await game.tap('TrainingRoom');
  await game.see('Seats');
  await game.shot('college-seats');
  await game.tap('Seat1');
  await game.tap(['ArmyPanel', 'ArmyItem']);
  await game.tap('确定');
  await game.see('开始训练');
  await game.shot('college-seated');
  await game.tap('开始训练');
  await game.see('BtnComplete');
  await game.shot('college-training');
  await game.tap('BtnBack');
  // Takes 02 or 01 for the hours, since the countdown may have left the full two hours by the time
  // it is read.
  await game.see(['MilitaryCcollegeStateBar', /^0[12]:/]);
  await game.shot('college-state-bar');

  server.switches.turnClock(2 * HOUR_MS);
  await game.see(['MilitaryCcollegeStateBar', '空闲']);
  await game.tap('TrainingRoom');
  await game.see('4/30');

  await game.tap('基因优化');
  await game.see('10/5');
  await game.shot('college-genes');
  await game.tap('BtnOptimize');
  // One optimisation costs five: of the 10 owned, 5 remain, just enough for another.
  await game.see('5/5');
  await game.skip(1);
  await game.shot('college-genes-waiting');
  await game.tap('替换');
  await game.tap('恢复');
  await game.shot('college-genes-restore');
  // Cancelled, so the replacement made before stays.
  await game.tap('取消');

  await game.tap('基因突破');
  await game.see('突破条件');
  await game.shot('college-breach');
  await game.resize(WINDOWS['4x3']);
  await game.shot('college-breach-4x3');
  await game.tap('BtnBreach');
  // The hero stands at 4 of 30 after the training, so the button answers with the condition and
  // nothing is broken through.
  expect(await game.read(/才能突破/)).toBe('船员达到30级后才能突破');
});
