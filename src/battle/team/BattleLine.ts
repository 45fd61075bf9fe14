import type { CampPair } from '@/battle/messages';
import type { SceneBattleLogicMulti } from '@/battle/scene/SceneBattleLogicMulti';
import { call, delay, moveTo, tween } from '@/engine';
import { BattleCamp, WinLevel } from '@/runtime/config/CommonEnum';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import type { BattleInfo, BattleMember, BattlePair, DuelRound } from './messages';
import type { MultiArmyContainer } from './MultiArmyContainer';
import { MultiBattleResult } from './MultiBattleResult';

const { LEFT, RIGHT } = BattleCamp;
const CAMPS = [LEFT, RIGHT] as const;
const ROUND_PAUSE = 0.8;
const MARKER = { to: { x: 0, y: 100 }, seconds: 1, zIndex: 1000 };

const uidIn = (pair: BattlePair, camp: BattleCamp) => (camp === LEFT ? pair.leftUid : pair.rightUid);

/** One of the two lines: a squad of each camp, and the duel between them from the walk-in to the winner's marker. */
export class BattleLine {
  isBattling = false;
  private readonly maxWinCount = Number.parseInt(ResTableMgr.GetConstValueByKey('StreakingNum'));

  constructor(
    readonly number: number,
    private readonly squads: CampPair<MultiArmyContainer>,
    private readonly battle: SceneBattleLogicMulti,
  ) {}

  /** A member who stands on the line already stays as he is. The rounds begin when both stand. */
  play(duel: BattleInfo, members: CampPair<BattleMember>, onFinished: () => void): void {
    const newcomers = CAMPS.filter((camp) => !this.squads[camp].isActorUid(uidIn(duel.battlePair, camp)));
    let walking = newcomers.length;
    const begin = () => {
      duel.played = true;
      this.startRoundPlay(duel, onFinished);
    };
    if (walking === 0) begin();
    for (const camp of newcomers) this.squads[camp].refreshArmy(members[camp], () => --walking === 0 && begin());
  }

  /** Walks off whoever still stands and has no part in the next duel. */
  clearFor(next: BattlePair | undefined, onClear: () => void): void {
    const [first, second] = CAMPS.filter(
      (camp) => next && this.squads[camp].isManned() && !this.squads[camp].isActorUid(uidIn(next, camp)),
    ).map((camp) => this.squads[camp]);
    second?.startWalkOut();
    if (first) first.startWalkOut(onClear);
    else onClear();
  }

  private startRoundPlay(duel: BattleInfo, onFinished: () => void): void {
    const round = duel.roundList.shift();
    if (round) this.showOneRound(round, () => this.startRoundPlay(duel, onFinished));
    else this.letWinnerLeave(duel, () => this.showResultEffect(duel, onFinished));
  }

  private showOneRound({ attackCamp, hurts, spriteProps }: DuelRound, onPlayed: () => void): void {
    const attacker = this.squads[Number(attackCamp) === RIGHT ? RIGHT : LEFT];
    for (const camp of CAMPS) this.squads[camp].playAttackOrBeAttackMoveAction();
    const seconds = Math.max(...CAMPS.map((camp) => this.squads[camp].playAtkAnim()));
    const [sound] = attacker.getAtkSound();
    // After a skip the duels go on behind the result, and are not to be heard there.
    if (sound && !this.battle.scene.isBattleEndState()) SoundManager.playEffectByID(sound);

    const land = () => {
      for (const camp of CAMPS) {
        if (hurts[camp] > 0) {
          this.squads[camp].playHitAnim();
          this.squads[camp].showBlasts();
        }
        this.squads[camp].changeProps(spriteProps[camp]);
        this.squads[camp].showTotalHurt(hurts[camp]);
      }
    };
    tween(attacker.node, delay(seconds), call(land), delay(ROUND_PAUSE), call(onPlayed));
  }

  /** At the cap of a streak he is not queued again, and stands until the next duel needs his place. */
  private letWinnerLeave({ backSpriteId, battlePair, winCount }: BattleInfo, onLeft: () => void): void {
    if (!backSpriteId || winCount >= this.maxWinCount) return onLeft();
    const isLeft = backSpriteId === battlePair.leftUid;
    this.squads[isLeft ? LEFT : RIGHT].backToWaiting((member) => {
      if (member) this.battle.getMultiPlayerMgr().addToWaitingList(member, isLeft);
      onLeft();
    });
  }

  private showResultEffect({ result, winCount }: BattleInfo, onShown: () => void): void {
    if (result === WinLevel.DRAW) return onShown();
    const effects = this.battle.getEffectPoolMgr();
    effects.getMultiBattleResult((marker) => {
      if (!marker) return onShown();
      const winner = this.squads[result === WinLevel.LEFT_VICTORY ? LEFT : RIGHT];
      marker.zIndex = MARKER.zIndex;
      winner.node.addChild(marker).requireComponent(MultiBattleResult).refresh(winCount);
      const end = () => {
        effects.recoverEffect(marker);
        onShown();
      };
      tween(marker, moveTo(MARKER.seconds, MARKER.to), call(end));
    });
  }
}
