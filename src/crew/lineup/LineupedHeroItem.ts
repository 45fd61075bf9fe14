import type { CellIndex } from '@/battle/tables';
import { Component, Signal, type Label, type Node, type Point, type Rect, type Sprite } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { getHeroNameColor } from '@/runtime/looks';
import { rowOfCell } from '@/runtime/rules/cells';
import { caption } from '@/runtime/text';
import type { EffectHolder } from '@/ui/EffectHolder';
import { troopSignOf } from '@/ui/hero';
import { UIEffect } from '@/ui/UIEffect';
import { UIManager } from '@/ui/UIManager';
import type { SoldierFigures } from './SoldierFigures';
import { Restraint, restraintOf, type Unit } from './units';

const EMPTY_OPACITY = 102;
const DRAGGED_ORDER = 100;

/** One cell of a grid. A hero of the own side can be dragged out of it. */
export class LineupedHeroItem extends Component {
  frame!: Node;
  light!: Node;
  /** What follows the finger. */
  content!: Node;
  figures!: SoldierFigures;
  badge!: Sprite;
  heroName!: Label;
  level!: Label;
  restrainWin!: Node;
  restrainLost!: Node;
  effect!: EffectHolder;
  cellIndex: CellIndex = 1;
  isLeft = true;
  /** Where the finger holds the cell's hero; nowhere once it has let go. */
  readonly onCarry = new Signal<[location: Point | null]>();
  readonly onDrop = new Signal<[location: Point, heroId: number]>();
  private dungeonId = 0;
  private unit: Unit | null = null;
  /** Whom the finger took. He stays on show until it lets go, whatever the lineup does meanwhile. */
  private held: Unit | null = null;

  get heroId(): number {
    return this.unit?.heroId ?? 0;
  }

  /** Without a dungeon (0) there is no restraint mark. */
  refresh(dungeonId: number, unit: Unit | null): void {
    this.dungeonId = dungeonId;
    this.unit = unit;
    if (!this.held) this.draw();
  }

  /** It reaches halfway to the neighbours, so that no hero falls through a gap. */
  getBoundingBox(): Rect {
    return this.node.worldBox;
  }

  showEffect(): void {
    this.effect.play(UIEffect.HeroPlaced);
  }

  onclickItem(): void {
    if (!this.unit) return;
    const { heroId, level, soldierId } = this.unit;
    if (this.isLeft) UIManager.showPanel(UIPanelType.HeroDetailPanel, { heroId });
    else UIManager.showHoverPanel(UIPanelType.MonsterHeroDetailPanel, { heroId, level, soldierId });
  }

  grab(): void {
    if (this.isLeft) this.held = this.unit;
  }

  carry(location: Point): void {
    if (!this.held) return;
    this.node.zIndex = DRAGGED_ORDER;
    this.content.position = this.node.toLocal(location);
    this.frame.opacity = EMPTY_OPACITY;
    // The mark speaks of the row that he has left.
    this.showMark(Restraint.None);
    this.onCarry.emit(location);
  }

  drop(location: Point): void {
    if (this.held) this.onDrop.emit(location, this.held.heroId);
  }

  letGo(): void {
    if (!this.held || !this.isValid) return;
    this.held = null;
    this.content.setPosition(0, 0);
    this.draw();
    this.onCarry.emit(null);
  }

  protected override onDisable(): void {
    this.effect.clear();
  }

  private draw(): void {
    const { unit, cellIndex } = this;
    this.node.zIndex = rowOfCell(cellIndex) + 1;
    this.frame.opacity = unit ? 255 : EMPTY_OPACITY;
    this.figures.show(unit?.soldier ?? null);
    this.content.active = unit !== null;
    this.showMark(unit && this.isLeft ? restraintOf(unit, cellIndex, this.dungeonId) : Restraint.None);
    if (!unit) return;
    this.badge.frame = troopSignOf(unit.soldier);
    this.level.text = String(unit.level);
    this.heroName.text = caption(unit.hero.name);
    this.heroName.color = getHeroNameColor(unit.hero.quality);
  }

  private showMark(restraint: Restraint): void {
    this.restrainWin.active = restraint === Restraint.Win;
    this.restrainLost.active = restraint === Restraint.Lost;
  }
}
