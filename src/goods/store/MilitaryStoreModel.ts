import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { onRoute, passOn } from '@/runtime/wiring';
import type { RandomStoreInfo, RandomStoreItem } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    MilitaryStoreModel: MilitaryStoreModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    MilitaryStoreGetRandomStore: RandomStoreInfo;
    MilitaryStoreBuySupplies: RandomStoreItem;
  }
}

/** The supplies store's requests. It keeps nothing: the offer lives in the open panel. */
export class MilitaryStoreModel implements IModel {
  readonly wiring = [
    onRoute(RoutoType.MilitaryStoreGetRandomStore, passOn, CustomEvents.MilitaryStoreGetRandomStore),
    onRoute(RoutoType.MilitaryStoreBuySupplies, passOn, CustomEvents.MilitaryStoreBuySupplies),
  ];

  onReqMsgMilitaryStoreGetRandomStore(): void {
    NetworkMgr.SendSocketMsg(RoutoType.MilitaryStoreGetRandomStore);
  }

  onReqMsgMilitaryStoreBuySupplies(itemId: number, count: number): void {
    askOnce(RoutoType.MilitaryStoreBuySupplies, { itemId, count });
  }
}
