import type { BattleType } from '@/runtime/config/CommonEnum';

export enum BattleText {
  Streak = 580040,
  Members = 580054,
  Round = 580258,
  Loss = 580262,
  Rewards = 580263,
  Wins = 580264,
  ToEquipmentRoom = 580265,
  ToTraining = 580267,
  GrowStronger = 9007004,
  Experience = 9007005,
  FieldTheBench = 9007020,
  HeroJoined = 9007021,
  FieldHim = 9007022,
  LineupFull = 9007023,
  Speed = 9007024,
  BreachFirst = 9007025,
  CallUpTroops = 9007026,
  NamePlate = 9007030,
  Member = 9007031,
  NoRewards = 9007032,
  Fighters = 9007033,
  OnlyWatched = 9007034,
  /** {0} is "victory", "defeat" or "draw". */
  Ended = 9007035,
  /** As `Ended`, with an officer {1} among the spoils. */
  EndedWithRecruit = 9007036,
}

/** The caption beside the dead of a team battle. */
export const lossTextOf = (type: BattleType): number => 570000 + type;
