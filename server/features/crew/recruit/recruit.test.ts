import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import {
  ActorCountType,
  ActorStaticsType,
  HeroQuality,
  RecruitType,
  ResourceId,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import { HOUR_MS } from '@/runtime/rules/time';
import { GeneralError, type PlayerStep } from '@server/core';
import { counterOf } from '@server/features/player/counters';
import { PlayerError } from '@server/features/player/PlayerError';
import { fixLuck, promotionTo } from '@testing/features/recruiting';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TEST_START, TestServer } from '@testing/TestServer';
import { RecruitError } from './RecruitError';

const { RANDOM, FIX, PROMPT } = RecruitType;
const [FIRST_HERO, RARE_HERO, ALLOY_INGOT, HERO_BOX] = [1005, 1006, 122, 230];
const [RARE_GENES, LEGEND_GENES] = [103, 105];

let server: TestServer;
let player: TestPlayer;

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  player = await TestPlayer.join(server, { heroId: FIRST_HERO });
});
afterEach(() => server.dispose());

const onServer = <Result>(work: (ctx: PlayerStep) => Result) => server.withPlayer(player.uid, work);
const run = (...commands: string[]) => server.command(player.uid, ...commands);
const gems = () => onServer((ctx) => ctx.player.resources[ResourceId.BLUE_GEM].cur);
const info = () => onServer((ctx) => ctx.player.recruitInfo);
const openNumbers = () => info().promptRecruitInfos.map(({ number }) => number);
const stackOf = (id: number) =>
  onServer((ctx) => Object.values(ctx.player.itemInfos).filter(({ itemId }) => itemId === id));
const held = (id: number) => sumOf(stackOf(id), ({ num }) => num);
const genes = (id: number) => ({ type: RewardType.EQUIP_MATERIAL, id, num: 5 });

const pull = async (recruitType: RecruitType, number: number) =>
  (await player.request(RoutoType.RecruitCrew, { recruitType, number })).heroRecruitInfos ?? [];

async function pricesOf(pulls: number, recruitType: RecruitType, number: number): Promise<number[]> {
  const prices: number[] = [];
  while (prices.length < pulls) {
    const before = gems();
    await pull(recruitType, number);
    prices.push(before - gems());
  }
  return prices;
}

describe('a random pull', () => {
  it('is free, then half price, then full, and each favour comes back half a day after its use', async () => {
    expect(await pricesOf(1, RANDOM, 1)).toEqual([0]);
    expect(player.link.bodiesOf(RoutoType.PushActorCountChange)[0]).toMatchObject({
      3: { count: 1, recoveryTime: TEST_START + 12 * HOUR_MS },
    });
    server.switches.turnClock(HOUR_MS);
    expect(await pricesOf(2, RANDOM, 1)).toEqual([50, 100]);
    await player.link.drain();

    server.switches.turnClock(11 * HOUR_MS);
    const pushed = (await player.link.drain()).filter(({ routeName }) => routeName === RoutoType.PushActorCountChange);
    expect(pushed).toMatchObject([{ body: { 3: { count: 0, recoveryTime: 0 } } }]);
    expect(await pricesOf(2, RANDOM, 1)).toEqual([0, 100]);
    server.switches.turnClock(HOUR_MS);
    expect(await pricesOf(1, RANDOM, 1)).toEqual([50]);
  });

  it('brings a new player a hero whom he lacks, who is aboard before the reply', async () => {
    onServer((ctx) => (ctx.step.world.random = () => 0));
    run('give hero 1001', 'give hero 1002');
    await player.link.drain();
    expect(await pull(RANDOM, 1)).toEqual([
      { reward: { type: RewardType.HERO, id: 1004, num: 1 }, decompose: false, decomposeRewards: [] },
    ]);
    expect(player.link.bodiesOf(RoutoType.HeroInfoChange)).toMatchObject([{ heroId: 1004, new: true }]);
    expect(onServer((ctx) => ctx.player.statics[ActorStaticsType.HAD_USE_RANDOM_ONE_RECRUIT])).toBe(1);
  });

  it('gives the unluckiest player an epic hero with every tenth card, and a legend with the fiftieth', async () => {
    run('give resource 2 5000');
    onServer((ctx) => {
      counterOf(ctx, ActorCountType.RECRUIT_TOTAL_COUNT).count = 1;
      ctx.step.world.random = () => 0.999;
    });
    const cards = [];
    while (cards.length < 60) cards.push(...(await pull(RANDOM, 2)));
    const { heroCfg } = server.options.tables;
    const hits = cards.flatMap(({ reward }, index) =>
      reward.type === RewardType.HERO ? [[index + 1, heroCfg[reward.id]?.quality]] : [],
    );
    const { EPIC, LEGEND } = HeroQuality;
    expect(Object.fromEntries(hits)).toEqual({ 10: EPIC, 20: EPIC, 30: EPIC, 40: EPIC, 50: LEGEND, 60: EPIC });
    expect(gems()).toBe(0);
    await expect(pull(RANDOM, 2)).rejects.toMatchObject({ statusCode: PlayerError.NotEnoughGems });
  });

  it('turns a hero who is aboard, or drawn twice, into the material of his quality', async () => {
    await pull(RANDOM, 1);
    const ingots = held(ALLOY_INGOT);
    fixLuck(server, 101, RARE_HERO, FIRST_HERO, RARE_HERO, ALLOY_INGOT, RARE_HERO);
    const cards = await pull(RANDOM, 2);
    expect(cards.map(({ decompose, decomposeRewards }) => decompose && decomposeRewards)).toEqual([
      false,
      [genes(LEGEND_GENES)],
      [genes(RARE_GENES)],
      false,
      [genes(RARE_GENES)],
    ]);
    expect([held(RARE_GENES), held(LEGEND_GENES), held(ALLOY_INGOT)]).toEqual([10, 5, ingots + 2]);
  });
});

it('a fixed offer is taken once, at its rank and its price', async () => {
  run(promotionTo(7));
  await expect(pull(FIX, 4)).rejects.toMatchObject({ statusCode: RecruitError.NotEarned });
  expect([...(await pricesOf(1, FIX, 1)), ...(await pricesOf(1, FIX, 3))]).toEqual([0, 100]);
  await expect(pull(FIX, 1)).rejects.toMatchObject({ statusCode: RecruitError.AlreadyTaken });
  const { recruitInfo, heroInfos } = await player.reconnect();
  expect([recruitInfo?.fixRecruit, Object.keys(heroInfos)]).toEqual([{ 1: 1, 3: 1 }, ['1005', '1007', '1029']]);
});

describe('a limited offer', () => {
  it('opens with its dungeon, is priced pull by pull, ends at its limit and never comes back', async () => {
    run('road 102', 'give resource 2 2000');
    await expect(pull(PROMPT, 1)).rejects.toMatchObject({ statusCode: RecruitError.OfferClosed });
    run('road 103');
    expect(await pricesOf(20, PROMPT, 1)).toEqual([0, 0, 0, ...Array.from({ length: 17 }, () => 100)]);
    await expect(pull(PROMPT, 1)).rejects.toMatchObject({ statusCode: RecruitError.NoPullsLeft });
    server.switches.turnClock(3 * HOUR_MS);
    run('road 104');
    expect(await player.reconnect()).toMatchObject({ recruitInfo: { promptRecruitInfos: [], promptClosed: [1] } });
  });

  it('of one hero opens with its level of the ship, for three days', () => {
    run('facility 1 7');
    expect(openNumbers()).toEqual([5]);
    server.switches.turnClock(71 * HOUR_MS);
    run('facility 1 8');
    expect(openNumbers()).toEqual([5, 6]);
    server.switches.turnClock(HOUR_MS);
    expect(openNumbers()).toEqual([6]);
  });

  it('waits for the one before it, and for a player who is away', async () => {
    run('road 305');
    expect(openNumbers()).toEqual([1]);
    run('close-limited 1');
    expect(openNumbers()).toEqual([2]);
    await player.link.close();
    await expect.poll(() => onServer((ctx) => ctx.step.world.linkOf(player.uid))).toBeUndefined();
    server.switches.turnClock(48 * HOUR_MS);
    expect((await player.reconnect()).recruitInfo).toMatchObject({
      promptRecruitInfos: [{ number: 3, closeTime: TEST_START + 51 * HOUR_MS }],
      promptClosed: [1, 2],
    });
  });
});

it.each([
  [RANDOM, 3],
  [FIX, 0],
  [RecruitType.NONE, 1],
])('refuses offer %i/%i, which does not exist', async (type, number) => {
  await expect(pull(type, number)).rejects.toMatchObject({ statusCode: GeneralError.NotFound });
});

describe('a hero from elsewhere', () => {
  it('who is aboard becomes material', () => {
    run(`give hero ${RARE_HERO} 3`);
    expect(held(RARE_GENES)).toBe(10);
  });

  it('comes out of his box on a card, before the other goods and without a second telling', async () => {
    const [box] = stackOf(HERO_BOX);
    await player.request(RoutoType.UseItems, { itemUuid: box?.uuid ?? 0, num: 1, selectIndex: 0 });
    const [told] = player.link.bodiesOf(RoutoType.PushHeroReward);
    expect(told?.heroInfo).toMatchObject({ reward: { id: 1002 }, decompose: false });
    expect(told?.rewardInfos.map(({ id }) => id)).toEqual([ResourceId.ALLOY, ResourceId.ENERGY]);
    expect(player.link.bodiesOf(RoutoType.PushRewards)).toEqual([]);
  });
});
