import { ArmyAttrComponent } from '@/battle/unit/ArmyAttrComponent';
import { PropType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';

/** The values of a squad's unit. They are the member's own, so his losses follow him into his next duel. */
export class MultiArmyAttrComponent extends ArmyAttrComponent {
  changeHp(troops: number): void {
    if (troops === this.info[PropType.TROOPS]) return;
    this.info[PropType.TROOPS] = troops;
    EventMgr.emit(CustomEvents.MultiBattleHpChanged, { spriteId: this.info[PropType.SPRITE_ID] });
  }
}
