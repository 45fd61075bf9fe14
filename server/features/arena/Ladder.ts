import type { ArenaRankRow, Contender, Standing } from '@/arena/messages';
import { isListed, SEASON, SETTLEMENT, STARS_PER_TITLE } from '@/arena/rules/ladder';
import { FunctionUnlockType, LineupType } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { pickOne } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { HOUR_MS } from '@/runtime/rules/time';
import type { Army } from '@server/battle/armies';
import type { Step } from '@server/core';
import { botArmy, botCard, botCards, usualCrew } from '@server/features/people/bots';
import { armyOf, cardOf } from '@server/features/people/people';

export interface Seat extends Standing {
  uid: number;
  /** Of a bot: the height that its strength is good for. */
  par?: number;
}

interface Season {
  arenaId: number;
  clearTime: number;
  endTime: number;
  /** The best first; of two equals, the one who was there before. */
  seats: Seat[];
  /** The best of the season before. */
  last: Seat[];
  /** When the bots fight their next round. */
  nextRound: number;
}

declare module '@server/core/registries' {
  interface Records {
    /** One record. */
    arenaSeason: Season;
  }
}

const CURRENT = 'current';
const PLACES_ON_SHOW = 100;
const NEIGHBOURS = 5;
const ROUND_MS = 2 * HOUR_MS;
/** A bot at its par wins half of its fights; each star above or below shifts its luck by this much. */
const PULL_PER_STAR = 0.25;
/** The first rungs' bots bring green crews: ungroomed and at this share of their level, ripening until that par. */
const GREEN = { share: 0.22, untilPar: 20 };

/** All the stars that it takes to get there. */
const heightOf = ({ titleId, star }: Standing) => (titleId - 1) * STARS_PER_TITLE + star;
const highestFirst = (a: Seat, b: Seat) => heightOf(b) - heightOf(a);

/** Few on the first rungs, so that a newcomer meets the weakest; a crowd in the middle; a handful far ahead. */
const parAt = (share: number) => Math.round(46 * share ** 0.75 + 30 * share ** 40);

const seasonFrom = (start: number, arenaId: number, seats: Seat[], last: Seat[]): Season => ({
  arenaId,
  clearTime: start + SEASON * 1000,
  endTime: start + (SEASON + SETTLEMENT) * 1000,
  seats,
  last,
  nextRound: start + ROUND_MS,
});

/** Everybody's standing in the running season, people and bots alike. */
export class Ladder {
  readonly season: Season;

  constructor(private readonly step: Step) {
    const records = step.records('arenaSeason');
    this.season = records.get(CURRENT) ?? records.set(CURRENT, this.firstSeason());
  }

  seatOf(uid: number): Seat | undefined {
    return this.season.seats.find((seat) => seat.uid === uid);
  }

  /** 0 for one who has no seat. */
  placeOf(uid: number): number {
    return this.season.seats.findIndex((seat) => seat.uid === uid) + 1;
  }

  contender({ uid, titleId, star }: Seat): Contender {
    const { name, headId, legionCodeName } = cardOf(this.step, uid);
    return { headId, name, legionCode: legionCodeName, titleId, star };
  }

  /** Nobody dies in the arena. */
  armyAt({ uid, par }: Seat): Army {
    const army = par === undefined ? armyOf(this.step, uid, LineupType.ARENA) : this.botArmyAt(uid, par);
    return { ...army, deadRate: 0 };
  }

  rankingOf(seats: readonly Seat[]): ArenaRankRow[] {
    return seats
      .slice(0, PLACES_ON_SHOW)
      .map((seat, index) => ({ rank: index + 1, ...this.contender(seat) }))
      .filter((row) => isListed(this.step.tables, row));
  }

  admit(uid: number): void {
    this.season.seats.push({ uid, titleId: 1, star: 0 });
  }

  put(seat: Seat, standing: Standing): void {
    Object.assign(seat, standing);
    this.season.seats.sort(highestFirst);
  }

  /** One of those who stand nearest. */
  drawNeighbour(own: Seat, isFit: (seat: Seat) => boolean = () => true): Seat {
    const distanceTo = (seat: Seat) => Math.abs(heightOf(seat) - heightOf(own));
    const others = this.season.seats.filter((seat) => seat !== own && isFit(seat));
    const nearest = others.map(distanceTo).sort((a, b) => a - b);
    const reach = nearest[NEIGHBOURS - 1] ?? Infinity;
    return pickOne(
      others.filter((seat) => distanceTo(seat) <= reach),
      this.step.random,
    );
  }

  /** Books a challenge for the one who gave it. */
  score(seat: Seat, won: boolean): void {
    this.move(seat, won);
    this.season.seats.sort(highestFirst);
  }

  /** The rounds that the bots have fought among themselves since anybody last looked. */
  catchUp(): void {
    const { season } = this;
    for (; season.nextRound <= Math.min(this.step.now, season.clearTime); season.nextRound += ROUND_MS) {
      const dice = new Dice(Math.floor(season.nextRound / ROUND_MS));
      for (const seat of season.seats) {
        if (seat.par !== undefined) this.move(seat, dice.next() < 0.5 + PULL_PER_STAR * (seat.par - heightOf(seat)));
      }
      season.seats.sort(highestFirst);
    }
  }

  openNextSeason(): void {
    const { arenaId, seats, endTime } = this.season;
    const fresh = seats.map((seat) => ({ ...seat, titleId: this.rowOf(seat).nextSeasonTitle, star: 0 }));
    Object.assign(this.season, seasonFrom(endTime, arenaId + 1, fresh, seats.slice(0, PLACES_ON_SHOW)));
  }

  private botArmyAt(uid: number, par: number): Army {
    const card = botCard(this.step, uid);
    const { size, heroLevel, grooming } = usualCrew(this.step, card);
    const ripeness = Math.min(1, par / GREEN.untilPar);
    const share = GREEN.share + (1 - GREEN.share) * ripeness;
    return botArmy(this.step, card, { size, heroLevel: Math.round(heroLevel * share), grooming: grooming * ripeness });
  }

  private rowOf({ titleId }: Standing) {
    return required(this.step.tables.arenaCfg[titleId], `arena title ${titleId}`);
  }

  private move(seat: Seat, won: boolean): void {
    seat.star = Math.max(0, seat.star + (won ? 1 : -1));
    if (seat.star < this.rowOf(seat).nextTitleStar || !this.step.tables.arenaCfg[seat.titleId + 1]) return;
    seat.titleId++;
    seat.star = 0;
  }

  /** The bots have been at it for a while: each stands at its par, and the last season ended much the same. */
  private firstSeason(): Season {
    const { step } = this;
    const { functionUnlockCfg, unlockCfg, arenaCfg } = step.tables;
    const [condition = 0] = functionUnlockCfg[FunctionUnlockType.ARENA]?.unlockId ?? [];
    const firstLevel = Number(unlockCfg[condition]?.parameter[1]);
    const lastTitle = Object.keys(arenaCfg).length;
    const seatAt = (uid: number, height: number): Seat => {
      const titleId = Math.min(lastTitle, 1 + Math.floor(height / STARS_PER_TITLE));
      return { uid, titleId, star: height - heightOf({ titleId, star: 0 }) };
    };
    const bots = botCards(step)
      .filter(({ level }) => level >= firstLevel)
      .map((card) => ({ uid: card.uid, ...usualCrew(step, card) }))
      .sort((a, b) => a.size * (a.heroLevel + a.grooming) - b.size * (b.heroLevel + b.grooming))
      .map(({ uid }, index, all) => ({ uid, par: parAt(index / all.length) }))
      .reverse();
    const dice = new Dice(bots.length);
    const seats = bots.map(({ uid, par }) => ({ ...seatAt(uid, par), par }));
    const last = bots
      .slice(0, PLACES_ON_SHOW)
      .map(({ uid, par }) => seatAt(uid, par + Math.round(dice.between(-3, 6))));
    return seasonFrom(step.now, 1, seats, last.sort(highestFirst));
  }
}
