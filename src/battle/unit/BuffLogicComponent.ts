import type { BattleBuff } from '@/battle/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';

/** A unit's buffs, in the order in which they came. */
export class BuffLogicComponent {
  private buffInfoList: readonly BattleBuff[] = [];

  getBuffInfoList(): readonly BattleBuff[] {
    return this.buffInfoList;
  }

  addBuff(buff: BattleBuff): void {
    if (this.buffInfoList.some(({ buffUid }) => buffUid === buff.buffUid)) return;
    this.buffInfoList = [...this.buffInfoList, buff];
    const buffCfg = ResTableMgr.GetBuffCfgByBuffIdAndLv(buff.buffId, buff.buffLevel);
    if (buffCfg?.buffShow) EventMgr.emit(CustomEvents.BuffAddWorking, { ownerSpriteId: buff.ownerSpriteId, buffCfg });
  }

  removeBuffs(uids: readonly number[]): void {
    this.buffInfoList = this.buffInfoList.filter(({ buffUid }) => !uids.includes(buffUid));
  }
}
