import type { ActionRecord } from '@/battle/messages';
import { IMgr } from '@/battle/scene/IMgr';
import type { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import type { SoundList } from '@/battle/tables';
import { steadyTime } from '@/engine';
import { ActionType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { onEvent } from '@/runtime/wiring';
import { artOfActions } from './artOfActions';
import { IAction } from './IAction';
import { SkillAction } from './SkillAction';

/** Eighteen effects may start within a few frames. A sound that comes again so soon makes one hollow, louder sound. */
const ECHO_MS = 80;

/** Plays the opening and the rounds of a single battle, one action after another, and uses their lists up. */
export class ActionMgr extends IMgr {
  protected override readonly wiring = [
    onEvent(CustomEvents.ToStartBattleState, () => this.startRoundPlay()),
    onEvent(CustomEvents.TriggerEffectList, (actor) => this.onTrigger(actor)),
  ];
  private awaited?: { actor: object; fire: () => void };
  private readonly actionInterval = (Number.parseInt(ResTableMgr.GetConstValueByKey('SoldierLatencyTime')) || 0) / 1000;
  /** When each sound was played last. */
  private readonly playedAt = new Map<number, number>();

  constructor(private readonly battle: SceneBattleLogicSingle) {
    super();
  }

  /** Fetches the art of the whole battle ahead, so that no first shot waits for its picture. */
  override InitSceneRes(): void {
    const actions = [
      ...this.battle.getBeforeList(),
      ...this.battle.getRoundList().flatMap((round) => round.actionList),
    ];
    this.battle.getEffectPoolMgr().preload(artOfActions(actions));
  }

  playBeforeListActions(actions: ActionRecord[]): void {
    this.playActions(actions, () => this.battle.scene.goShowUIState());
  }

  /** Listens on a skill's behalf, so that one that never fires leaves no listener behind. */
  awaitTrigger(actor: SkillAction, fire: () => void): void {
    this.awaited = { actor, fire };
  }

  /** The delay counts in whole seconds. */
  playSoundByIdAndDelayCfg([id, delay = 0]: SoundList): void {
    if (!id) return;
    const seconds = Math.trunc(delay / 1000);
    if (seconds > 0) this.battle.layers.scheduleOnce(() => this.playSound(id), seconds);
    else this.playSound(id);
  }

  private onTrigger(actor: object): void {
    if (actor !== this.awaited?.actor) return;
    const { fire } = this.awaited;
    this.awaited = undefined;
    fire();
  }

  private playSound(id: number): void {
    const now = steadyTime();
    if (now - (this.playedAt.get(id) ?? -Infinity) < ECHO_MS) return;
    this.playedAt.set(id, now);
    SoundManager.playEffectByID(id);
  }

  private startRoundPlay(): void {
    const round = this.battle.getRoundList().shift();
    if (!round) return EventMgr.emit(CustomEvents.PlayBattleResultAnim);
    EventMgr.emit(CustomEvents.RoundChanged);
    this.playActions(round.actionList, () => this.yieldSecondTrigger(this.actionInterval, () => this.startRoundPlay()));
  }

  /** After a skip it stops for good, without `onDone`. */
  private playActions(actions: ActionRecord[], onDone: () => void): void {
    if (this.battle.scene.isBattleEndState()) return;
    const record = actions.shift();
    if (record) return this.showOneAction(record, () => this.playActions(actions, onDone));
    this.battle.filming.showAll();
    onDone();
  }

  private showOneAction(record: ActionRecord, onFinished: () => void): void {
    const action =
      record.actionType === ActionType.SKILL_EFFECT
        ? new SkillAction(this.battle, record, onFinished)
        : new IAction(this.battle, record, onFinished);
    action.play();
  }
}
