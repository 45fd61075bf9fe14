/*
 * Plays the legion features from end to end: test players send real requests to a server started
 * afresh for each test, and the replies, pushes, letters and stored state are compared. Time moves
 * only when a test calls wait, which lets deadlines be checked to the millisecond. Server commands
 * and onOwn set up states that would take long to reach by play. The tests go from founding and
 * joining through authority, levels and dissolution to the daily counts and the bots.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import type { LegionFounding } from '@/legion/messages';
import { FoundingError } from '@/legion/rules/FoundingError';
import { MERITS } from '@/legion/rules/limits';
import {
  ChatChannelType,
  ChatMsgType,
  ExploreHelpType,
  LegionApplyStatus,
  LegionInviteStatus,
  LegionJoinType,
  LegionPositionType,
  LegionProcessType,
  LegionTrackType,
  ResourceId,
} from '@/runtime/config/CommonEnum';
import { RoutoType as R } from '@/runtime/net/RoutoType';
import { required } from '@/runtime/rules/records';
import { DAY_MS, GeneralError, WEEK_MS, type Step } from '@server/core';
import { botCards } from '@server/features/people/bots';
import { PlayerError } from '@server/features/player/PlayerError';
import { messagesIn } from '@server/features/social/chat/channels';
import { ExploreError } from '@server/features/starship/ExploreError';
import { fightDungeon } from '@server/features/warroom/dungeons';
import { crowd, newestLegion } from '@testing/features/legions';
import { storedMails } from '@testing/features/mail';
import { statusOf } from '@testing/statusOf';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { BOT_PACE, freeBots } from './botLife';
import { seat, type Legion } from './Legion';
import { LegionError } from './LegionError';
import { allLegions, memberUids, simpleInfo } from './legions';

const { LEADER, DEPUTY, COMMANDER, ELITE, MEMBER } = LegionPositionType;
const { AGREE, REFUSE } = LegionProcessType;
/** Of the bots': one that takes veterans only, one that takes anybody at once, one that reviews kindly. */
const [CHOOSY, OPEN, KIND] = [1, 2, 8];
/**
 * The world starts with thirty legions of the bots, so the first one founded in a test gets the
 * next id.
 */
const OWN = 31;

/**
 * Valid as it stands. Tests spread it and change single fields, so that a refusal can only come
 * from the changed one.
 */
const FOUNDING: LegionFounding = {
  badgeId: 13,
  declaration: '守夜',
  codeName: 'LW1',
  name: 'Long Watch',
  joinType: LegionJoinType.APPLY,
};

let server: TestServer;
let ann: TestPlayer;
let bob: TestPlayer;

async function commander(name: string, ...commands: string[]): Promise<TestPlayer> {
  const player = await TestPlayer.join(server, { name });
  // Level 8 is enough to open the legion functions. A player who joins without this command serves
  // as the newcomer who is still refused.
  server.command(player.uid, 'level 8', ...commands);
  // Clears away the messages of the joining and the commands, so that a test finds only what it
  // caused itself.
  await player.link.drain();
  return player;
}

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  // The two join one after the other, so Ann comes before Bob in every test.
  [ann, bob] = [await commander('Ann'), await commander('Bob')];
});
afterEach(() => server.dispose());

const wait = (ms: number) => server.switches.turnClock(ms);
const record = (player = ann) => player.request(R.GetLegionInfo);
/**
 * Reads the ties from the data of a new login. Such a login can itself count as the day's visit to
 * a legion, so tests that compare experience must mind where they use it.
 */
const ties = async (player: TestPlayer) => (await player.reconnect()).legionInfo;
/**
 * Works on the newest legion, which is the one founded in the test, and does so inside a single
 * step of the game.
 */
const onOwn = <T>(work: (step: Step, legion: Legion) => T) =>
  server.game.step((step) => work(step, newestLegion(step)));
const gemsOf = ({ uid }: TestPlayer) =>
  server.withPlayer(uid, ({ player }) => player.resources[ResourceId.BLUE_GEM].cur);
/** Their titles, the newest first. */
const lettersOf = ({ uid }: TestPlayer) =>
  storedMails(server, uid)
    .map(({ title }) => title)
    .reverse();
const lastTrack = async (player = ann) => (await record(player)).trackList.at(-1);

/** Ann leads, and Bob holds this position. */
function together(position = MEMBER): void {
  server.command(ann.uid, 'legion found');
  server.command(bob.uid, `legion join ${OWN}`);
  // Seats Bob directly, past the rules for appointments, so any position can be tried without an
  // officer who may grant it.
  onOwn((step, legion) => seat(step, legion, bob.uid, position));
}

describe('a founding', () => {
  // Without its blank the name would contain a forbidden word. The names refused further down hold
  // one within a word or spelled out letter by letter.
  it('is not refused for letters of two words that together spell a forbidden one', async () => {
    expect(await statusOf(ann.request(R.CreateLegion, { ...FOUNDING, name: 'Push It' }))).toBe(0);
  });

  it('takes its price, makes a leader and puts the code on his card', async () => {
    const gems = gemsOf(ann);
    // The blanks around the name are trimmed, so the reply carries the plain name from FOUNDING.
    const legion = await ann.request(R.CreateLegion, { ...FOUNDING, name: ' Long Watch ' });
    expect(legion).toMatchObject({ ...FOUNDING, level: 1, leaderName: 'Ann', trackList: [{ args: ['Ann'] }] });
    expect(ann.link.bodiesOf(R.PushActorBasicInfo)).toMatchObject([{ legionCodeName: 'LW1', legionPosition: LEADER }]);
    expect([gems - gemsOf(ann), lettersOf(ann)[0]]).toEqual([200, '军团成立']);
    // Code and name are new here, which leaves membership as the only ground for the refusal.
    expect(await statusOf(ann.request(R.CreateLegion, { ...FOUNDING, codeName: 'LW2', name: 'Two' }))).toBe(
      LegionError.AlreadyInLegion,
    );
  });

  it('is refused for each fault with its own status, and costs nothing then', async () => {
    const cases: [Partial<LegionFounding>, number][] = [
      [{ declaration: ' ' }, FoundingError.BadDeclaration],
      [{ declaration: '夜'.repeat(41) }, FoundingError.BadDeclaration],
      [{ declaration: '专业代练' }, FoundingError.BadDeclaration],
      [{ codeName: 'LW' }, FoundingError.BadCode],
      [{ codeName: '长夜1' }, FoundingError.BadCode],
      [{ codeName: 'dwn' }, FoundingError.CodeTaken],
      [{ name: '  ' }, FoundingError.BadName],
      [{ name: 'Dawn\u200bPatrol' }, FoundingError.BadName],
      [{ name: 'W'.repeat(21) }, FoundingError.BadName],
      [{ name: 'dawn  patrol' }, FoundingError.NameTaken],
      [{ name: 'Bullshit' }, FoundingError.NameNotAllowed],
      [{ name: 'S h i t' }, FoundingError.NameNotAllowed],
      [{ badgeId: 14 }, LegionError.BadSettings],
    ];
    const gems = gemsOf(ann);
    // The change is part of the compared value, so a failure shows which row it belongs to.
    for (const [change, status] of cases)
      expect([change, await statusOf(ann.request(R.CreateLegion, { ...FOUNDING, ...change }))]).toEqual([
        change,
        status,
      ]);
    expect(gemsOf(ann)).toBe(gems);

    // One gem less than the price of 200.
    server.withPlayer(ann.uid, ({ player }) => (player.resources[ResourceId.BLUE_GEM].cur = 199));
    const newcomer = await TestPlayer.join(server);
    expect(await statusOf(ann.request(R.CreateLegion, FOUNDING))).toBe(PlayerError.NotEnoughGems);
    expect(await statusOf(newcomer.request(R.CreateLegion, FOUNDING))).toBe(GeneralError.NotOpenYet);
    // Still only the bots' legions. The price is taken after the legion has been created, so this
    // also shows that a refused payment leaves no legion behind.
    expect(server.game.step(allLegions)).toHaveLength(30);
  });
});

it('the list comes in pages of ten, and a search finds a part of a name or a code', async () => {
  const pages = [];
  for (const value of [1, 2, 3, 4]) pages.push((await ann.request(R.LegionGetListLegion, { value })).legionList);
  // Thirty legions fill three pages, and the fourth is empty rather than refused.
  expect(pages.map((page) => page.length)).toEqual([10, 10, 10, 0]);
  // The order is worked out anew for each request, so counting distinct ids shows that no legion
  // was repeated or lost between pages.
  expect(new Set(pages.flat().map(({ legionId }) => legionId)).size).toBe(30);
  const found = async (searchValue: string) =>
    (await ann.request(R.LegionSearch, { page: 1, searchValue })).legionList.map(({ codeName }) => codeName);
  // The first search finds two legions by their names, the second finds one by its code, both
  // regardless of case. A search without a match gives an empty list.
  expect([await found('LIGHT'), await found('7th'), await found('无')]).toEqual([['LTH', 'LMP'], ['7TH'], []]);
});

describe('joining', () => {
  it('names the legion before the reply, and ends the other applications', async () => {
    server.command(bob.uid, 'legion found');
    // The founded legion takes applications, so entering at once is refused and Ann has to apply.
    expect(await statusOf(ann.request(R.AutoJoinLegion, { value: OWN }))).toBe(LegionError.MustApply);
    await ann.request(R.ApplyJoinLegion, { value: OWN });
    expect(await statusOf(ann.request(R.ApplyJoinLegion, { value: OWN }))).toBe(LegionError.AlreadyApplied);
    expect(Object.keys((await record(bob)).applyList)).toEqual([String(ann.uid)]);

    // Joining another legion withdraws the application: Bob's list empties, he is told whom to
    // remove, and nothing remains in Ann's ties.
    await ann.request(R.AutoJoinLegion, { value: OPEN });
    expect(ann.link.bodiesOf(R.LegionPushJoinLegion)).toEqual([{ value: OPEN }]);
    expect([(await record(bob)).applyList, bob.link.bodiesOf(R.LegionPushApplyRemove)]).toEqual([
      {},
      [{ value: ann.uid }],
    ]);
    expect(await ties(ann)).toMatchObject({ legionId: OPEN, applys: [] });
  });

  it('an application is refused, made again in its place, and lapses after a day', async () => {
    server.command(bob.uid, 'legion found');
    await ann.request(R.ApplyJoinLegion, { value: OWN });
    await bob.request(R.LegionProcessApply, { applyUid: ann.uid, processType: REFUSE });
    expect((await ties(ann)).applys).toMatchObject([{ status: LegionApplyStatus.REFUSED }]);
    // Applying again replaces the refused entry. The list matched below has to hold exactly one,
    // so a second entry would fail the test.
    await ann.request(R.ApplyJoinLegion, { value: OWN });
    // After exactly a day the applicant sees the application as lapsed, and the leader can't agree
    // to it any more.
    wait(DAY_MS);
    expect((await ties(ann)).applys).toMatchObject([{ status: LegionApplyStatus.INVALID }]);
    expect(await statusOf(bob.request(R.LegionProcessApply, { applyUid: ann.uid, processType: AGREE }))).toBe(
      LegionError.NoApplication,
    );
  });

  it('"agree to all" admits as many as there is room for, and refuses the rest', async () => {
    const cat = await commander('Cat', 'legion found');
    // Leaves one place. Bob applies before Ann, so he gets it and she is refused.
    onOwn((step, legion) => crowd(step, legion, 49));
    for (const applicant of [bob, ann]) await applicant.request(R.ApplyJoinLegion, { value: OWN });
    await cat.request(R.LegionProcessAllApply, { value: AGREE });
    expect([await ties(bob), await ties(ann)]).toMatchObject([
      { legionId: OWN },
      { legionId: 0, applys: [{ status: LegionApplyStatus.REFUSED }] },
    ]);
    expect(await statusOf(ann.request(R.ApplyJoinLegion, { value: OWN }))).toBe(LegionError.Full);
  });

  it('an invitation opens a closed legion for a day, to him who has it', async () => {
    const accept = () => statusOf(bob.request(R.LegionProcessInvite, { legionId: OWN, processType: AGREE }));
    const invite = (value: number) => statusOf(ann.request(R.LegionInviteJoin, { value }));
    const newcomer = await TestPlayer.join(server);
    server.command(ann.uid, 'legion found');
    expect(await accept()).toBe(LegionError.NoInvitation);
    // The calls run in this order, and the second one for Bob is refused because of the first. The
    // newcomer hasn't opened the legion functions yet.
    expect([await invite(bob.uid), await invite(bob.uid), await invite(ann.uid), await invite(newcomer.uid)]).toEqual([
      0,
      LegionError.AlreadyInvited,
      LegionError.InviteeInLegion,
      LegionError.InviteeTooNew,
    ]);
    expect(await ann.request(R.LegionActorSearch, { value: 'Bob' })).toMatchObject([{ invited: true }]);
    // A day later the invitation has lapsed, so Bob can't accept it, and Ann may send a new one.
    wait(DAY_MS);
    expect(await accept()).toBe(LegionError.NoInvitation);
    await invite(bob.uid);
    // The new invitation has taken the place of the lapsed one in Bob's list instead of standing
    // beside it.
    expect((await ties(bob)).invites).toHaveLength(1);
    expect([await accept(), await ties(bob)]).toMatchObject([0, { legionId: OWN, invites: [] }]);
  });

  it('who quits waits, and brings no experience when he comes back', async () => {
    together();
    expect(await statusOf(ann.request(R.LegionExitLegion))).toBe(LegionError.LeaderMustStay);
    await bob.request(R.LegionExitLegion);
    expect(await lastTrack()).toMatchObject({ trackId: LegionTrackType.MEMBER_EXIT, args: ['Bob'] });
    const rejoin = () => statusOf(bob.request(R.ApplyJoinLegion, { value: OWN }));
    // The wait after quitting is eight minutes. One millisecond before its end Bob is still
    // refused, and at the end he may apply.
    wait(8 * 60_000 - 1);
    expect(await rejoin()).toBe(LegionError.MustWait);
    wait(1);
    expect(await rejoin()).toBe(0);
    await ann.request(R.LegionProcessApply, { applyUid: bob.uid, processType: AGREE });
    // Bob has joined twice, but the experience is that of a single joining.
    expect((await record()).exp).toBe(MERITS.joining.exp);
  });
});

describe('authority', () => {
  // Functions rather than promises, so a request is sent only when the loop reaches it. All are
  // sent by Bob, and most are aimed at Ann or her legion.
  const ORDERS = {
    notice: () => bob.request(R.LegionUpdateNotice, { value: '集合' }),
    settings: () => bob.request(R.LegionModifyLegionInfo, FOUNDING),
    review: () => bob.request(R.LegionProcessAllApply, { value: REFUSE }),
    search: () => bob.request(R.LegionActorSearch, { value: 'A' }),
    invite: () => bob.request(R.LegionInviteJoin, { value: ann.uid }),
    levelUp: () => bob.request(R.LegionLevelUp, {}),
    appoint: () => bob.request(R.LegionSetPosition, { memberUid: ann.uid, positionId: ELITE }),
    kick: () => bob.request(R.LegionKickMember, { value: ann.uid }),
    handOver: () => bob.request(R.LegionLeaderTransfer, { value: ann.uid }),
    dissolve: () => bob.request(R.LegionDestroyLegion),
    cancel: () => bob.request(R.LegionCancelDestroy),
  };

  it.each([
    [DEPUTY, 'settings review levelUp appoint kick'],
    [COMMANDER, 'review appoint kick'],
    [ELITE, ''],
  ])('position %i may: %s', async (position, allowed) => {
    together(position);
    const passed = [];
    for (const [name, order] of Object.entries(ORDERS))
      if ((await statusOf(order())) !== LegionError.NoAuthority) passed.push(name);
    // The order of the names follows the order in ORDERS, so the strings in the table above must
    // keep it.
    expect(passed.join(' ')).toBe(allowed);
    // None of the orders tried may have cost Ann the leadership.
    expect((await record()).memberList[ann.uid]?.basicInfo.legionPosition).toBe(LEADER);
  });

  it('an officer appoints only those below him, to positions below his own, as far as there are places', async () => {
    together(DEPUTY);
    server.command(ann.uid, 'legion bots 2');
    // The first two members are Ann and Bob, so the slice leaves the two bots.
    const [first = 0, second = 0] = onOwn((_, legion) => memberUids(legion).slice(2));
    const appoint = (by: TestPlayer, memberUid: number, positionId: LegionPositionType) =>
      statusOf(by.request(R.LegionSetPosition, { memberUid, positionId }));
    // The order matters: the first bot takes the only place for a commander, so the second finds
    // none left. Bob as deputy can't name another deputy, and even Ann can't make somebody leader
    // in this way. At the end she lowers Bob himself.
    expect([
      await appoint(bob, ann.uid, MEMBER),
      await appoint(bob, first, DEPUTY),
      await appoint(ann, first, LEADER),
      await appoint(ann, 7, ELITE),
      await appoint(bob, first, COMMANDER),
      await appoint(bob, second, COMMANDER),
      await appoint(ann, bob.uid, MEMBER),
    ]).toEqual([
      LegionError.NotBelow,
      LegionError.NoAuthority,
      LegionError.NoAuthority,
      LegionError.NoSuchMember,
      0,
      LegionError.NoPlaceLeft,
      0,
    ]);
    expect(await lastTrack()).toMatchObject({ trackId: LegionTrackType.POSITION_REMOVE, args: ['Bob', '副军团长'] });
    expect(lettersOf(bob)[0]).toBe('职位调整');
  });

  it('the new leader can remove the old one, who hears why first and need not wait', async () => {
    together();
    await ann.request(R.LegionLeaderTransfer, { value: bob.uid });
    // Empties the link after the handover, so that the news read below begins with the removal.
    await ann.link.drain();
    await bob.request(R.LegionKickMember, { value: ann.uid });
    const news = (await ann.link.drain()).map(({ routeName }) => routeName);
    // The kick has to arrive before the changed card and the emptied ties, or the player would
    // lose his legion before being told why.
    expect(news.slice(0, 3)).toEqual([R.LegionPushLegionKick, R.PushActorBasicInfo, R.LegionPushActorLegion]);
    // Newest first: the letter about the removal stands above the one about the handover.
    expect(lettersOf(ann).slice(0, 2)).toEqual(['你被移出了军团', '军团长交接']);
    // One who is removed may join elsewhere at once, unlike one who quits.
    expect(await statusOf(ann.request(R.AutoJoinLegion, { value: OPEN }))).toBe(0);
  });
});

it('a level is paid with its experience, and the last one holds no more than fills it', async () => {
  const levelUp = () => statusOf(ann.request(R.LegionLevelUp, {}));
  // One point short of the 163,000 that the first level costs. The 11 added below make 163,010, so
  // 10 are left after the payment.
  server.command(ann.uid, 'legion found', 'legion exp 162999');
  expect(await levelUp()).toBe(LegionError.TooLittleExp);
  server.command(ann.uid, 'legion exp 11');
  expect([await levelUp(), await record()]).toMatchObject([0, { level: 2, exp: 10 }]);
  // Sets the top level directly, since paying for every level would add nothing to the test.
  onOwn((_, legion) => (legion.level = 10));
  server.command(ann.uid, 'legion exp 999999999');
  // The huge gain is cut at 534,804,000, and a further level is refused for want of one, not of
  // experience.
  expect([await levelUp(), await record()]).toMatchObject([LegionError.AtTopLevel, { level: 10, exp: 534_804_000 }]);
});

it('a dissolution can be stopped; at its end nothing is left of the legion, and its name is free', async () => {
  together();
  const [applicant, invitee] = [await commander('Cat'), await commander('Dan')];
  await applicant.request(R.ApplyJoinLegion, { value: OWN });
  await ann.request(R.LegionInviteJoin, { value: invitee.uid });
  await bob.request(R.SendMainChatMsg, {
    channel: ChatChannelType.LEGION,
    msgType: ChatMsgType.TEXT,
    content: JSON.stringify({ text: '再见' }),
  });
  const said = () => server.game.step((step) => messagesIn(step, ChatChannelType.LEGION, OWN).length);
  await ann.request(R.LegionDestroyLegion);
  await ann.request(R.LegionCancelDestroy);
  // The end of the stopped dissolution passes here. If it still took effect, the legion would be
  // gone before the second one is ordered.
  wait(300_000);
  await ann.request(R.LegionDestroyLegion);
  // While the legion is dissolving, neither an invitation nor an application lets anybody in.
  expect(await statusOf(invitee.request(R.LegionProcessInvite, { legionId: OWN, processType: AGREE }))).toBe(
    LegionError.Dissolving,
  );
  expect(await statusOf(ann.request(R.LegionProcessAllApply, { value: AGREE }))).toBe(LegionError.Dissolving);
  // The dissolution must survive a restart, so its end can't depend on a timer held in memory
  // alone.
  await server.restart();
  // One millisecond before the end the legion and its chat are still there.
  wait(299_999);
  expect([(await ties(bob)).legionId, said() > 0]).toEqual([OWN, true]);

  wait(1);
  // The members are free with no time to wait, and the open application and invitation stay listed
  // but show as lapsed.
  expect([await ties(bob), await ties(applicant), await ties(invitee), await ties(ann)]).toMatchObject([
    { legionId: 0, allowJoinLegionTime: 0 },
    { applys: [{ status: LegionApplyStatus.INVALID }] },
    { invites: [{ status: LegionInviteStatus.INVALID }] },
    { legionId: 0 },
  ]);
  expect([said(), lettersOf(bob)[0], bob.data.basicInfo.legionCodeName]).toEqual([0, '军团已解散', '']);
  expect(await statusOf(bob.request(R.CreateLegion, { ...FOUNDING, codeName: 'OWN' }))).toBe(0);
  // Lets another day pass, so that anything still due for the vanished legion would run and leave
  // a failure in the log.
  wait(DAY_MS);
  expect(server.logged.filter((line) => line.includes('failed'))).toEqual([]);
});

describe('the days of a legion', () => {
  it("a day's first login and a first clear count, once each; comrades see who comes and goes", async () => {
    together();
    // Taken after Bob has joined, so the experience of his joining isn't part of the difference.
    const { exp } = await record();
    // Bob's login at the start of the test came before he had a legion and didn't count. This one
    // does, and the next falls on the same day and adds nothing.
    await bob.reconnect();
    await bob.reconnect();
    // The same dungeon twice: only the first clear brings anything.
    for (let fight = 0; fight < 2; fight++) server.withPlayer(bob.uid, (ctx) => fightDungeon(ctx, 101));
    await bob.link.close();
    // The server learns of the closed link a little later, so the record is asked for again until
    // the logout shows.
    await expect.poll(async () => (await record()).memberList[bob.uid]?.lastLogoutTime).toBe(server.now());
    expect(ann.link.bodiesOf(R.LegionPushMemberChange).at(-1)).toMatchObject({
      lastLogoutTime: server.now(),
      activityValue: MERITS.dailyLogin.activity + MERITS.firstClear.activity + 20,
    });
    expect((await record()).exp - exp).toBe(MERITS.dailyLogin.exp + MERITS.firstClear.exp);
    // A week has its first day somewhere, and on that day activity starts from zero. Bob stays
    // away, so nothing is added afterwards.
    wait(WEEK_MS);
    expect((await record()).memberList[bob.uid]?.activityValue).toBe(0);
  });

  it('an officer supports others as often a day as his position allows', async () => {
    const choose = (by: TestPlayer, { uid }: TestPlayer) =>
      by.request(R.SetExploreHelper, { helper: uid, type: ExploreHelpType.LEGION });
    together();
    server.command(ann.uid, 'facility 302');
    // As a plain member Bob has no helps to give, and Ann can't choose herself. Both look the same
    // to the one who asks.
    expect([await statusOf(choose(ann, bob)), await statusOf(choose(ann, ann))]).toEqual([
      ExploreError.NoCandidate,
      ExploreError.NoCandidate,
    ]);
    // Leaves the elite Bob a single help for the day.
    onOwn((step, legion) => (seat(step, legion, bob.uid, ELITE).helpsGiven = 3));
    expect(await choose(ann, bob)).toMatchObject({ info: { legionPosition: ELITE }, helperSuccessRate: 600 });
    const taskId = server.withPlayer(ann.uid, ({ player }) => required(player.exploreTasks[0], 'offer').id);
    // Choosing a helper uses nothing up. It is sending out the drones that counts the help, and
    // this takes the last one.
    await ann.request(R.ExploreTask, { taskId, droneNum: 0 });
    expect(ann.link.bodiesOf(R.LegionPushMemberChange).at(-1)?.canHelpNum).toBe(0);
    expect(await statusOf(choose(ann, bob))).toBe(ExploreError.NoCandidate);
    // The new day clears the count, so Bob can be chosen again.
    wait(DAY_MS);
    expect(await statusOf(choose(ann, bob))).toBe(0);
    await bob.request(R.LegionExitLegion);
    // His leaving has also taken him away as the helper Ann had already chosen.
    expect((await ann.reconnect()).exploreTaskInfo.helper).toEqual({});
  });
});

describe('the bots', () => {
  it('mostly belong to legions, whose codes they carry', () => {
    server.game.step((step) => {
      const carried = botCards(step)
        .filter(({ legionId }) => legionId)
        .map(({ uid, legionCodeName }) => `${uid} ${legionCodeName}`);
      const enrolled = allLegions(step).flatMap((legion) =>
        memberUids(legion).map((uid) => `${uid} ${legion.codeName}`),
      );
      // Only the enrolled are sorted, so the cards must already come in the order in which these
      // strings sort. Equality in both directions shows that no bot is enrolled without carrying
      // the code, or the reverse.
      expect(enrolled.sort()).toEqual(carried);
      expect(carried.length).toBeGreaterThan(180);
      expect(Math.min(...allLegions(step).map((legion) => simpleInfo(step, legion).memberNum))).toBeGreaterThan(1);
    });
  });

  it('show their codes in the arena', async () => {
    const { actorRankInfos } = await ann.request(R.GetCurrentArena);
    const codeByName = new Map(server.game.step(botCards).map(({ name, legionCodeName }) => [name, legionCodeName]));
    expect(actorRankInfos.map(({ legionCode }) => legionCode)).toEqual(
      actorRankInfos.map(({ name }) => codeByName.get(name)),
    );
  });

  it('answer applications after a while, and invite one who has looked at the list', async () => {
    await ann.request(R.ApplyJoinLegion, { value: KIND });
    await bob.request(R.ApplyJoinLegion, { value: CHOOSY });
    // Looking at the list is what brings the invitation. Bob's application alone is refused by the
    // legion that takes veterans only.
    await bob.request(R.LegionGetListLegion, { value: 1 });
    // Long enough for the answers to both applications as well as for the invitation.
    wait(BOT_PACE.invite);
    expect([await ties(ann), await ties(bob)]).toMatchObject([
      { legionId: KIND },
      {
        legionId: 0,
        applys: [{ status: LegionApplyStatus.REFUSED }],
        invites: [{ status: LegionInviteStatus.INVITEING }],
      },
    ]);
  });

  it("come to a person's legion while he is there, up to a dozen, and follow his invitation", async () => {
    const sizes = () => onOwn((_, legion) => [memberUids(legion).length, legion.applicantUids.length]);
    server.command(ann.uid, 'legion found');
    wait(BOT_PACE.knock);
    // The legion takes applications, so the first bot waits as an applicant and Ann is still the
    // only member.
    expect(sizes()).toEqual([1, 1]);
    await ann.request(R.LegionModifyLegionInfo, { ...FOUNDING, joinType: LegionJoinType.AUTO_JOIN });
    wait(DAY_MS / 2);
    // Now bots enter at once until there are twelve members, Ann included. The earlier applicant
    // is still waiting.
    expect(sizes()).toEqual([12, 1]);
    await ann.request(R.LegionInviteJoin, {
      value: onOwn((step, legion) => required(freeBots(step, legion)[0], 'bot').uid),
    });
    wait(BOT_PACE.accept);
    // An invited bot comes although the legion already has its dozen.
    expect(sizes()).toEqual([13, 1]);
  });

  it('come again when a dissolution has been stopped', async () => {
    server.command(ann.uid, 'legion found');
    await ann.request(R.LegionDestroyLegion);
    // Enough time for a bot to apply, but none does while the legion is dissolving, as the empty
    // list below shows.
    wait(BOT_PACE.knock);
    await ann.request(R.LegionCancelDestroy);
    expect((await record()).applyList).toEqual({});
    wait(BOT_PACE.knock);
    expect(Object.keys((await record()).applyList)).toHaveLength(1);
  });

  it('answer the applicants who wait when a legion is handed over to them', async () => {
    server.command(ann.uid, 'legion found', 'legion bots 1');
    await bob.request(R.ApplyJoinLegion, { value: OWN });
    // Ann leads, and nobody answers for her, so Bob's application is still open when the bot takes
    // over.
    wait(BOT_PACE.review);
    // Ann is the first member and the bot the second. The application was made before he led, so
    // he has to take up what he finds waiting.
    await ann.request(R.LegionLeaderTransfer, { value: onOwn((_, legion) => required(memberUids(legion)[1], 'bot')) });
    wait(BOT_PACE.review);
    expect((await ties(bob)).legionId).toBe(OWN);
  });
});
