/** A state that counts also when it was reached before anybody asked. `of` is the one that the goal is about. */
export interface States {
  /** The level of a `FacilityType`. */
  facility: number;
  /** 1 once this dungeon is won. */
  dungeon: number;
  /** How far the main line is won: the id of the last dungeon. */
  road: undefined;
  /** The level of this technology. */
  technology: number;
  /** Technologies researched at all. */
  technologies: undefined;
  /** Officers aboard, of this `HeroQuality` or better. */
  crew: number | undefined;
  /** Officers of at least this level. */
  crewAtLevel: number;
  /** Officers of at least this gene level. */
  crewAtGene: number;
  /** 1 while this officer stands in the main lineup. */
  fielded: number;
  /** Officers in the main lineup. */
  lineup: undefined;
  /** Pieces of equipment worn. */
  worn: undefined;
  /** Pieces of at least this strengthening level. */
  strengthenedTo: number;
  /** Officers in training. */
  pupils: undefined;
  /** Collections under way. */
  collecting: undefined;
  militaryRank: undefined;
  /** The title of the arena. */
  arenaTitle: undefined;
  /** Stars won there, with those of the titles behind. */
  arenaStars: undefined;
  /** Daily plans done today. */
  dailyPlans: undefined;
  /** 1 in a legion. */
  legion: undefined;
  friends: undefined;
  /** The ship's level up to which his fortress lets him grow. */
  dock: undefined;
  /** Events of the strategy that have rewarded him. */
  strategyEvents: undefined;
  /** Campaigns won. */
  campaigns: undefined;
}

/** What is counted from the day on which somebody asks. `of` narrows it down. */
export interface Counts {
  /** Units of a `ResourceId` got or spent, in any way. */
  gained: number;
  spent: number;
  /** Battles fought or won, of this `BattleType`. */
  fights: number | undefined;
  wins: number | undefined;
  kills: undefined;
  /** Victories over monsters of this `FortressMonsterType`. */
  hunts: number | undefined;
  /** Insects beaten among a fortress's houses. */
  intruders: undefined;
  /** Units of this `FortressResType` collected, and collections that ran to their end. */
  collected: number | undefined;
  collections: undefined;
  /** Counts at the start, for tasks that shall not make anybody wait. */
  collectionsBegun: undefined;
  /** Cards drawn, by this `RecruitType`. */
  recruits: number | undefined;
  trainings: undefined;
  trainingsBegun: undefined;
  optimizations: undefined;
  breakthroughs: undefined;
  /** Pieces put on. */
  dressings: undefined;
  /** Tries, whatever came of them. */
  strengthenings: undefined;
  /** Levels built or researched. */
  builds: undefined;
  researches: undefined;
  /** Troops. */
  conscripted: undefined;
  freeTroops: undefined;
  /** Drone tasks that succeeded. */
  explorations: undefined;
  explorationsBegun: undefined;
  /** Boxes of a military rank. */
  rankSupplies: undefined;
  /** Waits cut short. */
  hurries: undefined;
  /** Units bought from the supplies. */
  supplies: undefined;
  /** Auctions bid at, or opened. */
  bids: undefined;
  lots: undefined;
  /** Campaigns fought to their end. */
  campaignFights: undefined;
  teams: undefined;
  /** Messages in any channel, and letters. */
  messages: undefined;
  letters: undefined;
  moves: undefined;
  /** Days of the sign-in. */
  signIns: undefined;
  /** Rewards taken, for plans of this `PlanType`. */
  planRewards: number | undefined;
}

type Asks<Kinds> = { [Kind in keyof Kinds]: { kind: Kind; of?: Kinds[Kind]; count: number } }[keyof Kinds];

export type StateGoal = Asks<States>;
export type CountGoal = Asks<Counts>;

/** What a task asks for. It stands beside the task's row, for the server alone. */
export type Goal = StateGoal | CountGoal;
