/*
 * Shows messages of differing heights in a scrolling list over an input. Its owner hands them in
 * through `show` and `append`, and the list asks `heightOf` for the size of each row, which is
 * measured on a hidden template and remembered. What the player writes goes the other way, from
 * the input through `sendFromEnd` to `send`, a field that refuses everything until it is replaced.
 * Changes to the list or to the input's height keep the view at the end only if it was there
 * before.
 */
import { Component, element, lerp, prefab, progress, tween, type Label, type Node } from '@/engine';
import { ChatItemPrefabType } from '@/runtime/config/ClientEnum';
import { ChatMsgType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { enumValues } from '@/runtime/rules/enums';
import { TalkInputView, type TalkInput } from '@/social/chat/input/TalkInput';
import type { Spoken, TalkContent, TalkKind } from '@/social/chat/messages';
import { EmptyHint, grid } from '@/ui/kit';
import { ScrollList, type ShortScrollContent } from '@/ui/list';
import { chatItemSystemInfoPrefab, type ChatItemSystemInfo } from './ChatItemSystemInfo';
import { chatItemTalkPrefab, type ChatItemTalk } from './ChatItemTalk';

/** In the order of `ChatItemPrefabType`. */
const ROW_KINDS = [chatItemTalkPrefab(true), chatItemTalkPrefab(false), chatItemSystemInfoPrefab];

const GLIDE_SECONDS = 0.1;

const SHOWN_KINDS: readonly number[] = enumValues(ChatMsgType).filter((kind) => kind !== ChatMsgType.NONE);

/**
 * Kinds that the enum lacks, and NONE, get no row, so both `show` and `append` pass over them.
 */
const hasRow = ({ msgType }: Spoken) => SHOWN_KINDS.includes(msgType);

function rowKindOf({ msgType, basicInfo }: Spoken): ChatItemPrefabType {
  // Settled before the sender is looked at, since an announcement's `basicInfo` tells nothing.
  if (msgType === ChatMsgType.ANNOUNCEMENT) return ChatItemPrefabType.ChatItemSystemInfo;
  const isOwn = basicInfo.uid === ModelMgr.PlayerModel.getBasicInfo().uid;
  return isOwn ? ChatItemPrefabType.ChatItemTalkSelf : ChatItemPrefabType.ChatItemTalkOther;
}

/** Messages over an input: a channel, or a private talk. */
export class Conversation extends Component {
  list!: ShortScrollContent<Spoken>;
  input!: TalkInput;
  emptyHint!: Node;
  emptyLabel!: Label;
  send: TalkInput['send'] = () => false;
  /** A hidden row of each kind, on which a message is measured. */
  templates: readonly (ChatItemTalk | ChatItemSystemInfo)[] = [];
  /** By a message's body, which is read once and then stays the same object. */
  private readonly heights = new WeakMap<object, number>();

  /** Shows the newest. The same messages again stay where they are read. */
  show(messages: readonly Spoken[], whenEmpty: string): void {
    const before = this.list.getDataList();
    const shown = messages.filter(hasRow);
    // Compares the bodies by identity and in order. One message more, or a body that was parsed
    // again, counts as a change and moves the view to the end.
    const isSame = shown.length === before.length && shown.every(({ body }, i) => body === before[i]?.data.body);
    this.list.fill(shown);
    if (!isSame) this.jumpToEnd();
    this.emptyLabel.text = whenEmpty;
    // Counts the rows and not the given messages, so a talk with nothing but kinds that have no
    // row still shows the hint.
    this.emptyHint.active = this.list.getItemCount() === 0;
  }

  jumpToEnd(): void {
    const { scrollView } = this.list;
    scrollView.scrollTo({ y: scrollView.maxOffset.y });
  }

  /** The list follows while it is at its end, and stands still while the player reads further up. */
  append(message: Spoken, most: number): void {
    if (!hasRow(message)) return;
    // `isAtEnd` and the offset are read before the push, which moves the end away from a player
    // who was there.
    const { list, isAtEnd } = this;
    const offset = list.scrollView.offset.y;
    list.push(list.entryOf(message));
    // At most one row goes for each that comes: with `most` at 100, the 101st message drops the
    // oldest.
    const dropped = list.getItemCount() > most ? list.shift() : undefined;
    if (!dropped) list.resizeContentSize();
    // Dropping a row 120 high pulls the rest up by 120, so a player reading at offset 500 is moved
    // to 380 and sees the same lines.
    if (isAtEnd) this.jumpToEnd();
    else if (dropped) list.scrollView.scrollTo({ y: offset - dropped.size });
    this.emptyHint.active = false;
  }

  /** The list glides to where the message will come. The end may move on meanwhile. */
  sendFromEnd(kind: TalkKind, content: TalkContent): boolean {
    if (!this.send(kind, content)) return false;
    const { scrollView } = this.list;
    const from = scrollView.offset.y;
    // Asks for the end at each step. From 200, a share of 0.5 gives 250 while the end is at 300,
    // but 300 once a new message has moved it to 400.
    const glide = (share: number) => scrollView.scrollTo({ y: lerp(from, scrollView.maxOffset.y, share) });
    tween(this.node, progress(GLIDE_SECONDS, glide));
    return true;
  }

  heightOf(message: Spoken): number {
    const height = this.heights.get(message.body) ?? this.measure(message);
    // The keys are held weakly, so a height goes once nothing else holds the message's body.
    this.heights.set(message.body, height);
    return height;
  }

  protected override onAttach(): void {
    this.node.on('childrenchange', () => this.makeRoomForInput());
    this.makeRoomForInput();
  }

  private get isAtEnd(): boolean {
    const { offset, maxOffset } = this.list.scrollView;
    // Less than one unit short still counts as the end: with a maximum of 500, 499.5 does and 499
    // does not.
    return offset.y > maxOffset.y - 1;
  }

  private measure(message: Spoken): number {
    const template = this.templates[rowKindOf(message)];
    template?.fitTo(message);
    return template?.node.height ?? 0;
  }

  /** The input grows with a share that waits over it. */
  private makeRoomForInput(): void {
    // `isAtEnd` is read before the inset changes, because the new inset moves the end.
    const { list, input, isAtEnd } = this;
    const bottom = input.node.active ? input.node.height + grid.gap : 0;
    if (bottom === list.node.insets?.bottom) return;
    list.node.insets = { ...list.node.insets, bottom };
    if (isAtEnd) this.jumpToEnd();
  }
}

export const ConversationView = element(
  prefab(Conversation, (talk) => {
    // Must keep the order of `ROW_KINDS`, since `measure` picks a template by its
    // `ChatItemPrefabType` as an index.
    talk.templates = ROW_KINDS.map((kind) => kind.instantiate());
    return (
      <node>
        <node active={false}>{talk.templates.map(({ node }) => node)}</node>
        <ScrollList<Spoken>
          ref={(list) => (talk.list = list)}
          name="Messages"
          row={ROW_KINDS}
          kindOf={rowKindOf}
          sizeOf={(message) => talk.heightOf(message)}
          needShowNum={6}
          fill
        />
        <EmptyHint ref={(hint) => (talk.emptyHint = hint)} labelRef={(label) => (talk.emptyLabel = label)} y={32} />
        <TalkInputView
          ref={(input) => (talk.input = input)}
          send={(kind, content) => talk.sendFromEnd(kind, content)}
          left={0}
          right={0}
          bottom={0}
        />
      </node>
    );
  }),
);
