/*
 * Plays the own legion's panels against a test server and reads the result from the screen, from
 * the tips and from the requests sent. inLegion builds the common start, a legion of the player
 * and one mate, and returns helpers that change the legion on the server. After such a change a
 * test lets the client play, or waits for something to appear, before it reads. Taps and readings
 * go by node names or by the Chinese captions, so a changed text can break a test whose behaviour
 * is intact.
 */
import { describe, expect, it } from 'vitest';
import { EditBox, ProgressBar } from '@/engine';
import { finger } from '@/engine/headless';
import { LegionMemberPanel } from '@/legion/members/LegionMemberPanel';
import { waitText } from '@/legion/manage/waitText';
import { LoginText } from '@/login/LoginText';
import { LegionPositionType, LegionTrackType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { required } from '@/runtime/rules/records';
import { askToConfirm } from '@/ui/dialog/confirm';
import { UIManager } from '@/ui/UIManager';
import type { Step } from '@server/core';
import { fileApplication } from '@server/features/legion/applications';
import { freeBots } from '@server/features/legion/botLife';
import { seat, type Legion } from '@server/features/legion/Legion';
import { LegionError } from '@server/features/legion/LegionError';
import { addTrack, pushMember, pushToLegion } from '@server/features/legion/legions';
import { atLegions } from '@testing/features/legionClient';
import { newestLegion } from '@testing/features/legions';
import { sitThroughBattle } from '@testing/features/warRoom';
import { findAll } from '@testing/screen';
import { TestPlayer } from '@testing/TestPlayer';

const { LEADER, DEPUTY, COMMANDER, ELITE, MEMBER } = LegionPositionType;
/**
 * Looks like a markup tag and a text placeholder at once. Wherever a test expects it unchanged, a
 * screen that interpreted names would fail.
 */
const MATE = '<b>{1}';

/** In a legion of two: the player holds this position, and his mate leads or is a plain member. */
async function inLegion(position = LEADER) {
  const game = await atLegions({ commands: ['legion found'] });
  const { client, player, onServer } = game;
  const onLegion = (work: (step: Step, legion: Legion) => void) =>
    onServer(({ step }) => work(step, newestLegion(step)));
  // Seats a member directly on the server, without the client's request. The push is what tells
  // the client about it.
  const appoint = (uid: number, to: LegionPositionType) =>
    onLegion((step, legion) => {
      seat(step, legion, uid, to);
      pushMember(step, legion, uid);
    });
  const mate = await TestPlayer.join(client.server, { name: MATE });
  client.server.command(mate.uid, 'legion join 31');
  if (position !== LEADER) {
    // The founder leads at first, so the mate must take the lead before the player can be given
    // another position. Playing in between lets the transfer arrive before the new seat is set.
    ModelMgr.LegionModel.onReqMsgLegionLeaderTransfer(mate.uid);
    await client.play();
    await appoint(player.uid, position);
  }
  await client.play();
  return {
    ...game,
    mate,
    onLegion,
    appoint,
    // Lets up to `count` free bots apply; when fewer are free, fewer apply.
    knock: (count: number) =>
      onLegion((step, legion) =>
        freeBots(step, legion)
          .slice(0, count)
          .forEach(({ uid }) => fileApplication(step, legion, uid)),
      ),
    async openBar() {
      await client.tap('TabMembers');
      // Other rows can have a BtnOperate too, so the search is limited to the row that shows the
      // mate's name.
      await client.tap(
        'BtnOperate',
        findAll('LegionMemberListItem').find((row) => client.find(MATE, row)),
      );
    },
  };
}

describe('the information', () => {
  it('follows the pushes, and shows names as they were typed', async () => {
    const { client, onLegion } = await inLegion(MEMBER);
    // Two minutes pass, so that what was logged at the founding is older than the entry added
    // next.
    await client.turnClock(120_000);
    // The arguments hold a closing tag and a placeholder; both must reach the log as plain
    // characters.
    await onLegion((step, legion) => addTrack(step, legion, LegionTrackType.MEMBER_KICK, ['</c>', MATE]));
    expect(client.read('Facts')).toBe(`等 级： 1 人 数： 2/50 经 验： 3000/163000 军团长： ${MATE}`);
    expect(client.read('Log')).toContain(`</c> 被 ${MATE} 移出了军团 刚刚`);
    // A larger y is higher on the screen, so the first row after sorting is the top one. Its
    // second text is the age.
    const [newest] = findAll('LegionRecordItem').sort((a, b) => b.y - a.y);
    expect(client.texts(newest)[1]).toBe('刚刚');
  });

  it('the leader alone edits the notice, and a push leaves what he is writing', async () => {
    const { client, mate, appoint } = await inLegion();
    // An empty notice is not sent: the requests expected below begin with the second one.
    await client.type('BtnChange', '');
    await client.type('BtnChange', '八点集合');
    await client.tap('BtnChange');
    const box = (await client.see('Notice')).requireComponent(EditBox);
    box.text = '九点';
    // The mate's new position is pushed and refreshes the page in the middle of the writing. The
    // text in the box must survive until blur publishes it.
    await appoint(mate.uid, ELITE);
    box.blur();
    await client.play();
    expect([client.sent(RoutoType.LegionUpdateNotice), client.read('Notice')]).toEqual([
      [{ value: '八点集合' }, { value: '九点' }],
      '九点',
    ]);

    // The player has given away the lead, but his key is still there. Touching the board itself
    // says nothing, and only the key answers with the refusal, hence a single tip.
    ModelMgr.LegionModel.onReqMsgLegionLeaderTransfer(mate.uid);
    finger.tap(await client.see('Notice'));
    await client.tap('BtnChange');
    expect([client.tips, client.find('BtnChange')?.active]).toEqual([['你的职位没有这项权限'], true]);
  });

  it('a notice that a battle cuts short is still being written after it', async () => {
    const { client } = await inLegion();
    await client.tap('BtnChange');
    const box = (await client.see('Notice')).requireComponent(EditBox);
    box.text = '九点';
    // The battle takes the focus away, which must not count as finishing: nothing is sent, and the
    // box is in editing again afterwards.
    await sitThroughBattle(client);
    expect([client.sent(RoutoType.LegionUpdateNotice), box.isEditing, box.text]).toEqual([[], true, '九点']);
    box.blur();
    expect(client.sent(RoutoType.LegionUpdateNotice)).toEqual([{ value: '九点' }]);
  });

  // Both answers, cancel and confirm, must give the writer his box back. onConfirm does nothing,
  // so only the interruption is tested.
  it.each(['取消', '确定'])('a notice that a question cuts short is still being written after "%s"', async (answer) => {
    const { client } = await inLegion();
    await client.tap('BtnChange');
    const box = (await client.see('Notice')).requireComponent(EditBox);
    box.text = '九点';
    askToConfirm({ text: LoginText.QuitQuestion, onConfirm: () => {} });
    await client.play();
    expect(box.isEditing).toBe(false);
    await client.tap(answer);
    expect([client.sent(RoutoType.LegionUpdateNotice), box.isEditing, box.text]).toEqual([[], true, '九点']);
    // Leaving the box by himself is what publishes the notice, and it goes out once.
    box.blur();
    expect(client.sent(RoutoType.LegionUpdateNotice)).toEqual([{ value: '九点' }]);
  });

  it('a notice that a lost link cuts short stands ready when its writer changes the old one again', async () => {
    const { client, player } = await inLegion();
    await client.tap('BtnChange');
    (await client.see('Notice')).requireComponent(EditBox).text = '九点';
    // The lost link closes the panel, and the player comes in again through BtnLegion. The board
    // then shows the published notice, while the unsent text waits in the model's noticeDraft
    // until he edits.
    client.server.switches.dropLinks(player.uid);
    await client.tap('BtnLegion');
    await client.see('Notice');
    expect(client.read('Notice')).not.toBe('九点');
    await client.tap('BtnChange');
    expect((await client.see('Notice')).requireComponent(EditBox).text).toBe('九点');
  });

  it('a notice that was cut short unchanged does not take the place of a newer one', async () => {
    const { client, player, onLegion } = await inLegion();
    await client.type('BtnChange', '八点');
    await client.tap('BtnChange');
    client.server.switches.dropLinks(player.uid);
    // The notice changes while the player is away, and nothing is pushed. He had opened the box
    // without typing, so 八点 must not be kept as a draft, or it would hide the newer 九点.
    await onLegion((_step, legion) => void (legion.notice = '九点'));
    await client.tap('BtnLegion');
    await client.tap('BtnChange');
    expect((await client.see('Notice')).requireComponent(EditBox).text).toBe('九点');
  });

  it.each(['refused', 'lost'])(
    'a notice that is %s is not on the board, and stands ready for its writer',
    async (fate) => {
      const { client, player, onLegion } = await inLegion();
      const { switches } = client.server;
      await client.type('BtnChange', '八点');
      // Refused means that the server answers with an error. Lost means that the request is held
      // and the link then drops, so no answer comes and the panel has to be opened again.
      if (fate === 'refused') switches.refuse(RoutoType.LegionUpdateNotice, LegionError.NoAuthority);
      else switches.hold(RoutoType.LegionUpdateNotice);
      await client.type('BtnChange', '九点');
      if (fate === 'lost') {
        switches.dropLinks(player.uid);
        await client.tap('BtnLegion');
      }
      const box = (await client.see('Notice')).requireComponent(EditBox);
      // The board is back at the last notice that was accepted, although 九点 had been typed over
      // it.
      expect([box.text, box.isEditing]).toEqual(['八点', false]);
      await client.tap('BtnChange');
      expect(box.text).toBe('九点');

      box.blur();
      await client.play();
      // The draft has gone out again by now. When a later notice is pushed, the box must offer
      // that one and not the old draft.
      await onLegion((step, legion) => pushToLegion(step, legion, RoutoType.LegionPushNoticeChange, { value: '十点' }));
      await client.tap('BtnChange');
      expect(box.text).toBe('十点');
    },
  );

  it('the level panel tells what the next level brings, up to the last', async () => {
    const { client, run, onLegion } = await inLegion();
    // The legion starts with 3000, so it now has 203000. Level 1 takes 163000 of that, which
    // leaves the 40000 expected at level 2.
    await run('legion exp 200000');
    await client.tap('BtnLevel');
    await client.tap('升 级');
    expect(client.read('LegionLevelPanel')).toMatch(
      /等 级： 2 经 验： 40000\/400000 升到3级后 成员上限提高到 100 人 可任命副军团长 2 名、分队长 2 名、精英 12 名 开放\S+ 升 级$/,
    );
    // Written straight into the server's record. The experience is exactly the price of level 9,
    // as 0 remains at level 10, where the table has no further row and the key gives way to a
    // text.
    await onLegion((_, legion) => Object.assign(legion, { level: 9, exp: 217_435_000 }));
    await client.tap('升 级');
    expect(client.read('LegionLevelPanel')).toMatch(/等 级： 10 经 验： 0\/534804000 军团已升到最高等级 等级已达上限$/);
  });
});

describe('the members', () => {
  it('are sorted by a column, and by a second touch as at first', async () => {
    const { client, player, mate } = await inLegion(ELITE);
    const { basicInfo } = required(ModelMgr.LegionModel.MyLegionData?.memberList[mate.uid], 'mate');
    // Name, position, level, weekly activity and time of the last logout; a logout time of 0 sorts
    // with those who are online.
    const others = [
      ['a', MEMBER, 30, 5, 0],
      ['b', DEPUTY, 30, 5, 0],
      ['c', MEMBER, 20, 900, 2000],
      ['d', COMMANDER, 40, 7, 1000],
    ] as const;
    for (const [index, [name, legionPosition, level, activityValue, lastLogoutTime]] of others.entries()) {
      const brief = { ...basicInfo, uid: 7 + index, name, legionPosition, level };
      // Pushed to the client alone: the server's legion still has two members. The fourth, d, gets
      // a canHelpNum of 0 and so cannot support an exploration.
      client.server.switches.push(RoutoType.LegionPushMemberChange, {
        basicInfo: brief,
        activityValue,
        lastLogoutTime,
        canHelpNum: index === 3 ? 0 : 1,
      });
    }
    await client.tap('TabMembers');
    const { list } = (await client.see('LegionMemberPanel')).requireComponent(LegionMemberPanel);
    const short = ({ uid, name }: typeof basicInfo) => (uid === player.uid ? 'I' : uid === mate.uid ? 'M' : name);
    const order = () =>
      list
        .getDataList()
        .map(({ data }) => short(data.basicInfo))
        .join('');
    const orders = [order()];
    for (const column of ['职位', '等级', '周活跃', '状态', '状态']) {
      await client.tap(column);
      orders.push(order());
    }
    // The first entry is the order before any touch. By position come leader, deputy, commander,
    // elite and the two members; by level c with 20 stands before a and b with 30 and d with 40.
    // The first touch on the status puts the logout times 1000 and 2000 in front, and the second
    // brings the opening order back.
    expect(orders).toEqual(['IabMcd', 'MbdIac', 'MIcabd', 'MabdIc', 'dcabIM', 'IabMcd']);
    // Six rows but five keys: the player's own row has none.
    expect(findAll('BtnOperate')).toHaveLength(5);
    // The player himself, the plain members a and c, and d with nothing left to give are dropped.
    // The leader stands before the deputy.
    expect(ModelMgr.LegionModel.getCanHelpMemberList().map((one) => short(one.basicInfo))).toEqual(['M', 'b']);
  });

  it.each([
    [LEADER, '转让军团 任命职位 移出军团'],
    [DEPUTY, '任命职位'],
    [ELITE, ''],
  ])('position %i is offered "%s" besides what anybody is', async (position, offered) => {
    const { client, openBar } = await inLegion(position);
    await openBar();
    // The elite is offered nothing more, and trim removes the space that the empty string leaves
    // behind.
    expect(client.read('Options')).toBe(`个人信息 私聊 发送邮件 申请好友 加入黑名单 ${offered}`.trim());
  });

  it.each([
    ['私聊', 'FriendPanel'],
    ['发送邮件', 'WriteEmailPanel'],
  ])('"%s" leads to that member in the %s', async (option, panel) => {
    const { client, openBar } = await inLegion();
    await openBar();
    await client.tap(option);
    // Finding the mate's name inside the opened panel shows that the choice was carried over to
    // it.
    await client.see(MATE, await client.see(panel));
    expect(client.find('MemberManageBar')).toBeUndefined();
  });

  it('one of whom little was said has a card all the same', async () => {
    const { client, mate, openBar } = await inLegion();
    // The brief has only five fields and takes the place of the fuller one. The card must still
    // open, and it names the own legion although the push does not mention it.
    client.server.switches.push(RoutoType.LegionPushMemberChange, {
      basicInfo: { uid: mate.uid, name: MATE, level: 9, headId: 1001, legionPosition: MEMBER },
      activityValue: 0,
      lastLogoutTime: 0,
      canHelpNum: 0,
    });
    await openBar();
    await client.tap('个人信息');
    await client.see('PlayerInfoPanel');
    expect(client.read('PlayerInfoPanel')).toContain('[OWN] Legion OWN');
  });

  it('the bar stays open when a question is declined, and follows the black list', async () => {
    const { client, openBar } = await inLegion();
    await openBar();
    await client.tap('移出军团');
    expect(client.read('CommonDialogBox')).toContain(`把 ${MATE} 移出军团`);
    await client.tap('取消');
    // Tapped without opening the bar again, which works only if declining has left it open. After
    // the confirmed answer the bar has to be opened anew.
    await client.tap('加入黑名单');
    await client.tap('确定');
    await client.tap('BtnOperate');
    // For somebody on the black list the chat, mail and friend options are gone, and the entry now
    // takes him off it.
    expect(client.read('Options')).toMatch(/^个人信息 移出黑名单 转让军团/);
    await client.tap('移出军团');
    await client.tap('确定');
    expect([findAll('LegionMemberListItem').length, client.find('MemberManageBar')]).toEqual([1, undefined]);
  });

  it('the bar closes when he whom it is about leaves the legion', async () => {
    const { client, mate, openBar } = await inLegion();
    await openBar();
    await client.see('MemberManageBar');
    // The mate leaves by his own request, so the bar must react to the news and not to an action
    // of the player.
    await mate.request(RoutoType.LegionExitLegion);
    await client.until(() => !client.find('MemberManageBar'));
  });

  it('an appointment offers the positions that have a place left', async () => {
    const { client, mate, openBar, run, appoint } = await inLegion();
    await appoint(mate.uid, DEPUTY);
    await run('legion bots 1');
    await openBar();
    await client.tap('任命职位');
    // The numbers are places taken and places in all. The one plain member is the bot, and the
    // mate fills the only place of a deputy.
    expect(client.read('Designations')).toBe('副军团长 (1/1) 当前 分队长 (0/1) 精英 (0/10) 成员 (1) 保 存');
    finger.tap({ x: 10, y: 300 });
    finger.tap(await client.see('副军团长', await client.see('Designations')));
    await client.tap('保 存');
    // Saving the position that he already holds sends no request, even though its places are full.
    expect(client.sent(RoutoType.LegionSetPosition)).toEqual([]);
    await client.tap('BtnOperate');
    await client.tap('任命职位');
    await client.tap('精英');
    // The later choice replaces the earlier one, so the mate becomes 分队长 and not 精英.
    await client.tap('分队长');
    await client.tap('保 存');
    expect(client.read('Members')).toContain('分队长');
  });

  it('the table of authorities ticks who holds each', async () => {
    const { client } = await inLegion();
    await client.tap('TabMembers');
    await client.tap('BtnAuthorities');
    await client.see('军团权限');
    // One digit for each authority, giving the number of positions ticked: the first row has 4,
    // the last has 1.
    expect(
      findAll('AuthorityItem')
        .map((row) => findAll('Tick', row).length)
        .join(''),
    ).toBe('43321311211111');
  });
});

describe('the management', () => {
  it.each([
    [DEPUTY, ['LegionSettingPanel', 'LegionCheckPanel']],
    [COMMANDER, ['LegionCheckPanel']],
    [ELITE, []],
  ])('position %i opens %j, and is told no elsewhere', async (position, opened) => {
    const { client, panels } = await inLegion(position);
    await client.tap('管理');
    const shown = [];
    for (const office of ['军团设置', '审核', '邀请好友']) {
      await client.tap(office);
      await client.play(0.1);
      // The first two panels are the main screen and the legion's own panel; what follows was
      // opened by the tap.
      shown.push(...panels().slice(2));
      if (client.find('BtnClose')) await client.tap('BtnClose');
    }
    // Each of the three offices either opens or gives a tip. A deputy opens two and gets one tip,
    // a commander one and two, an elite none and three.
    expect([shown, client.tips.length]).toEqual([opened, 3 - opened.length]);
    expect(client.read('LegionManagePanel')).toMatch(/退出军团$/);
  });

  it('the red points follow the applicants, the answers and the position', async () => {
    const { client, player, knock, appoint } = await inLegion(COMMANDER);
    await knock(3);
    await client.tap('管理');
    await client.tap('审核');
    await client.tap('BtnDetail');
    await client.tap('BtnClose', await client.see('PlayerInfoPanel'));
    await client.tap('拒绝');
    // One of the three is turned down, and the tab and the key inside it must both show the 2 that
    // are left.
    expect([client.read('TabManage'), client.read('ReviewPoint')]).toEqual(['管理 2', '2']);
    // Accepting the rest at once empties the list and makes four members: the player, the mate and
    // two bots.
    await client.tap('一键同意');
    expect([client.read('TabManage'), client.read('LegionCheckPanel'), ModelMgr.LegionModel.members.length]).toEqual([
      '管理',
      expect.stringContaining('有人申请加入时'),
      4,
    ]);

    await knock(1);
    UIManager.toHomePanel();
    await client.play();
    const atHome = [client.read('LegionRedPoint')];
    // A plain member may not process applications, so the point vanishes although the applicant is
    // still waiting.
    await appoint(player.uid, MEMBER);
    atHome.push(client.read('LegionRedPoint'));
    await appoint(player.uid, DEPUTY);
    // Recording starts before the link drops, so that the record fetched after the new login is
    // certain to be counted.
    const logins = client.record(CustomEvents.GetLegionInfo);
    client.server.switches.dropLinks(player.uid);
    // Applies while the player is cut off. The 2 can only come from the data of the new login.
    await knock(1);
    await client.until(() => logins.length);
    expect([...atHome, client.read('LegionRedPoint')]).toEqual(['1', null, '2']);
  });

  it('whoever applies while others are being reviewed stands below them', async () => {
    const { client, onLegion } = await inLegion();
    const apply = (pick: (uids: number[]) => number[]) =>
      onLegion((step, legion) => {
        const uids = freeBots(step, legion).map(({ uid }) => uid);
        // Sorted by uid, so that the later applicant can be the one with the lowest. A list
        // ordered by uid would put him on top, where the test expects him last.
        for (const uid of pick(uids.sort((a, b) => a - b))) fileApplication(step, legion, uid);
      });
    const shown = () =>
      findAll('LegionCheckItem')
        .sort((a, b) => b.y - a.y)
        .map(({ dataId }) => dataId);
    await apply((uids) => uids.slice(-2));
    await client.tap('管理');
    await client.tap('审核');
    const before = shown();
    await apply(([first = 0]) => [first]);
    expect([before.length, shown()]).toEqual([2, [...before, expect.any(Number)]]);
  });

  it('settings that a battle cuts short hold what was typed', async () => {
    const { client } = await inLegion();
    await client.tap('管理');
    await client.tap('军团设置');
    await client.type('Declaration', '守夜');
    await sitThroughBattle(client);
    // The panel has to be opened again after the battle, and saving without more typing must send
    // the declaration from before it.
    await client.tap('军团设置');
    await client.tap('保存');
    expect(client.sent(RoutoType.LegionModifyLegionInfo)).toMatchObject([{ declaration: '守夜' }]);
  });

  it('the settings go out together, and an invitation once', async () => {
    const { client } = await inLegion();
    client.server.command((await TestPlayer.join(client.server, { name: '<b>free' })).uid, 'open 3');
    await client.tap('管理');
    await client.tap('军团设置');
    await client.tap('自动加入');
    await client.tap('保存');
    // All three settings are sent although only the way of joining was changed.
    expect(client.sent(RoutoType.LegionModifyLegionInfo)).toEqual([
      { badgeId: 1, declaration: '长夜再长，总有人守到天亮。', joinType: 1 },
    ]);
    await client.tap('邀请好友');
    await client.type('SearchBox', '无此人');
    await client.tap('搜索');
    expect(client.read('LegionInvitePanel')).toContain('没有找到这位指挥官');
    await client.type('SearchBox', '<b>');
    await client.tap('搜索');
    // Both keys found are tapped, but only one request goes out: the mate, who belongs to OWN
    // already, keeps his key and is not invited.
    for (const key of findAll('发送邀请')) finger.tap(key);
    await client.play();
    const rows = findAll('LegionInviteItem').map((row) => client.texts(row).join(' '));
    // Sorting makes the result independent of the order of the hits; "<" comes before "[".
    expect([rows.sort(), client.sent(RoutoType.LegionInviteJoin).length]).toEqual([
      ['<b>free 等级： 1 已邀请', `[OWN]${MATE} 等级： 1 发送邀请`],
      1,
    ]);
  });

  it('a wait is named in its largest unit', async () => {
    await atLegions();
    // Smaller units are dropped, not rounded: 5400 seconds are an hour and a half and read as one
    // hour. Nothing left gives an empty text.
    expect([86_400, 82_800, 5400, 300, 59, 0].map(waitText)).toEqual(['1天', '23小时', '1小时', '5分钟', '59秒', '']);
  });

  it("a dissolution counts down for everybody, and only the leader's word stops it", async () => {
    const { client, mate } = await inLegion(MEMBER);
    await mate.request(RoutoType.LegionDestroyLegion);
    // 150 of the 300 seconds pass, so the bar stands near one half and the countdown still reads
    // two minutes and some seconds.
    await client.turnClock(150_000);
    await client.play(1);
    const [bar] = (await client.see('Dissolving')).getComponentsInChildren(ProgressBar);
    expect(bar?.progress).toBeCloseTo(0.5, 1);
    await client.tap('取消');
    expect([client.tips, client.read('Dissolving')]).toEqual([
      ['你的职位没有这项权限'],
      expect.stringMatching(/^军团解散中 00:02:/),
    ]);
    // The same wish from the mate, who leads, is granted, and the countdown disappears for the
    // player too.
    await mate.request(RoutoType.LegionCancelDestroy);
    await client.play();
    expect(client.read('Dissolving')).toBeNull();
  });
});

describe('losing the legion', () => {
  type Game = Awaited<ReturnType<typeof inLegion>>;
  const kick = ({ mate, player }: Game) => mate.request(RoutoType.LegionKickMember, { value: player.uid });
  async function dissolve({ mate, client }: Game) {
    await mate.request(RoutoType.LegionDestroyLegion);
    // The whole wait of 300 seconds runs out at once, which completes the dissolution.
    client.server.switches.turnClock(300_000);
  }
  async function dissolveUnseen(game: Game) {
    // The link goes first, so the client hears nothing of the dissolution and finds out only when
    // it is back. That is why this case expects a text of its own.
    game.client.server.switches.dropLinks(game.player.uid);
    await dissolve(game);
  }

  it.each([
    { how: kick, says: '你已被移出军团' },
    { how: dissolve, says: '军团已解散' },
    { how: dissolveUnseen, says: '你已不在原来的军团中' },
  ])('closes its panels, says "$says" once and opens the list', async ({ how, says }) => {
    const game = await inLegion(DEPUTY);
    const { client, panels } = game;
    // Leaves a red point of the legion standing. It must be gone with the legion, as the last line
    // checks at home.
    ModelMgr.LegionModel.setUpdateLegionTaskStage(true);
    await client.tap('管理');
    await client.tap('军团设置');
    // Puts a helper panel over the settings, so that closing has to reach both layers as well as
    // the screen beneath.
    await client.tap('BtnBadge');
    await client.see('BadgeListPanel');
    await how(game);
    await client.see('[ANV]Iron Anvil', await client.see('LegionPanel'));
    // Tips about other things, such as the link, are filtered out; those about the legion must
    // come to exactly one.
    expect([panels(), client.tips.filter((tip) => tip.includes('军团'))]).toEqual([['MainUI', 'LegionPanel'], [says]]);
    await client.tap('BtnBack');
    expect(client.find('LegionRedPoint')).toBeUndefined();
  });

  it('beneath another screen, it goes without disturbing that', async () => {
    const game = await inLegion(MEMBER);
    const { client, panels } = game;
    UIManager.showPanel(UIPanelType.BackpackPanel);
    await client.see('BackpackPanel');
    // A legion panel now hovers over the backpack, with the legion's own screen hidden below. The
    // hovering one must close and the hidden one be dropped, and no list may open in their place.
    UIManager.showHoverPanel(UIPanelType.LegionWarPanel);
    await client.see('LegionWarPanel');
    await kick(game);
    await client.play();
    expect(panels()).toEqual(['MainUI', 'BackpackPanel']);
    // Going back leads straight home, which shows that the hidden screen is really gone.
    await client.tap('BtnBack');
    await client.see('BtnLegion');
  });
});

describe('the way in', () => {
  // Touches the legion's key at home while the server's answer is held back, so that each test
  // decides what the player is doing when `release` lets it through.
  async function askAtHome() {
    const game = await inLegion(MEMBER);
    UIManager.toHomePanel();
    await game.client.see('BtnLegion');
    const release = game.client.server.switches.hold(RoutoType.GetLegionInfo);
    await game.client.tap('BtnLegion');
    return { ...game, release };
  }

  it('waits for the end of a battle', async () => {
    const { client, panels, release } = await askAtHome();
    await sitThroughBattle(client, async () => {
      // The answer arrives in the middle of the battle. The panel may open only once the main
      // scene is back.
      release();
      await client.play();
      expect(panels()).not.toContain('MyLegionPanel');
    });
    expect(panels()).toEqual(['MainUI', 'MyLegionPanel']);
  });

  it('does not open for who has gone on', async () => {
    const { client, panels, release } = await askAtHome();
    // The player has left the screen on which he asked, so the late answer must not pull him away
    // from the new one.
    UIManager.showPanel(UIPanelType.BackpackPanel);
    await client.see('BackpackPanel');
    release();
    await client.play();
    expect(panels()).toEqual(['MainUI', 'BackpackPanel']);
  });
});
