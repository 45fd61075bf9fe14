/*
 * Builds the friends window: contacts on the left with two keys beneath them, and the conversation
 * with the chosen partner on the right. The panel gets refs to both halves, so a choice in the
 * list can be turned into a partner label and a talk. Messages go the other way, from the
 * conversation's send callback into panel.send.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { ConversationView } from '@/social/chat/talk/Conversation';
import type { LiaisonData } from '@/social/friends/ContactGroup';
import { friendListItemPrefab } from '@/social/friends/FriendListItem';
import { friendListTitlePrefab } from '@/social/friends/FriendListTitle';
import { FriendPanel } from '@/social/friends/FriendPanel';
import { FriendText } from '@/social/friends/FriendText';
import { Divider, EmptyHint, grid, Heading, HelpButtonView, HoverFrame, RedPointView, SecondaryButton } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

const HELP = 9771001;
const TOP = grid.popupHead;
/**
 * Also fixes where the conversation begins, so widening the list narrows the talk.
 */
const LIST_WIDTH = 400;
/**
 * Insets shared by the conversation and the tip's node, so the tip centres over the talk. With a
 * padding of 32, left would be 400 + 64 = 464.
 */
const TALK = { left: LIST_WIDTH + 2 * grid.padding, right: grid.padding, top: TOP, bottom: grid.margin };
const KEY = { height: 64, bottom: grid.margin, textSize: 24 };

/**
 * kindOf returns the entry's Type as an index into the row array: 0 picks the title prefab, 1 the
 * friend prefab. The array order must therefore follow the values of Type.
 */
export default prefab(FriendPanel, (panel) => (
  <HoverFrame
    ref={(body) => (panel.CutscenesNode = body)}
    veilRef={(veil) => (panel.TouchLayer = veil)}
    width={1104}
    height={672}
    title={caption(UIText.Friends)}
    besideTitle={<HelpButtonView jumpId={HELP} />}
    onClose={() => panel.close()}
  >
    <ScrollList<LiaisonData>
      ref={(list) => (panel.contacts = list)}
      name="Contacts"
      row={[friendListTitlePrefab, friendListItemPrefab]}
      kindOf={({ Type }) => Type}
      space={2}
      width={LIST_WIDTH}
      left={grid.padding}
      top={TOP}
      bottom={104}
    />
    <SecondaryButton
      name="BtnAddFriend"
      sign="add"
      text={caption(FriendText.AddFriend)}
      {...KEY}
      width={228}
      left={grid.padding}
      onClick={() => panel.onBtnEventAddFriend()}
    />
    <SecondaryButton
      name="BtnInvite"
      text={caption(FriendText.Requests)}
      {...KEY}
      width={160}
      left={272}
      onClick={() => panel.onBtnEventInvite()}
    >
      <RedPointView ref={(point) => (panel.requestsPoint = point)} />
    </SecondaryButton>
    <Heading ref={(label) => (panel.partnerLabel = label)} name="Partner" left={TALK.left} top={30} />
    <Divider left={TALK.left} right={TALK.right} top={TOP - 8} />
    <ConversationView
      ref={(talk) => (panel.talk = talk)}
      send={(kind, content) => panel.send(kind, content)}
      {...TALK}
    />
    <node {...TALK}>
      <EmptyHint ref={(tip) => (panel.tip = tip)} labelRef={(label) => (panel.tipLabel = label)} />
    </node>
  </HoverFrame>
));
