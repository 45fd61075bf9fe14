import { afterAll, expect, it } from 'vitest';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import type { HeroInfo } from '@/player/messages';
import { DungeonDifficultyType } from '@/runtime/config/ClientEnum';
import { LineupType, ParticipateType, ResourceId, SoldierType, WinLevel } from '@/runtime/config/CommonEnum';
import type { DungeonRow } from '@/warroom/tables';
import { playerArmy } from '@server/battle/armies';
import { generateBattle } from '@server/battle/generateBattle';
import { required, Rulebook } from '@server/battle/Rulebook';
import type { PlayerStep } from '@server/core';
import { refreshHero } from '@server/features/crew/heroes';
import { lineupOf } from '@server/features/crew/lineups';
import { giveGoods, takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { fightDungeon } from './dungeons';
import { encounterAt } from './encounter';

const FIRST_HEROES = [1005, 1018, 1023];
const CELLS = [2, 1, 3, 5, 4];
const ROWS = 3;
/** The rest of the crew has fallen too far behind to be thought of. */
const CANDIDATES = 7;
const WORTH_IN_FRONT: Partial<Record<SoldierType, number>> = {
  [SoldierType.ARMORED_TROOPS]: 0.02,
  [SoldierType.FIREPOWER_TROOPS]: -0.02,
};
/** How often a player tries one dungeon before feeling stuck. */
const PATIENCE = 5;
const SEEDS = 24;

const server = await TestServer.start();
afterAll(() => server.dispose());

const { tables } = server.options;
const rulebook = new Rulebook(tables);
const ROAD = Object.values(tables.dungeonCfg).filter(
  ({ chapter, participation }) => chapter <= 4 && participation === ParticipateType.SINGLE,
);

/** Every way to line up `count` of the list, or all of a shorter one. */
const orders = <T>(list: T[], count: number): T[][] =>
  count === 0 || list.length === 0
    ? [[]]
    : list.flatMap((first, index) => orders(list.toSpliced(index, 1), count - 1).map((rest) => [first, ...rest]));

const cellsOf = (heroes: HeroInfo[]): Record<number, number> =>
  Object.fromEntries(CELLS.map((cell, index) => [cell, heroes[index]?.heroId ?? 0]));

const strongest = ({ player }: PlayerStep, count = CELLS.length) =>
  Object.values(player.heroInfos)
    .sort((a, b) => b.troopsMax - a.troopsMax)
    .slice(0, count);

/** Chosen and placed by what the lineup editor shows: troops, and the restraint marks. Armour goes in front. */
function answering(ctx: PlayerStep, dungeon: DungeonRow): HeroInfo[] {
  const { fighters } = encounterAt(tables, dungeon).enemy;
  const facing = CELLS.map((own) => fighters.find(({ cell }) => (cell - own) % ROWS === 0));
  const candidates = strongest(ctx, CANDIDATES).map((hero) => {
    const { type } = required(tables.soldiersCfg[tables.heroCfg[hero.heroId]?.soldierId ?? 0], 'a soldier');
    const worth = facing.map((enemy, index) => {
      const mark = enemy ? rulebook.restraint(type, enemy.soldier.type) : 1;
      return hero.troopsMax * (mark + (index < ROWS ? (WORTH_IN_FRONT[type] ?? 0) : 0));
    });
    return { hero, worth };
  });
  const score = (order: typeof candidates) => order.reduce((sum, { worth }, index) => sum + (worth[index] ?? 0), 0);
  return orders(candidates, CELLS.length)
    .reduce((best, order) => (score(order) > score(best) ? order : best))
    .map(({ hero }) => hero);
}

function victories(ctx: PlayerStep, dungeon: DungeonRow, heroes: HeroInfo[]): number {
  const { enemy: right, ...rules } = encounterAt(tables, dungeon);
  const left = playerArmy(
    tables,
    ctx.player.basicInfo,
    cellsOf(heroes),
    Object.fromEntries(heroes.map((hero) => [hero.heroId, hero])),
  );
  return Array.from({ length: SEEDS }, (_, seed) => generateBattle(tables, { ...rules, left, right, seed })).filter(
    ({ battleReport }) => battleReport.result === WinLevel.LEFT_VICTORY,
  ).length;
}

function oneLevelUp(ctx: PlayerStep, hero: HeroInfo): HeroInfo {
  const copy = { ...hero, level: hero.level + 1 };
  refreshHero(ctx, copy);
  return copy;
}

/** Only after chapter 2 does the player wait for strength and for the engine; before, a lack of either throws. */
function clears(ctx: PlayerStep, dungeon: DungeonRow): boolean {
  lineupOf(ctx, LineupType.NORMAL).cells = cellsOf(answering(ctx, dungeon));
  for (let tries = 0; tries < PATIENCE; tries++) {
    if (dungeon.chapter > 2) {
      giveGoods(ctx, [resourceGoods(ResourceId.PHYSICAL, 1)]);
      takePrice(ctx, [resourceGoods(ResourceId.ENGINE_LOAD, ctx.player.resources[ResourceId.ENGINE_LOAD].cur)]);
    }
    if (fightDungeon(ctx, dungeon.dungeonId).battleReport.result === WinLevel.LEFT_VICTORY) return true;
  }
  return false;
}

it.each(FIRST_HEROES)('hero %i takes chapters 1 to 4 with what they give, by answering the enemy', async (heroId) => {
  const { uid } = await TestPlayer.join(server, { heroId });
  const wins = { answering: 0, merelyStronger: 0 };
  server.withPlayer(uid, (ctx) => {
    for (const dungeon of ROAD) {
      const careless = strongest(ctx);
      if (dungeon.chapter === 1) {
        const share = victories(ctx, dungeon, careless) / SEEDS;
        expect(share, `any full lineup's victories at ${dungeon.dungeonId}`).toBeGreaterThan(0.6);
      } else if (dungeon.difficulty !== DungeonDifficultyType.Normal) {
        wins.answering += victories(ctx, dungeon, answering(ctx, dungeon));
        wins.merelyStronger += victories(
          ctx,
          dungeon,
          careless.map((hero) => oneLevelUp(ctx, hero)),
        );
      }
      expect(clears(ctx, dungeon), `gets past ${dungeon.dungeonId}`).toBe(true);
    }
  });
  expect(wins.answering).toBeGreaterThan(wins.merelyStronger);
});
