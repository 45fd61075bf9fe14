/*
 * Drives the college by a test player's requests to a running test server, and checks the replies,
 * the resources spent and the state of the hero. One server serves all tests, while each test
 * joins a fresh player with two heroes. Time moves when a test turns the clock, and gene draws are
 * fixed through `luck`. There is no college until `build` is called; the `facility 202` command
 * changes its level afterwards, which shows whether a rule goes by the old level or the present
 * one.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { byScience } from '@/crew/rules/heroProps';
import { wholeSeat } from '@/crew/rules/training';
import type { HeroInfo, PropMap } from '@/player/messages';
import { HeroTrainCell, HeroTrainWay, PropType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { GeneralError } from '@server/core';
import { CrewError } from '@server/features/crew/CrewError';
import { lifetimeExp, ownedHero } from '@server/features/crew/heroes';
import { PlayerError } from '@server/features/player/PlayerError';
import { openCollege } from '@testing/features/college';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { CollegeError } from './CollegeError';

const { NORMAL, DOUBLE_EXP } = HeroTrainWay;
const { ONE, TWO } = HeroTrainCell;
/** A legendary hero, and a normal one. */
const [FIRST, SECOND] = [1005, 1001];
/**
 * Goes by shorthand into the bodies of requests that take nothing but a hero's id.
 */
const value = FIRST;

let server: TestServer;
let player: TestPlayer;
/**
 * A number fixes every draw of the server; null leaves them to chance. A draw of 0 works too,
 * because `??` passes over nothing but null and undefined.
 */
let luck: number | null = null;

beforeAll(async () => {
  // The function reads `luck` anew for each draw, so a test can change it while the server runs.
  server = await TestServer.start({ realTime: standingClock, random: () => luck ?? Math.random() });
});
afterAll(() => server.dispose());
beforeEach(async () => {
  // Reset before the player joins, or a draw fixed by the last test would still hold.
  luck = null;
  player = await TestPlayer.join(server, { heroId: FIRST });
  run(`give hero ${SECOND}`);
});

const run = (...commands: string[]) => server.command(player.uid, ...commands);
const build = (level?: number) => server.withPlayer(player.uid, (ctx) => openCollege(ctx, level));
/**
 * Without a change it just reads the hero. A change is written straight into his fields, past all
 * rules of the game.
 */
const hero = (change?: Partial<HeroInfo>) =>
  server.withPlayer(player.uid, (ctx) => Object.assign(ownedHero(ctx, FIRST), change));
const learned = () => server.withPlayer(player.uid, (ctx) => lifetimeExp(ctx, ownedHero(ctx, FIRST)));
/**
 * Turns a refusal into its status code, so that several answers can be compared as one list.
 */
const refusal = (request: Promise<unknown>) =>
  request.then(
    () => 'accepted',
    ({ statusCode }) => statusCode,
  );

/** The energy, alloy and blue gems that the work has cost. */
async function costOf(work: () => Promise<unknown>): Promise<number[]> {
  const ids = [ResourceId.ENERGY, ResourceId.ALLOY, ResourceId.BLUE_GEM];
  const stock = () => server.withPlayer(player.uid, (ctx) => ids.map((id) => ctx.player.resources[id].cur));
  // Spending comes out positive and gains negative; the test of cancelling turns the sign round
  // for that reason.
  const before = stock();
  await work();
  return stock().map((left, index) => (before[index] ?? 0) - left);
}

// No `build` here: both requests must fail on the missing college.
it('does nothing before it is built', async () => {
  const requests = [
    player.request(RoutoType.PutHeroOnTrainingCell, { heroId: FIRST, cell: ONE }),
    player.request(RoutoType.GenerateGeneGroup, { value }),
  ];
  expect(await Promise.all(requests.map(refusal))).toEqual([CollegeError.NotBuilt, CollegeError.NotBuilt]);
});

describe('a training', () => {
  const seat = (heroId: number, cell: HeroTrainCell) =>
    player.request(RoutoType.PutHeroOnTrainingCell, { heroId, cell });
  // A normal training of the first hero unless told otherwise.
  const train = async (trainWay = NORMAL, heroId = FIRST) =>
    wholeSeat(await player.request(RoutoType.TrainHero, { heroId, trainWay }));
  const special = () => player.request(RoutoType.MCImmediateTrain, { value });
  const pass = (seconds: number) => server.switches.turnClock(seconds * 1000);

  beforeEach(async () => {
    build();
    await seat(FIRST, ONE);
  });

  // The double way costs 5 blue gems more and gives twice 2300.
  it.each([
    { way: NORMAL, cost: [7000, 4000, 0], exp: 2300 },
    { way: DOUBLE_EXP, cost: [7000, 4000, 5], exp: 4600 },
  ])('of way $way ends while the player is away, and gives what was paid for', async ({ way, cost, exp }) => {
    expect(await costOf(() => train(way))).toEqual(cost);
    // With the link closed, the training has to end without the player, and he learns of it from
    // the data of his next login.
    await player.link.close();
    // The college rises after the payment; the experience must still be that of the level at the
    // start.
    run('facility 202 10');
    // One second short of the 7200 that a training takes, so nothing may have been learned yet.
    pass(7199);
    expect(learned()).toBe(0);
    pass(1);
    const { heroTrainInfos } = await player.reconnect();
    // Level 0 and end time 0 show a seat that is free for the next training.
    expect([learned(), heroTrainInfos?.[ONE]]).toMatchObject([
      exp,
      { level: 0, expGot: exp, queueInfo: { endTime: 0 } },
    ]);
  });

  // The price was 7000, 4000 and 5. The rows give back 80, 80, 60 and 40 percent of it, and the
  // second and third stand close on either side of a step.
  it.each([
    { seconds: 0, back: [5600, 3200, 4] },
    { seconds: 1500, back: [5600, 3200, 4] },
    { seconds: 1512, back: [4200, 2400, 3] },
    { seconds: 7199, back: [2800, 1600, 2] },
  ])('cancelled after $seconds s gives $back back and no experience', async ({ seconds, back }) => {
    const { queueInfo } = await train(DOUBLE_EXP);
    // A dearer college must not raise the refund, which goes by the level that was paid for.
    run('facility 202 10');
    pass(seconds);
    const cost = await costOf(() => player.request(RoutoType.Cancel, { value: queueInfo.queueId }));
    // Lets the original end go by, to show that a cancelled training teaches nothing later.
    pass(7200);
    expect([cost.map((amount) => -amount), learned()]).toEqual([back, 0]);
  });

  it('is completed at the hourly price of the college as it is now', async () => {
    const { queueId } = (await train()).queueInfo;
    run('facility 202 30');
    // Leaves 1801 seconds. The price goes by the new level 30, while the 2300 experience is still
    // that of the level at the start.
    pass(7200 - 1801);
    const cost = await costOf(() => player.request(RoutoType.ImmediateCompletion, { queueId, useParticle: false }));
    expect([cost, learned()]).toEqual([[0, 0, 21], 2300]);
  });

  it('goes on beside special ones, for as long as there are chips', async () => {
    const { queueInfo } = await train();
    await special();
    // The first training keeps its queue and level, while curExpGot shows what the special one
    // gave.
    expect(await special()).toMatchObject({ level: 1, curExpGot: 2300, queueInfo });
    // Two special trainings of 2300 make 4600; the third fails for want of chips and adds nothing.
    expect([await refusal(special()), learned()]).toEqual([PlayerError.NotEnough, 4600]);
  });

  it('keeps its hero on his one seat', async () => {
    await train();
    // Each request breaks one rule, in the order of the answers below. Hero 1002 is not owned, and
    // the two NONE values are turned away before the college's own rules are asked.
    const requests = [
      seat(SECOND, ONE),
      seat(FIRST, TWO),
      seat(1002, TWO),
      seat(SECOND, HeroTrainCell.NONE),
      train(),
      train(NORMAL, SECOND),
      train(HeroTrainWay.NONE),
      player.request(RoutoType.RemoveTrainCellHero, { value: ONE }),
    ];
    expect(await Promise.all(requests.map(refusal))).toEqual([
      CollegeError.SeatTaken,
      CollegeError.SeatedElsewhere,
      CrewError.HeroNotOwned,
      GeneralError.BadRequest,
      CollegeError.StillTraining,
      CollegeError.NotSeated,
      GeneralError.BadRequest,
      CollegeError.StillTraining,
    ]);
  });

  // With a full bar, the cap that holds the hero decides the answer. A single point short of full
  // is enough to be accepted.
  it.each([
    { level: 30, geneLevel: 1, lacks: 0, answer: CollegeError.NeedsBreach },
    { level: 30, geneLevel: 2, lacks: 0, answer: CollegeError.NeedsStarshipLevel },
    { level: 60, geneLevel: 7, lacks: 0, answer: CollegeError.TopHeroLevel },
    { level: 30, geneLevel: 1, lacks: 1, answer: 'accepted' },
  ])(
    'at level $level, gene level $geneLevel, $lacks short of a full bar: $answer',
    async ({ lacks, answer, ...at }) => {
      // At level 60 the expected answer comes only if the table gives a bar of 0 there.
      hero({ ...at, exp: (server.options.tables.heroLevelCfg[at.level]?.exp ?? 0) - lacks });
      // Both kinds of training have to obey the same cap.
      expect([await refusal(train()), await refusal(special())]).toEqual([answer, answer]);
    },
  );
});

describe('genes', () => {
  // A group with the same bonus for each science.
  const all = (bonus: number): PropMap => byScience(() => bonus);
  const replace = () => player.request(RoutoType.ReplaceGeneGroup, { value });
  const restore = () => player.request(RoutoType.SetToHistoryGeneGroup, { value });
  // The draw stays fixed for later requests until it is changed again.
  function optimize(draw: number) {
    luck = draw;
    return player.request(RoutoType.GenerateGeneGroup, { value });
  }

  beforeEach(() => build());

  it('wait between the bounds, count once they are taken, and can be set back to the best', async () => {
    run('give equip_material 101 5');
    const plain = hero();
    expect([await refusal(replace()), await refusal(restore())]).toEqual([
      CollegeError.NoGroupWaits,
      CollegeError.NoHistory,
    ]);
    // The lowest draw gives -5. The history takes the current group of zeros, whose sum is higher.
    expect(await optimize(0)).toMatchObject({ curGroup: all(0), reservedGroup: all(-5), historyGroup: all(0) });
    // The range from -5 to 12 has 18 values: floor(0.999 * 18) is 17, and -5 + 17 = 12.
    expect(await optimize(0.999)).toMatchObject({ reservedGroup: all(12), historyGroup: all(12) });
    // Puts a poor group in waiting again, while the history keeps the 12.
    await optimize(0);
    // Three draws have been made, yet none counts before it is taken.
    expect(hero().mainProps).toEqual(plain.mainProps);

    expect(await replace()).toEqual({ heroId: FIRST, curGroup: all(-5), reservedGroup: {}, historyGroup: all(12) });
    // Each point is worth 19 troops to this hero, so -5 costs him 95.
    expect(hero().troops).toBe(plain.troops - 5 * 19);
    await restore();
    expect(hero().troops).toBe(plain.troops + 12 * 19);
    // The bonus of 12 is in force by now, but it does not show in the main props.
    expect(hero().mainProps[PropType.COMMAND_SCIENCE]).toBe(plain.mainProps[PropType.COMMAND_SCIENCE]);
  });

  it('make no troops: what a beaten officer can lead more comes from the reserve, and goes back there', async () => {
    run('give equip_material 101 5');
    const strength = () =>
      server.withPlayer(player.uid, (ctx) => [hero().troops, ctx.player.resources[ResourceId.TROOPS].cur]);
    // Leaves 12 in the history and -5 in waiting, so the two groups lie 17 points apart.
    await optimize(0.999);
    await optimize(0);
    server.withPlayer(player.uid, (ctx) => (ctx.player.resources[ResourceId.TROOPS].cur = 100));
    hero({ troops: 20 });
    await replace();
    // His 20 troops still fit under the lowered maximum, so nothing moves.
    expect(strength()).toEqual([20, 100]);
    await restore();
    // The maximum grows by 17 * 19 = 323, but the reserve has only 100 to give.
    expect(strength()).toEqual([120, 0]);
    // Filled up by hand, so that the next drop of the maximum leaves troops over.
    hero({ troops: hero().troopsMax });
    await optimize(0);
    await replace();
    // The 323 troops he can no longer lead return to the empty reserve.
    expect(strength()).toEqual([hero().troopsMax, 17 * 19]);
  });

  it('cost more from the fourth optimisation of a day on', async () => {
    run('give equip_material 101 54');
    // One after another, as each price depends on how many came before.
    for (let done = 0; done < 7; done++) await optimize(0.5);
    expect(await refusal(optimize(0.5))).toBe(PlayerError.NotEnough);
    server.switches.turnClock(86_400_000);
    // Nothing is given in between: what was too little for an eighth is enough on the next day, so
    // the price has fallen back.
    expect(await refusal(optimize(0.5))).toBe('accepted');
  });

  it('are broken through once hero, college and the material of his quality allow it', async () => {
    const breach = () => player.request(RoutoType.UpgradeGeneLevel, { value });
    // Material 105 and the college are each one short, so that the obstacles can be lifted one by
    // one.
    run('give equip_material 104 20', 'give equip_material 105 19', 'facility 202 29');
    hero({ level: 29 });
    expect(await refusal(breach())).toBe(CollegeError.HeroLevelTooLow);
    hero({ level: 30 });
    expect(await refusal(breach())).toBe(CollegeError.CollegeLevelTooLow);
    run('facility 202 30');
    // Hero and college suffice now; the single missing piece of material still refuses.
    expect(await refusal(breach())).toBe(PlayerError.NotEnough);
    run('give equip_material 105 1');
    expect(await breach()).toMatchObject({ level: 30, geneLevel: 2, soldierLevel: 11 });
    // Gene level 7 has no further breakthrough.
    hero({ level: 60, geneLevel: 7 });
    expect(await refusal(breach())).toBe(CollegeError.TopGeneLevel);
  });
});
