/**
 * Names the text ids behind the roster's titles, count and tip.
 */
export enum RosterText {
  Catalogue = 580069,
  HeroList = 580070,
  AlreadyTraining = 580071,
  Chosen = 580072,
}
