import type { TournamentStageType, TournamentTimeType } from '@/runtime/config/CommonEnum';
import type { TournamentRow } from '@/activity/tournament/tables';

/** The activity. */
export const TOURNAMENT = 201;

/** Every stage runs through these, the first four once for each fight. */
export enum Phase {
  Lineup = 1,
  Ready = 2,
  Fight = 3,
  End = 4,
  /** For the next stage. */
  Wait = 5,
}

/** A `TournamentTimeType` is ten times its stage, and the phase. The application and the end have no phases. */
export const phaseOf = (time: TournamentTimeType): Phase | 0 => time % 10;

export const timeTypeOf = (stage: TournamentStageType, phase: Phase | 0): TournamentTimeType => stage * 10 + phase;

/** The most fights that a bout of the stage can take. */
export const fightsOf = ({ type }: Pick<TournamentRow, 'type'>): number => 2 * type - 1;
