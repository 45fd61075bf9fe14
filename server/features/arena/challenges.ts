/*
 * Runs the challenges of the arena, those that a player gives and those that bots give him. Both
 * go through duel, which fights the battle, writes it into the records of the people in it and
 * moves the attacker on the ladder. A player's challenge books a bot's visit through the
 * botChallenges due, and defend carries it out; a new day books one for whoever has records. Both
 * ways bring the ladder up to date with catchUp before an opponent is drawn, so that the bots
 * stand where they should by now.
 */
import type { ArenaRecord } from '@/arena/messages';
import { COOLDOWN_PER_CHALLENGE } from '@/arena/rules/ladder';
import type { BattleRecord, HeroRewardInfo } from '@/battle/messages';
import { ActorCdType, ActorCountType, BattleType, WinLevel } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { MINUTE_MS } from '@/runtime/rules/time';
import type { Army } from '@server/battle/armies';
import { DAY_MS, feature, handle, noBody, refuse, type PlayerStep, type Step } from '@server/core';
import { BattleError } from '@server/features/battle/BattleError';
import { recordBattle } from '@server/features/battle/records';
import { isBot } from '@server/features/people/bots';
import { addCooldown } from '@server/features/player/cooldowns';
import { spendUse } from '@server/features/player/counters';
import { ArenaError } from './ArenaError';
import { Ladder, type Seat } from './Ladder';
import { ownSeat, payPromotion, pushArenaInfo } from './standing';

declare module '@server/core/registries' {
  interface Records {
    /** A log for each person. */
    arenaRecords: ArenaRecord;
  }
  interface Dues {
    botChallenges: undefined;
  }
}

const RECORDS_KEPT = 30;
/** Whoever shows himself in the arena is challenged within this time. */
const NOTICED_WITHIN_MS = 20 * MINUTE_MS;

const hasTroops = (ladder: Ladder, seat: Seat) => ladder.armyAt(seat).fighters.length > 0;
const drawBot = (ladder: Ladder, near: Seat) => ladder.drawNeighbour(near, ({ uid }) => isBot(uid));

/** A bot stands in for a person who has nobody to send. */
function drawOpponent(ladder: Ladder, own: Seat): Seat {
  // The person drawn is not drawn again: if his army has no fighters, the second draw looks at
  // bots alone, around the same seat.
  const drawn = ladder.drawNeighbour(own);
  return hasTroops(ladder, drawn) ? drawn : drawBot(ladder, own);
}

/** The arena teaches nobody anything, but whoever has fought sees his officers as they stand. */
function veteransOf(step: Step, { owner, fighters }: Army): HeroRewardInfo[] {
  // A bot has no player state to look into, so its heroes report 0 experience.
  const heroes = isBot(owner.uid) ? {} : step.player(owner.uid).player.heroInfos;
  return fighters.map(({ hero: { heroId }, level }) => ({
    heroId,
    level,
    heroExp: heroes[heroId]?.exp ?? 0,
    addExp: 0,
  }));
}

/** Fights, enters the battle in the records of the people in it, and moves the attacker. */
function duel(step: Step, attacker: Seat, defender: Seat) {
  // The seats must be the live ones of the running season, because score changes the attacker's in
  // place and challenge reads the change afterwards.
  const ladder = new Ladder(step);
  const setup = { left: ladder.armyAt(attacker), right: ladder.armyAt(defender), battleType: BattleType.PVP };
  const battle = recordBattle(step, setup, () => ({ heroRewardInfos: veteransOf(step, setup.left), rewards: [] }));
  const { result, battleUuid: videoId } = battle.battleReport;
  const side = (seat: Seat) => ({ uid: seat.uid, ...ladder.contender(seat) });
  // Written before score runs, so both sides appear with the standing they fought at.
  const record = { attacker: side(attacker), defender: side(defender), result, videoId, time: step.now };
  for (const { uid } of [attacker, defender]) {
    if (!isBot(uid)) step.records('arenaRecords').append(uid, record, RECORDS_KEPT);
  }
  // The attacker needs no such push: he is either a bot or the player who gets the battle as his
  // reply.
  if (!isBot(defender.uid)) {
    const ctx = step.player(defender.uid);
    ctx.player.arena.ifNewChallenge = true;
    ctx.push(RoutoType.PushActorChallengeHistory, record);
  }
  const won = result === WinLevel.LEFT_VICTORY;
  ladder.score(attacker, won);
  return { battle, won, enemy: setup.right };
}

function challenge(ctx: PlayerStep): BattleRecord {
  const { step, player } = ctx;
  const ladder = new Ladder(step);
  const seat = ownSeat(ctx);
  if (ctx.now >= ladder.season.clearTime) refuse(ArenaError.Settling);
  // Checked before anything is spent, so an empty lineup costs neither a use nor cooldown.
  if (!hasTroops(ladder, seat)) refuse(BattleError.NoTroops);
  spendUse(ctx, ActorCountType.ARENA_CHALLENGE_COUNT, ArenaError.NoChallengeLeft);
  addCooldown(ctx, ActorCdType.ARENA_CHALLENGE_CD, COOLDOWN_PER_CHALLENGE, ArenaError.CoolingDown);
  // Pays a promotion still unclaimed, before this fight can bring another and overwrite prevStar.
  payPromotion(ctx);
  ladder.catchUp();

  // A copy, since duel changes the seat itself. A win at title 1 with 4 stars leaves the seat at
  // title 2 with 0, and the 4 for prevStar can be had from here alone.
  const before = { ...seat };
  const { battle, won, enemy } = duel(step, seat, drawOpponent(ladder, seat));
  if (seat.titleId > before.titleId) player.arena.prevStar = before.star;
  pushArenaInfo(ctx);
  expectChallenger(ctx, NOTICED_WITHIN_MS);
  const kills = battle.defTroopsResult.hurtSoldier;
  ctx.emit('deed', { kind: 'fought', battleType: BattleType.PVP, won, enemy, troopsLost: 0, kills });
  return battle;
}

/** One challenger is on his way at a time. */
function expectChallenger(ctx: PlayerStep, withinMs: number): void {
  // With nothing booked, Infinity makes the test below true. A visit due within the span stays as
  // it is; a later one is brought forward, so a bot expected in 5 hours comes within 20 minutes
  // after a challenge.
  const due = ctx.dueTime('botChallenges') ?? Infinity;
  if (due > ctx.now + withinMs) ctx.schedule(ctx.now + withinMs * ctx.random(), 'botChallenges');
}

function defend(ctx: PlayerStep): void {
  const ladder = new Ladder(ctx.step);
  const seat = ownSeat(ctx);
  // The visit is dropped without a word and not booked again here; the next one comes with a
  // challenge of his own or a new day.
  if (ctx.now >= ladder.season.clearTime || !hasTroops(ladder, seat)) return;
  ladder.catchUp();
  // The bot is the attacker, so the player's stars are not at stake.
  duel(ctx.step, drawBot(ladder, seat), seat);
  pushArenaInfo(ctx);
}

export default feature({
  videos: (step) =>
    step
      .records('arenaRecords')
      .all()
      .map(({ videoId }) => videoId),
  due: { botChallenges: defend },
  on: {
    newDay(ctx) {
      // Whoever has never been in a fight is left alone. The span is a whole day, so the visits
      // are spread over it.
      if (ctx.step.records('arenaRecords').keys(`${ctx.player.uid}/`).length > 0) expectChallenger(ctx, DAY_MS);
    },
  },
  routes: [
    handle(RoutoType.ArenaChallengr, noBody, challenge),
    handle(RoutoType.GetChallengeHistory, noBody, ({ step, player }) =>
      step.records('arenaRecords').under(player.uid).reverse(),
    ),
    handle(RoutoType.SetIfReadChallengeHistory, noBody, ({ player }) => ({
      value: (player.arena.ifNewChallenge = false),
    })),
  ],
});
