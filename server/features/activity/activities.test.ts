/*
 * Checks the calendars by themselves, then how a running server carries a player through them. The
 * table test calls CALENDARS directly; the other two join a player to a test server where one
 * recording feature replaces those that keep activities. Real time stands at NOW there, so an
 * activity moves only when a test turns the clock or gives a console command, and the recorded
 * hooks can be compared in exact order.
 */
import { expect, it, onTestFinished } from 'vitest';
import { ActivityAchievementType, ActivityState } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR_MS } from '@/runtime/rules/time';
import { DAY_MS, feature } from '@server/core';
import { loadFeatures } from '@server/core/loadFeatures';
import { TestPlayer } from '@testing/TestPlayer';
import { TEST_START, TestServer } from '@testing/TestServer';
import { CALENDARS } from './calendar';

const { NOT_START, GOING } = ActivityState;
const BUFF = 401;
/** Tuesday, 8 o'clock in the game's land. */
const NOW = TEST_START;

it.each([
  // Days of this month on which it starts and ends, as the player reads them.
  ['the novice privileges', 1, '1 08:00', '15 08:00'],
  ['the second week', 3, '8 05:00', '15 05:00'],
  ['the tournament', 201, '4 10:00', '7 20:00'],
  ['the store that pays for it', 1001, '-3 10:00', '4 10:00'],
  ['the double collection', 601, '4 05:00', '7 05:00'],
  ['the daily buff', BUFF, '1 07:00', '2 05:00'],
  ['the sign-in of this day', 501, '1 05:00', '3 05:00'],
  ['the event that began before he came', 305, '6 05:00', '8 05:00'],
])('%s runs when it should', (_name, activityId, start, end) => {
  // Taking off 8 hours turns the time of the game's land into UTC, so '1 08:00' is midnight UTC on
  // the first. A day below 1 reaches back into December: '-3' is the 28th, a Friday.
  const at = (when: string) => {
    const [day = '', hour = '', minute = ''] = when.split(/[ :]/);
    return Date.UTC(2030, 0, Number(day), Number(hour) - 8, Number(minute));
  };
  // The player is born at NOW as well. That is why 305, whose turn began the day before, gives its
  // next turn, on the 6th.
  const run = CALENDARS[activityId]?.(NOW, NOW);
  expect([run?.startTime, run?.suspendTime]).toEqual([at(start), at(end)]);
});

async function withBuffs() {
  const happened: string[] = [];
  const note = (what: string) => () => void happened.push(what);
  const hooks = { opened: note('opened'), began: note('began'), closed: note('closed') };
  const buffs = feature({
    activities: { [ActivityAchievementType.BUFF]: { content: () => ({ activityBuffId: 1 }), ...hooks } },
  });
  // Without the real keepers no other kind has one, and followCalendar skips the rows of such
  // kinds. BUFF is then the one activity in play.
  const others = (await loadFeatures()).filter(({ activities }) => !activities);
  const server = await TestServer.start({ features: [...others, buffs], realTime: () => NOW });
  onTestFinished(() => server.dispose());
  return { server, happened, player: await TestPlayer.join(server) };
}

it('an activity is announced, begins, ends and comes again before the eyes of a player', async () => {
  const { server, happened, player } = await withBuffs();
  expect(player.data.activities).toMatchObject([
    { info: { activityId: BUFF, state: GOING }, content: { activityId: BUFF } },
  ]);

  const afterTurning = async (ms: number) => {
    server.switches.turnClock(ms);
    const { PushActivityOpen, PushActivityClose, PushActivityTimeInfo } = RoutoType;
    const told = [PushActivityClose, PushActivityOpen, PushActivityTimeInfo];
    return (await player.link.drain()).filter(({ routeName }) => told.some((route) => route === routeName));
  };
  // The new one takes the place of the old, which is not closed before.
  expect(await afterTurning(DAY_MS - 3 * HOUR_MS)).toMatchObject([
    { body: { info: { state: NOT_START }, content: { activityBuffId: 1 } } },
  ]);
  // Now it is 7 o'clock, two hours after the reset, and the buff that was announced begins.
  expect(await afterTurning(2 * HOUR_MS)).toMatchObject([{ body: { state: GOING } }]);
  // Joining at 8 finds the buff already running, so opened and began come together. The reset
  // brings closed and opened, and 7 o'clock the second began.
  expect(happened).toEqual(['opened', 'began', 'closed', 'opened', 'began']);
});

it('what lay wholly in a standstill never was, and the console goes before the calendar', async () => {
  const { server, happened, player } = await withBuffs();
  // Thirty days pass in one stride, so a single change of runs is recorded.
  server.switches.turnClock(30 * DAY_MS);
  expect(happened).toEqual(['opened', 'began', 'closed', 'opened', 'began']);
  const held = () => server.withPlayer(player.uid, (ctx) => Object.keys(ctx.player.activities).map(Number));
  // This orders a run that starts and ends 48 hours from now. Until then it hides the calendar's
  // daily run, so the player holds nothing.
  server.command(player.uid, `activity ${BUFF} close 48`);
  expect(held()).toEqual([]);
  server.command(player.uid, `activity ${BUFF} open`);
  expect(held()).toEqual([BUFF]);
});
