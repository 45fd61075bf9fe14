/*
 * Tests what one player's battle costs and brings him. The cases join new players on one shared
 * server, change their state inside withPlayer and fight a copy of the player's own hero, made
 * weak or strong enough to fix the outcome. The checks compare the returned record with pushed
 * messages, saved data and the replay route.
 */
import { afterAll, describe, expect, it } from 'vitest';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import type { BattleRecord } from '@/battle/messages';
import { ActorKey, BattleType, LineupType, PropType, ResourceId, WinLevel } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { playerArmy } from '@server/battle/armies';
import type { PlayerStep } from '@server/core';
import { ownedHero } from '@server/features/crew/heroes';
import { placeHero } from '@server/features/crew/lineups';
import { addBuff } from '@server/features/player/buffs';
import { resourceGoods } from '@server/features/player/resources';
import { Property } from '@content/player/properties';
import { BattleError } from './BattleError';
import { fightBattle } from './fightBattle';

const HERO = 1005;
/**
 * Factors far enough from 1 to decide who wins: of 266 troops they make ceil(2.66) = 3 and 26,600.
 */
const [FEEBLE, MIGHTY] = [0.01, 100];
const server = await TestServer.start();
afterAll(() => server.dispose());

const join = () => TestPlayer.join(server, { heroId: HERO });

/** Against the player's own hero, with his troops multiplied by `scale`. */
function fight(ctx: PlayerStep, scale: number, heroExp = 0): BattleRecord {
  const hero = ownedHero(ctx, HERO);
  const troops = Math.ceil(hero.troopsMax * scale);
  // A copy, so that the player's own hero keeps his troops. TROOPS_MAX changes along with troops,
  // which keeps the two equal.
  const double = { ...hero, troops, mainProps: { ...hero.mainProps, [PropType.TROOPS_MAX]: troops } };
  return fightBattle(ctx, {
    battleType: BattleType.DONGEON,
    enemy: playerArmy(ctx.tables, { uid: -1, name: '镜像', level: 1 }, { 2: HERO }, { [HERO]: double }),
    site: { dungeonId: 101 },
    // Experience comes with defeat too, goods only with victory, and after a loss the firstRewards
    // key is left out altogether.
    spoils: (won) => ({
      heroExp,
      rewards: won ? [resourceGoods(ResourceId.PARTICLE, 5)] : [],
      ...(won && { firstRewards: [resourceGoods(ResourceId.PARTICLE, 2)] }),
    }),
  });
}

describe("a player's battle", () => {
  it('gives and pushes its spoils, and can be replayed by anybody after a restart', async () => {
    const [player, watcher] = [await join(), await join()];
    const record = server.withPlayer(player.uid, (ctx) => fight(ctx, FEEBLE, 410));
    expect(record).toMatchObject({
      dungeonId: 101,
      battleReport: { result: WinLevel.LEFT_VICTORY },
      heroRewardInfos: [{ heroId: HERO, level: 2, heroExp: 10, addExp: 410 }],
    });
    expect(record.battleReport.campInfos[0].actorInfoMap[ActorKey.UID]).toBe(player.uid);
    // The hero's change is pushed before the resources, and both lots of particles arrive as one
    // change: 5 + 2 = 7.
    expect((await player.link.drain()).slice(0, 2)).toMatchObject([
      { routeName: RoutoType.HeroInfoChange, body: { level: 2, exp: 10 } },
      {
        routeName: RoutoType.PushResourceChange,
        body: { [ResourceId.PARTICLE]: { cur: player.data.resources[ResourceId.PARTICLE].cur + 7 } },
      },
    ]);

    // The restart shows that the record is stored and not just held in memory. The watcher needs a
    // new connection after it.
    await server.restart();
    await watcher.reconnect();
    const { battleUuid } = record.battleReport;
    const video = await watcher.request(RoutoType.GetVideo, { value: battleUuid });
    expect(video.value).toBe(JSON.stringify(record));
    await expect(watcher.request(RoutoType.GetVideo, { value: battleUuid + 1 })).rejects.toMatchObject({
      statusCode: BattleError.UnknownVideo,
    });
    // The battle counter survives the restart as well, so a new battle does not overwrite the old
    // record.
    const next = server.withPlayer(player.uid, (ctx) => fight(ctx, FEEBLE));
    expect(next.battleReport.battleUuid).toBe(battleUuid + 1);
  });

  it('tells only the experience that the level cap lets count', async () => {
    const { uid } = await join();
    // Far more than the cap at level 30 can take, so the next gain has no room left.
    server.withPlayer(uid, (ctx) => fight(ctx, FEEBLE, 1e9));
    const { heroRewardInfos } = server.withPlayer(uid, (ctx) => fight(ctx, FEEBLE, 100));
    expect(heroRewardInfos).toMatchObject([{ level: 30, addExp: 0 }]);
  });

  it('teaches more under a commendation, and says so', async () => {
    const { uid } = await join();
    const { heroRewardInfos } = server.withPlayer(uid, (ctx) => {
      addBuff(ctx, Property.CrewExp, 60);
      return fight(ctx, FEEBLE, 100);
    });
    // A bonus of 5000 in 10,000 makes 100 × 1.5 = 150.
    expect(heroRewardInfos).toMatchObject([{ addExp: 150, expBuffAddition: true }]);
  });

  // Defeat puts all 266 soldiers out of action, but the dead alone are replaced from the reserve.
  // In the last row 266 - 27 = 239 remain, and the reserve of 20 brings them to 259 and is then
  // empty.
  it.each([
    { level: 1, reserve: 100, dead: 0, troops: 266, left: 100 },
    { level: 11, reserve: 100, dead: 27, troops: 266, left: 73 },
    { level: 11, reserve: 20, dead: 27, troops: 259, left: 0 },
  ])('lost at level $level leaves $dead dead, replaced from a reserve of $reserve', async (row) => {
    const player = await join();
    const record = server.withPlayer(player.uid, (ctx) => {
      ctx.player.basicInfo.level = row.level;
      ctx.player.resources[ResourceId.TROOPS].cur = row.reserve;
      return fight(ctx, MIGHTY);
    });
    expect(record.atkTroopsResult).toEqual({ totalSoldier: 266, hurtSoldier: 266 - row.dead, deadSoldier: row.dead });
    expect(record.rewards).toEqual([]);
    expect(await player.link.next(RoutoType.HeroInfoChange)).toMatchObject({ troops: row.troops });
    expect((await player.reconnect()).resources[ResourceId.TROOPS].cur).toBe(row.left);
  });

  // The two cases stop at different checks: cell 0 takes the hero out of the lineup, while a hero
  // with 0 troops stays in it but yields no fighter.
  it.each<[string, BattleError, (ctx: PlayerStep) => unknown]>([
    ['heroes', BattleError.EmptyLineup, (ctx) => placeHero(ctx, LineupType.NORMAL, HERO, 0)],
    ['troops', BattleError.NoTroops, (ctx) => (ownedHero(ctx, HERO).troops = 0)],
  ])('is refused to a lineup without %s', async (_, statusCode, prepare) => {
    const { uid } = await join();
    server.withPlayer(uid, prepare);
    expect(() => server.withPlayer(uid, (ctx) => fight(ctx, FEEBLE))).toThrow(expect.objectContaining({ statusCode }));
  });
});
