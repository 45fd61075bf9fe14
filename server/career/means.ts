import { RewardType, type ResourceId } from '@/runtime/config/CommonEnum';
import type { PlayerStep } from '@server/core';
import { unitsHeld } from '@server/features/goods/stacks';
import type { Goods } from '@server/features/player/goods';

export const amountOf = ({ player }: PlayerStep, id: ResourceId): number => player.resources[id].cur;

export const canPay = (ctx: PlayerStep, price: readonly Goods[]): boolean =>
  price.every(({ type, id, num }) => (type === RewardType.RESOURCE ? amountOf(ctx, id) : unitsHeld(ctx, id)) >= num);
