/*
 * Sets up the stage of a team battle and leads the scene from loading to the showing of its UI.
 * `InitSceneRes` loads the prefabs, from which `buildStage` shows the queues and makes the squads
 * that MultiBattleMgr receives. Once they are loaded, `update` asks for the ready state, and the
 * events of that state and the next each push the scene one step on. When a duel starts, its two
 * members are taken out of their queues.
 */
import { IMgr } from '@/battle/scene/IMgr';
import type { SceneBattleLogicMulti } from '@/battle/scene/SceneBattleLogicMulti';
import { ArmyAttrComponent } from '@/battle/unit/ArmyAttrComponent';
import { EntityType } from '@/battle/unit/EntityTypeDefine';
import { loadFigure } from '@/battle/unit/figureArt';
import { StagePrefabs } from '@/battle/unit/StagePrefabs';
import type { Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { onEvent } from '@/runtime/wiring';
import type { BattleMember, TeamCampInfo } from './messages';
import { BLAST, MultiArmyContainer } from './MultiArmyContainer';
import { WaitingQueue } from './WaitingQueue';

const { WaitingArmy, EntityMultiArmyContainer, EntityMultiArmy } = EntityType;

/**
 * Gives one name per unit, repeats included. The flag must agree with the one used for drawing,
 * which MultiWaitingArmy passes as `!isLeft`, or the wrong figures are fetched.
 */
const figuresOf = ({ battleMembers }: TeamCampInfo, isRightCamp: boolean) =>
  battleMembers
    .flatMap((member) => member.spriteInfoList)
    .map((unit) => new ArmyAttrComponent(unit).getFigureName('multiModel', isRightCamp));

/** Owns the stage of a team battle: the two queues and the four squads. */
export class MultiPlayerMgr extends IMgr {
  // The flow takes no request while it is entering a state, so each waits for the next frame.
  protected override readonly wiring = [
    onEvent(CustomEvents.ToReadyState, () =>
      this.yieldSecondTrigger(0, () => this.battle.scene.goEffectBeforeBuffState()),
    ),
    onEvent(CustomEvents.ToBeforeBuffState, () => this.yieldSecondTrigger(0, () => this.battle.scene.goShowUIState())),
    onEvent(CustomEvents.DeleteFromWaitingList, ({ leftUid, rightUid }) => {
      // A winner who stays on his line left the queue with his first duel, so his uid can come
      // here again.
      this.leftQueue.remove(leftUid);
      this.rightQueue.remove(rightUid);
    }),
  ];

  private readonly prefabs = new StagePrefabs([WaitingArmy, EntityMultiArmyContainer, EntityMultiArmy]);
  private readonly leftQueue: WaitingQueue;
  private readonly rightQueue: WaitingQueue;

  constructor(private readonly battle: SceneBattleLogicMulti) {
    super();
    this.leftQueue = new WaitingQueue(battle.getLeftCampInfos().battleMembers, true);
    this.rightQueue = new WaitingQueue(battle.getRightCampInfos().battleMembers, false);
  }

  /** Also fetches everybody's figures ahead, so that no squad keeps its line waiting. */
  override InitSceneRes(): void {
    const { battle } = this;
    // Without all its prefabs there is no stage, and the scene is given up.
    this.prefabs.load(
      () => this.buildStage(),
      () => battle.scene.abandon(),
    );
    const figures = [...figuresOf(battle.getLeftCampInfos(), false), ...figuresOf(battle.getRightCampInfos(), true)];
    // The set drops repeats, so each model is asked for once here.
    for (const model of new Set(figures)) loadFigure(model);
    battle.getEffectPoolMgr().preload([BLAST.art]);
  }

  /**
   * Looks at the prefabs alone. Figures and the blast may still be on their way without holding up
   * the ready state.
   */
  override IsResLoaded(): boolean {
    return this.prefabs.areLoaded;
  }

  override update(dt: number): void {
    super.update(dt);
    // Asked for again on each update from then on, not just once.
    if (this.IsResLoaded()) this.battle.scene.goReadyState();
  }

  override UnInitSceneRes(): void {
    this.prefabs.release();
  }

  addToWaitingList(member: BattleMember, isLeft: boolean): void {
    (isLeft ? this.leftQueue : this.rightQueue).add(member);
  }

  /**
   * Members in a duel are not included; MultiBattleMgr adds them through its busy lines.
   */
  getLeftWaitingBattleMembersCount(): number {
    return this.leftQueue.length;
  }

  getRightWaitingBattleMembersCount(): number {
    return this.rightQueue.length;
  }

  private buildStage(): void {
    const { Left, Right, Left1, Right1, Left2, Right2 } = this.battle.layers;
    this.leftQueue.showOn(Left, this.prefabs.of(WaitingArmy));
    this.rightQueue.showOn(Right, this.prefabs.of(WaitingArmy));
    // The place in this list gives a line its number, from 1, and the left squad comes first in
    // each pair.
    this.battle
      .getMultiBattleMgr()
      .setMultiArmy(
        [this.createSquad(Left1, true), this.createSquad(Right1, false)],
        [this.createSquad(Left2, true), this.createSquad(Right2, false)],
      );
  }

  private createSquad(layer: Node, isLeft: boolean): MultiArmyContainer {
    const { node } = this.prefabs.of(EntityMultiArmyContainer).instantiate();
    const squad = layer.addChild(node).requireComponent(MultiArmyContainer);
    // Must come before any other use of the squad, whose methods read this setup to tell their
    // side and find their slots.
    squad.Init({ isLeft, unitPrefab: this.prefabs.of(EntityMultiArmy), effects: this.battle.getEffectPoolMgr() });
    return squad;
  }
}
