import { BuffEffectLocationType } from '@/battle/rules/effectKinds';
import { WHOLE_UNIT, type Spot } from '@/battle/single/field';
import type { BuffRow } from '@/battle/tables';
import { Animation, type Node } from '@/engine';
import { BattleEffectResParentType } from '@/runtime/config/ClientEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { ArmyLogic } from './ArmyLogic';

const FRONT_OFFSET = 75;
/** Art that stays for rounds hides no figure, and draws the eye less than who acts. */
const OPACITY = 120;

/** The buff art in one place of a unit: one node, or in the middle one for each figure. */
export class BuffArt {
  /** A new object for every request, by which art that comes too late is known. */
  private current?: { name: string; nodes: Node[] };

  constructor(
    private readonly unit: ArmyLogic,
    readonly location: BuffEffectLocationType,
  ) {}

  show(row: BuffRow | undefined): void {
    if (row?.artEffect === this.current?.name) return;
    this.clear();
    if (!row) return;
    const { unit } = this;
    const { layers } = unit.battle;
    const pool = unit.battle.getEffectPoolMgr();
    const nodes: Node[] = [];
    this.current = { name: row.artEffect, nodes };
    const spots = this.spotsOf(row);
    // The more figures share the ground, the smaller is what burns on each, as its shadow is.
    const size = ModelMgr.PlayerModel.getShadowScaleBySoldierNum(spots.length);
    for (const spot of spots) {
      pool.getSkillEffect(row.artEffect, (node) => {
        if (!node) return;
        if (nodes !== this.current?.nodes) return pool.recoverEffect(node);
        unit.place(node, row.isEffectUnderArmy ? layers.EffectLayerUnderArmy : layers.EffectLayer, spot);
        node.setScale(unit.facing * size, size);
        node.opacity = OPACITY;
        node.active = nodes.length === 0 || nodes.length < unit.attr.getAliveSoldierCount();
        node.getComponent(Animation)?.play();
        nodes.push(node);
      });
    }
  }

  followTroops(): void {
    const standing = this.unit.attr.getAliveSoldierCount();
    if (standing === 0) this.clear();
    this.current?.nodes.forEach((node, index) => (node.active = index < standing));
  }

  private clear(): void {
    for (const node of this.current?.nodes ?? []) this.unit.battle.getEffectPoolMgr().recoverEffect(node);
    this.current = undefined;
  }

  private spotsOf({ resParentType }: BuffRow): readonly Spot[] {
    if (this.location === BuffEffectLocationType.Front) return [{ ...WHOLE_UNIT, x: FRONT_OFFSET * this.unit.facing }];
    const perFigure =
      this.location === BuffEffectLocationType.Middle && resParentType === BattleEffectResParentType.Soldier;
    const figures = perFigure ? this.unit.getFigureSpots() : [];
    return figures.length > 0 ? figures : [WHOLE_UNIT];
  }
}
