export enum StarshipText {
  /** {0} the resource's name. */
  NotEnough = 100001,
  /** {0} what is being built there, {1} how long that takes. */
  NoFreeSlot = 100002,
  /** {0} amount and name in one. */
  SlotBought = 100045,
  /** {0} price, {1} its name. */
  BuySlot = 110001,
  CancelBuild = 110003,
  TooFewParticles = 110006,
  /** {0} particles, {1} facility. */
  ParticlesUsed = 110008,
  /** {0} level. */
  DefeatWarning = 110052,
  /** {0} the fortress to move to, {1} the level that it allows. */
  MoveFortress = 110054,
  AboutParticles = 140007,

  SlotIdle = 580058,
  ParticlesLocked = 580078,
  ExtraActive = 580079,
  /** {0} level. */
  ExtraFrom = 580080,
  /** {0} facility, {1} level. */
  Prerequisite = 580081,
  Console = 580317,
  Particles = 580318,
  ExtraEffect = 580319,
  Cost = 580320,
  Duration = 580321,
  Upgrade = 580322,
  Upgrading = 580323,
  FinishNow = 580324,
  UseParticles = 580325,
  Prerequisites = 580326,
  Met = 580327,
  RowParticles = 580328,
  RowUnlock = 580329,
  SlotLocked = 580766,
  BuildSlot = 580767,

  /** {0} level. */
  NoviceWarning = 9709001,
  Build = 9709002,
  AtOnce = 9709003,
  TopLevel = 9709004,
  EngineLoad = 9709005,
  EngineOverheated = 9709006,
  ShipRose = 9709007,
  /** As `BuySlot`, then as `NoFreeSlot`. */
  SlotsBusy = 9709008,
}
