/**
 * Numbers the reasons for refusing a battle or a replay.
 */
export enum BattleError {
  EmptyLineup = 1990,
  NoTroops = 1991,
  UnknownVideo = 1992,
}
