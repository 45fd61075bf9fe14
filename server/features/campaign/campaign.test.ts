/*
 * Plays campaigns through a running server by the requests a client would send, from creating an
 * instance to collecting its reward. Each test starts a server of its own and works through the
 * helpers that `join` returns; resources are read directly from the player's state. An instance
 * must be paid for after it ends before another can start, and the tests follow that order.
 */
import { expect, it, onTestFinished } from 'vitest';
import { wholeCampaign } from '@/campaign/rules/wholeness';
import { InstanceType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { HOUR_MS } from '@/runtime/rules/time';
import type { PlayerStep } from '@server/core';
import { fieldVeterans } from '@testing/features/campaign';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { CampaignError } from './CampaignError';

/** Of the first campaign. */
const BEST_LINE = [4, 9, 1, 12];

/**
 * Takes the server as an argument so that two players can share one, as the test of the records
 * needs.
 */
async function join(server: TestServer) {
  const player = await TestPlayer.join(server);
  server.command(player.uid, 'level 15', 'crew 4', 'open 8');
  const withPlayer = <T>(work: (ctx: PlayerStep) => T) => server.withPlayer(player.uid, work);
  withPlayer(fieldVeterans);
  return {
    server,
    player,
    withPlayer,
    have: (id: ResourceId) => withPlayer((ctx) => ctx.player.resources[id].cur),
    start: (id = 1) => player.request(RoutoType.CreateCampaignInstance, { value: id }),
    async list() {
      const { list, instance } = await player.request(RoutoType.GetCampaignList, {});
      return { list: listOf(list).map(wholeCampaign), instance };
    },
    pay: () => player.request(RoutoType.SendCampaignReward, {}),
    async win() {
      for (const value of BEST_LINE) {
        await player.request(RoutoType.StartCampaignFight, { value });
        // The field refuses further attacks while too many tactics are in hand, so three are kept
        // before the line goes on.
        if (value === 4) await player.request(RoutoType.ChoiceCampaignTactic, { values: [1, 2, 3] });
      }
    },
  };
}

async function veteran() {
  const server = await TestServer.start({ realTime: standingClock });
  // Registered before the player joins, so the server is disposed of even if joining fails.
  onTestFinished(() => server.dispose());
  return join(server);
}

it('a victory pays once, opens the next campaign, and costs the ship no troops', async () => {
  const { start, win, pay, list, have, withPlayer } = await veteran();
  // Measures what each hero lacks to its maximum, so that the comparison covers every hero and not
  // just a total.
  const troops = () =>
    withPlayer(({ player }) => Object.values(player.heroInfos).map((hero) => hero.troopsMax - hero.troops));
  // Taken before the start, because creating the instance already costs stamina.
  const [stamina, gems, reserve, gaps] = [
    have(ResourceId.PHYSICAL),
    have(ResourceId.BLUE_GEM),
    have(ResourceId.TROOPS),
    troops(),
  ];
  await start();
  // A payment during a running instance must do nothing; if it closed the instance, the attacks
  // that follow would be refused.
  await pay();
  await win();
  const unpaid = await list();
  expect(unpaid.instance).toMatchObject({ type: InstanceType.OVER, closeInfo: { win: true, star: 5, actionTime: 4 } });
  expect(unpaid.instance?.troop).toBeLessThan(100);
  // Before payment the victory has brought neither gems nor the next campaign; only the 3 stamina
  // are gone.
  expect([unpaid.list.length, have(ResourceId.BLUE_GEM), have(ResourceId.PHYSICAL)]).toEqual([1, gems, stamina - 3]);
  await pay();
  // The second payment is accepted but must add nothing, which the exact sum of 25 gems below
  // proves.
  await pay();
  const paid = await list();
  expect([paid.instance, paid.list.map(({ passStar, read }) => [passStar, read])]).toEqual([
    undefined,
    [
      [5, false],
      [0, false],
    ],
  ]);
  // The instance ended with fewer troops than it began with, yet the reserve and the heroes' gaps
  // are unchanged: its losses stay inside the instance.
  expect([have(ResourceId.BLUE_GEM), have(ResourceId.TROOPS), troops()]).toEqual([gems + 25, reserve, gaps]);
});

it('there is one instance at a time, of an unlocked campaign, three times a day', async () => {
  const { start, player, pay } = await veteran();
  const refused = (asked: Promise<unknown>, statusCode: number) => expect(asked).rejects.toMatchObject({ statusCode });
  await refused(start(2), CampaignError.Locked);
  await refused(player.request(RoutoType.StartCampaignFight, { value: 1 }), CampaignError.NotRunning);
  for (let times = 0; times < 3; times++) {
    await start();
    // One instance blocks the next while it runs, and line by line below also after it was quit,
    // until it is paid.
    await refused(start(), CampaignError.Unfinished);
    await player.request(RoutoType.QuitCampaign, {});
    // Quitting ends the play at once, although the instance is still there to be paid.
    await refused(player.request(RoutoType.SupplyCampaign, {}), CampaignError.NotRunning);
    await refused(start(), CampaignError.Unfinished);
    await pay();
  }
  await refused(start(), CampaignError.NoTimesLeft);
  // Three abandoned attempts do not unlock the second campaign.
  await refused(start(2), CampaignError.Locked);
});

it('the time runs out on a player who is away, and nothing makes his client forget the result before it is paid', async () => {
  const { server, start, player, list } = await veteran();
  await start();
  await player.link.close();
  // The clock moves while no connection is open, so the end cannot depend on a request from the
  // player.
  server.switches.turnClock(HOUR_MS);
  await player.reconnect();
  // Reading a campaign would normally push its info. With an unpaid instance that push has to be
  // held back, which the drained messages show.
  await player.request(RoutoType.ReadCampaign, { value: 1 });
  expect((await player.link.drain()).map(({ routeName }) => routeName)).not.toContain(RoutoType.PushUnlockCampaign);
  expect((await list()).instance).toMatchObject({ type: InstanceType.OVER, closeInfo: { win: false, star: 0 } });
});

it('the record is that of the comrades until people have fought, and keeps the best of each', async () => {
  const first = await veteran();
  // Joins the first player's server, since a record is shared by those who play there.
  const second = await join(first.server);
  const record = async (of = first) => (await of.list()).list[0]?.campaignRecordInfo;
  // Kept for comparison: the counts further down are checked as changes against this state, not as
  // fixed numbers.
  const before = await record();
  expect(before).toMatchObject({ npcUnlock: true, joinActors: 30, endTime: 0, myStatisticInfo: { rank: -1 } });

  first.server.command(first.player.uid, 'legion found ABC');
  await first.start();
  await first.win();
  await first.pay();
  // A second, abandoned run follows the victory to show that a worse result does not replace the
  // better one.
  await first.start();
  await first.player.request(RoutoType.StartCampaignFight, { value: 1 });
  await first.player.request(RoutoType.QuitCampaign, {});

  // The same record seen by both players: the first one's own line must match the line that the
  // second sees.
  const [own, other] = [await record(), await record(second)];
  const line = other?.actorStatisticInfo.find(({ uid }) => uid === first.player.uid);
  expect(line).toMatchObject({ codeName: 'ABC', occupyNum: 6 });
  expect(line?.rank).toBeLessThanOrEqual(3);
  // If the own line were missing, the rank NaN would match no real rank, and the test would fail
  // rather than pass on an empty object.
  expect(line).toMatchObject(own?.myStatisticInfo ?? { rank: NaN });
  expect(other).toMatchObject({
    npcUnlock: false,
    joinActors: 31,
    kernelFailNum: (before?.kernelFailNum ?? 0) + 1,
    endTime: 0,
  });
  // Infinity as the fallback makes a missing earlier count fail, since nothing is greater.
  expect(other?.monsterTotalDead).toBeGreaterThan(before?.monsterTotalDead ?? Infinity);
  expect((await first.list()).list[0]?.passStar).toBe(5);
});
