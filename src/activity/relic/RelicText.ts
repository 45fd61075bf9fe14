export enum RelicText {
  Found = 596501,
  Attacked = 596502,
  ByCards = 596503,
  StarsLeft = 596504,
  Start = 596608,
  End = 596609,
  Stars = 596615,
  Surprised = 596617,
}
