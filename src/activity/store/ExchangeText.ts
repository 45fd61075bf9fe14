/**
 * Names the numeric ids of the exchange store's texts.
 */
export enum ExchangeText {
  TooLittleOf = 100046,
  About = 120032,
  OpenFor = 593030,
  Points = 9880051,
  Exchange = 9880052,
}
