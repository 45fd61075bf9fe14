import { ActorCountType } from '@/runtime/config/CommonEnum';

/** The numbers of the two random offers. */
export enum Pull {
  Single = 1,
  Five = 2,
}

/** The counters of a random offer: its free pulls, its discounted ones, and all that were made. */
export const PULL_COUNTERS = {
  [Pull.Single]: {
    free: ActorCountType.RECRUIT_SINGLE_PUMPING_FREE_COUNT,
    discount: ActorCountType.RECRUIT_SINGLE_PUMPING_DISCOUNT,
    made: ActorCountType.RECRUIT_SINGLE_PUMPING_COUNT,
  },
  [Pull.Five]: {
    free: ActorCountType.RECRUIT_FIVE_PUMPING_FREE_COUNT,
    discount: ActorCountType.RECRUIT_FIVE_PUMPING_DISCOUNT,
    made: ActorCountType.RECRUIT_FIVE_PUMPING_COUNT,
  },
};

/** The pool of a player's very first card. */
export const FIRST_PULL_POOL = 104;

export const discounted = <Price extends { num: number }>(price: Price, percent: number): Price => ({
  ...price,
  num: Math.ceil((price.num * percent) / 100),
});

/** The price of the next pull, after `made` of them. */
export const nextPrice = <Price>(prices: readonly Price[], made: number): Price | undefined =>
  prices[made] ?? prices.at(-1);
