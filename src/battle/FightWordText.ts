/** The words over a unit that has escaped a blow. */
export enum FightWordText {
  Miss = 300007,
  PsionicDefence = 300008,
  Immune = 300009,
}
