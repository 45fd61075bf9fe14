export enum PlayerText {
  /** {0} price, {1} its name, {2} amount, {3} its name, {4} purchases left today, {5} one of the two lines on the stock. */
  BuyQuestion = 110011,
  NoPurchaseLeft = 110012,
  /** {0} the resource's name, {1} how much of it is left. */
  StockLeft = 9004901,
  RunOut = 9004902,

  // The names of the functions, which their buttons carry too.
  Collect = 580631,
  Arena = 580271,
  WorldMap = 580160,
  DailyPlan = 580568,
  Strategy = 580558,
  Campaign = 580667,
}
