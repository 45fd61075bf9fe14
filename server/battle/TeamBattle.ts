/*
 * Plays a team battle as a loop: pick a line and two members, let them fight a `Battle`, then
 * decide where the winner goes. The queue and the line holders are the shared state, and a member
 * is in one of them at most. `result` reads both as well as the last duel, so it is final once
 * `fight` has returned. Troops and wins pass between duels through `Member`.
 */
import type { BattleInfo, DuelRound } from '@/battle/team/messages';
import { ActionType, BattleCamp, WinLevel } from '@/runtime/config/CommonEnum';
import type { Dice } from '@/runtime/rules/Dice';
import { Battle, type OpeningBuff } from './Battle';
import { Field } from './Field';
import type { Member } from './Member';
import type { Rulebook } from './Rulebook';

const { LEFT, RIGHT } = BattleCamp;

interface Line {
  number: number;
  rounds: number;
  /** The winner who has stayed on it. */
  holder?: Member;
}

interface Terms {
  rules: Rulebook;
  dice: Dice;
  openingBuffs: readonly OpeningBuff[];
  /** After so many wins in a row a member leaves for good. */
  streakCap: number;
}

/** The course of a team battle: duel after duel on two lines, until a camp can send nobody. */
export class TeamBattle {
  readonly duels: BattleInfo[] = [];
  private readonly lines: Line[] = [1, 2].map((number) => ({ number, rounds: 0 }));
  /** Of both camps, each in its own order. */
  private queue: Member[];

  constructor(
    private readonly terms: Terms,
    members: readonly Member[],
  ) {
    this.queue = members.filter(({ army }) => army.fighters.length > 0);
  }

  get result(): WinLevel {
    const [left, right] = [this.canSend(LEFT), this.canSend(RIGHT)];
    if (left !== right) return left ? WinLevel.LEFT_VICTORY : WinLevel.LEFT_FAIL;
    // Whoever beats the last enemy has won, also if that win was the last that his streak allowed him.
    return this.duels.at(-1)?.result ?? WinLevel.DRAW;
  }

  fight(): void {
    // Pairs anew each time, since a duel changes queue and holders. It ends because each duel puts
    // at least the loser out.
    for (let next = this.nextPairing(); next; next = this.nextPairing()) this.duel(next.line, next.left, next.right);
  }

  private canSend(camp: BattleCamp): boolean {
    return this.waiting(camp) !== undefined || this.lines.some(({ holder }) => holder?.camp === camp);
  }

  private waiting(camp: BattleCamp): Member | undefined {
    return this.queue.find((member) => member.camp === camp);
  }

  /** On the line that has played fewer rounds, unless it lacks somebody. */
  private nextPairing() {
    for (const line of this.lines.toSorted((a, b) => a.rounds - b.rounds)) {
      const [left, right] = [LEFT, RIGHT].map((camp) =>
        line.holder?.camp === camp ? line.holder : this.waiting(camp),
      );
      if (left && right) return { line, left, right };
    }
    return undefined;
  }

  private duel(line: Line, left: Member, right: Member): void {
    const battleUuid = this.duels.length + 1;
    // Must be read before the next line overwrites it. A member without an earlier duel adds
    // nothing.
    const preFinishUuids = [left, right].flatMap((member) => member.lastDuelUuid ?? []);
    left.lastDuelUuid = right.lastDuelUuid = battleUuid;
    // Both must be gone before `waiting` is asked below, or it could find the loser just beaten.
    this.queue = this.queue.filter((member) => member !== left && member !== right);

    const { result, roundList } = this.exchangeBlows(left, right);
    line.rounds += roundList.length;
    const winner = result === WinLevel.DRAW ? undefined : result === WinLevel.LEFT_VICTORY ? left : right;
    const winCount = winner ? ++winner.wins : 0;
    const isAtCap = winCount >= this.terms.streakCap;
    // With a cap of 3, the third win puts a member out: neither holder nor queued. Below the cap
    // he holds the line while an enemy waits; otherwise he joins the end of the queue, where
    // either line can take him, since a holder meets only enemies from the queue. After a draw
    // `winner` is undefined, so nobody holds the line.
    const stays = !isAtCap && this.waiting(winner === left ? RIGHT : LEFT) !== undefined;
    line.holder = stays ? winner : undefined;
    if (winner && !stays && !isAtCap) this.queue.push(winner);

    this.duels.push({
      battleUuid,
      firstCamp: LEFT,
      result,
      winCount,
      winCampOutStage: isAtCap,
      backSpriteId: winner && !stays ? winner.uid : 0,
      preFinishUuids,
      battlePair: {
        battleLine: line.number,
        leftUid: left.uid,
        rightUid: right.uid,
        round: roundList.length,
        winLevel: WinLevel[result],
      },
      roundList,
    });
  }

  private exchangeBlows(left: Member, right: Member): Pick<BattleInfo, 'result' | 'roundList'> {
    const { rules, dice, openingBuffs } = this.terms;
    const [attackers, defenders] = [left.muster(), right.muster()];
    const battle = new Battle(rules, new Field([...attackers, ...defenders]), dice);
    battle.open(openingBuffs.filter(({ uid }) => uid === undefined || uid === left.uid || uid === right.uid));
    // The mapper runs as each round is drawn, so troops are read before the next round is asked
    // for.
    const roundList = Array.from(battle.rounds(), ({ actionList }): DuelRound => {
      const opener = actionList.find(({ actionType }) => actionType === ActionType.SKILL_EFFECT)?.spriteId;
      // `follow` moves its own baseline, so call it once a round. Troops going 100, 80, 90, 70
      // give losses of 20, 0 and 20.
      const hurts = { [LEFT]: left.follow(attackers), [RIGHT]: right.follow(defenders) };
      left.kills += hurts[RIGHT];
      right.kills += hurts[LEFT];
      return {
        attackCamp: defenders.some(({ id }) => id === opener) ? '1' : '0',
        hurts,
        spriteProps: { [LEFT]: left.toUnitTroops(), [RIGHT]: right.toUnitTroops() },
      };
    });
    return { result: battle.result, roundList };
  }
}
