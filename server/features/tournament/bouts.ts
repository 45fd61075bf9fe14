import { TOURNAMENT } from '@/activity/tournament/rules/course';
import { TournamentStageType as Stage, WinLevel } from '@/runtime/config/CommonEnum';
import { oneTo } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import type { Army } from '@server/battle/armies';
import { GeneralError, refuse, type PlayerStep, type Step } from '@server/core';
import type { Crew } from '@server/features/people/bots';

export interface Fighter {
  groupId: number;
  /** His troops as the audition began: what he is thought to be worth. */
  troops: number;
  /** What a bot brings on its best day, and the share of it that it brought to its latest fight. */
  crew?: Crew;
  form?: number;
  /** Of a person: the most that he could have brought so far, and whether he has come with far less. */
  might?: number;
  holdsBack?: boolean;
}

interface Fight {
  videoId: number;
  winLevel: WinLevel;
  time: number;
  /** How many of the enemy each side has put out of action. */
  kills: [number, number];
  /** Its outcome is out. */
  settled: boolean;
}

/** Two fighters, left and right, until one of them has won most of the stage's fights. */
export interface Bout {
  stage: Stage;
  /** Of the audition; 1 in the other stages. */
  round: number;
  /** Its group in the audition; later the left fighter's place in the table. */
  place: number;
  uids: [number, number];
  fights: Fight[];
  /** How often each side has been supported, by uid. `CROWD` stands for all the bots. */
  supports: Record<number, [number, number]>;
  /** The gems that people have set on each side for the coming fight, by uid. */
  stakes?: Record<number, [number, number]>;
  winnerUid?: number;
}

/** The open tournament. Changed in place, it is stored. */
export interface Tournament {
  startTime: number;
  closeTime: number;
  stage: Stage;
  detailStage: number;
  /** When the phase ends. */
  endTime: number;
  /** Everybody who has applied, and from the audition on the bots too. */
  fighters: Record<number, Fighter>;
  /** The latest last. */
  bouts: Bout[];
}

declare module '@server/core/registries' {
  interface Records {
    /** One record, while a tournament is open. */
    tournament: Tournament;
    /** The people's, by uid, as they stood when the latest time for lineups ended. */
    tournamentArmies: Army;
  }
}

export const CROWD = 0;

export const openTournament = (step: Step): Tournament | undefined => step.records('tournament').get(TOURNAMENT);

/** Refuses one who has not been told of it. */
export const ownTournament = ({ step, player }: PlayerStep): Tournament =>
  (player.activities[TOURNAMENT] && openTournament(step)) ?? refuse(GeneralError.NotOpenYet);

export const fighterNamed = ({ fighters }: Tournament, uid: number): Fighter =>
  required(fighters[uid], `fighter ${uid}`);

export const boutsOf = ({ bouts }: Tournament, stage: Stage): Bout[] => bouts.filter((bout) => bout.stage === stage);

/** His latest, up to the present stage. */
export const latestBout = ({ stage, bouts }: Tournament, uid: number): Bout | undefined =>
  bouts.findLast((bout) => bout.stage <= stage && bout.uids.includes(uid));

/** Of a group of the audition. Who passed the last round without a fight comes first, and so has an opponent next. */
export function unbeatenIn(tournament: Tournament, groupId: number): number[] {
  const bouts = boutsOf(tournament, Stage.AUDITION).filter(({ place }) => place === groupId);
  const isLatest = (uid: number, bout: Bout) => bouts.findLast(({ uids }) => uids.includes(uid)) === bout;
  return bouts.flatMap((bout) => bout.uids.filter((uid) => (bout.winnerUid ?? uid) === uid && isLatest(uid, bout)));
}

export const settledFights = ({ fights }: Bout): Fight[] => fights.filter(({ settled }) => settled);

/** A draw goes to the right. */
export const winnerOf = ({ uids }: Bout, { winLevel }: Fight): number =>
  uids[winLevel === WinLevel.LEFT_VICTORY ? 0 : 1];

export const winsOf = (bout: Bout, uid: number): number =>
  settledFights(bout).filter((fight) => winnerOf(bout, fight) === uid).length;

/** In the table, whoever stands at a place meets the one who stands half a table further on. */
export const placeOf = ({ tables }: Step, { stage, place, uids }: Bout, uid: number): number =>
  uid === uids[0] ? place : place + (tables.tournamentCfg[stage]?.maxMember ?? 0) / 2;

/** Whom he lost to, if he is out. */
export function conquerorOf(tournament: Tournament, uid: number): number | undefined {
  const { winnerUid } = latestBout(tournament, uid) ?? {};
  return winnerUid === uid ? undefined : winnerUid;
}

export const GROUPS = oneTo(16);
