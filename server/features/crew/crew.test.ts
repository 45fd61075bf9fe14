import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { LineupType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { GeneralError } from '@server/core';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import { CrewError } from './CrewError';
import { addHeroExp, ownedHero } from './heroes';

const FIRST = 1005;

let server: TestServer;
let player: TestPlayer;

beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.dispose());
beforeEach(async () => {
  player = await TestPlayer.join(server, { heroId: FIRST });
});

const train = (exp: number) =>
  server.withPlayer(player.uid, (ctx) => {
    addHeroExp(ctx, ownedHero(ctx, FIRST), exp);
    return ownedHero(ctx, FIRST);
  });

describe('heroes', () => {
  it('begin with the chosen one, who has full troops, lends his head and stands in the lineup', () => {
    const { heroInfos, basicInfo, lineupInfos } = player.data;
    expect(Object.keys(heroInfos)).toEqual([String(FIRST)]);
    expect(heroInfos[FIRST]).toMatchObject({ level: 1, new: true, troops: 266, troopsMax: 266 });
    expect(basicInfo.headId).toBe(FIRST);
    expect(Object.values(lineupInfos[LineupType.NORMAL]?.cells ?? {})).toEqual([0, FIRST, 0, 0, 0, 0, 0, 0, 0]);
  });

  it('rise through several levels at once and stop with a full bar at their cap', () => {
    const third = train(400 + 520 + 7);
    expect(third).toMatchObject({ level: 3, exp: 7, troops: third.troopsMax });
    expect(third.troopsMax).toBeGreaterThan(266);
    expect(train(1e9)).toMatchObject({ level: 30, exp: server.options.tables.heroLevelCfg[30]?.exp });
  });

  it('keep their progress when given again', () => {
    train(400);
    server.console.run(`give hero ${FIRST}`);
    expect(train(0).level).toBe(2);
  });
});

describe('a lineup', () => {
  const move = async (heroId: number, cellTo: number, lineupId = LineupType.NORMAL) => {
    const { cells } = await player.request(RoutoType.LineupCellHero, { lineupId, heroId, cellTo });
    return Object.fromEntries(Object.entries(cells).filter(([, id]) => id !== 0));
  };

  beforeEach(() => server.command(player.uid, 'crew'));

  it('moves, swaps, replaces and takes out, apart from the other lineups', async () => {
    expect(await move(FIRST, 5)).toEqual({ 5: FIRST });
    expect(await move(1001, 1)).toEqual({ 1: 1001, 5: FIRST });
    expect(await move(1001, 9, LineupType.ARENA)).toEqual({ 9: 1001 });
    expect(await move(1001, 5)).toEqual({ 1: FIRST, 5: 1001 });
    expect(await move(1001, 5)).toEqual({ 1: FIRST, 5: 1001 });
    expect(await move(1002, 5)).toEqual({ 1: FIRST, 5: 1002 });
    expect(await move(FIRST, 0)).toEqual({ 5: 1002 });
    expect(await move(FIRST, 0)).toEqual({ 5: 1002 });
  });

  it('takes no sixth hero at level 1, though its five may move or be replaced', async () => {
    for (const n of [1, 2, 3, 4]) await move(1000 + n, 2 + n);
    await expect(move(1006, 9)).rejects.toMatchObject({ statusCode: CrewError.LineupFull, errorCodeParams: [5] });
    await move(FIRST, 9);
    expect(await move(1006, 9)).toMatchObject({ 9: 1006 });
  });

  it.each([
    [9999, 1, CrewError.HeroNotOwned],
    [0, 1, CrewError.HeroNotOwned],
    [FIRST, 10, GeneralError.BadRequest],
  ])('refuses hero %i in cell %i', async (heroId, cellTo, statusCode) => {
    await expect(move(heroId, cellTo)).rejects.toMatchObject({ statusCode });
  });
});
