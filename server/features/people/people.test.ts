import { expect, it, onTestFinished } from 'vitest';
import { ActorStaticsType, LineupType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { sumOf } from '@/runtime/rules/lists';
import { AccountError } from '@server/account/AccountError';
import { DAY_MS } from '@server/core';
import { BattleError } from '@server/features/battle/BattleError';
import { raiseLevel } from '@server/features/player/profile';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import { botCards } from './bots';
import { armyOf, cardNamed, cardOf, searchCards } from './people';
import { isOnline, lastSeen } from './presence';

async function start() {
  const server = await TestServer.start();
  onTestFinished(() => server.dispose());
  return { server, player: await TestPlayer.join(server, { name: 'Vega' }) };
}

it("a person's card follows him, and is read without loading him", async () => {
  const { server, player } = await start();
  const { uid } = player;
  server.withPlayer(uid, (ctx) => {
    raiseLevel(ctx, 2);
    expect(cardOf(ctx.step, uid).level).toBe(2);
  });
  server.game.step((step) => {
    expect(cardOf(step, uid)).toMatchObject({ name: 'Vega', level: 2, headId: 1005 });
    expect(step.loadedPlayer(uid)).toBeUndefined();
    expect(armyOf(step, uid, LineupType.ARENA).fighters).toMatchObject([{ hero: { heroId: 1005 } }]);
  });
});

it('people and bots are found by a name in any case, by a part of it and by their uid', async () => {
  const { server, player } = await start();
  await TestPlayer.join(server, { name: 'AVegan' });
  server.game.step((step) => {
    const found = (text: string) => searchCards(step, text).map(({ name }) => name);
    expect(['vEG', ` ${player.uid} `, '第七舱的猫', ' '].map(found)).toEqual([
      ['Vega', 'AVegan'],
      ['Vega'],
      ['第七舱的猫'],
      [],
    ]);
    const longer = 'ﷺ'.repeat(1000);
    expect([found(longer), cardNamed(step, longer)]).toEqual([[], undefined]);
    expect([cardNamed(step, 'VEGA')?.uid, cardNamed(step, 'Veg')]).toEqual([player.uid, undefined]);
  });
});

it('at any hour some bots are here, and the others were within the day', async () => {
  const { server } = await start();
  for (let hour = 0; hour < 24; hour += 5) {
    server.switches.turnClock(5 * 3600_000);
    server.game.step((step) => {
      const uids = botCards(step).map(({ uid }) => uid);
      const here = uids.filter((uid) => isOnline(step, uid)).length;
      expect(Math.abs(here - 120)).toBeLessThan(40);
      expect(step.now - Math.min(...uids.map((uid) => lastSeen(step, uid)))).toBeLessThan(DAY_MS);
    });
  }
});

it('every level has weaker and stronger bots, whose names nobody else can take', async () => {
  const { server } = await start();
  const cards = server.game.step(botCards);
  for (const level of [1, 6, 30, 60]) {
    const troops = server.game.step((step) =>
      cards
        .filter((card) => card.level === level)
        .map(({ uid }) => sumOf(armyOf(step, uid).fighters, (fighter) => fighter.troops)),
    );
    expect(Math.max(...troops) / Math.min(...troops), `level ${level}`).toBeGreaterThan(1.1);
  }
  const name = cards.at(-1)?.name;
  await expect(TestPlayer.join(server, { name })).rejects.toMatchObject({ statusCode: AccountError.NameTaken });
});

it('the first officer, piece and loss beyond the start each raise their flag to 1', async () => {
  const { server, player } = await start();
  const { HAD_GOT_EQUIP, HAD_GOT_HERO, HAD_SOLDIER_DAMAGE } = ActorStaticsType;
  const flags = ({ statics } = player.data) =>
    [HAD_GOT_EQUIP, HAD_GOT_HERO, HAD_SOLDIER_DAMAGE].map((type) => statics[type]);
  expect(flags()).toEqual([0, 0, 0]);
  const [piece] = listOf(player.data.equips);
  server.command(player.uid, 'level 20', 'crew 2', `give equip ${piece?.equipId} 2`);
  await player.request(RoutoType.DungeonBattle, { dungeonId: 101 });
  expect(flags(await player.reconnect())).toEqual([1, 1, 1]);
});

it('a battle expires on the second day, unless a list points at it', async () => {
  const { server, player } = await start();
  const fight = async (dungeonId: number) =>
    (await player.request(RoutoType.DungeonBattle, { dungeonId })).battleReport.battleUuid;
  const [listed, dropped] = [await fight(101), await fight(102)];
  server.game.step((step) => step.records('dungeonHistories').delete(102));
  server.switches.turnClock(DAY_MS);
  await player.request(RoutoType.GetVideo, { value: dropped });
  server.switches.turnClock(DAY_MS);
  await player.request(RoutoType.GetVideo, { value: listed });
  await expect(player.request(RoutoType.GetVideo, { value: dropped })).rejects.toMatchObject({
    statusCode: BattleError.UnknownVideo,
  });
});
