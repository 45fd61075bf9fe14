import type { EquipWearType, OriginType, RewardType } from '@/runtime/config/CommonEnum';
import type { Collection } from '@/runtime/rules/bodies';
import type { EquipDetails } from '@/runtime/rules/goods';

/** A stack of items or materials. In a reply or push, `num` 0 says that the stack is gone. */
export interface ItemInfo {
  uuid: number;
  itemId: number;
  num: number;
}

export interface EquipInfo extends EquipDetails {
  equipUuid: number;
  equipId: number;
  /** The wearer; 0 for nobody. */
  heroId: number;
}

export interface RewardInfo {
  type: RewardType;
  id: number;
  num: number;
}

export interface RewardsPush {
  rewardInfos: RewardInfo[];
  /** False where another screen shows the rewards itself. */
  popup: boolean;
  originType: OriginType;
}

/** A hero received; one who is owned already is turned into `decomposeRewards`. */
export interface HeroRecruitInfo {
  reward: RewardInfo;
  decompose: boolean;
  decomposeRewards?: RewardInfo[];
}

declare module '@/player/messages' {
  interface PlayerData {
    /** By `uuid`. Missing, like the next, where there are none. */
    itemInfos?: Record<number, ItemInfo>;
    /** By `equipUuid`. */
    equips?: Record<number, EquipInfo>;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    /** `selectIndex` counts the choices of a select-reward item from 0. */
    UseItems: { request: { itemUuid: number; num: number; selectIndex: number }; reply: ItemInfo };
    RecoveryItem: { request: { itemUuid: number; num: number }; reply: ItemInfo };
    PushItems: { push: Collection<ItemInfo> };

    PushRewards: { push: RewardsPush };
    PushHeroReward: { push: { heroInfo: HeroRecruitInfo; rewardInfos: RewardInfo[] } };

    EquipSell: { request: { Value: number }; reply: undefined };
    EquipUnlock: { request: { Value: number }; reply: undefined };
    EquipWear: {
      request: { equipUuid: number; heroId: number; wearType: EquipWearType };
      reply: { equipUuid: number; heroId: number };
    };
    EquipStrengthen: {
      request: { equipUuid: number; safety: boolean };
      reply: { equipUuid: number; strengthenLevel: number };
    };
    PushEquipInfo: { push: EquipInfo };
    PushEquipDelete: { push: { value: number } };
  }
}
