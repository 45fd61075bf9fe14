/*
 * Keeps the public memory of dungeon fights: the victories of each dungeon, and one list of recent
 * outcomes. A finished battle comes in through reportFight, which stores a victory, then adds the
 * outcome to the news and broadcasts it; fightForTheRecord runs a battle of its own and ends on
 * the same path. Both stores get new, trimmed lists instead of being changed in place. The feature
 * hands out the video ids to which the kept victories refer.
 */
import type { BattleRecord } from '@/battle/messages';
import { DungeonTrackType, WinLevel } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import type { DungeonActor, DungeonHistoryInfo, DungeonTrackInfo } from '@/warroom/messages';
import type { DungeonRow } from '@/warroom/tables';
import type { Army } from '@server/battle/armies';
import { feature, type Step } from '@server/core';
import { recordBattle } from '@server/features/battle/records';
import { encounterAt } from './encounter';

declare module '@server/core/registries' {
  interface Records {
    /** By dungeon id: the first clear, then the latest victories. */
    dungeonHistories: DungeonHistoryInfo[];
    /** One list, oldest first. */
    dungeonNews: DungeonTrackInfo[];
  }
}

/**
 * Beside the first clear, so a dungeon holds at most eleven.
 */
const LATEST_VICTORIES = 10;
const LATEST_NEWS = 50;
const NEWS = 'latest';

export const historyOf = (step: Step, dungeonId: number): DungeonHistoryInfo[] =>
  step.records('dungeonHistories').get(dungeonId) ?? [];

export const newsOf = (step: Step): DungeonTrackInfo[] => step.records('dungeonNews').get(NEWS) ?? [];

/** Tells everybody the outcome, and keeps a victory among the dungeon's records. `actors` are a team, the leader among them. */
export function reportFight(
  step: Step,
  dungeon: DungeonRow,
  leader: DungeonActor,
  { result, battleUuid }: Pick<BattleRecord['battleReport'], 'result' | 'battleUuid'>,
  actors = [leader],
): void {
  const won = result === WinLevel.LEFT_VICTORY;
  if (won)
    keepVictory(step, dungeon.dungeonId, { videoId: battleUuid, leaderUid: leader.uid, actors: actors.map(actorOf) });
  const title = `${dungeon.serialNumber} ${textOf(step.tables, dungeon.name)}`.trim();
  const entry = { trackId: won ? DungeonTrackType.PASS : DungeonTrackType.FAIL, args: [leader.name, title] };
  // The cut comes after the append: with 50 entries stored, the 51st drops the oldest.
  step.records('dungeonNews').set(NEWS, [...newsOf(step), entry].slice(-LATEST_NEWS));
  step.broadcast(RoutoType.PushDungeonTrack, entry);
}

/** Costs and brings nothing, and tells whether it was won. */
export function fightForTheRecord(step: Step, dungeon: DungeonRow, actor: DungeonActor, left: Army): boolean {
  const { enemy, ...rules } = encounterAt(step.tables, dungeon);
  const { battleReport } = recordBattle(step, { ...rules, left, right: enemy }, () => ({
    dungeonId: dungeon.dungeonId,
    heroRewardInfos: [],
    rewards: [],
  }));
  reportFight(step, dungeon, actor, battleReport);
  return battleReport.result === WinLevel.LEFT_VICTORY;
}

/**
 * Callers pass richer objects such as basicInfo. Copying four fields keeps the rest out of the
 * history, and keeps the level as it was at the fight.
 */
const actorOf = ({ uid, name, level, headId }: DungeonActor): DungeonActor => ({ uid, name, level, headId });

function keepVictory(step: Step, dungeonId: number, fight: Omit<DungeonHistoryInfo, 'first' | 'time'>): void {
  const [first, ...later] = historyOf(step, dungeonId);
  const victory = { ...fight, first: !first, time: step.now };
  // The first clear never ages out: with it and ten later victories stored, the next one pushes
  // out the oldest of the ten.
  const kept = first ? [first, ...[...later, victory].slice(-LATEST_VICTORIES)] : [victory];
  step.records('dungeonHistories').set(dungeonId, kept);
}

export default feature({
  videos: (step) =>
    step
      .records('dungeonHistories')
      .all()
      .flat()
      .map(({ videoId }) => videoId),
});
