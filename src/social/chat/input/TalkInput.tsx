import { element, prefab, Sprite, type EditBox } from '@/engine';
import { ChatMsgType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { caption } from '@/runtime/text';
import { ChatText } from '@/social/chat/ChatText';
import type { ShareData, TalkContent, TalkKind } from '@/social/chat/messages';
import { MAX_TEXT_LENGTH } from '@/social/chat/rules/talk';
import { Input, Pressable, PrimaryButton, type Key } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { Draft } from './Draft';
import { SpeakView, type MainChatSpeakCtrl } from './MainChatSpeakCtrl';
import { ATTACHMENT_HEIGHT, AttachmentView, type ShareMessageInputUI } from './ShareMessageInputUI';

const { TEXT, VOICE } = ChatMsgType;

const BAR_HEIGHT = 64;
const SEND_WIDTH = 132;
const FIELD = { left: 72, right: SEND_WIDTH + 12, bottom: 0, height: BAR_HEIGHT };
const LONGEST_TAP_SECONDS = 0.5;
const MODE_ICONS = { toText: 'Speak/Speak_icon_jianpan', toVoice: 'Speak/Speak_icon_yuying02' };

/** Where the player writes, holds to talk, or has a share waiting. */
export class TalkInput extends Piece {
  editBox!: EditBox;
  speak!: MainChatSpeakCtrl;
  attachment!: ShareMessageInputUI;
  modeIcon!: Sprite;
  sendKey!: Key;
  /** Tells whether the message went out. */
  send: (kind: TalkKind, content: TalkContent) => boolean = () => false;
  protected override readonly refreshOn = [CustomEvents.DraftChanged];
  private draft = new Draft();
  /** For whoever is picked by the time that it is sent. */
  private attached: ShareData | null = null;

  /** Whoever is writing is left alone. */
  protected override refresh(): void {
    if (!this.editBox.isEditing) this.draw();
  }

  writeOn(draft: Draft): void {
    if (draft === this.draft) return;
    this.draft = draft;
    this.draw();
  }

  onTyped(text: string): void {
    this.draft.text = text;
  }

  /** The tap on 发送 that closes the field means the text as it stands there. */
  onClosed(): void {
    this.scheduleOnce(() => this.refresh(), LONGEST_TAP_SECONDS);
  }

  attach(share: ShareData): void {
    this.switchChatMode(TEXT);
    this.attached = share;
    this.draw();
  }

  /** Either mode drops a share. */
  switchChatMode(mode: typeof TEXT | typeof VOICE): void {
    this.editBox.node.active = mode === TEXT;
    this.speak.node.active = mode === VOICE;
    this.modeIcon.frame = mode === VOICE ? MODE_ICONS.toText : MODE_ICONS.toVoice;
    this.attached = this.draft.share = null;
    this.draw();
  }

  onBtnEventSwtichMode(): void {
    this.switchChatMode(this.speak.node.active ? TEXT : VOICE);
  }

  onBtnEventSend(): void {
    const { draft, share } = this;
    const { text, node } = this.editBox;
    if (share) {
      this.attached = null;
      draft.share = share;
      this.send(share.Type, share.Value);
      // Whoever taps on doesn't mean the words that stay.
      if (text !== '') this.sendKey.closeUntilRest();
    } else if (node.active && text !== '') this.send(TEXT, { text });
    this.draw();
  }

  private get share(): ShareData | null {
    return this.attached ?? this.draft.share;
  }

  private draw(): void {
    const { attachment, editBox, sendKey, share } = this;
    const text = this.draft.takeBack();
    const [next, last] = [share ?? text, attachment.getData() ?? editBox.text];
    // A quick second tap doesn't mean what has only just come there.
    if (next !== '' && next !== last) sendKey.node.dataId = (sendKey.node.dataId ?? 0) + 1;
    editBox.text = text;
    if (share) attachment.show(share);
    else attachment.hide();
    this.node.height = BAR_HEIGHT + (share ? 8 + ATTACHMENT_HEIGHT : 0);
  }
}

export const TalkInputView = element(
  prefab(TalkInput, (input) => (
    <node height={BAR_HEIGHT}>
      <AttachmentView
        ref={(attachment) => (input.attachment = attachment)}
        left={0}
        right={0}
        top={0}
        onClean={() => input.switchChatMode(TEXT)}
      />
      <Pressable name="BtnMode" width={64} height={64} left={0} bottom={0} onClick={() => input.onBtnEventSwtichMode()}>
        <Sprite ref={(icon) => (input.modeIcon = icon)} frame={MODE_ICONS.toVoice} width={44} height={44} />
      </Pressable>
      <Input
        ref={(box) => (input.editBox = box)}
        name="EditTalk"
        {...FIELD}
        placeholder={caption(ChatText.InputHint)}
        maxLength={MAX_TEXT_LENGTH}
        onChange={(text) => input.onTyped(text)}
        onFocus={(focused) => focused || input.onClosed()}
        onSubmit={() => input.onBtnEventSend()}
      />
      <SpeakView ref={(speak) => (input.speak = speak)} {...FIELD} active={false} />
      <PrimaryButton
        ref={(key) => (input.sendKey = key)}
        name="BtnSend"
        text={caption(ChatText.Send)}
        width={SEND_WIDTH}
        height={BAR_HEIGHT}
        right={0}
        bottom={0}
        onClick={() => input.onBtnEventSend()}
      />
    </node>
  )),
);
