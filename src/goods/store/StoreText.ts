export enum StoreText {
  Store = 580805,
  RenewedIn = 580806,
  SoldOut = 9750001,
  Greeting = 9750002,
  OfferRenewed = 9750003,

  Exchanged = 580001,
  /** {0} blue gems for one red gem. */
  Rate = 580101,
  ChooseAmount = 580102,
  ExchangeTitle = 580387,
  RedGemsHeld = 580388,
  Exchange = 580389,
}
