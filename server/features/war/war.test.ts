/*
 * Plays whole wars through a test server and checks what clients receive and what the world holds
 * afterwards. Each scene comes from start, which founds a legion for a leader and returns helpers
 * to add players, look into the world and turn the clock. Time stands still between calls of pass,
 * so the scenes can check the exact millisecond at which a phase ends. Requests go over a player's
 * link like those of a client, while within and world reach into the server's state directly.
 */
import { describe, expect, it, onTestFinished } from 'vitest';
import { uidOf } from '@/battle/rules/teams';
import type { TeamBattleRecord } from '@/battle/team/messages';
import {
  ActorStaticsType,
  BattleType,
  BattleWarType,
  CampWarType,
  LegionTrackType,
  LegionWarType,
  LineupType,
  MailReportType,
  MapCampType,
  MapItemState,
  MapItemType,
  RedDotType,
  ResourceId,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import type { Route } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { HOUR_MS, MINUTE_MS } from '@/runtime/rules/time';
import { WarText } from '@/war/WarText';
import { DAY_MS, GeneralError, type PlayerStep, type Step } from '@server/core';
import { BattleError } from '@server/features/battle/BattleError';
import { lineupOf } from '@server/features/crew/lineups';
import { LegionError } from '@server/features/legion/LegionError';
import { allLegions, isLedByBot, requireLegion } from '@server/features/legion/legions';
import { botCards } from '@server/features/people/bots';
import { abandonItem, handOverItem, settleItem } from '@server/features/world/holdings';
import { mapItem, mapItems } from '@server/features/world/items';
import { WorldError } from '@server/features/world/WorldError';
import { fieldCrew } from '@testing/features/fieldCrew';
import { CAMP_WAIT, LEGION_WAIT, READY, RANK_5, VETERAN } from '@testing/features/wars';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { declareLodeWar } from './botWars';
import { enlist } from './ranks';
import { legionWarInfo } from './views';
import { WarError } from './WarError';
import { allWars, namedWar } from './wars';

const [LODE, CORE, POST, OTHER_POST] = [201, 102, 300, 302];
const HUMANS = MapCampType.HUMEN;

const refusal = (statusCode: number) => ({ statusCode });
const atPost = (ligaturesId: number) => ({ warType: CampWarType.LIGATURES, typeValue: { ligaturesId } });

async function start({ random }: { random?: () => number } = {}) {
  const server = await TestServer.start({ realTime: standingClock, ...(random && { random }) });
  // The server is disposed of before its log is read, so a failure logged during the shutdown also
  // fails the test.
  onTestFinished(async () => {
    await server.dispose();
    expect(server.logged.filter((line) => line.includes('failed'))).toEqual([]);
  });

  async function join(name: string, ...commands: string[]) {
    const player = await TestPlayer.join(server, { name });
    const { uid } = player;
    const within = <T>(work: (ctx: PlayerStep) => T) => server.withPlayer(uid, work);
    // The scene's own commands run after VETERAN, so they build on that state or override it.
    server.command(uid, ...VETERAN, ...commands);
    within(fieldCrew);
    const legionWars = () => player.request(RoutoType.LegionWarGetLegionWarList);
    return {
      player,
      uid,
      within,
      legionWars,
      run: (...more: string[]) => server.command(uid, ...more),
      legion: () => within(requireLegion),
      gems: () => within((ctx) => ctx.player.resources[ResourceId.BLUE_GEM].cur),
      // An absent point reads as undefined, not 0, and that is what the scenes expect once the
      // last war is over.
      dot: (type: RedDotType) => within((ctx) => ctx.player.redDots[type]?.num),
      engagement: () => within((ctx) => ctx.player.battleIdInfo),
      campWars: (postId = 0) => player.request(RoutoType.PostWarGetWarList, atPost(postId)),
      enter: (value: number) => player.request(RoutoType.LegionWarJoinWar, { value }),
      // The war type follows from the id: 102 is declared as a core, 201 as a lode. A post such as
      // 300 also goes out as a lode, which is why it is refused as NotFound.
      async declare(itemId: number, warType = itemId < 200 ? LegionWarType.FORTRESS_KERNEL : LegionWarType.LODE) {
        await player.request(RoutoType.LegionWarCreateWar, { warType, typeValue: { itemId } });
        // The last match is taken because the same place can be fought over more than once in a
        // scene, as the core is. Without a match the id is 0.
        return (await legionWars()).findLast((war) => war.typeValue.itemId === itemId)?.legionWarId ?? 0;
      },
      raise: (skillId: number, legionWarId: number) =>
        player.request(RoutoType.OutBattleSkillLevelUp, { skillId, typeValue: { legionWarId } }),
      // The heartbeat is a round trip that lets earlier pushes arrive before they are read. The
      // list adds up over the scene, so callers look at its end or compare its length.
      async got<R extends Route>(route: R) {
        await player.request(RoutoType.Heartbeat, {});
        return player.link.bodiesOf(route);
      },
      // Battle reports come by the same route as letters and are left out here, so that the last
      // entry is a plain letter.
      async letters() {
        return (await this.got(RoutoType.PushAddMail)).filter(({ report }) => !report);
      },
    };
  }

  const leader = await join('Vega', 'legion found');
  // World steps borrow the leader's context, so they run on the server as one of his steps.
  const world = <T>(work: (step: Step) => T) => leader.within(({ step }) => work(step));
  return {
    server,
    join,
    leader,
    world,
    // The legion's id is read at the time of the call, so the newcomer joins whatever legion the
    // leader is in then.
    member: (name: string) => join(name, `legion join ${leader.legion().legionId}`),
    item: (id: number) => world((step) => mapItem(step, id)),
    pass: (ms: number) => server.switches.turnClock(ms),
  };
}

/**
 * Camp 0 is the attackers and camp 1 the defenders; the uids keep the order of the queue.
 */
const queueOf = ({ battleReport }: TeamBattleRecord, camp: 0 | 1) =>
  battleReport.campInfos[camp].battleMembers.map(uidOf);

describe('a legion war', () => {
  // Follows a single war on a lode from declaration to spoils, stopping one millisecond before the
  // battle to show that nothing is fought early.
  it('waits, gathers, is fought on the second, and hands the lode over for eight hours', async () => {
    const { leader, item, pass, world } = await start();
    leader.run('legion bots 3');
    // Gems and time are noted before the declaration, so the price of 100 and the later deadlines
    // can be measured against them.
    const [gems, { legionId }, now] = [leader.gems(), leader.legion(), world((step) => step.now)];
    const warId = await leader.declare(LODE);
    expect([leader.gems(), leader.dot(RedDotType.LEGION_WAR)]).toEqual([gems - 100, 1]);
    // While the war waits, the attackers' side is still empty, even with three bots in the legion.
    // The garrison already shows its three armies and stands under the place's own name with
    // legionId 0.
    expect(await leader.legionWars()).toMatchObject([
      {
        waitEndTime: now + LEGION_WAIT,
        countDownEndTime: 0,
        atkWarMember: { legionId, joinMemberNum: 0, troops: 0 },
        defWarMember: { legionId: 0, badgeId: 12, name: '归航卫戍军', joinMemberNum: 3 },
      },
    ]);
    await expect(leader.enter(warId)).rejects.toMatchObject(refusal(WarError.NotReady));

    pass(LEGION_WAIT);
    await leader.enter(warId);
    const battleTime = now + LEGION_WAIT + READY;
    expect(leader.engagement()).toMatchObject({ legionWarId: warId, legionWarCountDownTime: battleTime });
    pass(READY - 1);
    // Four are the leader and his three bots, who have all arrived by the last millisecond.
    expect((await leader.got(RoutoType.PushLegionWarInfo)).at(-1)?.atkWarMember.joinMemberNum).toBe(4);
    expect(await leader.got(RoutoType.WorldPushLodeBattleReport)).toEqual([]);

    pass(1);
    const [record] = await leader.got(RoutoType.WorldPushLodeBattleReport);
    expect(record).toMatchObject({ battleType: BattleType.LEGION_LODE, result: WinLevel.LEFT_VICTORY });
    // The eight hours count from the moment of battle, not from the declaration.
    expect(item(LODE)).toMatchObject({ legionId, until: battleTime + 8 * 60 * MINUTE_MS });
    expect([leader.engagement().legionWarId, leader.dot(RedDotType.LEGION_WAR)]).toEqual([0, undefined]);
    expect(await leader.got(RoutoType.LegionPushTrack)).toContainEqual(
      expect.objectContaining({ trackId: LegionTrackType.LEGION_SUCCESS_OCCUPY, args: ['拾荒矿带'] }),
    );
    // The order matters: the battle report comes first, then the letter about the conquered lode.
    expect((await leader.got(RoutoType.PushAddMail)).slice(-2)).toMatchObject([
      { report: { reportType: MailReportType.LEGION_WAR, address: LODE, videoId: record?.battleReport.battleUuid } },
      { title: '攻占拾荒矿带' },
    ]);
  });

  type Scene = Awaited<ReturnType<typeof start>>;
  // Each row holds a name, the place, the expected refusal and, where the plain scene is not
  // enough, a step that prepares it.
  it.each<[string, number, number, ((scene: Scene) => unknown)?]>([
    ['a post', POST, GeneralError.NotFound],
    ['an area that is not open', 214, WorldError.AreaLocked],
    ['a lode above the legion’s level', 204, WarError.LegionTooLow],
    ['the protected home fortress', 101, WarError.Protected],
    ['a core that is no neighbour', 104, WarError.OutOfReach],
    ['a core without the fund', CORE, LegionError.TooLittleFund],
    [
      'an own lode',
      LODE,
      WarError.OwnHolding,
      ({ leader }) =>
        leader.within((ctx) => settleItem(ctx.step, LODE, { camp: HUMANS, legionId: ctx.player.basicInfo.legionId })),
    ],
    ['the same lode twice', LODE, WarError.Declared, ({ leader }) => leader.declare(LODE)],
    [
      'a broken core',
      CORE,
      WarError.CoreBroken,
      ({ world }) => world((step) => void (mapItem(step, CORE).durability = 0)),
    ],
    [
      'a fourth lode, with one under attack',
      LODE,
      WarError.TooManyHoldings,
      ({ leader }) => {
        // Two lodes held and a third under attack fill the limit of three, so LODE would be the
        // fourth.
        for (const id of [213, 214])
          leader.within((ctx) => settleItem(ctx.step, id, { camp: HUMANS, legionId: ctx.player.basicInfo.legionId }));
        return leader.declare(202);
      },
    ],
  ])('is not declared on %s', async (_, itemId, status, prepare) => {
    const scene = await start();
    await prepare?.(scene);
    // Read after the preparation, which may itself have paid for a war. The refused declaration
    // must then leave the gems as they are.
    const gems = scene.leader.gems();
    await expect(scene.leader.declare(itemId)).rejects.toMatchObject(refusal(status));
    expect(scene.leader.gems()).toBe(gems);
  });

  it('keeps declaring, removing and the legion’s skill to the officers, and joining to the two legions', async () => {
    const { leader, member, join, pass } = await start();
    // Lyra is in the leader's legion without being an officer; Rigel leads a legion that has no
    // part in the war.
    const [plain, stranger] = [await member('Lyra'), await join('Rigel', 'legion found RGL')];
    const warId = await leader.declare(LODE);
    pass(LEGION_WAIT);
    await Promise.all([leader.enter(warId), plain.enter(warId)]);
    // The attempts are functions so that each request is sent only after the one before it has
    // been refused.
    for (const attempt of [
      () => plain.declare(202),
      () => plain.raise(1, warId),
      () => plain.player.request(RoutoType.LegionWarKickWar, { value: leader.uid }),
    ])
      await expect(attempt()).rejects.toMatchObject(refusal(LegionError.NoAuthority));
    await expect(plain.enter(warId)).rejects.toMatchObject(refusal(WarError.Engaged));
    await expect(stranger.enter(warId)).rejects.toMatchObject(refusal(WarError.NotYourWar));
    // Membership of the war is checked before the skill is looked at, so the refusal is NotInWar.
    await expect(stranger.raise(3, warId)).rejects.toMatchObject(refusal(WarError.NotInWar));
    await expect(
      stranger.player.request(RoutoType.LegionWarGetLegionWarPreview, { value: warId }),
    ).rejects.toMatchObject(refusal(WarError.NotInWar));

    await leader.player.request(RoutoType.LegionWarKickWar, { value: plain.uid });
    expect([(await plain.got(RoutoType.LegionWarBeKicked)).length, plain.engagement().legionWarId]).toEqual([1, 0]);
    expect(await plain.got(RoutoType.PushTipsMsg)).toMatchObject([{ textId: WarText.SentAway }]);
    // Being sent away is no ban: the same player can enter the war again at once.
    await plain.enter(warId);
    // Leaving the legion also takes him out of its war and clears his red point, which leaves the
    // leader as the one member counted below.
    await plain.player.request(RoutoType.LegionExitLegion);
    expect([plain.engagement().legionWarId, plain.dot(RedDotType.LEGION_WAR)]).toEqual([0, undefined]);
    expect((await leader.legionWars())[0]?.atkWarMember.joinMemberNum).toBe(1);
  });

  // The clock stands while the three enter, so the first one sets the news for 1000 ms later and
  // the other two keep that time. One preview with three members goes out instead of three
  // previews.
  it('tells of all who join within a second at once, and knows their troops without loading them', async () => {
    const { server, leader, member, pass } = await start();
    const others = [await member('Lyra'), await member('Altair')];
    const warId = await leader.declare(LODE);
    pass(LEGION_WAIT);
    for (const { enter } of [leader, ...others]) await enter(warId);
    pass(1000);
    const news = await leader.got(RoutoType.LegionWarGetLegionWarPreview);
    expect(news.map(({ atkCamp }) => atkCamp.battleMembers.length)).toEqual([3]);

    const muster = () =>
      server.game.step((step) => {
        const { atkWarMember } = legionWarInfo(step, namedWar(step, BattleWarType.LEGION_WAR, warId), leader.uid);
        // Checked inside the same step that has just summed the troops: if the sum had loaded the
        // other two players, they would be found here.
        expect(others.map(({ uid }) => step.loadedPlayer(uid))).toEqual([undefined, undefined]);
        return atkWarMember.troops;
      });
    const all = muster();
    // Emptying one lineup must lower the sum, which shows that the figure follows the current
    // lineup and not the one at the time of joining.
    others[0]?.within((ctx) => void (lineupOf(ctx, LineupType.NORMAL).cells = {}));
    expect(muster()).toBeLessThan(all);
  });

  // Here the lode belongs to another person's legion, so the defenders are people and not a
  // garrison.
  it('sets two people against each other, each with his own record, and tells the loser', async () => {
    const { leader, join, world, item, pass } = await start();
    const holder = await join('Rigel', 'legion found RGL');
    const holding = { camp: HUMANS, legionId: holder.legion().legionId };
    world((step) => settleItem(step, LODE, holding));
    leader.run('exp 200000', 'legion bots 2');
    const warId = await leader.declare(LODE);
    // The defender gets his red point from the declaration too, without having done anything.
    expect(holder.dot(RedDotType.LEGION_WAR)).toBe(1);
    pass(LEGION_WAIT);
    await leader.enter(warId);
    await holder.enter(warId);
    // The leader's authority ends at his own side: a member of the enemy's is NotInWar for him.
    await expect(leader.player.request(RoutoType.LegionWarKickWar, { value: holder.uid })).rejects.toMatchObject(
      refusal(WarError.NotInWar),
    );
    pass(READY);
    const [record] = await holder.got(RoutoType.WorldPushLodeBattleReport);
    // The holder stands alone in the defenders' queue, and the copy he receives carries rewards
    // under his own uid and nobody else's.
    expect([record && queueOf(record, 1), Object.keys(record?.actorRewards ?? {})]).toEqual([
      [holder.uid],
      [`${holder.uid}`],
    ]);
    expect(item(LODE).legionId).toBe(leader.legion().legionId);
    expect((await holder.letters()).at(-1)?.title).toBe('拾荒矿带失守');
  });

  // Neither legion has bots in these scenes, so a side stays empty if its leader does not enter.
  it.each([
    { who: 'no attacker', joins: false, title: '进攻取消' },
    { who: 'no defender', joins: true, title: '攻占拾荒矿带' },
  ])('ends without a fight when $who has come', async ({ joins, title }) => {
    const { leader, join, world, item, pass } = await start();
    const holding = { camp: HUMANS, legionId: (await join('Rigel', 'legion found RGL')).legion().legionId };
    world((step) => settleItem(step, LODE, holding));
    const warId = await leader.declare(LODE);
    pass(LEGION_WAIT);
    if (joins) await leader.enter(warId);
    pass(READY);
    expect(await leader.got(RoutoType.WorldPushLodeBattleReport)).toEqual([]);
    // These pushes go to those in the war, so the leader gets one of each if he joined and none if
    // he stayed away.
    for (const route of [RoutoType.CloseLodeWarBattle, RoutoType.PushTipsMsg])
      expect(await leader.got(route)).toHaveLength(Number(joins));
    // With no attacker the lode stays with its holder; with no defender it changes hands. The
    // comparison is therefore true exactly when the leader did not join.
    expect([item(LODE).legionId === holding.legionId, (await leader.letters()).at(-1)?.title]).toEqual([!joins, title]);
  });

  // Both have entered, so neither side is empty, yet there is no fight to report: one gets the
  // text for an unopposed victory, the other the text for having come unarmed.
  it.each(['attackers', 'defenders'])('tells both sides who has won when the %s have no troops', async (unarmed) => {
    const { leader, join, world, pass } = await start();
    const holder = await join('Rigel', 'legion found RGL');
    world((step) => settleItem(step, LODE, { camp: HUMANS, legionId: holder.legion().legionId }));
    const warId = await leader.declare(LODE);
    pass(LEGION_WAIT);
    await Promise.all([leader.enter(warId), holder.enter(warId)]);
    const [loser, winner] = unarmed === 'attackers' ? [leader, holder] : [holder, leader];
    // The lineup is emptied after entering, since a player without troops would be refused at the
    // door.
    loser.within((ctx) => void (lineupOf(ctx, LineupType.NORMAL).cells = {}));
    pass(READY);
    expect(await winner.got(RoutoType.PushTipsMsg)).toMatchObject([{ textId: WarText.WonUnopposed }]);
    expect(await loser.got(RoutoType.PushTipsMsg)).toMatchObject([{ textId: WarText.LostUnarmed }]);
  });

  // One bot fails and leaves the core at 100; six win and take 40 off it, which leaves 60.
  it.each([
    { bots: 1, win: WinLevel.LEFT_FAIL, durability: 100 },
    { bots: 6, win: WinLevel.LEFT_VICTORY, durability: 60 },
  ])('is fought out by $bots bots for a founder who stays away, and reported to him', async ({ bots, ...outcome }) => {
    const { leader, item, pass } = await start();
    // The fund of 500 is the exact price of one war on a core.
    leader.run(`legion bots ${bots}`, 'legion fund 500');
    await leader.declare(CORE);
    // Both phases pass in one turn of the clock, and the founder never enters.
    pass(LEGION_WAIT + READY);
    const report = (await leader.got(RoutoType.PushAddMail)).at(-1)?.report;
    // The report and the core are merged into one object, so a single match covers the result and
    // the damage.
    expect({ ...report, ...item(CORE) }).toMatchObject({ ...outcome, address: CORE, attack: true, rewards: [] });
    // He hears of the battle by mail alone, as the push of the report is for those who fought.
    expect(await leader.got(RoutoType.PushFortressKernelBattleReport)).toEqual([]);
  });

  // One restart falls in the waiting and one in the gathering, so the war and its deadlines have
  // to outlive the server both times.
  it('survives a restart in either phase, and pays nothing to one who has emptied his lineup', async () => {
    const { server, leader, item, pass } = await start();
    leader.run('legion bots 3');
    const warId = await leader.declare(LODE);
    async function restartAndPass(ms: number) {
      await server.restart();
      await leader.player.reconnect();
      pass(ms);
    }
    await restartAndPass(LEGION_WAIT);
    await leader.enter(warId);
    // He is in the ranks already but has nothing to fight with. The bots win without him, and he
    // appears in the record with an empty list of rewards.
    leader.within((ctx) => void (lineupOf(ctx, LineupType.NORMAL).cells = {}));
    await restartAndPass(READY);
    const [record] = await leader.got(RoutoType.WorldPushLodeBattleReport);
    expect([record?.actorRewards[leader.uid]?.rewards, item(LODE).legionId]).toEqual([[], leader.legion().legionId]);
  });

  // First the holder gives up the lode and the war goes on against three garrison armies. Then
  // legion 29 takes it from outside, which ends the war before its battle.
  it('goes on against the garrison when the holder leaves, and is refunded when another takes the lode first', async () => {
    const { leader, world, pass } = await start();
    world((step) => settleItem(step, LODE, { camp: HUMANS, legionId: 30 }));
    const warId = await leader.declare(LODE);
    pass(LEGION_WAIT);
    await leader.enter(warId);
    world((step) => abandonItem(step, LODE));
    expect((await leader.got(RoutoType.PushLegionWarInfo)).at(-1)?.defWarMember).toMatchObject({
      legionId: 0,
      joinMemberNum: 3,
    });

    world((step) => handOverItem(step, LODE, { camp: HUMANS, legionId: 29 }));
    expect([(await leader.got(RoutoType.CloseLodeWarBattle)).length, leader.engagement().legionWarId]).toEqual([1, 0]);
    // The 100 gems of the price come back enclosed in a letter, not as a direct change of the
    // player's resources.
    expect((await leader.letters()).at(-1)?.rewards).toMatchObject([{ id: ResourceId.BLUE_GEM, num: 100 }]);
    await expect(leader.enter(warId)).rejects.toMatchObject(refusal(WarError.Over));
  });

  // The war depends on the attackers' legion but not on the defenders', whose place a garrison
  // takes.
  it.each(['attacker', 'defender'] as const)('lets go of the %s’s members when their legion dissolves', async (who) => {
    const { leader, join, world, pass } = await start();
    const holder = await join('Rigel', 'legion found RGL');
    const holding = { camp: HUMANS, legionId: holder.legion().legionId };
    world((step) => settleItem(step, LODE, holding));
    const warId = await leader.declare(LODE);
    pass(LEGION_WAIT);
    await Promise.all([leader.enter(warId), holder.enter(warId)]);
    const { legionId } = (who === 'attacker' ? leader : holder).legion();
    // The end is made due at the present moment, so it takes effect without turning the clock.
    world((step) => step.schedule(step.now, 'legionEnds', legionId));
    const goesOn = who === 'defender';
    // The holder is out of the war in both cases. The leader stays in it if it was the defenders'
    // legion that dissolved.
    expect([leader.engagement().legionWarId, holder.engagement().legionWarId]).toEqual([goesOn ? warId : 0, 0]);
    expect(await leader.legionWars()).toMatchObject(goesOn ? [{ defWarMember: { legionId: 0 } }] : []);
  });

  // The fund of 1500 covers exactly three declarations at 500. The core goes from 100 to 60 to 20,
  // and the third blow of 40 stops at 0.
  it('is paid from the fund for a core, which falls at the third victory', async () => {
    const { leader, item, world, pass } = await start();
    world((step) => settleItem(step, CORE, { camp: HUMANS, legionId: 0 }));
    leader.run('level 30', 'legion bots 8', 'legion fund 1500');
    const left = [];
    for (const _ of oneTo(3)) {
      // Read anew in each round, so the check measures one declaration and not the sum of them.
      const { fund } = leader.legion();
      const warId = await leader.declare(CORE);
      expect(leader.legion().fund).toBe(fund - 500);
      pass(LEGION_WAIT);
      await leader.enter(warId);
      pass(READY);
      left.push(item(CORE).durability);
    }
    expect(left).toEqual([60, 20, 0]);
    expect(await leader.got(RoutoType.PushFortressKernelBattleReport)).toMatchObject(
      oneTo(3).map(() => ({ battleType: BattleType.FORTRESS_KERNEL })),
    );
    expect(item(CORE).legionId).toBe(leader.legion().legionId);
    // The count of occupied cores rises once, at the fall, and not with each of the three
    // victories.
    expect(leader.within(({ player }) => player.statics[ActorStaticsType.OCCUPY_FORTRESS_COUNT])).toBe(1);
  });
});

describe('a skill', () => {
  // The random source is fixed for the whole server: 0.99 makes the later tries in these scenes
  // fail, 0.1 lets them succeed.
  async function inWar(random: () => number) {
    const scene = await start({ random });
    const warId = await scene.leader.declare(LODE);
    scene.pass(LEGION_WAIT);
    await scene.leader.enter(warId);
    return { ...scene, warId };
  }

  // The first try succeeds without a roll even at 0.99, and the second fails and leaves level 1.
  // Both cost 10 gems, hence 20 in all.
  it('always takes at first; a failed attempt costs as much and leaves the level', async () => {
    const { leader, warId } = await inWar(() => 0.99);
    const gems = leader.gems();
    expect([await leader.raise(3, warId), await leader.raise(3, warId)]).toEqual(
      oneTo(2).map(() => ({ skillId: 3, level: 1 })),
    );
    expect(leader.gems()).toBe(gems - 20);
    await expect(leader.raise(4, warId)).rejects.toMatchObject(refusal(WarError.OtherSkill));
    // Skill 6 is not offered in a legion war, and this is checked before the skill already held,
    // so the refusal is NotAllowed and not OtherSkill.
    await expect(leader.raise(6, warId)).rejects.toMatchObject(refusal(GeneralError.NotAllowed));
  });

  // Ten tries at 0.1 give ten levels, and the eleventh finds no further row in the table.
  it('of the legion rises to ten, and is pushed to the others alone', async () => {
    const { leader, member, warId } = await inWar(() => 0.1);
    const other = await member('Lyra');
    await other.enter(warId);
    // Counted before the raising, so the unchanged length proves that the one who raises the skill
    // gets no push for it.
    const pushes = (await leader.got(RoutoType.PushLegionWarInfo)).length;
    for (const _ of oneTo(10)) await leader.raise(1, warId);
    await expect(leader.raise(1, warId)).rejects.toMatchObject(refusal(WarError.SkillAtTop));
    expect(await leader.got(RoutoType.PushLegionWarInfo)).toHaveLength(pushes);
    expect((await other.got(RoutoType.PushLegionWarInfo)).at(-1)).toMatchObject({
      skillInfo: { skillId: 1, level: 10 },
      actorSkillInfo: { skillId: 0, level: 0 },
    });
  });

  it('helps its owner in the battle, and nobody else', async () => {
    // Each call plays a war of its own on a new server, so the results differ just by the skill.
    // The figure is the first entry of hurts in the first round of the first battle.
    async function lossesWith(skillId?: number, owner: 'first' | 'second' = 'first') {
      const { leader, member, warId, pass } = await inWar(() => 0.1);
      const second = await member('Lyra');
      await second.enter(warId);
      // Without a skillId the loop has no rounds, so the fallback of 0 is never sent.
      for (const _ of oneTo(skillId ? 10 : 0)) await (owner === 'first' ? leader : second).raise(skillId ?? 0, warId);
      pass(READY);
      const [record] = await leader.got(RoutoType.WorldPushLodeBattleReport);
      return record?.battleReport.battles[0]?.roundList[0]?.hurts[0] ?? 0;
    }
    const plain = await lossesWith();
    // Skill 5 in the hands of the second player leaves the figure as it was, while the same skill
    // held by the first lowers it.
    expect(await lossesWith(5, 'second')).toBe(plain);
    expect(await lossesWith(5)).toBeLessThan(plain);
    expect(await lossesWith(2)).toBeLessThan(plain);
  });
});

describe('a camp war', () => {
  // This war was started by the bots and is gathering already, so its waitEndTime is 0 and it
  // shows as a red point at once.
  it('of the bots is open to a newcomer, fills, and frees the post', async () => {
    const { leader, item, pass } = await start();
    const [war] = await leader.campWars(POST);
    const warId = { value: war?.campWarId ?? 0 };
    expect([war?.waitEndTime, leader.dot(RedDotType.CAMP_WAR)]).toEqual([0, 1]);
    await leader.player.request(RoutoType.PostWarJoinWar, warId);
    expect(leader.engagement()).toMatchObject({ campWarId: warId.value, campWarLigaturesId: POST });
    // Seven minutes lie within the eight over which bots arrive for a camp war, so the previews
    // pushed meanwhile must grow.
    pass(7 * MINUTE_MS);
    const sizes = (await leader.got(RoutoType.PostWarGetCampWarPreview)).map(
      ({ atkCamp }) => atkCamp.battleMembers.length,
    );
    expect(sizes.at(-1)).toBeGreaterThan(sizes[0] ?? Infinity);

    pass(READY);
    const [record] = await leader.got(RoutoType.PostWarPushLigaturesBattleReport);
    expect(record).toMatchObject({ battleType: BattleType.CAMP_WAR_LIGATURES, result: WinLevel.LEFT_VICTORY });
    expect(record?.actorRewards[leader.uid]?.rewards).toMatchObject([{ id: ResourceId.EXPLOIT }]);
    expect([item(POST).camp, leader.engagement().campWarId]).toEqual([HUMANS, 0]);
    expect((await leader.letters()).at(-1)?.title).toBe('收复断桅哨站');
  });

  // The founder is in the queue from the start, hence one member. The countdown stays at 0 until
  // the waiting is over, and is then pushed to him with the time of the battle.
  it('is led by its founder, who is called when it gathers', async () => {
    const { leader, pass } = await start();
    leader.run(RANK_5);
    const gems = leader.gems();
    const war = await leader.player.request(RoutoType.PostWarCreateWar, atPost(OTHER_POST));
    expect(war.atkMemberInfo).toMatchObject({ leaderName: 'Vega', leaderCodeName: 'OWN', joinMemberNum: 1 });
    expect([leader.gems(), leader.engagement().campWarCountDownTime]).toEqual([gems - 50, 0]);
    const map = await leader.player.request(RoutoType.WorldGetMapInfo);
    expect(map.ligaturesInfos?.find(({ id }) => id === OTHER_POST)).toMatchObject({
      state: MapItemState.BATTLEING,
      campWars: [{ campWarId: war.campWarId }],
    });
    pass(CAMP_WAIT);
    expect((await leader.got(RoutoType.ActorPushActorBattleId)).at(-1)?.campWarCountDownTime).toBe(
      war.waitEndTime + READY,
    );
  });

  // The refusals build on one another: the leader is tried before he has the rank, then at a post
  // that is not the insects', then while he is in a war.
  it('is refused by rank, camp, troops, another war and the post’s limit, and a full side takes nobody', async () => {
    const { leader, join, world } = await start();
    const create = (who: typeof leader, postId = POST) =>
      who.player.request(RoutoType.PostWarCreateWar, atPost(postId));
    await expect(create(leader)).rejects.toMatchObject(refusal(WarError.RankTooLow));
    leader.run(RANK_5);
    await expect(create(leader, 301)).rejects.toMatchObject(refusal(WarError.NotTheInsects));
    await create(leader);
    await expect(create(leader)).rejects.toMatchObject(refusal(WarError.Engaged));
    await create(await join('Lyra', RANK_5));
    const late = await join('Rigel', RANK_5);
    // With the wars of Vega and Lyra added, the post has reached its limit, so Rigel's is refused.
    await expect(create(late)).rejects.toMatchObject(refusal(WarError.TooManyWars));

    const open = { value: (await late.campWars(POST))[0]?.campWarId ?? 0 };
    world((step) => {
      // enlist skips the check for a full side that joinWar makes, so fifty bots can be put in
      // directly. The first war in this list has to be the one Rigel then tries to join.
      for (const war of allWars(step).slice(0, 1))
        for (const { uid } of botCards(step).slice(-50)) enlist(step, war, 0, uid);
    });
    await expect(late.player.request(RoutoType.PostWarJoinWar, open)).rejects.toMatchObject(refusal(WarError.Full));
    // Rigel is in no war and has the rank, so the empty lineup is what the other post refuses him
    // for.
    late.within((ctx) => void (lineupOf(ctx, LineupType.NORMAL).cells = {}));
    await expect(create(late, OTHER_POST)).rejects.toMatchObject(refusal(BattleError.NoTroops));
  });
});

describe('the bots', () => {
  // The hour is checked minute by minute, because a gap between two camp wars would not show at
  // its end.
  it('keep a camp war open at every minute, and lead a member’s legion to war', async () => {
    const { join, pass } = await start();
    const member = await join('Lyra', 'legion join 20');
    let legionWars = 0;
    for (const _ of oneTo(60)) {
      pass(MINUTE_MS);
      expect((await member.campWars()).filter(({ countDownEndTime }) => countDownEndTime > 0)).not.toEqual([]);
      // Adds up the red point over the sixty minutes: any sum above 0 means that the legion was at
      // war at some time.
      legionWars += member.dot(RedDotType.LEGION_WAR) ?? 0;
    }
    expect(legionWars).toBeGreaterThan(0);
  });

  // Three legions led by bots take part: one attacks, one looks for a target, and one holds the
  // lodes.
  it('attack a lode only where nobody fights, and leave its holder three hours of peace', async () => {
    const { world, pass } = await start();
    const [first, second, holder] = world((step) => allLegions(step).filter(isLedByBot));
    const attack = (legion: typeof first) =>
      world((step) => {
        if (legion) declareLodeWar(step, legion);
        // Looks for the legion on the attacking side, and gives undefined if the call declared
        // nothing.
        return allWars(step, BattleWarType.LEGION_WAR).find(({ sides }) => sides[0].legionId === legion?.legionId)
          ?.itemId;
      });
    const embattled = attack(first);
    // Every lode but the embattled one has just been given to the holder, so the second legion
    // finds either a fight or a fresh holding and declares nothing.
    world((step) => {
      for (const { id } of mapItems(step, MapItemType.MAP_LODE))
        if (id !== embattled) settleItem(step, id, { camp: HUMANS, legionId: holder?.legionId ?? 0 });
    });
    expect([embattled, attack(second)]).toEqual([expect.any(Number), undefined]);
    // After three hours the peace of the new holdings is over, and the same attempt finds a
    // target.
    pass(3 * HOUR_MS);
    expect(attack(second)).toEqual(expect.any(Number));
  });

  // Thirty days pass in one turn of the clock, with the leader connected or not.
  it.each([{ away: true }, { away: false }])(
    'start and fight nothing in a standstill (away: $away)',
    async ({ away }) => {
      const { leader, world, pass } = await start();
      if (away) await leader.player.link.close();
      pass(30 * DAY_MS);
      if (away) await leader.player.reconnect();
      // The counter tells how many wars have been created. A month of missed wars made up for
      // afterwards would drive it far above 3.
      expect(world((step) => step.records('counters').get('war'))).toBeLessThanOrEqual(3);
      // One camp war is still open at the end, so the standstill has not stopped the bots for
      // good.
      expect(await leader.campWars()).toMatchObject([{ waitEndTime: 0 }]);
    },
  );
});
