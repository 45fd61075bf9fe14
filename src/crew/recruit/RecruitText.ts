export enum RecruitText {
  /** {0} the hero's colour, {1} the hero, {2} what he was turned into. */
  Converted = 100003,
  /** {0} the time. */
  TimeLeft = 530002,
  NoFixedOffers = 530003,
  NoLimitedOffers = 530004,
  Recruited = 530005,
  /** {0} where the player stands. */
  Progress = 580208,
  /** {0} tenths of the price. */
  Discount = 580209,
  /** {0} the time. */
  FreeIn = 580210,
  PullsLeft = 580543,
  Recruit = 580544,
  PullOne = 580545,
  PullFive = 580547,
  RandomTab = 580549,
  FixedTab = 580550,
  LimitedTab = 580551,
  CrewList = 580901,

  Free = 9720001,
  RandomTitle = 9720002,
  AboutRandom = 9720003,
  /** {0} the cards among which an epic hero is sure, {1} a legend. */
  Guarantee = 9720004,
  AboutFixed = 9720005,
  PoolTitle = 9720006,
  PoolHeroes = 9720007,
  PoolGoods = 9720008,
  TapToGoOn = 9720009,
  ResultTitle = 9720010,
  NewAboard = 9720011,
  /** {0} of the pulls that are left. */
  FreePulls = 9720012,
  /** {0} the price. */
  AskToPay = 9720013,
}
