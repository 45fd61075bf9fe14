export enum AuctionError {
  Ended = 2220,
  OwnAuction = 2221,
  /** {0} the least bid. */
  BidTooLow = 2222,
  Barred = 2223,
  Identified = 2224,
  /** {0} the sale unit, {1} the most in one listing. */
  WrongUnits = 2225,
  /** {0} the limit. */
  TooManyListings = 2226,
}
