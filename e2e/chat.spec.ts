/*
 * Follows a newcomer through chat and friendship, from a first greeting to system news. Other
 * players' answers come when the server's clock is turned forward, so each step sends something,
 * turns the clock and looks for the reaction. Requests to the player are made directly on the
 * server. The steps share one session, and the friend won in the third is there for the later
 * ones.
 */
import { askFriendship } from '@server/features/social/friends/friends';
import { TALKERS } from '@server/features/social/talkers/talkers';
import { expect, test } from './support/test';

/**
 * Far enough for an answer to fall due; the clock is turned by it, so no test really waits 20
 * seconds.
 */
const ANSWER_MS = 20_000;

test('a new player greets the fleet, shows off a piece and makes a friend', async ({ game, server }) => {
  const { uid } = await game.enter(server);

  await test.step('a greeting is returned', async () => {
    await game.see('MiniChatWindowItem');
    await game.shot('chat-mini-window');
    await game.tap('BtnChat');
    await game.type('EditTalk', '大家好，新人报到！刚修好引擎，还不太会开，撞到哪位的船了请多包涵。');
    await game.tap('BtnSend');
    // The counter shows that the message has been sent before the clock moves; turned too early,
    // it would leave the answer still to come.
    await game.see(['MessagesLeft', '4']);
    server.switches.turnClock(ANSWER_MS);
    // Wants a captain's name with more text around it. "欢迎舰长12" and "舰长12你好" match, but a bare
    // "舰长12", as a sender's label might read, doesn't.
    await game.see(['Messages', /.舰长\d+|舰长\d+\D/]);
    await game.shot('chat-world');
    await game.tap(['Channels', '军团']);
    await game.see('申请加入');
    await game.shot('chat-no-legion');
    await game.tap('BtnCloseChat');
  });

  await test.step('a piece is shared from the backpack', async () => {
    await game.tap('BtnBag');
    await game.tap(['BackpackPanel', '装备']);
    await game.tap('BtnShare');
    await game.shot('chat-share-popup');
    await game.tap('世界频道');
    await game.see('ShareMessageInputUI');
    await game.shot('chat-share-waiting');
    await game.tap('BtnSend');
    // Taps the piece inside the sent message, which proves that the link in it carries the
    // details.
    await game.tap('TalkGoods');
    await game.see('EquipDetailPanel');
    await game.shot('chat-shared-piece');
    await game.tap(['EquipDetailPanel', 'BtnClose']);
  });

  await test.step('a request from the popup is accepted, and a private chat follows', async () => {
    await game.tap('BtnHead');
    await game.shot('chat-player-popup');
    await game.tap('申请好友');
    await game.see('好友申请已发出');
    await game.tap('BtnCloseChat');
    // Moves time on after the request, so that its acceptance arrives and lights the red point.
    server.switches.turnClock(ANSWER_MS);
    await game.see('FriendRedPoint');
    await game.tap('BtnFriend');
    await game.type('EditTalk', '卡关了怎么办？');
    await game.tap('BtnSend');
    await game.see(['Messages', '卡关了怎么办？']);
    server.switches.turnClock(ANSWER_MS);
    // Polled, because the lines arrive one after another and a single count could come too soon.
    await expect.poll(() => game.all(['FriendPanel', 'TalkText'])).toHaveLength(3);
    await game.shot('friends-private-chat');
  });

  await test.step('somebody is found by name, and requests are answered', async () => {
    await game.tap('添加好友');
    await game.type('SearchBox', '猫');
    await game.tap('BtnSearch');
    await game.tap('BtnApply');
    await game.see('已邀请');
    await game.shot('friends-search');
    await game.tap(['FriendAddPanel', 'BtnClose']);
    // The last three talkers ask in a single step of the server, giving the list several requests
    // to accept at once.
    server.game.step((step) => TALKERS.slice(-3).forEach((asker) => askFriendship(step, asker, uid)));
    await game.tap('BtnInvite');
    await game.see('FriendInvitePanelItem');
    await game.shot('friends-requests');
    await game.tap('全部同意');
    await game.gone('FriendInvitePanelItem');
    await game.tap(['FriendInvitePanel', 'BtnClose']);
    await game.shot('friends');
    await game.tap(['FriendPanel', 'BtnClose']);
  });

  await test.step('news finds the player', async () => {
    // Two kinds of news: the command concerns this player alone, while the console line names no
    // player.
    server.command(uid, 'give equip 10001');
    server.console.run('luck');
    await game.see(['MessageTips', /获得装备/]);
    await game.see('BroastMessagePanel');
    // Lets the notices move on for a moment, so that the shot shows them in place.
    await game.skip(3.5);
    await game.shot('notices');
    await game.tap('BtnDungeonPanel');
    await game.see(['WarRoomPanel', 'MiniChatWindowItem']);
    await game.shot('chat-war-room');
    await game.tap(['WarRoomPanel', 'BtnChat']);
    await game.tap(['Channels', '系统']);
    await game.see('ChatItemSystemInfo');
    await game.shot('chat-system');
  });
});
