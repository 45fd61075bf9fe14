/*
 * Draws one chat message as a single line: a channel tag, the sender's name and the content in
 * brief. `setData` fills the three texts that the prefab's refs hand to the component. The brief
 * comes from `inBrief`, which words voices and announcements itself and leaves the other kinds to
 * their own look.
 */
import { Component, element, NineSlice, prefab, type Label, type RichText } from '@/engine';
import { ChatMsgType } from '@/runtime/config/CommonEnum';
import { WHITE } from '@/runtime/looks';
import { caption } from '@/runtime/text';
import { CHANNEL_LOOKS } from '@/social/chat/channelLooks';
import { ChatText } from '@/social/chat/ChatText';
import type { ChatMsgInfo } from '@/social/chat/messages';
import { SENDER_COLOUR } from '@/social/chat/talk/looks';
import { Amount, OUTLINE, RichBody, Row } from '@/ui/kit';
import { convertToCommonFrameString } from '@/ui/player';
import { lookOf, type Words } from '@/ui/talk';

/** No wider than a dungeon's details, which lie over the window in the war room. */
const ROW = { width: 424, height: 28 };
const TAG_WIDTH = 52;
const GAP = 6;

/**
 * A kind without a look yields undefined, which `setData` has to bear.
 */
function inBrief(message: ChatMsgInfo): Words | undefined {
  if (message.msgType === ChatMsgType.VOICE) return { text: caption(ChatText.Voice), color: WHITE };
  if (message.msgType === ChatMsgType.ANNOUNCEMENT) return { text: message.body.text, color: WHITE };
  return lookOf(message.msgType)?.inBrief(message.body);
}

/** A message in one line. */
export class MiniChatWindowItem extends Component {
  channel!: Label;
  nameText!: RichText;
  content!: Label;
  /**
   * Null until the first `setData`, so a new row matches no message when the window compares them
   * by identity.
   */
  message: ChatMsgInfo | null = null;

  setData(message: ChatMsgInfo): void {
    const speaker = message.msgType === ChatMsgType.ANNOUNCEMENT ? undefined : message.basicInfo;
    const { text, color = WHITE } = CHANNEL_LOOKS[message.channelType] ?? {};
    this.message = message;
    this.channel.configure({ text: caption(text), color });
    this.nameText.text = convertToCommonFrameString(
      speaker && `${speaker.name}:`,
      speaker?.legionCodeName,
      SENDER_COLOUR,
    );
    // What the tag, the name and two gaps leave of the row: a name 100 wide leaves 424 - 52 - 100
    // - 12 = 260. The name's text must be set before this, as its width is read here.
    const maxWidth = ROW.width - TAG_WIDTH - this.nameText.node.width - 2 * GAP;
    // The default text comes first: words from `inBrief` replace it, and if there are none it
    // still clears the words of the row's previous message.
    this.content.configure({ text: '', ...inBrief(message), maxWidth });
  }
}

export const MiniChatRow = element(
  prefab(MiniChatWindowItem, (item) => (
    <Row {...ROW} gap={GAP}>
      <NineSlice frame="Common/Common_bg_liaotian_pingdao_di02" width={TAG_WIDTH} height={26}>
        <Amount ref={(label) => (item.channel = label)} bold={false} />
      </NineSlice>
      <RichBody ref={(text) => (item.nameText = text)} size={20} outline={OUTLINE} maxWidth={240} overflow="shrink" />
      <Amount ref={(label) => (item.content = label)} bold={false} overflow="ellipsis" />
    </Row>
  )),
);
