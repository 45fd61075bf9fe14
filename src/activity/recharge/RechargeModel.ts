/*
 * Keeps the records of what the player has bought and offers the gem packs marked with whether
 * they were bought. The records arrive whole with the role data and then one at a time by push. An
 * order runs from ReqBuyGood to the server, and the reply is passed to the platform's pay
 * function; it does not touch the records.
 */
import { GoodsType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { IModel } from '@/runtime/Models';
import { SdkMgr } from '@/runtime/native/SdkMgr';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import { onEvent, onRoute } from '@/runtime/wiring';
import type { GoodsRecord } from './messages';
import type { GoodsRow } from './tables';

declare module '@/runtime/Models' {
  interface Models {
    RechargeModel: RechargeModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    RefRechargeList: undefined;
  }
}

export type GemPack = Frozen<GoodsRow> & { isBought: boolean };

/** What the player has bought for money. Whatever he orders comes in the server's pushes. */
export class RechargeModel implements IModel {
  /**
   * Role data replaces the whole list, and role data without goodsInfos empties it. The route of
   * PushGoodsInfo also names RefRechargeList, the event on which RechargePanel fills its list
   * again.
   */
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ goodsInfos = [] }) => void (this.records = goodsInfos)),
    onRoute(RoutoType.BuyGood, (order) => SdkMgr.callPayFunction(order)),
    onRoute(RoutoType.PushGoodsInfo, (record) => this.keep(record), CustomEvents.RefRechargeList),
  ];

  private records: GoodsRecord[] = [];

  /**
   * Built anew at each read, so a caller has to read it again to see a later purchase.
   */
  get RechargeDatas(): { datas: GemPack[]; serverData: readonly GoodsRecord[] } {
    const packs = ResTableMgr.rows(ResTableNames.goodsCfg).filter(({ goodsType }) => goodsType === GoodsType.ORDINARY);
    // No record and a record with a count of 0 both mean not bought.
    const isBought = ({ goodsId }: { goodsId: number }) => (this.recordOf(goodsId)?.boughtCount ?? 0) > 0;
    // Each row is copied before the flag is added, because the table's rows are frozen.
    return { datas: packs.map((pack) => ({ ...pack, isBought: isBought(pack) })), serverData: this.records };
  }

  recordOf(goodsId: number): GoodsRecord | undefined {
    return this.records.find((record) => record.goodsId === goodsId);
  }

  ReqBuyGood(body: { value: number }): void {
    askOnce(RoutoType.BuyGood, body);
  }

  private keep(record: GoodsRecord): void {
    // Keeps one record for each goodsId: the old one is filtered out and the new one put at the
    // end. The array is replaced and not altered, so a list handed out earlier as serverData stays
    // as it was.
    this.records = [...this.records.filter(({ goodsId }) => goodsId !== record.goodsId), record];
  }
}
