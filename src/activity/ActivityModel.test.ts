/*
 * Checks which activities count as open, started and waiting, by sending the model what it gets in
 * play: a login event and server pushes. Each test starts a game through one helper, which logs in
 * once more with the activities of that test. The expectations then read the activity model, the
 * plan model behind it and the recorded events.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import {
  ActivityAchievementType as Kind,
  ActivityState,
  ActivityType as Type,
  PlanStatusType,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ModelClient } from '@testing/ModelClient';
import type { ActivityInfo, OpenActivity } from './messages';

/**
 * An id that has no row in the activity table.
 */
const UNKNOWN = 999;
/**
 * Logins carry this fixed time, so start times can be set relative to it.
 */
const SERVER_TIME = Date.UTC(2030, 0, 1);

/**
 * Only the status differs between tasks, as both amounts stay at 1.
 */
const task = (planId: number, planStatus: PlanStatusType) => ({ planId, planStatus, value: 1, configValue: 1 });

/** A daily plan of two tasks whose reward waits. */
const planOf = (activityId: number, info: Partial<ActivityInfo> = {}): OpenActivity => ({
  info: {
    activityId,
    activityType: Type.DAILY,
    subType: Kind.PlAN_ACHIEVEMENT,
    state: ActivityState.GOING,
    startTime: 0,
    suspendTime: 0,
    closeTime: 0,
    ...info,
  },
  content: {
    activityId,
    items: {
      1: task(1, PlanStatusType.QUEST_NOT_TAKE_REWARD),
      2: task(2, PlanStatusType.QUEST_NOT_TAKE_REWARD),
      3: task(3, PlanStatusType.QUEST_NOT_ACHIEVE),
    },
  },
});

/**
 * Reuses the player data of the running game, so the second login differs from the first only in
 * its time and activities.
 */
async function start(...activities: OpenActivity[]) {
  const game = await ModelClient.start();
  const { ActivityModel, PlayerModel } = ModelMgr;
  const data = PlayerModel.getPlayerData();
  if (!data) throw new Error('The player has not logged in');
  const logInWith = (...opened: OpenActivity[]) =>
    EventMgr.emit(CustomEvents.GetRoleData, { ...data, serverTime: SERVER_TIME, activities: opened });
  logInWith(...activities);
  // The ids are not sorted here, so the expectations check the model's own order too.
  const daily = () => ActivityModel.getAllActivityDataByType(Type.DAILY).map(({ Config }) => Config.activityId);
  return { ...game, game, logInWith, daily, model: ActivityModel };
}

// Sent as 302, 999, 301, the list comes out as 301, 302. Two rewards wait in each plan, which
// makes 4, and 2 once the second login leaves only 302.
it('a login replaces what is open, in the order of ids and without what no table knows', async () => {
  const { model, logInWith, daily } = await start(planOf(302), planOf(UNKNOWN), planOf(301));
  expect([daily(), model.isShowRedPointByActivityType(Type.DAILY)]).toEqual([[301, 302], 4]);
  expect(ModelMgr.ActivityPlanModel.getActivityContentByID(UNKNOWN)).toBeUndefined();
  logInWith(planOf(302));
  expect([daily(), model.isShowRedPointByActivityType(Type.DAILY)]).toEqual([[302], 2]);
});

it('follows what the server opens, moves and closes', async () => {
  const { game, model, daily } = await start(planOf(301));
  const heard = [
    game.client.record(CustomEvents.PushActivityOpen),
    game.client.record(CustomEvents.PushActivityTimeInfo),
    game.client.record(CustomEvents.PushActivityClose),
  ];
  // Nobody keeps the contents of such a kind.
  const ranking = planOf(302, { subType: Kind.RANK_ACHIEVEMENT });
  // Of the daily type, but of a sub type without a keeper: it is listed, while the plan model
  // holds nothing for it.
  await game.push(RoutoType.PushActivityOpen, ranking);
  // Pushed with 1 as the last argument, 303 is neither listed nor announced.
  await game.push(RoutoType.PushActivityOpen, planOf(303), 1);
  expect([daily(), ModelMgr.ActivityPlanModel.getActivityContentByID(302)]).toEqual([[301, 302], undefined]);

  const over = { ...planOf(301).info, state: ActivityState.OVER };
  await game.push(RoutoType.PushActivityTimeInfo, over);
  // 305 is not open, so its times are announced without adding it to the list.
  await game.push(RoutoType.PushActivityTimeInfo, planOf(305).info);
  expect([model.getActivityDataByID(301)?.ServerData, daily()]).toEqual([over, [301, 302]]);

  // Only the first close of 301 finds something to remove. The repeated one and that of 305 stay
  // silent, which is why one close is heard.
  for (const value of [301, 301, 305]) await game.push(RoutoType.PushActivityClose, { value });
  expect([daily(), model.isShowRedPointByID(301), model.isActivityStarted(301)]).toEqual([[302], 0, false]);
  expect(ModelMgr.ActivityPlanModel.getActivityContentByID(301)).toBeUndefined();
  expect(heard).toEqual([[ranking], [over, planOf(305).info], [301]]);
});

it.each([
  [-1, true],
  [0, true],
  [1000, false],
])('one that starts %i ms from now has started: %s', async (wait, started) => {
  // The game starts on the real clock. Only Date is frozen afterwards, so no time passes between
  // the login and the check, while timers keep running.
  const { model, logInWith } = await start();
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  logInWith(planOf(301, { startTime: SERVER_TIME + wait }));
  // A start at exactly the server's time counts as started.
  expect(model.isActivityStarted(301)).toBe(started);
});
