/*
 * Plays through the activity screens in a browser against a test server whose clock and activities
 * the tests control. The first test is one long session: its steps share one player and one open
 * panel, so each starts on the tab and at the hour the step before left behind. Time moves by
 * turning the server's clock, never by waiting. The second test photographs three tabs in every
 * window size and then follows a link to the fortress.
 */
import { HOUR_MS } from '@/runtime/rules/time';
import { WINDOWS } from './support/browser';
import { test } from './support/test';

/** From the start of the server's clock to the next daily reset. */
const REST_OF_DAY = 21 * HOUR_MS;

test('a new player sees what runs, does a task by its link, redeems a code and watches a day end', async ({
  game,
  server,
}) => {
  // The two openings must differ: 302 with 26 has to run out within the 27 hours this test turns
  // the clock, while 301 with 200 outlasts them.
  await game.enter(server, { commands: ['activity 301 open 200', 'activity 302 open 26'] });
  // Waits for the panel to go, so that the next look or tap meets the screen beneath and not the
  // reward just taken.
  const takeReward = async () => {
    await game.tap(['RewardInfoPanel', '确 定']);
    await game.gone('RewardInfoPanel');
  };

  await test.step('the privileges of a novice', async () => {
    await game.see(['ActivityBar_specail', '新手特权']);
    await game.shot('activities-home');
    await game.tap('新手特权');
    await game.shot('activities-novice');
    await game.tap(['NovicePrivilegePanel', 'BtnClose']);
  });

  await test.step('the sign-in', async () => {
    await game.tap(['ActivityBar_normal', '活动']);
    await game.see('登录1天');
    await game.shot('activities-sign-in');
    await game.tap('领取');
    await game.see('RewardInfoPanel');
    await game.shot('activities-reward');
    await takeReward();
    await game.see('已领取');
  });

  await test.step('a task, where its link leads', async () => {
    await game.tap('备战');
    await game.see('完成一次建造');
    await game.shot('activities-plans');
    await game.tap('前往', 0);
    for (const target of [
      ['Facilities', '高压熔炉'],
      ['FacilityDetail', '建造'],
    ])
      await game.tap(target);
    // Proof on the facility's own page that the construction went through, before going back to
    // collect the task's reward.
    await game.see(['FacilityDetail', '1/20']);
    await game.tap(['ConsolePanel', 'BtnBack']);
    await game.tap('领取');
    await takeReward();
    await game.gone('领取');
  });

  await test.step('the day ends, and its bonus with it', async () => {
    await game.tap('每日增益');
    await game.see('今日增益');
    await game.shot('activities-buff');
    server.switches.turnClock(REST_OF_DAY);
    await game.see('即将开始');
    await game.shot('activities-buff-announced');
  });

  await test.step('an event closes', async () => {
    // With the 21 hours turned before, this makes 27, past the 26 given to activity 302. The same
    // leap leaves the player on the second day, hence the sign-in text.
    server.switches.turnClock(6 * HOUR_MS);
    await game.gone(['Tabs', '出征']);
    await game.see('登录2天');
    await game.tap('BtnBack');
  });

  await test.step('a gift code, and why it works only once', async () => {
    await game.tap('礼品码');
    await game.shot('activities-code');
    await game.type('Code', 'longwatch');
    await game.tap('领取奖励');
    await game.see('RewardInfoPanel');
    await game.shot('activities-gift');
    await takeReward();
    // Sends the code a second time without typing it again; the refusal shows that the first use
    // was recorded.
    await game.tap('领取奖励');
    await game.see('你已经用过这个礼品码了');
    await game.tap('BtnShowTips');
    await game.shot('activities-about-codes');
    await game.tap(['TipNode', 'BtnClose']);
    await game.tap('BtnBack');
  });
});

test('the weekend’s free collections, in all windows', async ({ game, server }) => {
  await game.enter(server, { commands: ['level 3', 'activity 601 open 200', 'activity 305 open 200'] });
  await game.tap(['ActivityBar_normal', '活动']);
  for (const [name, size] of Object.entries(WINDOWS)) {
    await game.resize(size);
    for (const tab of ['双倍采集', '练兵', '每日增益']) {
      await game.tap(tab);
      await game.shot(`activities-${tab}-${name}`);
    }
  }
  // The loop ends on the last of its three tabs, so the one with the link has to be opened again.
  await game.tap('双倍采集');
  await game.tap('前往采集');
  await game.see('FortressPanel');
  await game.shot('activities-fortress');
});
