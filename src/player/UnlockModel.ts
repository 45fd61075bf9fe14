import { MainUIFacility } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import type { IModel } from '@/runtime/Models';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { removeFirst, type Some } from '@/runtime/rules/records';
import { caption } from '@/runtime/text';
import { onEvent, onRoute } from '@/runtime/wiring';
import { ownStorage } from '@/ui/ownStorage';

declare module '@/runtime/Models' {
  interface Models {
    UnlockModel: UnlockModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    PushFunctionUnlock: FunctionUnlockType;
    AnimFunctionUnlockPanelOver: FunctionUnlockType;
    UpdateFunctionUnlock: FunctionUnlockType;
  }
}

const FACILITY_OF_FUNCTION = new Map([
  [FunctionUnlockType.RECRUIT_SOLDIER, MainUIFacility.Barracks],
  [FunctionUnlockType.TECHNOLOGY, MainUIFacility.ResearchRoom],
  [FunctionUnlockType.EXPLORE, MainUIFacility.DiscoveryRoom],
  [FunctionUnlockType.AUCTION, MainUIFacility.AuctionRoom],
  [FunctionUnlockType.HERO_TRAIN, MainUIFacility.TrainingRoom],
  [FunctionUnlockType.EQUIP_STRENGTHEN, MainUIFacility.EquipmentRoom],
]);

/** What this device has yet to announce: a phone may drop the page before the player looks at it again. */
const unannounced = {
  read: (): FunctionUnlockType[] => JSON.parse(ownStorage.getItem('unannouncedFunctions') ?? '[]'),
  write: (ids: FunctionUnlockType[]): void => ownStorage.setItem('unannouncedFunctions', JSON.stringify(ids)),
};

/** Which functions are open. One that the server opens waits in a queue, still closed, until it has been announced. */
export class UnlockModel implements IModel {
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ functionIds }) => this.takeOver(functionIds)),
    onRoute(RoutoType.PushFunctionUnlock, ({ value }) => this.queueAnnouncement(value)),
  ];

  private open: Some<FunctionUnlockType, true> = {};
  /** Oldest first. It outlives a login, and the page. */
  private readonly pending: FunctionUnlockType[] = [];

  get CacheUnlockData(): readonly FunctionUnlockType[] {
    return this.pending;
  }

  checkFunctionUnlock(id: FunctionUnlockType): boolean {
    return this.open[id] === true;
  }

  updateFunctionUnlock(id: FunctionUnlockType): void {
    this.open[id] = true;
    // A login during the announcement has put it there again.
    this.removeFunctionUnlock(id);
    unannounced.write(unannounced.read().filter((other) => other !== id));
    EventMgr.emit(CustomEvents.UpdateFunctionUnlock, id);
  }

  queueAnnouncement(id: FunctionUnlockType): void {
    this.pushCacheUnlockData(id);
    unannounced.write([...unannounced.read(), id]);
    EventMgr.emit(CustomEvents.PushFunctionUnlock, id);
  }

  /** The oldest pending function; given an id, only while that one is pending too. */
  getCacheUnlockData(id?: FunctionUnlockType): FunctionUnlockType | null {
    return id === undefined || this.pending.includes(id) ? (this.pending[0] ?? null) : null;
  }

  pushCacheUnlockData(id: FunctionUnlockType): void {
    this.pending.push(id);
  }

  shiftCacheUnlockData(): FunctionUnlockType | undefined {
    return this.pending.shift();
  }

  /** Takes it off the queue. */
  removeFunctionUnlock(id: FunctionUnlockType): void {
    removeFirst(this.pending, (pendingId) => pendingId === id);
  }

  /** Its name while closed and once open. */
  getFunctionName(id: FunctionUnlockType): { Lock: string; Unlock: string } {
    const row = ResTableMgr.row(ResTableNames.functionUnlockCfg, id);
    return {
      Lock: caption(row?.nameBeforeUnlock),
      Unlock: caption(row?.nameAfterUnlock),
    };
  }

  /** 0 for a facility that no function gates. */
  getFunctionIDByFacilityID(facility: MainUIFacility): FunctionUnlockType | 0 {
    return [...FACILITY_OF_FUNCTION].find(([, gated]) => gated === facility)?.[0] ?? 0;
  }

  getFacilityIDByFunctionID(id: FunctionUnlockType): MainUIFacility | undefined {
    return FACILITY_OF_FUNCTION.get(id);
  }

  isFacilityFunction(id: FunctionUnlockType): boolean {
    return FACILITY_OF_FUNCTION.has(id);
  }

  private takeOver(functionIds = this.open): void {
    this.open = { ...functionIds };
    // Not those of a world that was begun anew or restored since: there he has yet to earn them.
    for (const id of unannounced.read()) if (this.open[id] && !this.pending.includes(id)) this.pushCacheUnlockData(id);
  }
}
