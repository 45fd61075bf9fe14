/**
 * Recharge event names as a readonly tuple of two string literals.
 */
export const RechargeEvent = ['RefRechargeList', 'ShowGetGoodsEff'] as const;
