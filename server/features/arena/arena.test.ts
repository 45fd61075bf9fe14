/*
 * Plays the arena from a player's side, against a test server with its bots: joining, fighting,
 * promotion, cooldown, records and the change of season. Each test calls start, which makes a
 * fresh server and a first player, then puts people on a chosen rung with the title command, moves
 * time with turnClock, and reads replies, pushes and the stored state. Second players come in
 * through join on the same server. Since ten challenges a day and a cooldown apply here as well,
 * the long loops move the clock between fights.
 */
import { expect, it, onTestFinished } from 'vitest';
import { SEASON, SETTLEMENT } from '@/arena/rules/ladder';
import {
  ActorCdType,
  BattleType,
  LineupType,
  OriginType,
  PropType,
  ResourceId,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { MINUTE_MS } from '@/runtime/rules/time';
import { DAY_MS, GeneralError } from '@server/core';
import { BattleError } from '@server/features/battle/BattleError';
import { lineupOf } from '@server/features/crew/lineups';
import { resourceGoods } from '@server/features/player/resources';
import { fieldCrew } from '@testing/features/fieldCrew';
import { storedMails } from '@testing/features/mail';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { ArenaError } from './ArenaError';
import { arenaInfoOf } from './standing';

const COOLDOWN = { value: ActorCdType.ARENA_CHALLENGE_CD };
/** Wins on the first rungs and loses on the last. */
const VETERAN = ['level 6', 'road 410'];

/**
 * Hands out the first player's helpers next to server and join, so a test with one person needs no
 * more than this call. The helpers info and owned read the state anew at each call.
 */
async function start(commands = VETERAN) {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  async function join(name: string, ...lines: string[]) {
    const player = await TestPlayer.join(server, { name });
    const { uid } = player;
    server.command(uid, ...lines);
    server.withPlayer(uid, fieldCrew);
    return {
      player,
      run: (...more: string[]) => server.command(uid, ...more),
      info: () => server.withPlayer(uid, arenaInfoOf),
      owned: (id: ResourceId) => server.withPlayer(uid, (ctx) => ctx.player.resources[id].cur),
      challenge: () => player.request(RoutoType.ArenaChallengr),
    };
  }
  return { server, join, ...(await join('Vega', ...commands)) };
}

const refusal = (statusCode: number) => ({ statusCode });

// A player without the level has arenaId 0 and no seat. Once he has it, the next request brings
// the push: admit puts him behind everybody, so rank 276 means 275 bots ahead of him.
it('the arena refuses a player until it opens, and then gives him the last place', async () => {
  const { player, run, challenge } = await start([]);
  expect(player.data.arenaInfo.arenaId).toBe(0);
  await expect(challenge()).rejects.toMatchObject(refusal(GeneralError.NotOpenYet));
  run('level 6');
  await player.request(RoutoType.Heartbeat, {});
  expect(player.link.bodiesOf(RoutoType.PushActorArenaInfo)).toMatchObject([{ arenaId: 1, titleId: 1, rank: 276 }]);
});

// The four cases are a plain win, a win that promotes, a plain loss and a loss at the bottom of a
// title. From 1 4 the fifth star leads to title 2 with 0 stars, and prevStar keeps the 4. From 10
// 0 the star would fall to -1 and is held at 0, so a loss never costs the title.
it.each([
  { from: '1 0', to: { titleId: 1, star: 1, prevStar: 0 } },
  { from: '1 4', to: { titleId: 2, star: 0, prevStar: 4 } },
  { from: '9 2', to: { titleId: 9, star: 1, prevStar: 0 } },
  { from: '10 0', to: { titleId: 10, star: 0, prevStar: 0 } },
])('a challenge from title and stars $from leads to $to, and costs no troops', async ({ from, to }) => {
  const { server, player, run, info, challenge } = await start();
  run(`title ${from}`);
  const troops = () => server.withPlayer(player.uid, (ctx) => [ctx.player.heroInfos, ctx.player.resources]);
  const before = troops();
  const { battleReport, atkTroopsResult, heroRewardInfos } = await challenge();
  // The dead are 0 even in a lost fight, because the ladder sends every army out with a deadRate
  // of 0.
  expect([battleReport.battleType, atkTroopsResult.deadSoldier, info()]).toMatchObject([BattleType.PVP, 0, to]);
  expect(troops()).toEqual(before);
  // By these the result tells whether somebody has stayed on the bench.
  const fought = battleReport.campInfos[0].spriteInfoList.map((unit) => unit[PropType.HERO_ID]);
  expect(heroRewardInfos.map(({ heroId }) => heroId)).toEqual(fought);
});

it('a newcomer wins more often than not', async () => {
  const { server, run, challenge } = await start(['level 6', 'road 116']);
  let wins = 0;
  for (let fight = 0; fight < 30; fight++) {
    // Sets the standing before each fight, so that earlier results don't carry him up or down; the
    // thirty fights try stars 0 to 4 six times each.
    run(`title 1 ${fight % 5}`);
    if ((await challenge()).battleReport.result === WinLevel.LEFT_VICTORY) wins++;
    // Three hours make eight fights a day, within the ten allowed, and leave time for the cooldown
    // to run out.
    server.switches.turnClock(DAY_MS / 8);
  }
  // At least 18 of 30, which is 60 percent.
  expect(wins).toBeGreaterThan(17);
});

it('a promotion pays the title left behind once, also when the next challenge comes before the claim', async () => {
  const { player, run, owned, challenge } = await start();
  const claim = (value: number) => player.request(RoutoType.GetTitleReward, { value });
  const gems = owned(ResourceId.BLUE_GEM);
  run('title 1 4');
  // Standing one star short of a promotion earns nothing yet.
  await expect(claim(1)).rejects.toMatchObject(refusal(ArenaError.NoReward));
  await challenge();
  await expect(claim(3)).rejects.toMatchObject(refusal(ArenaError.NoReward));
  // The claim names the title reached, 2, not the one left. The array is worked out from left to
  // right, so the claim is through before the gems are read.
  expect([await claim(2), owned(ResourceId.BLUE_GEM)]).toEqual([{ value: 0 }, gems + 50]);
  await expect(claim(2)).rejects.toMatchObject(refusal(ArenaError.NoReward));

  run('title 1 4');
  await challenge();
  // The first challenge promotes him again, and this one pays the waiting 50 gems before it
  // fights. Without that, prevStar could be overwritten and the reward lost; the claim afterwards
  // finds nothing left.
  await challenge();
  expect(owned(ResourceId.BLUE_GEM)).toBe(gems + 100);
  await expect(claim(2)).rejects.toMatchObject(refusal(ArenaError.NoReward));
});

it('a promotion still unclaimed when the season ends is paid before the title falls', async () => {
  const { server, player, info } = await start(['level 6', 'title 8']);
  // Stands in for a promotion to title 8 that was never claimed, without having to win a fight for
  // it.
  server.withPlayer(player.uid, (ctx) => (ctx.player.arena.prevStar = 4));
  server.switches.turnClock((SEASON + SETTLEMENT) * 1000);
  await player.request(RoutoType.Heartbeat, {});
  const rewards = player.link.bodiesOf(RoutoType.PushRewards);
  const paid = rewards.filter(({ originType }) => originType === OriginType.ARENA_TITLE_REWARD);
  // Exactly one payment is expected, of the 170 gems due at title 8, although he is down at title
  // 4 by the time of the check.
  expect(paid.map(({ rewardInfos }) => rewardInfos[0])).toMatchObject([{ id: ResourceId.BLUE_GEM, num: 170 }]);
  expect(info()).toMatchObject({ titleId: 4, prevStar: 0 });
});

it('six challenges lock the cooldown until all of it is over or paid for, and ten use up the day', async () => {
  const { server, player, challenge } = await start();
  const fight = async (times: number) => {
    for (let done = 0; done < times; done++) await challenge();
  };
  await fight(6);
  // A single minute of the cooldown is left, and still the lock holds: once full, it opens when
  // all 30 minutes are over, not bit by bit.
  server.switches.turnClock(29 * MINUTE_MS);
  await expect(challenge()).rejects.toMatchObject(refusal(ArenaError.CoolingDown));
  server.switches.turnClock(MINUTE_MS);
  // Four more are too few to lock the cooldown again, so the eleventh challenge is refused for the
  // day's count alone.
  await fight(4);
  await expect(challenge()).rejects.toMatchObject(refusal(ArenaError.NoChallengeLeft));

  server.switches.turnClock(DAY_MS);
  await fight(6);
  await player.request(RoutoType.ClearPlayerCd, COOLDOWN);
  await fight(1);
});

it('a person who is challenged hears of it, keeps his stars and can replay the defence for days', async () => {
  const { server, join, player, run, challenge } = await start();
  const other = await join('Altair', ...VETERAN, 'title 10 900');
  // So far above the bots, the other is always among the five nearest.
  let videoId = 0;
  // The other never challenges anybody, so no bot is booked against him and his flag can come from
  // Vega alone. Without ties he is one of five candidates, and thirty tries all miss him about
  // once in 800 runs.
  for (let tries = 0; !other.info().ifNewChallenge && tries < 30; tries++) {
    server.switches.turnClock(DAY_MS / 8);
    await other.player.link.drain();
    // Each fight moves Vega by a star, so he is put back level with the other before the next try.
    run('title 10 900');
    videoId = (await challenge()).battleReport.battleUuid;
  }
  const [record] = await other.player.request(RoutoType.GetChallengeHistory);
  // The record shows the stars that the attacker came with, 900, since it is written before the
  // result is booked.
  expect(record).toMatchObject({ videoId, attacker: { uid: player.uid, star: 900 }, defender: { name: 'Altair' } });
  expect(other.player.link.bodiesOf(RoutoType.PushActorChallengeHistory)).toEqual([record]);
  // A challenge moves the attacker alone, so the defender keeps his 900 whatever the outcome.
  expect(other.info()).toMatchObject({ star: 900, ifNewChallenge: true });
  server.switches.turnClock(3 * DAY_MS);
  await other.player.request(RoutoType.GetVideo, { value: videoId });
});

it('nobody is sent against a person whose lineups are empty', async () => {
  const { server, join, run, challenge } = await start();
  const other = await join('Altair', ...VETERAN, 'title 10 900');
  // Shows that he can fight as long as his lineup is filled. It also books a bot against him,
  // which must then stay away.
  await other.challenge();
  server.withPlayer(other.player.uid, (ctx) => Object.assign(lineupOf(ctx, LineupType.NORMAL), { cells: {} }));
  await expect(other.challenge()).rejects.toMatchObject(refusal(BattleError.NoTroops));
  for (let fight = 0; fight < 30; fight++) {
    server.switches.turnClock(DAY_MS / 8);
    run('title 10 900');
    await challenge();
  }
  const records = await other.player.request(RoutoType.GetChallengeHistory);
  // He may still be in the records as the attacker of his first fight, so the check looks at the
  // defender.
  expect(records.filter(({ defender }) => defender.uid === other.player.uid)).toEqual([]);
});

it('bots challenge whoever has shown himself, and the records keep the latest thirty', async () => {
  const { server, player, challenge } = await start();
  await challenge();
  // The longest that the bot's visit can take after a challenge.
  server.switches.turnClock(20 * MINUTE_MS);
  const history = () => player.request(RoutoType.GetChallengeHistory);
  expect(await history()).toMatchObject([{ defender: { uid: player.uid } }, { attacker: { uid: player.uid } }]);
  // A new day books another challenger for whoever has records, so forty days are enough to fill
  // the thirty places.
  server.switches.turnClock(40 * DAY_MS);
  const times = (await history()).map(({ time }) => time);
  expect([times.length, times]).toEqual([30, times.toSorted((a, b) => b - a)]);
});

it('a season closes, settles, pays each place and lowers the titles; then the bots climb again', async () => {
  const { server, join, player, run, info, owned, challenge } = await start();
  const unlisted = await join('Altair', 'level 6', 'title 3 4');
  run('title 10 900');
  const gems = () => [owned(ResourceId.BLUE_GEM), unlisted.owned(ResourceId.BLUE_GEM)];
  const [own = 0, others = 0] = gems();
  const ranking = async () => (await player.request(RoutoType.GetCurrentArena)).actorRankInfos;

  server.switches.turnClock(SEASON * 1000);
  await expect(challenge()).rejects.toMatchObject(refusal(ArenaError.Settling));
  const final = await ranking();
  // The ranking is final, but nobody has been paid while the season settles.
  expect([final.length, final[0]?.name, gems()]).toEqual([100, 'Vega', [own, others]]);

  server.switches.turnClock(SETTLEMENT * 1000);
  const letters = [player, unlisted.player].map(({ uid }) => storedMails(server, uid).at(-1));
  expect(letters).toMatchObject([
    { title: '竞技场排名奖励', rewards: expect.arrayContaining([resourceGoods(ResourceId.BLUE_GEM, 1500)]) },
    { title: '竞技场参与奖励', rewards: expect.arrayContaining([resourceGoods(ResourceId.BLUE_GEM, 50)]) },
  ]);
  // The rewards wait in the letters, so the gems haven't moved yet.
  expect(gems()).toEqual([own, others]);
  // Titles fall and stars go back to 0, but the seats keep their order, so Vega is still first at
  // title 5.
  expect([info(), unlisted.info()]).toMatchObject([
    { arenaId: 2, titleId: 5, star: 0, rank: 1 },
    { arenaId: 2, titleId: 3, star: 0 },
  ]);
  expect(await player.request(RoutoType.GetLastArena)).toEqual({ actorRankInfos: final });
  // Room for up to 48 rounds of two hours. Bots far below their par win every one of them, and
  // climb past Vega, who stands still.
  server.switches.turnClock(4 * DAY_MS);
  expect((await ranking())[0]?.titleId).toBe(10);
  expect(info().rank).toBeGreaterThan(100);
});
