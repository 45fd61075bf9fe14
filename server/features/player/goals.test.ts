import { expect, it, onTestFinished } from 'vitest';
import type { Goal } from '@/player/goals';
import { BattleType, FacilityType, PlanStatusType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature } from '@server/core';
import { loadFeatures } from '@server/core/loadFeatures';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import { advance, newTask, type Task } from './goals';

const { QUEST_NOT_ACHIEVE: OPEN, QUEST_NOT_TAKE_REWARD: REACHED } = PlanStatusType;

it('a state counts from before the question, a deed from the question on, and neither beyond what is asked', async () => {
  const goals: [Goal, before: number, after: number][] = [
    [{ kind: 'dungeon', of: 101, count: 1 }, 1, 1],
    [{ kind: 'dungeon', of: 102, count: 1 }, 0, 1],
    [{ kind: 'facility', of: FacilityType.STAR_SHIP, count: 9 }, 1, 1],
    [{ kind: 'wins', count: 1 }, 0, 1],
    [{ kind: 'wins', of: BattleType.DONGEON, count: 3 }, 0, 2],
    [{ kind: 'wins', of: BattleType.PVP, count: 3 }, 0, 0],
    [{ kind: 'gained', of: ResourceId.ENGINE_LOAD, count: 1 }, 0, 1],
  ];
  const tasks: [Task, Goal][] = [];
  const keeper = feature({
    on: {
      deed: (ctx, deed) => tasks.forEach(([task, goal]) => advance(ctx, task, goal, deed)),
      storing: (ctx) => tasks.forEach(([task, goal]) => advance(ctx, task, goal)),
    },
  });
  const server = await TestServer.start({ features: [...(await loadFeatures()), keeper] });
  onTestFinished(() => server.dispose());
  const player = await TestPlayer.join(server);
  const win = () => player.request(RoutoType.DungeonBattle, { dungeonId: 101 });
  await win();
  server.withPlayer(player.uid, (ctx) =>
    tasks.push(...goals.map(([goal]): [Task, Goal] => [newTask(ctx, goal), goal])),
  );
  expect(tasks.map(([{ value }]) => value)).toEqual(goals.map(([, before]) => before));

  await win();
  server.command(player.uid, 'road 102');
  await win();
  expect(tasks.map(([{ value }]) => value)).toEqual(goals.map(([, , after]) => after));
  expect(tasks.map(([{ planStatus }]) => planStatus)).toEqual([REACHED, REACHED, OPEN, REACHED, OPEN, OPEN, REACHED]);
});
