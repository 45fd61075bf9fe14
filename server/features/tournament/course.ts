import { fightsOf, Phase, phaseOf, timeTypeOf, TOURNAMENT } from '@/activity/tournament/rules/course';
import type { TournamentRow } from '@/activity/tournament/tables';
import { TournamentStageType as Stage } from '@/runtime/config/CommonEnum';
import { required } from '@/runtime/rules/records';
import { feature, type Step } from '@server/core';
import { runOf } from '@server/features/activity/activities';
import { marquee } from '@server/features/social/notices/notices';
import { fight, standReady } from './armies';
import { boutsOf, openTournament, winnerOf, winsOf, type Bout, type Tournament } from './bouts';
import { drawAudition, drawAuditionRound, drawTable } from './draw';
import { honourFight, payBout, paySupporters, welcomeTo } from './rewards';
import { cheer } from './supports';
import { showTournament, showTournamentTo } from './views';

declare module '@server/core/registries' {
  interface WorldDues {
    /** It opens, or its phase ends. */
    tournamentTurns: undefined;
    /** To the person with this uid. */
    tournamentShown: number;
  }
}

const LENGTHS = {
  [Phase.Lineup]: 'adjustTime',
  [Phase.Ready]: 'prepareTime',
  [Phase.Fight]: 'battleTime',
  [Phase.End]: 'clearingTime',
} as const;

type Turn = (step: Step, tournament: Tournament) => void;

const rowOf = ({ tables }: Step, stage: Stage): TournamentRow =>
  required(tables.tournamentCfg[stage], `tournament stage ${stage}`);

const undecided = (tournament: Tournament): Bout[] =>
  boutsOf(tournament, tournament.stage).filter(({ winnerUid }) => winnerUid === undefined);

/** Each phase begins where the last one was to end, however late the server gets there. */
function enter(step: Step, tournament: Tournament, phase: keyof typeof LENGTHS): void {
  const { stage, endTime } = tournament;
  tournament.detailStage = timeTypeOf(stage, phase);
  tournament.endTime = endTime + rowOf(step, stage)[LENGTHS[phase]];
}

function beginStage(step: Step, tournament: Tournament, stage: Stage): void {
  tournament.stage = stage;
  marquee(step, rowOf(step, stage).marqueeId, {});
  enter(step, tournament, Phase.Lineup);
}

function endStage(step: Step, tournament: Tournament): void {
  const { stage, startTime, closeTime } = tournament;
  if (stage === Stage.FNL) {
    Object.assign(tournament, { stage: Stage.OVER, detailStage: timeTypeOf(Stage.OVER, 0), endTime: closeTime });
    return;
  }
  drawTable(step, tournament, stage + 1);
  welcomeTo(step, tournament, stage + 1);
  tournament.detailStage = timeTypeOf(stage, Phase.Wait);
  tournament.endTime = startTime + rowOf(step, stage + 1).timeParameter;
}

function settle(step: Step, tournament: Tournament): void {
  for (const bout of undecided(tournament)) {
    const last = required(bout.fights.at(-1), 'a fight to settle');
    last.settled = true;
    honourFight(step, tournament, bout);
    const winner = winnerOf(bout, last);
    paySupporters(step, bout, winner);
    if (2 * winsOf(bout, winner) <= fightsOf(rowOf(step, bout.stage))) continue;
    bout.winnerUid = winner;
    payBout(step, bout);
  }
}

/** What the end of each phase brings. */
const TURNS: Record<Phase | 0, Turn> = {
  0(step, tournament) {
    drawAudition(step, tournament);
    welcomeTo(step, tournament, Stage.AUDITION);
    beginStage(step, tournament, Stage.AUDITION);
  },
  [Phase.Lineup](step, tournament) {
    for (const bout of undecided(tournament)) {
      standReady(step, tournament, bout);
      cheer(tournament, bout);
    }
    enter(step, tournament, Phase.Ready);
  },
  [Phase.Ready](step, tournament) {
    for (const bout of undecided(tournament)) fight(step, tournament, bout);
    enter(step, tournament, Phase.Fight);
  },
  [Phase.Fight](step, tournament) {
    settle(step, tournament);
    enter(step, tournament, Phase.End);
  },
  [Phase.End](step, tournament) {
    const goesOn =
      undecided(tournament).length > 0 || (tournament.stage === Stage.AUDITION && drawAuditionRound(tournament));
    if (goesOn) enter(step, tournament, Phase.Lineup);
    else endStage(step, tournament);
  },
  [Phase.Wait]: (step, tournament) => beginStage(step, tournament, tournament.stage + 1),
};

/** Shows the phase that has begun, and awaits its end. Of phases that pass in one stride nobody hears. */
function announce(step: Step, tournament: Tournament): void {
  step.schedule(Math.min(tournament.endTime, tournament.closeTime), 'tournamentTurns');
  if (tournament.endTime <= step.horizon) return;
  showTournament(step, tournament);
}

/** Opens the tournament if it is time, and otherwise waits for the next. */
function open(step: Step): void {
  const [tournaments, armies] = [step.records('tournament'), step.records('tournamentArmies')];
  tournaments.delete(TOURNAMENT);
  for (const uid of armies.keys()) armies.delete(uid);
  const run = runOf(step, TOURNAMENT);
  if (!run) return;
  // One that lies wholly in a standstill never was.
  const opens = run.closeTime <= step.horizon ? step.horizon : run.startTime;
  if (step.now < opens) return step.schedule(opens, 'tournamentTurns');
  const { startTime, closeTime } = run;
  const endTime = startTime + rowOf(step, Stage.AUDITION).timeParameter;
  const detailStage = timeTypeOf(Stage.APPLY, 0);
  const tournament = tournaments.set(TOURNAMENT, {
    ...{ startTime, closeTime, stage: Stage.APPLY, detailStage, endTime },
    fighters: {},
    bouts: [],
  });
  marquee(step, rowOf(step, Stage.APPLY).marqueeId, {});
  announce(step, tournament);
}

/** Ends the phase, be it due or not. */
export function turn(step: Step): void {
  const tournament = openTournament(step);
  if (!tournament || step.now >= tournament.closeTime) return open(step);
  TURNS[phaseOf(tournament.detailStage)](step, tournament);
  announce(step, tournament);
}

export default feature({
  videos: (step) => (openTournament(step)?.bouts ?? []).flatMap(({ fights }) => fights.map(({ videoId }) => videoId)),
  world: {
    seed: { tournament: open },
    due: { tournamentTurns: turn, tournamentShown: (step, uid) => showTournamentTo(step.player(uid)) },
    on: {
      // One that has failed is not the last.
      newDay(step) {
        if (step.dueTime('tournamentTurns') === undefined) step.schedule(step.now, 'tournamentTurns');
      },
      activityOrdered(step, activityId) {
        if (activityId === TOURNAMENT) open(step);
      },
    },
  },
});
