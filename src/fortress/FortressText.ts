/**
 * Number ids for the texts that captions and tips show.
 */
export enum FortressText {
  CooldownCleared = 580064,
}
