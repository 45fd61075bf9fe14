import { ArmyAttrComponent } from '@/battle/unit/ArmyAttrComponent';
import { loadFigure } from '@/battle/unit/figureArt';
import { Component, type Node } from '@/engine';
import { drawUpSoldiers, type Troop } from './drawUpSoldiers';
import type { BattleMember } from './messages';
import { WAITING_INKS, type NamePlate } from './NamePlate';

/** A member who waits: his name, and the soldiers of his first unit. It needs no battle around it. */
export class MultiWaitingArmy extends Component {
  plate!: NamePlate;
  troopNode!: Node;
  /** A new object for every request, by which art that comes too late is known. */
  private wanted: Troop | null = null;

  refresh(member: BattleMember, isLeft: boolean): void {
    this.plate.show(member, isLeft, WAITING_INKS);
    const [first] = member.spriteInfoList;
    if (!first) return;
    const unit = new ArmyAttrComponent(first);
    const troop = { model: unit.getFigureName('multiModel', !isLeft), count: unit.getModelNum(), isLeft };
    if (troop.model === this.wanted?.model && isLeft === this.wanted.isLeft) return;
    this.wanted = troop;
    this.troopNode.destroyChildren();
    loadFigure(troop.model, (figure) => {
      if (this.isValid && this.wanted === troop) drawUpSoldiers(this.troopNode, figure, troop);
    });
  }

  refreshByMultiBattlePreviewMember({ battleMember }: { battleMember: BattleMember }, isLeft: boolean): void {
    this.refresh(battleMember, isLeft);
  }
}
