import type {
  TournamentInfo,
  TournamentPlayerInfo,
  TournamentReportInfo,
  TournamentStrongerInfo,
} from '@/activity/tournament/messages';
import { Phase, phaseOf, timeTypeOf, TOURNAMENT } from '@/activity/tournament/rules/course';
import {
  StrongStatusType,
  TournamentStageType as Stage,
  TournamentTimeType as Time,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import { troopsOf } from '@server/battle/armies';
import type { PlayerStep, Step } from '@server/core';
import { runOf } from '@server/features/activity/activities';
import { cardOf, type Card } from '@server/features/people/people';
import { onlineUids, reachEach } from '@server/features/people/presence';
import { armyAt } from './armies';
import {
  boutsOf,
  conquerorOf,
  fighterNamed,
  latestBout,
  openTournament,
  placeOf,
  settledFights,
  unbeatenIn,
  winnerOf,
  winsOf,
  type Bout,
  type Tournament,
} from './bouts';

/** His own; once he is out, that of whoever beat him; for all others the one with the strongest fighter. */
export function boutFor(tournament: Tournament, uid: number): Bout | undefined {
  const own = latestBout(tournament, uid);
  if (tournament.stage === Stage.AUDITION) return own;
  const stage = Math.min(tournament.stage, Stage.FNL);
  if (own?.stage === stage) return own;
  const conqueror = conquerorOf(tournament, uid);
  if (conqueror !== undefined) return boutFor(tournament, conqueror);
  const strongest = (bout: Bout) => Math.max(...bout.uids.map((each) => fighterNamed(tournament, each).troops));
  return boutsOf(tournament, stage).reduce((a, b) => (strongest(b) > strongest(a) ? b : a));
}

/** In per cent, so that both shares make a hundred. */
function sharesOf({ supports }: Bout): [number, number] {
  const [left = 0, right = 0] = [0, 1].map((side) => sumOf(Object.values(supports), (given) => given[side] ?? 0));
  const share = left + right > 0 ? Math.round((100 * left) / (left + right)) : 50;
  return [share, 100 - share];
}

/** An audition goes on until a group is down to one. */
const isLastBout = (tournament: Tournament, { stage, place }: Bout) =>
  stage !== Stage.AUDITION || unbeatenIn(tournament, place).length === 1;

function fighterIn(step: Step, tournament: Tournament, bout: Bout, side: 0 | 1, viewer: number): TournamentPlayerInfo {
  const uid = bout.uids[side];
  const army = armyAt(step, tournament, uid);
  const { name, headId, militaryRank, legionCodeName } = cardOf(step, uid);
  const last = settledFights(bout).at(-1);
  const isAhead = bout.winnerUid === undefined && phaseOf(tournament.detailStage) < Phase.Fight;
  return {
    uid,
    left: side === 0,
    groupId: bout.place,
    battleCount: bout.fights.length + (isAhead ? 1 : 0),
    percent: sharesOf(bout)[side],
    support: bout.supports[viewer]?.[side] ?? 0,
    promotion: bout.winnerUid === uid && isLastBout(tournament, bout),
    win: last !== undefined && winnerOf(bout, last) === uid,
    winCount: winsOf(bout, uid),
    troops: troopsOf(army),
    codeName: legionCodeName,
    name,
    headId,
    militaryRankId: militaryRank,
    list: army.fighters.map(({ hero, level }) => ({ heroId: hero.heroId, level })),
    roundId: bout.round,
    auditionFail: bout.stage === Stage.AUDITION && (bout.winnerUid ?? uid) !== uid,
  };
}

/** Whose bout is decided waits for the next stage while others still fight. */
function phaseFor({ tables }: Step, { stage, detailStage, endTime, startTime }: Tournament, bout?: Bout) {
  const next = tables.tournamentCfg[stage + 1];
  if (bout?.winnerUid === undefined || phaseOf(detailStage) === Phase.End || !next) return { detailStage, endTime };
  return { detailStage: timeTypeOf(stage, Phase.Wait), endTime: startTime + next.timeParameter };
}

const closedTournament = (step: Step): TournamentInfo => ({
  activityId: TOURNAMENT,
  stage: Stage.NONE,
  detailStage: Time.NONE,
  endTime: runOf(step, TOURNAMENT)?.startTime ?? step.now,
  groupId: 0,
  videoId: 0,
  list: [],
});

/** The tournament as this player sees it. */
export function tournamentFor(
  { step, player: { uid } }: PlayerStep,
  tournament = openTournament(step),
): TournamentInfo {
  if (!tournament) return closedTournament(step);
  const { stage, fighters } = tournament;
  const bout = stage === Stage.APPLY ? undefined : boutFor(tournament, uid);
  return {
    activityId: TOURNAMENT,
    stage,
    ...phaseFor(step, tournament, bout),
    groupId: fighters[uid]?.groupId ?? 0,
    videoId: bout?.fights.at(-1)?.videoId ?? 0,
    list: bout ? ([0, 1] as const).map((side) => fighterIn(step, tournament, bout, side, uid)) : [],
  };
}

export function showTournamentTo(ctx: PlayerStep): void {
  if (ctx.player.activities[TOURNAMENT]) ctx.push(RoutoType.PushTournamentInfo, tournamentFor(ctx));
}

/** Tells everybody online, or only those who are shown that bout. */
export function showTournament(step: Step, tournament: Tournament, bout?: Bout): void {
  const viewers = onlineUids(step).filter((uid) => !bout || boutFor(tournament, uid) === bout);
  reachEach(step, viewers, showTournamentTo, (at, uid) => step.schedule(at, 'tournamentShown', uid));
}

function reportsOf(step: Step, bout: Bout): TournamentReportInfo[] {
  const [left, right] = bout.uids.map((uid) => cardOf(step, uid)) as [Card, Card];
  return settledFights(bout).map(({ winLevel, time, videoId }) => ({
    winLevel,
    leftId: left.uid,
    leftCodeName: left.legionCodeName,
    leftName: left.name,
    leftHeadId: left.headId,
    leftMilitaryRankId: left.militaryRank,
    rightId: right.uid,
    rightCodeName: right.legionCodeName,
    rightName: right.name,
    rightHeadId: right.headId,
    rightMilitaryRankId: right.militaryRank,
    time,
    videoId,
  }));
}

/** His settled fights of a stage, the first one first. */
export const reportsFor = (step: Step, tournament: Tournament, stage: Stage, uid: number): TournamentReportInfo[] =>
  boutsOf(tournament, stage)
    .filter(({ uids }) => uids.includes(uid))
    .flatMap((bout) => reportsOf(step, bout));

function statusIn({ winnerUid }: Bout, uid: number): StrongStatusType {
  if (winnerUid === undefined) return StrongStatusType.DEFAULT;
  return winnerUid === uid ? StrongStatusType.WIN : StrongStatusType.FAIL;
}

/** The sixteen, each with the way he has gone so far. */
export function tableOf(step: Step, tournament: Tournament): TournamentStrongerInfo[] {
  const sixteen = boutsOf(tournament, Stage.SECOND).flatMap(({ uids }) => uids);
  return sixteen.map((uid) => {
    const { name, headId } = cardOf(step, uid);
    const way = tournament.bouts.filter(({ stage, uids }) => stage >= Stage.SECOND && uids.includes(uid));
    const map = way.map((bout) => [bout.stage, { [placeOf(step, bout, uid)]: statusIn(bout, uid) }]);
    return { uid, name, headId, map: Object.fromEntries(map) };
  });
}
