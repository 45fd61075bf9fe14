/*
 * Runs the duels of a team battle on lines that work side by side, each with one duel at a time.
 * The start event calls `startBattles`, which gives idle lines their next duel and runs again
 * whenever a line has been cleared. A duel that must wait for others is set aside until no line is
 * busy and the list holds nothing more for them. When nothing is set aside either, the end is
 * announced once. `setMultiArmy` must come before the start event, since without lines the battle
 * would count as over at once.
 */
import type { CampPair } from '@/battle/messages';
import { IMgr } from '@/battle/scene/IMgr';
import type { SceneBattleLogicMulti } from '@/battle/scene/SceneBattleLogicMulti';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { onEvent } from '@/runtime/wiring';
import { BattleLine } from './BattleLine';
import type { BattleInfo } from './messages';
import type { MultiArmyContainer } from './MultiArmyContainer';

/**
 * Compared as numbers, so a line given as text fits too.
 */
const isOn = (line: BattleLine, duel: BattleInfo) => Number(duel.battlePair.battleLine) === line.number;

/** Directs a team battle: hands each line its next duel, and uses the record's list of duels up. */
export class MultiBattleMgr extends IMgr {
  protected override readonly wiring = [onEvent(CustomEvents.ToStartBattleState, () => this.startBattles())];
  private lines: BattleLine[] = [];
  private readonly finishedBattleUuids = new Set<number>();
  /** Taken before their turn. They are looked at again when nothing else is left to play. */
  private readonly parked: BattleInfo[] = [];
  private isOver = false;

  constructor(private readonly battle: SceneBattleLogicMulti) {
    super();
  }

  /** The squads of line 1, then those of line 2. */
  setMultiArmy(...lines: CampPair<MultiArmyContainer>[]): void {
    this.lines = lines.map((squads, index) => new BattleLine(index + 1, squads, this.battle));
  }

  private get busyLines(): number {
    return this.lines.filter((line) => line.isBattling).length;
  }

  private startBattles(): void {
    // A duel that is parked or lacks a member leaves its line idle, so another pass is needed to
    // reach the duels behind it.
    do {
      for (const line of this.lines) if (!line.isBattling) this.takeNextDuel(line);
    } while (this.busyLines === 0 && this.lines.some((line) => this.nextDuelOf(line)));
    if (this.busyLines > 0 || this.isOver) return;
    if (this.parked.length > 0) return this.unpark();
    this.isOver = true;
    EventMgr.emit(CustomEvents.PlayBattleResultAnim);
  }

  private nextDuelOf(line: BattleLine): BattleInfo | undefined {
    return this.battle.getBattleInfos().find((duel) => isOn(line, duel));
  }

  private takeNextDuel(line: BattleLine): void {
    const duels = this.battle.getBattleInfos();
    const duel = this.nextDuelOf(line);
    if (!duel) return;
    // Removed even if it is only parked, or the loop in `startBattles` would find it again without
    // end.
    duels.splice(duels.indexOf(duel), 1);
    if (this.mayStart(duel)) this.startBattle(line, duel);
    else this.parked.push(duel);
  }

  private mayStart({ preFinishUuids = [] }: BattleInfo): boolean {
    return preFinishUuids.every((uuid) => this.finishedBattleUuids.has(uuid));
  }

  /** Where all wait for what can never finish, the first waits no longer. */
  private unpark(): void {
    const [first] = this.parked;
    if (first && !this.parked.some((duel) => this.mayStart(duel))) first.preFinishUuids = [];
    // `splice(0)` empties the parked list before the restart, which parks anew whatever is still
    // not ready.
    this.battle.getBattleInfos().push(...this.parked.splice(0));
    this.startBattles();
  }

  private startBattle(line: BattleLine, duel: BattleInfo): void {
    const { battlePair, battleUuid } = duel;
    const left = this.battle.getBattleMemberByUid(battlePair.leftUid, true);
    const right = this.battle.getBattleMemberByUid(battlePair.rightUid, false);
    // Counts as finished, so that duels waiting for it are not held up.
    if (!left || !right) return void this.finishedBattleUuids.add(battleUuid);
    line.isBattling = true;
    EventMgr.emit(CustomEvents.DeleteFromWaitingList, battlePair);
    line.play(duel, [left, right], () => {
      this.finishedBattleUuids.add(battleUuid);
      // The line is still marked busy, so it gets no new duel before its place is cleared.
      line.clearFor(this.nextDuelOf(line)?.battlePair, () => this.goOn(line));
    });
  }

  private goOn(line: BattleLine): void {
    line.isBattling = false;
    // Comes before the counting: a pair that starts here has left the queues and is counted
    // through its busy line.
    this.startBattles();
    const queues = this.battle.getMultiPlayerMgr();
    EventMgr.emit(CustomEvents.MemberCountChanged, {
      curLeftCount: queues.getLeftWaitingBattleMembersCount() + this.busyLines,
      curRightCount: queues.getRightWaitingBattleMembersCount() + this.busyLines,
    });
  }
}
