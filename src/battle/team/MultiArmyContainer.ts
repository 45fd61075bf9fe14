import type { EffectPoolMgr } from '@/battle/effect/EffectPoolMgr';
import { uidOf } from '@/battle/rules/teams';
import type { SoundList } from '@/battle/tables';
import { FightWord } from '@/battle/unit/FightWord';
import { Animation, call, Component, moveTo, stopTweens, tween, type Node, type Point, type Prefab } from '@/engine';
import { PropType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { BattleMember, UnitTroops } from './messages';
import type { SoldierClip } from './MultiArmyAvatarComponent';
import { MultiArmyLogic } from './MultiArmyLogic';
import { MultiArmyView } from './MultiArmyView';
import { SQUAD_INKS, type NamePlate } from './NamePlate';

const HOME = { x: 0, y: 0 };
const WALK = { way: 30, seconds: 1 };
const STEP = { way: 3, seconds: 0.3 };
const HOP_SECONDS = 0.1;
const LOSS = { size: 28, scale: 0.8, zIndex: 1000, to: { x: 0, y: 100 }, seconds: 0.5 };

/** On every second unit, one after another. */
export const BLAST = { art: 'smallExplosion', scale: 0.6, zIndex: 999, after: 0.07 };

/** `back` is the sign of the way along the line to the squad's own queue. */
const SIDES = {
  left: { back: -1, lossColour: '#23d3ff', plate: { x: -36, y: -116 } },
  right: { back: 1, lossColour: '#ff2a14', plate: { x: 88, y: 104 } },
};

/** A right squad faces the other way, so its first and last three slots change places. */
const RIGHT_SLOTS = [7, 8, 9, 4, 5, 6, 1, 2, 3];

const alongTheLine = (way: number): Point => ({ x: 1.732 * way, y: way });

interface SquadSetup {
  isLeft: boolean;
  unitPrefab: Prefab;
  effects: EffectPoolMgr;
}

/** The place of one camp on one line. It shows the member who fights there, one after the other. */
export class MultiArmyContainer extends Component {
  /** Carries the slots. Only this is hidden with a squad, so that its marker is still seen. */
  innerActionNode!: Node;
  plate!: NamePlate;
  /** By cell, from 1. */
  avatarParents!: Node[];
  /** From `Init` on. */
  declare private setup: SquadSetup;
  /** Nobody from the moment he leaves the line. */
  private member: BattleMember | null = null;
  private units: MultiArmyLogic[] = [];
  private roundSteps = 0;

  Init(setup: SquadSetup): void {
    this.setup = setup;
    this.plate.node.position = this.side.plate;
  }

  isActorUid(uid: number): boolean {
    return this.member !== null && uidOf(this.member) === uid;
  }

  canStartBattle(): boolean {
    return this.units.every((unit) => unit.avatar?.isAvatarResLoaded());
  }

  /** Whether a member with troops left holds the place. */
  isManned(): boolean {
    return this.member !== null && this.units.some((unit) => unit.isArmyAlive());
  }

  /** The member walks in as soon as all his soldiers have been made. */
  refreshArmy(member: BattleMember, onWalkedIn: () => void): void {
    const { isLeft, unitPrefab } = this.setup;
    stopTweens(this.node);
    this.hide();
    this.member = member;
    this.plate.show(member, isLeft, SQUAD_INKS);
    for (const unit of this.units) unit.DestoryView();

    const checkStartMove = () => this.canStartBattle() && this.walkIn(onWalkedIn);
    const placed = member.spriteInfoList.flatMap((info) => {
      const slot = this.slotOf(info[PropType.GRID_INDEX]);
      return slot ? [{ slot, unit: new MultiArmyLogic(info, isLeft, checkStartMove) }] : [];
    });
    this.units = placed.map(({ unit }) => unit);
    if (placed.length === 0) checkStartMove();
    for (const { slot, unit } of placed)
      unit.CreateView(slot.addChild(unitPrefab.instantiate().node).requireComponent(MultiArmyView));
  }

  /** The squad stays in sight at the end of its way, until the next member takes its place. */
  startWalkOut(onWalkedOut?: () => void): void {
    this.member = null;
    this.walk(HOME, this.walkInPlace, () => onWalkedOut?.());
  }

  /** Hands the member over, with the troops that he has left. */
  backToWaiting(onBack: (member: BattleMember | null) => void): void {
    const { member } = this;
    this.member = null;
    this.play('_walk');
    stopTweens(this.innerActionNode);
    tween(
      this.innerActionNode,
      moveTo(HOP_SECONDS, this.walkInPlace),
      call(() => this.hide()),
      call(() => onBack(member)),
    );
  }

  playAttackOrBeAttackMoveAction(): void {
    tween(this.innerActionNode, moveTo(STEP.seconds, alongTheLine(this.roundSteps++ % 2 === 0 ? STEP.way : -STEP.way)));
  }

  /** Returns the seconds of the first unit that plays it. */
  playAtkAnim(): number {
    return this.play('_atk1');
  }

  playHitAnim(): number {
    return this.play('_hit');
  }

  /** That of the foremost unit with troops. */
  getAtkSound(): SoundList {
    const hero = this.units.find((unit) => unit.isArmyAlive())?.attr.heroCfg;
    return ResTableMgr.row(ResTableNames.skillCfg, hero?.atkSkillId)?.atkSound ?? [];
  }

  showBlasts(): void {
    const { effects } = this.setup;
    const struck = this.units.filter((unit) => unit.isArmyAlive()).filter((_, index) => index % 2 === 0);
    struck.forEach((unit, index) => {
      const burst = () =>
        effects.getSkillEffect(BLAST.art, (blast) => {
          if (!blast) return;
          const place = this.slotOf(unit.attr.getCellIndex())?.position;
          Object.assign(this.innerActionNode.addChild(blast), place, { scale: BLAST.scale, zIndex: BLAST.zIndex });
          blast.getComponent(Animation)?.play(undefined, () => effects.recoverEffect(blast));
        });
      this.scheduleOnce(burst, index * BLAST.after);
    });
  }

  changeProps(entries: readonly UnitTroops[]): void {
    for (const entry of entries)
      this.getLogicBySpriteId(entry[PropType.SPRITE_ID])?.attr.changeHp(entry[PropType.TROOPS]);
    if (!this.isManned()) this.plate.node.active = false;
  }

  showTotalHurt(loss: number): void {
    const { effects } = this.setup;
    effects.getFightWordEffect_normal((word) => {
      if (!word) return;
      const data = { context: loss > 0 ? `-${loss}` : '0', color: this.side.lossColour, size: LOSS.size };
      this.node.addChild(word).requireComponent(FightWord).refresh(data);
      Object.assign(word, { scale: LOSS.scale, zIndex: LOSS.zIndex });
      tween(
        word,
        moveTo(LOSS.seconds, LOSS.to),
        call(() => effects.recoverEffect(word)),
      );
    });
  }

  getLogicBySpriteId(spriteId: number): MultiArmyLogic | undefined {
    return this.units.find((unit) => unit.getSpriteId() === spriteId);
  }

  private get side() {
    return this.setup.isLeft ? SIDES.left : SIDES.right;
  }

  private get walkInPlace(): Point {
    return alongTheLine(this.side.back * WALK.way);
  }

  private slotOf(cell: number): Node | undefined {
    const slot = this.setup.isLeft ? cell : (RIGHT_SLOTS[cell - 1] ?? 0);
    return this.avatarParents[slot - 1];
  }

  private hide(): void {
    this.innerActionNode.visible = this.plate.node.active = false;
  }

  private walkIn(onWalkedIn: () => void): void {
    this.innerActionNode.visible = true;
    this.walk(this.walkInPlace, HOME, () => {
      this.plate.node.active = true;
      onWalkedIn();
    });
  }

  private walk(from: Point, to: Point, onArrived: () => void): void {
    stopTweens(this.node);
    this.node.position = from;
    this.play('_walk');
    tween(
      this.node,
      moveTo(WALK.seconds, to),
      call(() => this.play('_stand')),
      call(onArrived),
    );
  }

  private play(clip: SoldierClip): number {
    return this.units.map((unit) => unit.avatar?.play(clip) ?? 0).find((seconds) => seconds > 0) ?? 0;
  }
}
