/*
 * Plays careers on a server with seeded dice and checks that the balance of the game stays within
 * bounds. Two tools do the work: chanceAt estimates the odds of a lineup at one moment, while
 * fight and overcome move the career forward, so odds are taken before or between fights. The
 * first tests each start a newcomer of their own; the last group plays the whole main line once in
 * beforeAll, takes stock at every boss, and lets its tests read the figures. Lineups are either
 * the strongest crew or one that answers the enemy.
 */
import { setImmediate as breathe } from 'node:timers/promises';
import { beforeAll, describe, expect, it, onTestFinished } from 'vitest';
import { loadContent } from '@content/load';
import { Career } from '@testing/career/Career';
import { drawFreeCards } from '@server/career/company';
import { answering, levelOf, strongest } from '@server/career/lineup';
import { chanceAt, chanceOfThreeAt } from '@testing/career/chances';
import { isEmptyGroup } from '@/crew/rules/genes';
import type { HeroInfo } from '@/player/messages';
import { DungeonDifficultyType } from '@/runtime/config/ClientEnum';
import { ParticipateType } from '@/runtime/config/CommonEnum';
import { listOf } from '@/runtime/rules/bodies';
import { CELLS } from '@/runtime/rules/cells';
import { oneTo, sumOf } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { DAY, HOUR } from '@/runtime/rules/time';
import type { DungeonRow } from '@/warroom/tables';
import type { PlayerStep } from '@server/core';
import { raiseHero } from '@server/features/crew/heroes';
import { botArmy, botCards } from '@server/features/people/bots';

/** Seeds the server's dice. The bounds below leave room for bad luck, so any other number must pass too. */
const LUCK = 1;
/** Tries at one dungeon, within which even poor odds come true. */
const PATIENCE = 12;

/** 1-7, where the lineup is to be the remedy. */
const TRIAL = 108;
/** Where the guide puts the first officer and the second. */
const [FIRST_CELL, KOFI, KOFIS_CELL] = [2, 1008, 7];

const { dungeonCfg, monsterArmyCfg } = await loadContent();
/**
 * Includes dungeons off the main line, which MAIN_LINE then leaves out by their serial.
 */
const SOLO = Object.values(dungeonCfg).filter(({ participation }) => participation === ParticipateType.SINGLE);
const MAIN_LINE = SOLO.filter(({ serial }) => serial > 0);

const mainLineOf = (...chapters: number[]) => MAIN_LINE.filter(({ chapter }) => chapters.includes(chapter));
const shownLevel = ({ monsterArmyId }: DungeonRow) => monsterArmyCfg[monsterArmyId]?.Level ?? 0;

/**
 * onTestFinished disposes of the server even when an expectation fails. It works only inside a
 * running test, so the shared career below cleans up after itself.
 */
async function newcomer(heroId: number): Promise<Career> {
  const career = await Career.begin(heroId, LUCK);
  onTestFinished(() => career.server.dispose());
  return career;
}

/**
 * Raises a copy, so the hero in the player's crew keeps his level and the career goes on
 * unaltered.
 */
function oneLevelUp(ctx: PlayerStep, hero: HeroInfo): HeroInfo {
  const copy = { ...hero, level: hero.level + 1 };
  raiseHero(ctx, copy);
  return copy;
}

// Three heroes get along without pulls; the fourth case repeats the first hero with them, and
// always uses the answering lineup.
it.each([
  [1005, 'no'],
  [1018, 'no'],
  [1023, 'no'],
  [1005, 'the free'],
])('hero %i with %s pulls takes chapters 1 and 2 in one sitting, and 3 and 4 within days', async (heroId, pulls) => {
  const career = await newcomer(heroId);
  const chances: number[] = [];
  // The clock stands: a lack of stamina or a locked engine would throw.
  for (const dungeon of SOLO.filter(({ chapter }) => chapter <= 2)) {
    if (pulls === 'the free') career.step(drawFreeCards);
    // But for one fight, chapter 1 forgives any full lineup of its own recruits.
    const isForgiving = dungeon.chapter === 1 && dungeon.dungeonId !== TRIAL;
    const lineup = isForgiving && pulls === 'no' ? strongest : answering;
    const chance = career.step((ctx) => chanceAt(ctx, dungeon, lineup(ctx, dungeon)));
    // A floor for each dungeon. At odds of just 0.25, twelve tries would all fail about 3 times in
    // 100 (0.75 to the 12th), which is why PATIENCE is enough.
    expect(chance, `the chance at ${dungeon.dungeonId}`).toBeGreaterThan(0.25);
    chances.push(chance);
    // `some` stops at the first victory, so no more fights are spent than needed.
    expect(
      oneTo(PATIENCE).some(() => career.fight(dungeon)),
      `gets past ${dungeon.dungeonId}`,
    ).toBe(true);
  }
  // The floor above tolerates single hard fights; the average keeps them rare.
  expect(sumOf(chances, Number) / chances.length).toBeGreaterThan(0.9);

  for (const dungeon of mainLineOf(3, 4)) career.overcome(dungeon);
  expect(career.days).toBeLessThan(3);
});

it.each([1005, 1018])(
  'hero %i mostly loses 1-7 with a crew as it stands, and wins once it answers the enemy',
  async (heroId) => {
    const career = await newcomer(heroId);
    // Fights each earlier dungeon until it is won, with no limit on tries, so that the crew is
    // what a player has on reaching the trial.
    for (const dungeon of SOLO.filter(({ dungeonId }) => dungeonId < TRIAL)) while (!career.fight(dungeon));
    const { asItStands, changed } = career.step((ctx) => {
      const trial = required(dungeonCfg[TRIAL], '1-7');
      const crew = strongest(ctx);
      // The starting hero and the one numbered 1008 have fixed cells, so only the rest are moved
      // around.
      const others = crew.filter((hero) => ![heroId, KOFI].includes(hero.heroId));
      const free = CELLS.filter((cell) => ![FIRST_CELL, KOFIS_CELL].includes(cell));
      // The others stand wherever there is room.
      const chances = free.map((_, shift) => {
        // One arrangement for each free cell. With shift 3, the others take the free cells at
        // indexes 3, 5 and 7, wrapping round at the end, so luck in a single placing does not
        // decide the average.
        const places = others.map((hero, index) => [free[(shift + 2 * index) % free.length], hero.heroId]);
        const cells = { [FIRST_CELL]: heroId, [KOFIS_CELL]: KOFI, ...Object.fromEntries(places) };
        return chanceAt(ctx, trial, crew, 20, cells);
      });
      return {
        asItStands: sumOf(chances, Number) / chances.length,
        changed: chanceAt(ctx, trial, answering(ctx, trial)),
      };
    });
    expect(asItStands).toBeLessThan(0.5);
    expect(changed).toBeGreaterThan(0.7);
  },
);

it('answering the enemy wins more than a level on every hero', async () => {
  const career = await newcomer(1018);
  const wins = { answering: 0, merelyStronger: 0 };
  for (const dungeon of mainLineOf(1, 2, 3, 4)) {
    // Chapter 1 is played but not compared; returning here leaves only the step, and the dungeon
    // is still overcome below.
    career.step((ctx) => {
      if (dungeon.chapter === 1) return;
      // The raised heroes are copies, so both lineups are measured against the same enemy at the
      // same moment of the career.
      const stronger = strongest(ctx).map((hero) => oneLevelUp(ctx, hero));
      wins.answering += chanceAt(ctx, dungeon, answering(ctx, dungeon));
      wins.merelyStronger += chanceAt(ctx, dungeon, stronger);
    });
    career.overcome(dungeon);
  }
  // Sums can be compared directly, because each dungeon adds one chance to both.
  expect(wins.answering).toBeGreaterThan(wins.merelyStronger);
});

it('the first hour pays for a build at nearly every look, and for a try of all that the ship offers', async () => {
  const career = await newcomer(1018);
  for (const dungeon of MAIN_LINE) {
    // Days are fractions here: an hour is 1/24. The check comes before a dungeon, so the last one
    // may run past the hour.
    if (career.days >= HOUR / DAY) break;
    career.overcome(dungeon);
    career.lookAfterShip();
  }
  const player = career.step((ctx) => ctx.player);
  const tried = {
    shipUpgrade: player.basicInfo.level > 1,
    research: Object.keys(player.technologyLevels).length > 0,
    volunteers: player.freeTroopGot > 0,
    training: Object.keys(player.trainingSeats).length > 0,
    optimisation: Object.values(player.heroInfos).some(({ heroGene }) => !isEmptyGroup(heroGene.historyGroup)),
    identifying: Object.values(player.equips).some(({ secondaryProps }) => listOf(secondaryProps).length > 0),
    strengthening: Object.values(player.equips).some(({ strengthenLevel }) => strengthenLevel > 0),
  };
  // Comparing the undone entries with an empty list makes a failure name what was not tried.
  expect(Object.entries(tried).filter(([, done]) => !done)).toEqual([]);
  expect(career.shareOfLooksWithBuild).toBeGreaterThan(0.9);
});

// One long career serves all these tests. They only read what beforeAll gathered, so their order
// does not matter.
describe('a player who builds, trains and wears what he finds', () => {
  /** How he stands when he has beaten a boss. */
  function takeStock(ctx: PlayerStep, boss: DungeonRow) {
    const chanceAgainst = (dungeon: DungeonRow) => chanceAt(ctx, dungeon, answering(ctx, dungeon), 10);
    // The last three that read at least 4 levels lower: for a boss shown at 30, those at 26 or
    // less.
    const lower = MAIN_LINE.filter((dungeon) => shownLevel(dungeon) <= shownLevel(boss) - 4).slice(-3);
    // The first that reads at least 10 levels higher, 40 for that boss. Near the end of the road
    // there may be none.
    const higher = MAIN_LINE.find((dungeon) => shownLevel(dungeon) >= shownLevel(boss) + 10);
    const peers = botCards(ctx.step).filter(({ level }) => level === ctx.player.basicInfo.level);
    const peerTroops = sumOf(peers, (card) => sumOf(botArmy(ctx.step, card).fighters, ({ troops }) => troops));
    // The team dungeon is looked up under the id right after the boss's. Where there is none, the
    // chance counts as 1.
    const forTeams = dungeonCfg[boss.dungeonId + 1];
    return {
      chapter: boss.chapter,
      chanceInTeam: forTeams ? chanceOfThreeAt(ctx, forTeams, 10) : 1,
      levelsAboveBoss: levelOf(strongest(ctx)) - shownLevel(boss),
      chanceBelow: sumOf(lower, chanceAgainst) / lower.length,
      chanceAbove: higher ? chanceAgainst(higher) : 0,
      botsToOwnTroops: peerTroops / peers.length / sumOf(strongest(ctx), ({ troopsMax }) => troopsMax),
    };
  }

  const stocks: ReturnType<typeof takeStock>[] = [];
  const daysTo: Record<number, number> = {};
  let career: Career;
  let shipLevelAtPromotion = 0;

  beforeAll(async () => {
    career = await Career.begin(1023, LUCK);
    for (const dungeon of MAIN_LINE) {
      career.overcome(dungeon);
      // Overwritten by each dungeon of the chapter, so the day of the last one won remains.
      daysTo[dungeon.chapter] = career.days;
      career.step((ctx) => {
        const { militaryRank, level } = ctx.player.basicInfo;
        // Keeps the first ship level seen with a rank above 1; later levels do not replace it.
        if (militaryRank > 1) shipLevelAtPromotion ||= level;
        // Taken after the boss is beaten, so the crew already has what that victory brought.
        if (dungeon.difficulty === DungeonDifficultyType.Boss) stocks.push(takeStock(ctx, dungeon));
      });
      // Gives the event loop a turn between dungeons, so that this long run does not hold up the
      // test runner's own messages and timers.
      await breathe();
    }
    // Vitest runs a function returned from beforeAll as the cleanup after the group.
    return () => career.server.dispose();
  }, 600_000);

  it.each([
    [10, 10, 25],
    [20, 25, 50],
  ])('finishes chapter %i after %i to %i days', (chapter, least, most) => {
    expect(daysTo[chapter]).toBeGreaterThan(least);
    expect(daysTo[chapter]).toBeLessThan(most);
  });

  it('beats each boss with a crew of about the level that it shows', () => {
    // The filters in these tests would find nothing wrong in an empty list, so the number of
    // bosses is pinned here.
    expect(stocks).toHaveLength(20);
    expect(stocks.filter(({ levelsAboveBoss }) => Math.abs(levelsAboveBoss) > 9)).toEqual([]);
  });

  it('then beats what reads a few levels lower, and loses to what reads far higher', () => {
    expect(stocks.filter(({ chanceBelow }) => chanceBelow < 0.3)).toEqual([]);
    // Where no dungeon reads high enough, chanceAbove is 0 and passes.
    expect(stocks.filter(({ chanceAbove }) => chanceAbove > 0.5)).toEqual([]);
  });

  it("with two like him wins the chapter's team dungeon more often than not", () => {
    // An average over the chapters; a single team dungeon may be harder.
    expect(sumOf(stocks, ({ chanceInTeam }) => chanceInTeam) / stocks.length).toBeGreaterThan(0.6);
  });

  it('can start a build nearly whenever he looks in', () => {
    expect(career.shareOfLooksWithBuild).toBeGreaterThan(0.9);
  });

  it('is first promoted about when the ranks open, at ship level 5', () => {
    // Levels 2 to 8 pass. Without any promotion the level stays 0, which is 5 away and fails.
    expect(Math.abs(shipLevelAtPromotion - 5)).toBeLessThanOrEqual(3);
  });

  it('meets bots of his ship level whose crews are about like his own', () => {
    // The ratio is the average troops of bots at his ship level to those of his strongest crew: 1
    // is equal, 0.5 is half his own.
    expect(stocks.filter(({ botsToOwnTroops }) => botsToOwnTroops < 0.5 || botsToOwnTroops > 1.6)).toEqual([]);
  });
});
