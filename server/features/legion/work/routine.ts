/*
 * Turns what players do, and the passing of time, into the legion's work. A deed goes through
 * worthOf, which names the ways it scores, then through score, and deeds in the field also bring
 * their points as experience. lookIn keeps the books when a member logs in or joins, and repeats
 * itself while he is in the game. At a new day the legions that have people close their books, and
 * each player's own points start again from nothing.
 */
import { COLLECTING_MINUTES, TaskSource, TROOPS_PER_POINT } from '@/legion/work/rules/scoring';
import { BattleType, FortressMonsterType, FortressResType, RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import { MINUTE_MS } from '@/runtime/rules/time';
import { feature, type PlayerStep, type Step } from '@server/core';
import type { Deed } from '@server/core/registries';
import { addLegionExp, allLegions, isLedByBot, legionOf, peopleIn, type Legion } from '@server/features/legion/legions';
import { personOf } from '@server/features/legion/membership';
import { setRedDot } from '@server/features/player/redDots';
import { collectRevenues } from './revenues';
import { beginWorkday, countBots, pushTasks, score, taskInfoFor } from './tasks';
import { researchThriftily } from './technologies';

declare module '@server/core/registries' {
  interface Dues {
    /** While a member is online, his legion's fund and points move before his eyes. */
    legionMinute: undefined;
  }
}

const DUNGEON_FIGHTS = [BattleType.DONGEON, BattleType.DUNGEON_TEAM];

const PREY = {
  [FortressMonsterType.ORDINARY]: TaskSource.OrdinaryMonster,
  [FortressMonsterType.ELITE]: TaskSource.EliteMonster,
  [FortressMonsterType.BOSS]: TaskSource.BossMonster,
  [FortressMonsterType.TEAM]: TaskSource.TeamMonster,
};

/** What is done in the fortresses also brings the legion its points as experience. */
const IN_THE_FIELD: Deed['kind'][] = ['hunted', 'beatIntruder', 'collected'];

/** The ways in which a deed scores, and how often in each. */
function worthOf(deed: Deed): [TaskSource, times: number][] {
  switch (deed.kind) {
    case 'conscripted':
      // The quotient isn't rounded, so score may be given a fraction.
      return [[TaskSource.Conscripting, deed.troops / TROOPS_PER_POINT]];
    case 'fought':
      // A lost fight, or one outside the dungeons, scores nothing.
      return deed.won && DUNGEON_FIGHTS.includes(deed.battleType) ? [[TaskSource.Dungeon, 1]] : [];
    case 'hunted':
      return [[PREY[deed.monsterType], 1]];
    case 'beatIntruder':
      return [[TaskSource.Intruder, 1]];
    case 'collected': {
      // Whatever isn't ALLOY counts as energy.
      const ofKind = deed.resType === FortressResType.ALLOY ? TaskSource.AlloyCollecting : TaskSource.EnergyCollecting;
      // Collecting scores twice, once as collecting of any sort and once for its kind, with the
      // same share of minutes for both.
      return [TaskSource.AnyCollecting, ofKind].map((source) => [source, deed.minutes / COLLECTING_MINUTES]);
    }
    // The empty list lets the deed handler stop before it even looks for a legion.
    default:
      return [];
  }
}

const ownLegion = ({ step, player }: PlayerStep) => legionOf(step, player.uid);

function keepBooks(step: Step, legion: Legion): void {
  collectRevenues(step, legion);
  // Tasks are pushed only when countBots reports something, so a quiet minute sends none.
  if (countBots(step, legion)) pushTasks(step, legion);
}

/** A clock that leaps is followed in one stride. */
const lookAgain = (ctx: PlayerStep) => ctx.schedule(Math.max(ctx.now + MINUTE_MS, ctx.step.horizon), 'legionMinute');

/**
 * Serves login, joining and the minute's timer alike. Each run plans at most one more.
 */
function lookIn(ctx: PlayerStep): void {
  const legion = ownLegion(ctx);
  // The chain of timers ends here for a player without a legion, and joining one starts it again.
  if (!legion) return;
  keepBooks(ctx.step, legion);
  // Once he has left the game nothing more is planned. His next login begins anew.
  if (ctx.step.isInGame(ctx.player.uid)) lookAgain(ctx);
}

/**
 * The order matters: the day's revenue must be in the fund before a bot who leads spends from it
 * on research, and the bots' share is counted on the old workday before beginWorkday opens the
 * next.
 */
function closeTheDay(step: Step, legion: Legion): void {
  collectRevenues(step, legion);
  if (legion.work) countBots(step, legion, legion.work);
  if (isLedByBot(legion)) researchThriftily(step, legion);
  beginWorkday(legion, step.now);
}

/**
 * A function rather than a constant, so that each player gets objects of his own, both at the
 * start and on each new day.
 */
const freshDay = () => ({ legionPoints: {}, legionStagesPaid: [] });

export default feature({
  defaults: freshDay,
  glimpses: { legionPoints: ({ player }) => player.legionPoints },
  // Joins the record that myLegionData builds for this member.
  legionData: (ctx, legion) => ({ taskInfo: taskInfoFor(ctx.step, ctx.player.uid, legion) }),
  due: { legionMinute: lookIn },
  on: {
    login: lookIn,
    deed(ctx, deed) {
      const ways = worthOf(deed);
      // Is false when the deed scores nothing, which spares the search for the legion.
      const legion = ways.length > 0 && ownLegion(ctx);
      if (!legion) return;
      // score is called once for each way, so twice for collecting, and the results are added up.
      const points = sumOf(ways, ([source, times]) => score(ctx, legion, source, times));
      // Conscripting and dungeon fights score as well, but bring no experience here.
      if (points > 0 && IN_THE_FIELD.includes(deed.kind)) addLegionExp(ctx.step, legion, points);
    },
    newDay(ctx) {
      const legion = ownLegion(ctx);
      // Done even without a legion, so that yesterday's points don't follow him into one that he
      // joins today.
      Object.assign(ctx.player, freshDay());
      if (!legion) return;
      setRedDot(ctx, RedDotType.LEGION_DAILY_TASK, 1);
      ctx.push(RoutoType.LegionPushLegionTaskInfo, taskInfoFor(ctx.step, ctx.player.uid, legion));
    },
  },
  world: {
    on: {
      newDay(step) {
        // Legions made up only of bots are passed over.
        for (const legion of allLegions(step)) if (peopleIn(legion).length > 0) closeTheDay(step, legion);
      },
      legionJoined(step, { uid }) {
        const person = personOf(step, uid);
        // At login he had no legion and lookIn stopped at once, so the minutes have to be started
        // here. A bot has none.
        if (person) lookIn(person);
      },
      legionLeft(step, { uid }) {
        const person = personOf(step, uid);
        // The dot is put out only if it is lit. He no longer has a legion whose daily tasks it
        // could point to.
        if (person?.player.redDots[RedDotType.LEGION_DAILY_TASK]) setRedDot(person, RedDotType.LEGION_DAILY_TASK, 0);
      },
    },
  },
});
