/*
 * Plays the team list and the create panel against a test server, from founding and joining to
 * battle, removal and a lost connection. atTheDungeon() brings in a player who can see the teams
 * for dungeon 218 and returns helpers that read or tap the open panel. Some tests act through the
 * screen, others through the server, a second player or a direct event, and then check both what
 * is drawn and what the team model holds.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { ShareChannel } from '@/runtime/config/ClientEnum';
import { TeamShareType, TeamType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { required } from '@/runtime/rules/records';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import type { Step } from '@server/core';
import { ChatError } from '@server/features/social/chat/ChatError';
import { battleTeams, dismiss, dissolve, type Team } from '@server/features/team/teams';
import { findAll } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { CreateTeamPanel } from './CreateTeamPanel';
import type { TeamInfo, TeamListPanelParam } from './messages';

const dungeon = (dungeonId: number): TeamListPanelParam => ({
  teamType: TeamType.DUNGEON_TEAM,
  teamTypeValue: { dungeonId },
});

async function atTheDungeon() {
  // The clock stands still by itself; fillUp() moves it on with turnClock(), which keeps the
  // countdowns under the test's control.
  const server = await TestServer.start({ realTime: standingClock });
  // Registered before the client enters, so the server is disposed of even if entering fails.
  onTestFinished(() => server.dispose());
  const { client, player } = await TestClient.enter({ server, name: 'Vega', commands: ['road 217'] });
  const open = async (dungeonId = 218) => {
    UIManager.showHoverPanel(UIPanelType.TeamListPanel, dungeon(dungeonId));
    await client.see('Members');
  };
  await open();
  // Looked up at each call, because tests close and reopen the panel.
  const panel = () => client.find('TeamListPanel');
  // Keeps the order of its arguments, not that on the screen, so keys() can be compared with a
  // fixed list.
  const shows = (...targets: string[]) => targets.filter((target) => client.find(target, panel()));
  return {
    client,
    player,
    open,
    shows,
    keys: () => shows('加入', '创建队伍', '退出', '解散', '邀请', '出战', '取消', 'BtnAuto'),
    count: (name: string) => findAll(name, panel()).length,
    // Founds a team with the given choices. The taps are confined to the create panel, and the key
    // to dissolve, which a leader gets, tells that the team exists.
    async found(...choices: string[]) {
      await client.tap('创建队伍');
      for (const choice of [...choices, '确 定']) await client.tap(choice, await client.see('CreateTeamPanel'));
      await client.see('解散');
    },
    async fillUp() {
      // Turns the clock in steps until the countdown runs, which shows as an end time other than
      // 0.
      while (!ModelMgr.TeamModel.MyTeamInfo?.dissolveEndTime) await client.turnClock(10_000);
      await client.settle();
    },
  };
}

it('lists the own team first, then the higher levels, then the emptier', async () => {
  const { client, found } = await atTheDungeon();
  await found();
  const own = ModelMgr.TeamModel.MyTeamInfo;
  if (!own) throw new Error('No team was founded');
  // Copies the own team with another id, minimum level and size. The members are the same ones
  // repeated, as the list needs just their number.
  const other = (levelMin: number, size: number): TeamInfo => ({
    ...own,
    teamId: 100 * levelMin + size,
    levelMin,
    memberList: Array.from({ length: size }, () => own.memberList).flat(),
  });
  // Emits the answer directly, in a mixed order, so the sorting is tested without other players.
  EventMgr.emit(CustomEvents.WarRoomTeamListInfo, { teamList: [other(10, 2), other(30, 3), own, other(30, 1)] });
  // Sorts by height, top row first, since the nodes need not be found in the order they are drawn.
  const rows = findAll('TeamListItem', client.find('TeamListPanel')).sort((a, b) => b.y - a.y);
  // Keeps the texts with digits: level range and member count. The own team leads despite its
  // lowest level, then 30 with one member comes before 30 with three, and 10 is last.
  expect(
    rows.map((row) =>
      client
        .texts(row)
        .filter((text) => /\d/.test(text))
        .join(' '),
    ),
  ).toEqual(['1-60 1/6', '30-60 1/6', '30-60 3/6', '10-60 2/6']);
});

it('a member may quit or found his own, and is asked before he leaves for that', async () => {
  const { client, keys, count } = await atTheDungeon();
  expect(keys()).toEqual(['加入', '创建队伍']);
  await client.tap('加入');
  await client.see('退出');
  await client.settle();
  // A member sees the switch for automatic battle, but no keys to remove or move others.
  expect([keys(), count('BtnKickOut'), count('BtnMoveUp')]).toEqual([['创建队伍', '退出', 'BtnAuto'], 0, 0]);
  // The switch does not react for a member, so no request may have left.
  await client.tap('BtnAuto');
  expect(client.sent(RoutoType.WarRoomSwapAutoBattle)).toEqual([]);

  await client.tap('创建队伍');
  // The question about leaving comes first; the create panel opens after it is confirmed.
  await client.tap('确定', await client.see('CommonDialogBox'));
  await client.tap('确 定', await client.see('CreateTeamPanel'));
  await client.see('解散');
  expect(ModelMgr.TeamModel.isLeader).toBe(true);
});

it('the leader waits for three, puts himself last, stops the countdown and starts', async () => {
  const { client, player, found, fillUp, keys, count } = await atTheDungeon();
  await found();
  // Alone in the team, the leader gets a tip and the request is held back on the client.
  await client.tap('BtnFight');
  await client.see('人数还不够，再等等队友吧');
  expect(client.sent(RoutoType.WarRoomStartTeamBattle)).toEqual([]);

  await fillUp();
  await client.see(/^作战将于 0[01]:\d\d 后开始$/);
  // While the countdown runs, the key to cancel it takes the place of the automatic switch.
  expect([keys(), ...['BtnKickOut', 'BtnMoveUp', 'BtnMoveDown'].map(count)]).toEqual([
    ['解散', '邀请', '出战', '取消'],
    5,
    5,
    5,
  ]);
  // The name label's parent is the member's row, which confines the tap to Vega's own key. The
  // last part turns a null parent into undefined.
  await client.tap('BtnMoveDown', client.find('Vega', client.find('Members'))?.parent ?? undefined);
  // Index 1 is the second place: he has moved down by one.
  await client.until(() => ModelMgr.TeamModel.MyTeamInfo?.memberList[1]?.uid === player.uid);

  // Cancelling clears the end time and also switches automatic battle off, so the switch is back
  // on show.
  await client.tap('取消');
  await client.see('BtnAuto');
  expect(ModelMgr.TeamModel.MyTeamInfo).toMatchObject({ autoBattle: false, dissolveEndTime: 0 });
  await client.tap('BtnFight');
  await client.until(() => SceneMgr.IsBattleScene(), 'the battle');
  // The start of the battle closes the panel and leaves the player without a team.
  expect([client.find('TeamListPanel'), ModelMgr.TeamModel.MyTeamInfo]).toEqual([undefined, null]);
});

it('the shortcut follows the team through a countdown, a lost link and a removal', async () => {
  const { client, player, fillUp, open } = await atTheDungeon();
  // The leader is a second player without a screen, so the client under test is a plain member.
  const leader = await TestPlayer.join(client.server);
  client.server.command(leader.uid, 'road 217');
  const terms = { levelMin: 1, levelMax: 60, shardType: TeamShareType.ALL, autoBattle: true };
  const { teamId } = await leader.request(RoutoType.WarRoomCreateTeam, { ...dungeon(218), ...terms });
  // Joins through the model, since the list on show was asked for before this team was founded.
  ModelMgr.TeamModel.onReqMsgWarRoomJoin(teamId);
  await client.see('退出');
  const shortcut = () => client.texts(client.find('OnTeamTips')).join(' ');
  // The shortcut stays empty for as long as the panel itself is open.
  expect(shortcut()).toBe('');
  await client.tap('BtnClose', client.find('TeamListPanel'));
  expect(shortcut()).toBe('组队中 返回 队伍');

  await fillUp();
  // Recording starts before the link is cut, so that the new login cannot be missed.
  const logins = client.record(CustomEvents.RoleDataTaken);
  client.server.switches.dropLinks(player.uid);
  await client.until(() => logins.length, 'the client to come back');
  expect(shortcut()).toMatch(/^0[01]:\d\d 返回 队伍$/);
  await open();
  // During a countdown a member can neither quit, found a team nor cancel.
  expect([client.find('退出'), client.find('创建队伍'), client.find('取消')]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  await client.tap('BtnClose', client.find('TeamListPanel'));

  await leader.request(RoutoType.WarRoomKickMember, { value: player.uid });
  await client.settle();
  expect(shortcut()).toBe('');
});

// Each case brings the server function that ends the membership. dissolve() is wrapped because it
// is not to receive the uid.
it.each<[string, (step: Step, team: Team, uid: number) => void, news: string]>([
  ['is sent away', dismiss, '队长请你离开了队伍'],
  ['loses his leader', (step, team) => dissolve(step, team), '队伍已解散'],
])('whoever %s is told while he looks on', async (_, end, news) => {
  const { client, player } = await atTheDungeon();
  await client.tap('加入');
  await client.see('退出');
  await client.play(1);
  // Runs inside a step of the server's game; required() makes the test fail clearly if the player
  // has no team there.
  client.server.game.step((step) => end(step, required(battleTeams.of(step, player.uid), 'his team'), player.uid));
  await client.see(news);
  // The panel stays open and the model has dropped the team.
  expect([client.find('TeamListPanel') !== undefined, ModelMgr.TeamModel.MyTeamInfo]).toEqual([true, null]);
});

it('a team for another target keeps the player from founding and joining here', async () => {
  const { client, found, open, keys } = await atTheDungeon();
  await found();
  await client.tap('BtnClose', client.find('TeamListPanel'));
  // The team is for dungeon 218, so in the panel for 318 it does not count as the player's own.
  await open(318);
  await client.tap('创建队伍');
  await client.see('你已在另一个目标的队伍中，请先退出');
  expect([keys(), client.find('CreateTeamPanel')]).toEqual([['创建队伍'], undefined]);
});

it('a team of the own circle is shared with legion and friends alone', async () => {
  const { client, found } = await atTheDungeon();
  // The stub keeps the share panel from opening; its argument is what the test reads.
  const share = vi.spyOn(UIManager.CommonTipsManager, 'showShareMessagePanel').mockReturnValue();
  await found('仅好友和军团');
  await client.tap('邀请');
  expect(share.mock.lastCall?.[0].ShowList).toEqual([ShareChannel.LEGION, ShareChannel.FRIEND]);
});

it('an invitation that is refused waits for as long as there is the team', async () => {
  const { client, found } = await atTheDungeon();
  await found();
  await client.tap('邀请');
  await client.tap('世界频道');
  // The first round has a team and the input must stay open after the refusal. The second
  // dissolves the team before sending, and the input must be gone.
  for (const waits of [true, false]) {
    if (!waits) ModelMgr.TeamModel.onReqMsgWarRoomDestroyTeam();
    // Set anew in each round, ahead of the tap that it is to refuse.
    client.server.switches.refuse(RoutoType.SendMainChatMsg, ChatError.NoMessagesLeft);
    await client.tap('BtnSend');
    await client.play(1);
    expect(client.find('ShareMessageInputUI') !== undefined).toBe(waits);
  }
});

it('the levels stay whole, inside the bounds and in order; the price is struck out only the first time', async () => {
  const { client } = await atTheDungeon();
  await client.tap('创建队伍');
  const { EBMin, EBMax } = (await client.see('CreateTeamPanel')).requireComponent(CreateTeamPanel);
  const after = async (box: string, typed: string) => {
    await client.type(box, typed);
    return `${EBMin.text}-${EBMax.text}`;
  };
  // Each entry builds on the one before. 70 is cut to the maximum 60, an empty box counts as 0 and
  // rises to 1, a maximum of 0 rises to the minimum 20, and 2.5 falls back to the bound of its
  // box: 60 above, 1 below.
  const typings = [
    ['EBMin', '70'],
    ['EBMin', ''],
    ['EBMin', '20'],
    ['EBMax', '0'],
    ['EBMax', '2.5'],
    ['EBMin', '2.5'],
  ] as const;
  const ranges = [];
  for (const [box, typed] of typings) ranges.push(await after(box, typed));
  expect(ranges).toEqual(['60-60', '1-60', '20-60', '20-20', '20-60', '1-60']);
  // The free tip, the original price 1 and the real price 0.
  expect(client.texts(client.find('CostPart'))).toEqual(['首次组队不消耗体力', '1', '0']);

  // Founding once and dissolving again is enough to use up the free creation, so afterwards the
  // plain price stands alone.
  await client.tap('确 定');
  await client.tap('解散');
  await client.tap('确定');
  await client.tap('创建队伍');
  expect(client.texts(await client.see('CostPart'))).toEqual(['1']);
});
