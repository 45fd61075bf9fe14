export enum SceneType {
  /** From start-up until the first switch. */
  None = 0,
  SceneTypeMain = 1,
  SceneTypeBattleSingle = 2,
  SceneTypeBattleMulti = 3,
}
