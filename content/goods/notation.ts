import type { DropRow } from '@/runtime/config/Tables';
import { ResourceId, RewardType } from '@/runtime/config/CommonEnum';

export type Triple = readonly [type: RewardType, id: number, num: number];

const resource =
  (id: ResourceId) =>
  (num: number): Triple => [RewardType.RESOURCE, id, num];

export const redGems = resource(ResourceId.RED_GEM);
export const blueGems = resource(ResourceId.BLUE_GEM);
export const troops = resource(ResourceId.TROOPS);
export const orders = resource(ResourceId.MILITARY_ORDERS);
export const energy = resource(ResourceId.ENERGY);
export const alloy = resource(ResourceId.ALLOY);
export const particles = resource(ResourceId.PARTICLE);
export const exploit = resource(ResourceId.EXPLOIT);
export const stamina = resource(ResourceId.PHYSICAL);

export const item = (id: number, num = 1): Triple => [RewardType.ITEM, id, num];
export const material = (id: number, num = 1): Triple => [RewardType.EQUIP_MATERIAL, id, num];
export const piece = (id: number, num = 1): Triple => [RewardType.EQUIP, id, num];
export const hero = (id: number): Triple => [RewardType.HERO, id, 1];

export const goodsText = (...goods: readonly Triple[]): string => JSON.stringify(goods);

/** What a thing costs the first time, the second and so on. */
export const gemPrices = (...amounts: number[]): string => goodsText(...amounts.map(blueGems));

export const drop = (dropId: number, goods: readonly Triple[]): DropRow[] =>
  goods.map(([itemType, itemId, num]) => ({ dropId, itemType, itemId, num }));
