export enum FortressText {
  CooldownCleared = 580064,
  Guard = 9829000,
}
