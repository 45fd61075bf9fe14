/*
 * Draws a player's message with head, name, badges, date and a bubble whose content depends on the
 * kind of message. `setData` fills the whole row and ends in `fitTo`, which swaps the content and
 * sets the height; a hidden row used for measuring needs `fitTo` alone. Content items are kept by
 * kind, so a reused row switches between them instead of building them again.
 */
import { Component, prefab, type Label, type Node, type RichText } from '@/engine';
import { ChatMsgType } from '@/runtime/config/CommonEnum';
import type { Spoken, Talk, TalkBody, TalkKind } from '@/social/chat/messages';
import { Caption, RichBody, Row } from '@/ui/kit';
import { convertToCommonFrameString, PlayerHead, type CommonHead } from '@/ui/player';
import { createTalkContentItem, type TalkItem } from '@/ui/talk';
import { UIManager } from '@/ui/UIManager';
import { BadgesView, type Badges } from './Badges';
import { SENDER_COLOUR, timeOf } from './looks';

const HEAD = { width: 72, height: 75, top: 8 };
const BUBBLE = { top: 40, beside: HEAD.width + 8, below: 14 };
const LEAST_HEIGHT = 100;

/** A player's message: his head, his name and his bubble. */
export class ChatItemTalk extends Component {
  head!: CommonHead;
  nameText!: RichText;
  badges!: Badges;
  date!: Label;
  talkArea!: Node;
  isSelf = false;
  /**
   * Null marks a kind for which no item was made; `itemOf` asks for it again the next time.
   */
  private readonly items = new Map<TalkKind, TalkItem<TalkBody> | null>();
  private message: Spoken | null = null;

  setData(message: Spoken): void {
    const { name, legionCodeName, headId, militaryRank } = message.basicInfo;
    this.message = message;
    this.head.load({ HeadID: headId, MilitaryRankID: militaryRank });
    this.nameText.text = convertToCommonFrameString(name, legionCodeName, SENDER_COLOUR);
    this.badges.show(message.basicInfo);
    this.date.text = timeOf(message);
    this.fitTo(message);
  }

  /** Shows only what the row's height depends on. */
  fitTo(message: Spoken): void {
    // A voice has nothing to show here, and null hides whatever an earlier message left in the
    // bubble.
    const isTalk = message.msgType !== ChatMsgType.VOICE && message.msgType !== ChatMsgType.ANNOUNCEMENT;
    this.showContent(isTalk ? message : null);
    // Content 30 high needs 40 + 30 + 14 = 84 and so gets the least height of 100; content 60 high
    // gets 114.
    this.node.height = Math.max(LEAST_HEIGHT, BUBBLE.top + this.talkArea.height + BUBBLE.below);
  }

  onBtnEventHead(): void {
    // Only `setData` keeps the message, so a row that was merely measured has none.
    if (!this.message) return;
    const WorldPosition = this.head.node.toWorld();
    UIManager.CommonTipsManager.showInteractivePanel({ PlayerInfo: this.message.basicInfo, WorldPosition });
  }

  protected override onAttach(): void {
    if (!this.isSelf) this.head.setClickEvent(() => this.onBtnEventHead());
  }

  private showContent(talk: Talk | null): void {
    const shown = talk && this.itemOf(talk.msgType);
    for (const item of this.items.values()) if (item) item.node.active = item === shown;
    if (talk) shown?.load({ Content: talk.body, IsSelf: this.isSelf });
  }

  private itemOf(kind: TalkKind): TalkItem<TalkBody> | null {
    const item = this.items.get(kind) ?? createTalkContentItem(kind);
    // A new item has no parent yet; a kept one is in the bubble already.
    if (item && !item.node.parent) this.talkArea.addChild(item.node);
    this.items.set(kind, item);
    return item;
  }
}

/** The player's own messages are mirrored to the right. */
export const chatItemTalkPrefab = (isSelf: boolean) =>
  prefab(ChatItemTalk, (row) => {
    // Measures from the head's side: `from(80)` is `right: 80` in the player's own row and `left:
    // 80` in another's.
    const from = (distance: number) => (isSelf ? { right: distance } : { left: distance });
    // Listed from the head outwards. The player's own row reverses the order, which keeps the
    // badges next to the head.
    const sender = [
      <BadgesView ref={(badges) => (row.badges = badges)} />,
      <RichBody ref={(text) => (row.nameText = text)} size={20} maxWidth={280} overflow="shrink" />,
      <Caption ref={(label) => (row.date = label)} />,
    ];
    row.isSelf = isSelf;
    return (
      <node left={0} right={12} height={LEAST_HEIGHT}>
        <PlayerHead ref={(head) => (row.head = head)} name="BtnHead" {...HEAD} {...from(0)} />
        <Row top={HEAD.top} height={26} {...from(BUBBLE.beside + 8)}>
          {isSelf ? sender.reverse() : sender}
        </Row>
        <Row ref={(area) => (row.talkArea = area)} top={BUBBLE.top} {...from(BUBBLE.beside)} />
      </node>
    );
  });
