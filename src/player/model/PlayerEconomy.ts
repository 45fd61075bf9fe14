import type { ActorCdInfo, ActorCountInfo, PlayerState, ResourceInfo } from '@/player/messages';
import { resourceYield } from '@/player/rules/resourceYield';
import { wholeResource } from '@/player/rules/wholeness';
import type { OrdersPriceRow, PhysicalPriceRow, PropertyRow } from '@/player/tables';
import {
  ActorCountType,
  IntegralType,
  ResourceId,
  RewardType,
  type ActorCdType,
  type InteriorType,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import type { Tables } from '@/runtime/config/Tables';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { askOnce } from '@/runtime/net/askOnce';
import type { ServerBody } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { isItemType, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { storeRecord, storeRecords } from '@/runtime/rules/records';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { showPlainTip } from '@/runtime/text';
import { onRoute } from '@/runtime/wiring';
import { offerPurchase, priced, type Priced } from './purchases';
import { RoleDataKeeper } from './RoleDataKeeper';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    IntegralChanged: IntegralType;
    PushActorCountChange: PlayerState['actorCountInfos'];
    PushActorPropInfo: PlayerState['props'];
    /** The counter's type after a purchase; nothing after a change of the cooldowns. */
    RefreshArenaCount: ActorCountType | undefined;
  }
}

type PushedResources = ServerBody<typeof RoutoType.PushResourceChange>;

/** The layer of `PlayerModel` for resources, integrals, properties, counters, cooldowns and their purchases. */
export abstract class PlayerEconomy extends RoleDataKeeper {
  protected readonly economyWiring = [
    soundOnRoute(RoutoType.BuyMilitaryOrders, { accepted: EffectType.cash_use }),
    soundOnRoute(RoutoType.BuyPhysical, { accepted: EffectType.cash_use }),
    soundOnRoute(RoutoType.BuyPlayerCount, { accepted: EffectType.cash_use, refused: EffectType.fail_tip }),
    soundOnRoute(RoutoType.ClearPlayerCd, { accepted: EffectType.cash_use, refused: EffectType.fail_tip }),

    onRoute(RoutoType.PushResourceChange, (resources) => this.storeResources(resources), CustomEvents.UpdateProperty),
    onRoute(RoutoType.PushIntegralChange, (integrals) => {
      for (const [type, value] of Object.entries(integrals)) this.setActorIntegral(Number(type), value);
    }),
    onRoute(
      RoutoType.PushActorPropInfo,
      (props) => {
        Object.assign(this.data.props, props);
        return props;
      },
      CustomEvents.PushActorPropInfo,
    ),
    onRoute(
      RoutoType.PushActorCountChange,
      (counters) => {
        storeRecords<ActorCountInfo>(this.data.actorCountInfos, counters);
        return counters;
      },
      CustomEvents.PushActorCountChange,
    ),
    onRoute(
      RoutoType.BuyPlayerCount,
      (counter) => {
        this.setActorCountInfos(counter.type, counter);
        return counter.type;
      },
      CustomEvents.RefreshArenaCount,
    ),
    onRoute(
      RoutoType.ClearPlayerCd,
      (cooldown) => storeRecord(this.data.actorCdInfos, cooldown.cdType, cooldown),
      CustomEvents.RefreshArenaCount,
    ),
    onRoute(
      RoutoType.PushActorCdChange,
      (cooldowns) => void (this.data.actorCdInfos = cooldowns),
      CustomEvents.RefreshArenaCount,
    ),
  ];

  getActorResource(id: ResourceId): ResourceInfo {
    return this.data.resources[id];
  }

  setActorResource(id: ResourceId, resource: ResourceInfo): void {
    storeRecord(this.data.resources, id, resource);
  }

  /** Per hour; 0 for anything but energy and alloy. */
  getActorResourceYield(id: ResourceId): number {
    return resourceYield(this.data.props, id);
  }

  getActorIntegral(type: IntegralType): number {
    return this.data.integrals[type] ?? 0;
  }

  setActorIntegral(type: IntegralType, value: number): void {
    if (this.data.integrals[type] === value) return;
    this.data.integrals[type] = value;
    EventMgr.emit(CustomEvents.IntegralChanged, type);
  }

  getPropByID(type: PropertyRow['propId']): number {
    return this.data.props[type] ?? 0;
  }

  setActorPropInfo(type: InteriorType, value: number): void {
    this.data.props[type] = value;
  }

  getActorCountInfo(type: ActorCountType): ActorCountInfo | undefined {
    return this.data.actorCountInfos[type];
  }

  setActorCountInfos(type: ActorCountType, counter: ActorCountInfo): void {
    storeRecord(this.data.actorCountInfos, type, counter);
  }

  getActorCdInfo(type: ActorCdType): ActorCdInfo | undefined {
    return this.data.actorCdInfos[type];
  }

  getItemInfo(type: RewardType, id: number): Readonly<Tables['itemCfg']> | null {
    return (isItemType(type) && ResTableMgr.row(ResTableNames.itemCfg, id)) || null;
  }

  getGoodsHaveCount(type: RewardType, id: number): number {
    switch (type) {
      case RewardType.RESOURCE:
        return this.getActorResource(id).cur;
      case RewardType.ITEM:
      case RewardType.EQUIP:
      case RewardType.EQUIP_MATERIAL:
        return ModelMgr.BackpackModel.getTotalCount(type, id);
      case RewardType.ACTIVITY_INTEGRAL:
        return this.getActorIntegral(IntegralType.TOURNAMENT);
      case RewardType.LEGION_FUND:
        return ModelMgr.LegionModel.MyLegionData?.fund ?? 0;
      case RewardType.LEGION_EXP:
        return ModelMgr.LegionModel.MyLegionData?.exp ?? 0;
      case RewardType.HERO:
      case RewardType.RANK_POINT:
        return 0;
      default:
        showPlainTip(`未处理的通用RewardType = ${type}`);
        return 0;
    }
  }

  isGoodsEnough({ type, id, num }: Pick<CommonGoodsInfo, 'type' | 'id' | 'num'>): boolean {
    return this.getGoodsHaveCount(type, id) >= num;
  }

  /** Today's next purchase of military orders; nothing when none is left. */
  getBuyOrderData(): Priced<OrdersPriceRow> | undefined {
    const { made, left } = this.purchasesToday(ActorCountType.MILITARY_ORDER_COUNT);
    return left > 0 ? priced(ResTableMgr.row(ResTableNames.ordersPriceCfg, made + 1)) : undefined;
  }

  /** The price row of the next purchase of stamina, whatever today's limit says. */
  getBuyPhysicalStrengthData(): Priced<PhysicalPriceRow> | null {
    const { made } = this.purchasesToday(ActorCountType.PHYSICAL_COUNT);
    return priced(ResTableMgr.row(ResTableNames.PhysicalPriceCfg, made + 1)) ?? null;
  }

  onBtnEventAddMilitaryOrders(): void {
    const nextOffer = () => {
      const next = this.getBuyOrderData();
      return {
        resource: ResourceId.MILITARY_ORDERS,
        owned: this.getActorResource(ResourceId.MILITARY_ORDERS).cur,
        amount: next?.orderGet,
        price: next?.needCost[0],
        left: this.purchasesToday(ActorCountType.MILITARY_ORDER_COUNT).left,
      };
    };
    offerPurchase(nextOffer, () => this.onReqMsgBuyMilitaryOrders());
  }

  onBtnEventAddPhysicalStrength(): void {
    const nextOffer = () => {
      const next = this.getBuyPhysicalStrengthData();
      return {
        resource: ResourceId.PHYSICAL,
        owned: this.getActorResource(ResourceId.PHYSICAL).cur,
        amount: next?.physicalGet,
        price: next?.needCost[0],
        left: this.purchasesToday(ActorCountType.PHYSICAL_COUNT).left,
      };
    };
    offerPurchase(nextOffer, () => this.onReqMsgBuyPhysical());
  }

  onReqMsgBuyMilitaryOrders(): void {
    askOnce(RoutoType.BuyMilitaryOrders, undefined);
  }

  onReqMsgBuyPhysical(): void {
    askOnce(RoutoType.BuyPhysical, undefined);
  }

  onReqMsgClearActorEngineLoad(): void {
    askOnce(RoutoType.ClearActorEngineLoad, undefined);
  }

  onReqBuyPlayerCount(type: ActorCountType): void {
    askOnce(RoutoType.BuyPlayerCount, { value: type });
  }

  onReqpClearPlayerCd(type: ActorCdType): void {
    askOnce(RoutoType.ClearPlayerCd, { value: type });
  }

  private storeResources(resources: PushedResources): void {
    for (const [id, resource] of Object.entries(resources))
      storeRecord<string, ResourceInfo>(this.data.resources, id, wholeResource(resource));
  }

  private purchasesToday(type: ActorCountType): { made: number; left: number } {
    const { count = 0, maxCount = 0 } = this.getActorCountInfo(type) ?? {};
    return { made: count, left: maxCount - count };
  }
}
