/*
 * Follows exploration tasks from the hourly offer through sending drones and a supporter to the
 * outcome, and checks the limits on the way. The player gets a hangar and a bot as a friend before
 * each test. The clock moves only when turned, and the server draws its random numbers through a
 * function that a test can override, so both the moment and the result of a task can be fixed.
 * Expected values come partly from the game's tables and partly from pushes on the player's link.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Dice } from '@/runtime/rules/Dice';
import { storedMails } from '@testing/features/mail';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { ExploreHelpType, MailListType, RedDotType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { paresGameGoods } from '@/runtime/rules/goods';
import { HOUR_MS } from '@/runtime/rules/time';
import { DAY_MS, GeneralError, type Player } from '@server/core';
import { botAt } from '@server/features/people/bots';
import { PlayerError } from '@server/features/player/PlayerError';
import { befriend } from '@server/features/social/friends/friends';
import { ExploreError } from './ExploreError';

/** His hangar is at level 2. */
const FRIEND = botAt(6, 0);

let server: TestServer;
let player: TestPlayer;
/** Takes the place of the dice. */
let luck: number | null;

beforeEach(async () => {
  const dice = new Dice(1);
  // Reset for each test, or a draw forced by one would reach into the next. While it is null the
  // seeded dice decide, which makes a run repeatable.
  luck = null;
  server = await TestServer.start({ realTime: standingClock, random: () => luck ?? dice.next() });
  player = await TestPlayer.join(server);
  server.command(player.uid, 'facility 302');
  server.game.step((step) => befriend(step, player.uid, FRIEND));
});
afterEach(() => server.dispose());

/**
 * Hands over the live player and not a copy: a reader can also write, as the supporter test does
 * with friendHelpCount.
 */
const stored = <T>(read: (player: Player) => T) => server.withPlayer(player.uid, (ctx) => read(ctx.player));
const taskIds = () => stored(({ exploreTasks }) => exploreTasks.map(({ id }) => id));
const drones = () => stored(({ resources }) => resources[ResourceId.DRONE].cur);
/**
 * Undefined when there is no such dot, which is different from a count of 0.
 */
const unseen = () => stored(({ redDots }) => redDots[RedDotType.DRONE_EXPLORE]?.num);
const send = (taskId: number, droneNum = 0) => player.request(RoutoType.ExploreTask, { taskId, droneNum });
const choose = (helper: number, type = ExploreHelpType.FRIEND) =>
  player.request(RoutoType.SetExploreHelper, { helper, type });

async function wait(ms: number): Promise<void> {
  server.switches.turnClock(ms);
  await player.request(RoutoType.Heartbeat, {});
}

it('the hangar begins with seven offers and full of drones; offers then come hourly, up to ten, and go at their time', async () => {
  const tasks = listOf((await player.link.next(RoutoType.PushExploreTaskInfo))?.tasks);
  expect([tasks.length, drones(), unseen()]).toEqual([7, 10, 7]);
  // Raises the hangar a second time; the seven offers stay.
  server.command(player.uid, 'facility 302');
  // Clears the dot, so that the count below covers new offers only.
  await player.request(RoutoType.ActorClearRedDot, { value: RedDotType.DRONE_EXPLORE });
  await wait(5 * HOUR_MS);
  // Five hours would bring five offers, but the list holds ten: 7 + 3. The other two hours add
  // neither a push nor a dot.
  expect([new Set(taskIds()).size, player.link.bodiesOf(RoutoType.PushExploreTaskChange).length, unseen()]).toEqual([
    10, 3, 3,
  ]);

  await wait(7 * HOUR_MS);
  const deleted = player.link.bodiesOf(RoutoType.PushExploreTaskDelete).flatMap(({ values }) => values);
  // Twelve hours have passed in all, by which the first seven offers must have run out.
  expect(deleted).toEqual(expect.arrayContaining(tasks.map(({ id }) => id)));
  await wait(3 * DAY_MS);
  // The dot counts offers still on the list, not those that have gone unseen, and the set shows
  // that no task is offered twice.
  expect([unseen(), new Set(taskIds()).size]).toEqual([taskIds().length, taskIds().length]);
});

it('a player who was away finds an offer for each hour, as far as the list has room, and the hours go on', async () => {
  async function offersAfter(awayMs: number): Promise<number> {
    await player.link.close();
    // The server must have noticed the closed link before time moves, or the player would count as
    // present for those hours.
    await vi.waitUntil(() => server.withPlayer(player.uid, ({ step }) => !step.world.linkOf(player.uid)));
    server.switches.turnClock(awayMs);
    return listOf((await player.reconnect()).exploreTaskInfo.tasks).length;
  }
  // Two full hours add two offers to the seven. The half hour begun isn't lost: another half
  // completes the third.
  expect(await offersAfter(2.5 * HOUR_MS)).toBe(9);
  await wait(0.5 * HOUR_MS);
  expect(taskIds()).toHaveLength(10);
  expect([await offersAfter(30 * DAY_MS), unseen()]).toEqual([10, 10]);
});

it.each([
  ['just inside', -1, true],
  ['just outside', 1, false],
])('a draw %s the chance of task, drones, supporter and technology', async (_, beside, succeeds) => {
  server.command(player.uid, 'technology 3004');
  const rows = server.withPlayer(player.uid, ({ tables }) =>
    taskIds().flatMap((id) => tables.exploreTaskCfg[id] ?? []),
  );
  // The lowest rate leaves the most room for the bonuses before the chance reaches 10,000.
  const [row] = rows.sort((a, b) => a.successRate - b.successRate);
  if (!row) throw new Error('No task is on offer');
  // The supporter goes with the next task sent, so the choice has to come first.
  await choose(FRIEND);
  await send(row.id, 2);
  // Rates count in ten-thousandths. Two drones add 500 each, the supporter 600 and the technology
  // 200. A task at 5000 would thus stand at 6800, and the draws would be 0.6799, which succeeds,
  // and 0.6801, which fails.
  luck = (row.successRate + 2 * 500 + 600 + 200 + beside) / 10_000;
  await wait(row.exploreTime * 1000);

  const goods = [row.reward1, row.reward2, row.reward3, row.reward4]
    .flatMap(paresGameGoods)
    .map(({ type, id, num }) => ({ type, id, num }));
  expect(player.link.bodiesOf(RoutoType.PushRewards)).toMatchObject(
    succeeds ? [{ popup: true, rewardInfos: goods }] : [],
  );
  expect(player.link.bodiesOf(RoutoType.PushTipsMsg)).toMatchObject(succeeds ? [] : [{ textId: row.failure }]);
  // The mail only tells the outcome. Its rewards are empty either way, because the goods come with
  // the push.
  expect(storedMails(server, player.uid, MailListType.BATTLE)).toMatchObject([
    { title: succeeds ? '探索成功' : '探索失败', rewards: [] },
  ]);
  // The two drones are used up whether the task succeeds or not: 10 − 2 = 8.
  expect([taskIds().includes(row.id), drones()]).toEqual([false, 8]);
});

it('a task that is begun at the last moment outlasts its offer', async () => {
  const [first] = stored(({ exploreTasks }) => [...exploreTasks]);
  // Goes to the last millisecond in which the offer stands; the second after the start then
  // crosses its end.
  await wait((first?.deleteTime ?? 0) - server.withPlayer(player.uid, (ctx) => ctx.now) - 1);
  await send(first?.id ?? 0);
  await wait(1000);
  expect(taskIds()).toContain(first?.id);
});

it('refuses what is not on offer, more drones than there are, a second start and a third task', async () => {
  const [a = 0, b = 0, c = 0] = taskIds();
  await expect(send(999)).rejects.toMatchObject({ statusCode: ExploreError.NotOffered });
  await expect(send(a, 11)).rejects.toMatchObject({ statusCode: PlayerError.NotEnough });
  await expect(send(a, -1)).rejects.toMatchObject({ statusCode: GeneralError.BadRequest });
  // Also shows that the two refused attempts before it left the task free to begin.
  await send(a);
  await expect(send(a)).rejects.toMatchObject({ statusCode: ExploreError.AlreadyUnderWay });
  await send(b);
  await expect(send(c)).rejects.toMatchObject({ statusCode: ExploreError.TooManyRunning });
});

it('a supporter must be a candidate and goes with one task; a new day brings drones and friends back', async () => {
  // Neither a stranger nor a friend put forward as a legion member will do: the candidate must fit
  // the type.
  await expect(choose(8)).rejects.toMatchObject({ statusCode: ExploreError.NoCandidate });
  await expect(choose(FRIEND, ExploreHelpType.LEGION)).rejects.toMatchObject({ statusCode: ExploreError.NoCandidate });
  // Leaves one help for the day, so that the next task uses up the fifth.
  stored((own) => (own.friendHelpCount = 4));
  await choose(FRIEND);
  // Dropping the legion's supporter must not touch the one chosen among friends.
  expect(await choose(0, ExploreHelpType.LEGION)).toMatchObject({
    info: { uid: FRIEND },
    helpType: ExploreHelpType.FRIEND,
  });

  await send(taskIds()[0] ?? 0, 9);
  // The push is counted before the second request. The empty answer shows that the supporter left
  // with the task.
  expect([player.link.bodiesOf(RoutoType.PushResmoveTaskHelper).length, await choose(0)]).toEqual([1, {}]);
  await expect(choose(FRIEND)).rejects.toMatchObject({ statusCode: ExploreError.NoFriendHelpLeft });

  await wait(DAY_MS);
  const counts = player.link.bodiesOf(RoutoType.PushSelfFriendHelpCount).map(({ friendHelpCount }) => friendHelpCount);
  // The count went to 5 with the task and back to 0 on the new day, when the single drone left
  // over became ten again.
  expect([counts, drones()]).toEqual([[5, 0], 10]);
});
