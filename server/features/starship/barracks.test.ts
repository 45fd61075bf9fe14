/*
 * Checks both ways to gain troops at the barracks: paid conscription, which runs in a queue, and
 * free batches, which are limited by the day. Console commands build the barracks and fill the
 * stores, requests go through the player's link, and the stored state is read straight from the
 * server. The clock stands until a test turns it, which lets the tests probe a deadline to the
 * millisecond.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TEST_START, TestServer } from '@testing/TestServer';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { MINUTE_MS } from '@/runtime/rules/time';
import type { TroopsInfo } from '@/starship/barracks/messages';
import { DAY_MS, dayStart, GeneralError } from '@server/core';
import { ownedHero } from '@server/features/crew/heroes';
import { PlayerError } from '@server/features/player/PlayerError';
import { BarracksError } from './BarracksError';
import { troopsInfo } from './conscription';

const HERO = 1005;

let server: TestServer;
let player: TestPlayer;

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  player = await TestPlayer.join(server, { heroId: HERO });
});
afterEach(() => server.dispose());

/**
 * Lifts energy and alloy from the initial 2000 to 902,000 each.
 */
const RICH = ['give resource 5 900000', 'give resource 6 900000'];

const run = (...commands: string[]) => server.command(player.uid, ...commands);
const held = (id: ResourceId) => server.withPlayer(player.uid, (ctx) => ctx.player.resources[id].cur);

/**
 * The heartbeat adds a round trip after the turn, before a test looks at pushes or stores.
 */
async function wait(ms: number): Promise<void> {
  server.switches.turnClock(ms);
  await player.request(RoutoType.Heartbeat, {});
}

describe('a conscription', () => {
  // Reads the record from the server's state and not from the response, so the tests see what was
  // really kept.
  async function conscript(troops: number): Promise<TroopsInfo> {
    await player.request(RoutoType.StartConscription, { value: troops });
    return server.withPlayer(player.uid, troopsInfo);
  }

  it('takes five minutes for each begun ten thousand, and its troops fill the lineup’s gaps first', async () => {
    run('facility 201', ...RICH);
    // Opens a gap of 30 in the lineup, which the arriving troops have to close before the rest
    // goes into store.
    server.withPlayer(player.uid, (ctx) => (ownedHero(ctx, HERO).troops -= 30));
    const { amount, queueInfo } = await conscript(10_001);
    // 10,001 troops begin a second ten thousand, so the time is 2 × 5 = 10 minutes. At 5 energy
    // and 10 alloy apiece they cost 50,005 and 100,010.
    expect([amount, queueInfo.endTime]).toEqual([10_001, TEST_START + 10 * MINUTE_MS]);
    expect([held(ResourceId.ENERGY), held(ResourceId.ALLOY)]).toEqual([902_000 - 50_005, 902_000 - 100_010]);

    server.switches.turnClock(10 * MINUTE_MS);
    expect(await player.link.next(RoutoType.PushTroopsInfo)).toMatchObject({ amount: 0, queueInfo: { endTime: 0 } });
    const hero = player.link.bodiesOf(RoutoType.HeroInfoChange).at(-1);
    // NaN stands in for a missing push: it equals neither undefined nor a number of troops, so the
    // check can't pass by accident.
    expect([held(ResourceId.TROOPS), hero?.troops]).toEqual([5000 + 10_001 - 30, hero?.troopsMax ?? NaN]);
  });

  it('is finished at the troops’ own price', async () => {
    run('facility 201');
    const { queueId } = (await conscript(100)).queueInfo;
    const { value } = await player.request(RoutoType.ImmediateCompletion, { queueId, useParticle: false });
    expect([value, held(ResourceId.TROOPS)]).toEqual([3, 5100]);
  });

  it('gives four fifths back when it is cancelled, and is never announced as finished', async () => {
    run('facility 201');
    await player.request(RoutoType.Cancel, { value: (await conscript(100)).queueInfo.queueId });
    // A hundred troops would have taken five minutes. Waiting ten gives a conscription that was
    // not really cancelled the time to finish and push.
    await wait(10 * MINUTE_MS);
    expect([ResourceId.ENERGY, ResourceId.ALLOY, ResourceId.TROOPS].map(held)).toEqual([2300, 2300, 5000]);
    expect(player.link.bodiesOf(RoutoType.PushTroopsInfo)).toEqual([]);
  });

  it.each([
    ['without barracks', [], 1, BarracksError.NotBuilt],
    ['of one more than there is room for', ['facility 201', ...RICH], 15_001, BarracksError.NoRoom],
    ['beyond the means', ['facility 201'], 201, PlayerError.NotEnough],
    ['of nobody', ['facility 201'], 0, GeneralError.BadRequest],
  ])('%s is refused', async (_, commands, troops, statusCode) => {
    // With 5000 troops in store, 15,001 more overstep the room by one. 201 troops need 2010 alloy
    // where 2000 are held. Zero is turned down by the route's schema before any rule of the
    // barracks is asked.
    run(...commands);
    await expect(conscript(troops)).rejects.toMatchObject({ statusCode });
  });

  it('is refused while another runs', async () => {
    run('facility 201');
    await conscript(1);
    await expect(conscript(1)).rejects.toMatchObject({ statusCode: BarracksError.Busy });
  });
});

describe('free troops', () => {
  const take = () => player.request(RoutoType.RecruitFreeTroop);
  const lastPush = () => player.link.bodiesOf(RoutoType.PushFreeTroopInfo).at(-1);

  // Doesn't wait after the last batch, so a caller that wants the next push or batch has to let
  // the half hour pass itself.
  async function takeAll(): Promise<void> {
    while ((await take()).count > 0) await wait(30 * MINUTE_MS);
  }

  it('come once the barracks stand, a batch every half hour', async () => {
    await expect(take()).rejects.toMatchObject({ statusCode: BarracksError.NotBuilt });
    run('facility 201');
    expect(await take()).toEqual({
      freeTroopGot: 2000,
      freeTroopTime: TEST_START + 30 * MINUTE_MS,
      allocate: 2000,
      count: 5,
      maxCount: 6,
    });
    // One millisecond short of the half hour must still be refused; the next one opens the batch.
    await wait(30 * MINUTE_MS - 1);
    await expect(take()).rejects.toMatchObject({ statusCode: BarracksError.NotYet });
    await wait(1);
    // The entries are evaluated in order: the push is read before the second batch is taken, the
    // troops after it, 5000 + 2 × 2000 = 9000.
    expect([lastPush()?.freeTroopTime, (await take()).count, held(ResourceId.TROOPS)]).toEqual([0, 4, 9000]);
  });

  it('run out until the next day', async () => {
    const nextDay = dayStart(TEST_START) + DAY_MS;
    run('facility 201');
    await takeAll();
    await wait(30 * MINUTE_MS);
    // Six batches of 2000 make 12,000. With none left, the time given is the start of the next day
    // and not another half hour.
    expect(lastPush()).toMatchObject({ freeTroopGot: 12_000, count: 0, freeTroopTime: nextDay });
    await expect(take()).rejects.toMatchObject({ statusCode: BarracksError.NoBatchLeft });
    await wait(DAY_MS);
    expect(lastPush()).toMatchObject({ freeTroopGot: 0, count: 6, freeTroopTime: 0 });
  });

  it('reach exactly the new total on a day when the barracks rise', async () => {
    run('facility 201');
    await takeAll();
    run('facility 201');
    await wait(30 * MINUTE_MS);
    await takeAll();
    // The first level has handed out 12,000 when the barracks rise. The new total is 15,000, so
    // the later batches may add only 3000 together.
    expect(held(ResourceId.TROOPS)).toBe(5000 + 15_000);
  });
});
