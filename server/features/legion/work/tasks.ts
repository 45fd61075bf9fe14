import type { LegionTaskInfo } from '@/legion/messages';
import type { TaskSource } from '@/legion/work/rules/scoring';
import type { LegionTaskRow } from '@/legion/work/tables';
import {
  LegionTrackType,
  MailTemplateId,
  OriginType,
  ResourceId,
  RewardType,
  type LegionTaskIntegralType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { sumOf } from '@/runtime/rules/lists';
import { required, type Some } from '@/runtime/rules/records';
import { DAY_MS, dayStart, type PlayerStep, type Step } from '@server/core';
import { reward } from '@server/features/goods/rewards';
import {
  addActivity,
  addLegionExp,
  addTrack,
  changeFund,
  memberUids,
  peopleIn,
  type Legion,
} from '@server/features/legion/legions';
import { isBot } from '@server/features/people/bots';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { sendLetter } from '@server/features/social/mail/letters';

/** A legion's work of one day. */
interface Workday {
  /** When the day began. */
  day: number;
  stage: number;
  points: number;
  /** The bots' points are in up to this time. */
  botsCountedUntil: number;
  /** The people who have scored for this legion. */
  scorers: number[];
}

declare module '@server/features/legion/Legion' {
  interface Legion {
    work?: Workday;
  }
}

declare module '@server/core/registries' {
  interface Player {
    /** Today's, in whichever legion: changing it gives no second day's worth. */
    legionPoints: Some<LegionTaskIntegralType, number>;
    /** The stages that have paid him today, in whichever legion. */
    legionStagesPaid: number[];
  }
  interface Glimpses extends Pick<Player, 'legionPoints'> {}
}

/** So that five of them fill the first stage by the evening. */
const BOT_POINTS_A_DAY = 3000;

const stageRow = ({ tables }: Step, stage: number): LegionTaskRow =>
  required(tables.legionTaskCfg[stage], `legion stage ${stage}`);

export function beginWorkday(legion: Legion, day: number): Workday {
  return (legion.work = { day, stage: 1, points: 0, botsCountedUntil: day, scorers: [] });
}

/** A legion of bots alone keeps no books, so that the first person finds the day's work not counted yet. */
const workOf = (step: Step, legion: Legion): Workday =>
  legion.work?.day === dayStart(step.now) ? legion.work : beginWorkday(legion, dayStart(step.now));

export function taskInfoFor(step: Step, uid: number, legion: Legion): LegionTaskInfo {
  const { stage, points } = workOf(step, legion);
  const own = step.glimpse('legionPoints', uid);
  const tasks = Object.values(step.tables.legionTaskSourceCfg).map(({ conditions: taskType, integralMax }) => [
    taskType,
    { taskType, integral: own[taskType] ?? 0, maxIntegral: integralMax },
  ]);
  return {
    currentStage: stage,
    legionIntegral: points,
    stageMaxIntegral: stageRow(step, stage).score,
    personIntegral: sumOf(Object.values(own), (points) => points),
    tasks: Object.fromEntries(tasks),
  };
}

export function pushTasks(step: Step, legion: Legion): void {
  for (const uid of peopleIn(legion).filter((member) => step.isInGame(member))) {
    step.pushTo([uid], RoutoType.LegionPushLegionTaskInfo, taskInfoFor(step, uid, legion));
  }
}

function payStage(step: Step, legion: Legion, { stage, scorers }: Workday): void {
  const { legionReward, rewardShow } = stageRow(step, stage);
  addTrack(step, legion, LegionTrackType.LEGION_TASK_STAGE_FINISH, [stage]);
  for (const { type, num } of paresGameGoods(legionReward)) {
    (type === RewardType.LEGION_FUND ? changeFund : addLegionExp)(step, legion, num);
  }
  const goods = paresGameGoods(rewardShow);
  for (const uid of scorers.filter((scorer) => legion.members[scorer])) {
    const ctx = step.player(uid);
    if (ctx.player.legionStagesPaid.includes(stage)) continue;
    ctx.player.legionStagesPaid.push(stage);
    // One who is just logging in is in the game, but no push tells him of anything yet.
    if (step.world.linkOf(uid)) reward(ctx, goods, OriginType.LEGION_TASK_STAGE_REWARD);
    else sendLetter(step, uid, MailTemplateId.LEGION_TASK_STAGE_REWARD, { params: [stage], goods });
  }
}

/** What is over goes into the next stage; the last one stays full. */
function addPoints(step: Step, legion: Legion, work: Workday, points: number): void {
  const room = stageRow(step, work.stage).score - work.points;
  work.points += Math.min(points, room);
  if (room === 0 || points < room) return;
  payStage(step, legion, work);
  if (!step.tables.legionTaskCfg[work.stage + 1]) return;
  Object.assign(work, { stage: work.stage + 1, points: 0 });
  addPoints(step, legion, work, points - room);
}

/** Counts what the bots have done since the last look, and tells whether that is anything. */
export function countBots(step: Step, legion: Legion, work = workOf(step, legion)): boolean {
  const doneBy = (time: number) => Math.floor(BOT_POINTS_A_DAY * Math.min(1, (time - work.day) / DAY_MS));
  const points = (doneBy(step.now) - doneBy(work.botsCountedUntil)) * memberUids(legion).filter(isBot).length;
  work.botsCountedUntil = step.now;
  addPoints(step, legion, work, points);
  return points > 0;
}

/** Returns the points that the day's limit of their kind has let through. Each is a unit of contribution too. */
export function score(ctx: PlayerStep, legion: Legion, source: TaskSource, times: number): number {
  const { step, player } = ctx;
  const {
    conditions: kind,
    integral,
    integralMax,
  } = required(step.tables.legionTaskSourceCfg[source], `task source ${source}`);
  const before = player.legionPoints[kind] ?? 0;
  const points = Math.min(integral * Math.floor(times), integralMax - before);
  if (points <= 0) return 0;
  const work = workOf(step, legion);
  countBots(step, legion, work);
  player.legionPoints[kind] = before + points;
  if (!work.scorers.includes(player.uid)) work.scorers.push(player.uid);
  giveGoods(ctx, [resourceGoods(ResourceId.ACTOR_CONTRIBUTION, points)]);
  addActivity(step, legion, player.uid, points);
  addPoints(step, legion, work, points);
  pushTasks(step, legion);
  return points;
}
