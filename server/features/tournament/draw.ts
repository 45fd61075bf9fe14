import { TournamentStageType as Stage } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { pickOne, sumOf } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { troopsOf } from '@server/battle/armies';
import type { Step } from '@server/core';
import { botArmy, botCards, usualCrew, type Crew } from '@server/features/people/bots';
import { cardOf, type Card } from '@server/features/people/people';
import { armyAt, restedArmy } from './armies';
import { boutsOf, fighterNamed, GROUPS, unbeatenIn, type Bout, type Tournament } from './bouts';

const LEAST_PER_GROUP = 4;
/**
 * The levels of the bots. Each group has one favourite, so that some groups are easier than others. They rise so
 * that no favourite is below the strongest person.
 */
const LEVELS = { favourite: [26, 40], others: [4, 25] } as const;
/** Of so many whose level fits best, any may come. */
const CANDIDATES = 8;

/** A bot that brings no more than he does, so that everybody has one fight that he can win. */
function equalTo(step: Step, uid: number, card: Card): Crew {
  const own = restedArmy(step.player(uid));
  const { fighters } = own;
  const usual = usualCrew(step, card);
  const heroLevel = Math.min(usual.heroLevel, Math.round(sumOf(fighters, ({ level }) => level) / fighters.length));
  const crew = {
    size: Math.min(usual.size, fighters.length),
    heroLevel,
    grooming: (usual.grooming * heroLevel) / usual.heroLevel,
  };
  const bringsMore = () => troopsOf(botArmy(step, card, crew)) > troopsOf(own);
  // Officers without research and good genes have fewer troops than their levels promise.
  while (crew.grooming >= 1 && bringsMore()) crew.grooming--;
  while (crew.heroLevel > 1 && bringsMore()) crew.heroLevel--;
  return crew;
}

function levelsAhead(step: Step, { fighters }: Tournament): number {
  const levels = Object.keys(fighters).map((uid) => cardOf(step, Number(uid)).level);
  return Math.max(0, ...levels.map((level) => level - LEVELS.favourite[0]));
}

const membersOf = ({ fighters }: Tournament, groupId: number) =>
  Object.keys(fighters)
    .map(Number)
    .filter((uid) => fighters[uid]?.groupId === groupId);

/** A power of two leaves nobody without an opponent. Where that takes too many bots, an even number has to do. */
function botsBeside(step: Step, people: number): number {
  const share = Math.floor(botCards(step).length / GROUPS.length);
  const size = Math.max(LEAST_PER_GROUP, 2 ** Math.ceil(Math.log2(2 * people + 1)));
  return size - people <= share ? size - people : share - ((share + people) % 2);
}

/** Returns each person beside the equal whom he meets first. */
function fillGroup(step: Step, tournament: Tournament, groupId: number, dice: Dice, ahead: number): number[] {
  const { fighters } = tournament;
  const random = () => dice.next();
  const draw = (level: number) => {
    const misfit = (card: Card) => Math.abs(card.level - level);
    const free = botCards(step).filter(({ uid }) => !fighters[uid]);
    return pickOne(free.sort((a, b) => misfit(a) - misfit(b)).slice(0, CANDIDATES), random);
  };
  const admit = (card: Card, crew = usualCrew(step, card)) => (fighters[card.uid] = { groupId, troops: 0, crew });

  const people = membersOf(tournament, groupId);
  const bots = botsBeside(step, people.length);
  const pairs = people.slice(0, bots).flatMap((uid) => {
    const rival = draw(cardOf(step, uid).level);
    admit(rival, equalTo(step, uid, rival));
    return [uid, rival.uid];
  });
  for (let count = people.length; count < bots; count++) {
    const [least, most] = count === people.length ? LEVELS.favourite : LEVELS.others;
    admit(draw(ahead + dice.between(least, most)));
  }
  return pairs;
}

function addBout(tournament: Tournament, bout: Pick<Bout, 'stage' | 'round' | 'place'>, uids: readonly number[]): void {
  const [left = 0, right = 0] = uids;
  tournament.bouts.push({ ...bout, uids: [left, right], fights: [], supports: {} });
}

/** The last of an odd number passes without a fight. */
function pairUp(tournament: Tournament, groupId: number, round: number, uids: readonly number[]): void {
  const bout = { stage: Stage.AUDITION, round, place: groupId };
  for (let index = 1; index < uids.length; index += 2) addBout(tournament, bout, uids.slice(index - 1, index + 1));
}

/** Bots join those who have applied. Each person first meets his equal, and equals meet among the others too. */
export function drawAudition(step: Step, tournament: Tournament): void {
  const dice = new Dice(tournament.startTime / 1000);
  const ahead = levelsAhead(step, tournament);
  for (const groupId of GROUPS) {
    const pairs = fillGroup(step, tournament, groupId, dice, ahead);
    const uids = membersOf(tournament, groupId);
    for (const uid of uids) fighterNamed(tournament, uid).troops = troopsOf(armyAt(step, tournament, uid));
    const others = uids.filter((uid) => !pairs.includes(uid));
    const worth = (uid: number) => fighterNamed(tournament, uid).troops;
    pairUp(tournament, groupId, 1, [...pairs, ...others.sort((a, b) => worth(a) - worth(b))]);
  }
}

/** The next round of the groups that are not down to one yet. Tells whether there was any. */
export function drawAuditionRound(tournament: Tournament): boolean {
  const last = Math.max(...boutsOf(tournament, Stage.AUDITION).map(({ round }) => round));
  const open = GROUPS.map((groupId) => ({ groupId, uids: unbeatenIn(tournament, groupId) })).filter(
    ({ uids }) => uids.length > 1,
  );
  for (const { groupId, uids } of open) pairUp(tournament, groupId, last + 1, uids);
  return open.length > 0;
}

/** Whoever wins at a place keeps it, and meets the one who stands half a table further on. */
export function drawTable(step: Step, tournament: Tournament, stage: Stage): void {
  // Of a group the last bout counts.
  const survivors = new Map(boutsOf(tournament, stage - 1).map(({ place, winnerUid }) => [place, winnerUid]));
  const half = required(step.tables.tournamentCfg[stage], `tournament stage ${stage}`).maxMember / 2;
  for (let place = 1; place <= half; place++) {
    const uids = [place, place + half].map((each) => required(survivors.get(each), `the fighter at place ${each}`));
    addBout(tournament, { stage, round: 1, place }, uids);
  }
}
