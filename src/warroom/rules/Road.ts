import { DungeonStateType } from '@/runtime/config/ClientEnum';
import type { DungeonRecords } from '@/warroom/messages';
import type { ChapterRow, DungeonRow } from '@/warroom/tables';

/** The main-line dungeon that the player has to clear next. */
export interface DungeonProgress {
  Chapter: number;
  Dungeon: number;
  Sort: number;
}

/** Whether the player meets a condition of `unlockCfg`. */
type ConditionTest = (unlockId: number) => boolean;

export type Refusal = { reason: 'closed' | 'usedUp' } | { reason: 'condition'; unlockId: number };

type Stop = Pick<DungeonRow, 'dungeonId' | 'chapter' | 'serial' | 'unlock' | 'unlockId' | 'num'>;
type Gate = Pick<ChapterRow, 'specialUnlock'>;

const progressAt = (stop: Stop): DungeonProgress => ({
  Chapter: stop.chapter,
  Dungeon: stop.dungeonId,
  Sort: stop.serial,
});

/** One player's way through the dungeons: how far it has come and what is open. Client and server judge alike. */
export class Road {
  progress: DungeonProgress = { Chapter: 0, Dungeon: 0, Sort: 0 };
  records: DungeonRecords = {};
  private readonly mainLine = new Map<number, Stop>();

  constructor(
    private readonly dungeons: Record<number, Stop>,
    private readonly chapters: Record<number, Gate>,
    private readonly isMet: ConditionTest,
  ) {
    for (const stop of Object.values(dungeons)) if (stop.serial) this.mainLine.set(stop.serial, stop);
    const first = this.mainLine.get(Math.min(...this.mainLine.keys()));
    if (first) this.progress = progressAt(first);
  }

  /** Takes the records and moves the progress behind the passed dungeons. It never moves back. */
  follow(records: DungeonRecords): this {
    this.records = records;
    for (const { dungeonId, pass } of Object.values(records)) {
      const serial = this.dungeons[dungeonId]?.serial;
      if (!pass || !serial || serial < this.progress.Sort) continue;
      const next = this.mainLine.get(serial + 1);
      if (!next) break;
      const isBarred = next.chapter > this.progress.Chapter && this.unmetCondition(next.chapter) !== undefined;
      if (!isBarred) this.progress = progressAt(next);
    }
    return this;
  }

  isPassed(dungeonId: number): boolean {
    return this.records[dungeonId]?.pass ?? false;
  }

  stateOf(dungeonId: number): DungeonStateType {
    const stop = this.dungeons[dungeonId];
    if (!stop) return DungeonStateType.None;
    if (stop.serial) return this.mainLineState(stop.serial);
    if (this.isPassed(dungeonId)) return DungeonStateType.Complete;
    const [opener = 0] = stop.unlock;
    return this.stateOf(opener) === DungeonStateType.Complete ? DungeonStateType.Unlock : DungeonStateType.None;
  }

  /** The fights used of the dungeon's limit; they only count once it is complete. */
  fightCount(dungeonId: number): number {
    return this.stateOf(dungeonId) === DungeonStateType.Complete ? (this.records[dungeonId]?.battleCount ?? 0) : 0;
  }

  /** Why the dungeon cannot be fought now; nothing when it can. */
  refusal(dungeonId: number): Refusal | undefined {
    const stop = this.dungeons[dungeonId];
    const state = this.stateOf(dungeonId);
    if (stop && state === DungeonStateType.Complete) {
      return this.fightCount(dungeonId) < stop.num ? undefined : { reason: 'usedUp' };
    }
    if (stop && state === DungeonStateType.Unlock) {
      const [unlockId] = stop.unlockId;
      return unlockId === undefined || this.isMet(unlockId) ? undefined : { reason: 'condition', unlockId };
    }
    return { reason: 'closed' };
  }

  /** The first `unlockCfg` condition that keeps the main line out of the chapter. */
  unmetCondition(chapter: number): number | undefined {
    return this.chapters[chapter]?.specialUnlock.find((unlockId) => !this.isMet(unlockId));
  }

  private mainLineState(serial: number): DungeonStateType {
    const ahead = serial - this.progress.Sort;
    if (ahead < 0) return DungeonStateType.Complete;
    if (ahead === 0) return DungeonStateType.Unlock;
    return ahead === 1 ? DungeonStateType.Lock : DungeonStateType.None;
  }
}
