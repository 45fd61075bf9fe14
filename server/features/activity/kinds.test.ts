/*
 * Plays the kinds of activities through a whole server with their real keepers: tasks, the
 * sign-in, the novice's privileges and the daily buff. Each test gets a fresh server and player
 * from start, whose clock moves only by wait. Tests act by requests, console commands or elapsed
 * time, then read the player's state or the messages sent to him.
 */
import { expect, it, onTestFinished } from 'vitest';
import { ClientBuffModuleType, InteriorType, MailListType, PlanStatusType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR_MS } from '@/runtime/rules/time';
import { DAY_MS, GeneralError } from '@server/core';
import { storedMails } from '@testing/features/mail';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';

const { QUEST_NOT_TAKE_REWARD: WAITS, QUEST_NOT_ACHIEVE: OPEN, QUEST_COMPLETE: TAKEN } = PlanStatusType;
const SIGN_IN = 501;
/** Of the sign-in. */
const [FIRST_DAY, SECOND_DAY] = [63, 64];

async function start() {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const player = await TestPlayer.join(server);
  const ask = <T>(work: Parameters<typeof server.withPlayer<T>>[1]) => server.withPlayer(player.uid, work);
  return {
    server,
    player,
    wait: (ms: number) => server.switches.turnClock(ms),
    take: (activityId: number, taskId: number) =>
      player.request(RoutoType.TakeActivityPlanReward, { activityId, taskId }),
    // Undefined once the activity's tasks are gone, which the sign-in test relies on.
    statusOf: (activityId: number, planId: number) =>
      ask((ctx) => ctx.player.activityTasks[activityId]?.[planId]?.planStatus),
    prop: (id: InteriorType) => ask(({ player: { props } }) => props[id]),
    ask,
  };
}

it('a task is paid once, when it is reached', async () => {
  const { player, take, statusOf } = await start();
  // The second day is not reached yet. Below, the first is refused the second time because it is
  // taken, and 301 because its turn starts only the next morning.
  await expect(take(SIGN_IN, SECOND_DAY)).rejects.toMatchObject({ statusCode: GeneralError.NotAllowed });
  await take(SIGN_IN, FIRST_DAY);
  await expect(take(SIGN_IN, FIRST_DAY)).rejects.toMatchObject({ statusCode: GeneralError.NotAllowed });
  await expect(take(301, 33)).rejects.toMatchObject({ statusCode: GeneralError.NotOpenYet });
  // One reward for four requests: the refused ones paid nothing.
  expect(player.link.bodiesOf(RoutoType.PushRewards)).toHaveLength(1);
  expect(player.link.bodiesOf(RoutoType.PushPlanChange)).toMatchObject([
    { activityId: SIGN_IN, items: [{ planId: FIRST_DAY, planStatus: TAKEN }] },
  ]);
  expect(statusOf(SIGN_IN, SECOND_DAY)).toBe(OPEN);
});

it.each([
  ['stays through the night', false, WAITS],
  ['comes back the next day', true, WAITS],
])('a day of the sign-in counts for one who %s, and what he leaves comes by letter', async (_, leaves, status) => {
  const { server, player, wait, statusOf } = await start();
  // He leaves before the clock is turned, so the new day begins without him and has to be counted
  // when he returns.
  if (leaves) await player.link.close();
  wait(DAY_MS);
  if (leaves) await player.reconnect();
  expect(statusOf(SIGN_IN, SECOND_DAY)).toBe(status);
  const letters = () => storedMails(server, player.uid, MailListType.SYSTEM).filter(({ title }) => /活动/.test(title));
  expect(letters()).toEqual([]);
  // Three days after the start, the two days of the run and its day of grace are over. Neither day
  // was taken, yet a single letter comes, and the tasks are gone.
  wait(2 * DAY_MS);
  expect([letters().length, statusOf(SIGN_IN, SECOND_DAY)]).toEqual([1, undefined]);
});

it('a new commander builds faster for two weeks, or until his ship has grown up', async () => {
  const { server, wait, prop } = await start();
  expect(prop(InteriorType.BUILD_SPEED)).toBe(2000);
  // The end itself is outside the run: at exactly 14 days the privileges are gone.
  wait(14 * DAY_MS);
  expect(prop(InteriorType.BUILD_SPEED)).toBe(0);

  // He joins two weeks later and still gets the bonus, since the time counts from each player's
  // own creation.
  const other = await TestPlayer.join(server);
  const speed = () => server.withPlayer(other.uid, (ctx) => ctx.player.props[InteriorType.BUILD_SPEED]);
  // Level 20 is the limit and still counts as new; only going above it ends the activity early.
  server.command(other.uid, 'level 20');
  expect(speed()).toBe(2000);
  server.command(other.uid, 'level 21');
  expect(speed()).toBe(0);
});

it('each day brings everybody the next bonus, from two hours after the reset', async () => {
  const { wait, ask } = await start();
  const bonuses = () =>
    ask(({ player }) =>
      player.buffs
        .filter(({ moduleType }) => moduleType === ClientBuffModuleType.ACTIVITY)
        .map((buff) => buff.propertyId),
    );
  const seen = [bonuses()];
  // From 8 o'clock to the next reset at 5. Each round then looks at the reset, when the new buff
  // is announced but not running, and again at 7, when it is.
  wait(21 * HOUR_MS);
  for (let day = 0; day < 5; day++) {
    seen.push(bonuses());
    wait(2 * HOUR_MS);
    seen.push(bonuses());
    wait(22 * HOUR_MS);
  }
  // A zero stands for no bonus. After five days the first comes round again.
  expect(seen.map(([id]) => id ?? 0)).toEqual([500001, 0, 500002, 0, 500003, 0, 500004, 0, 500005, 0, 500001]);
});
