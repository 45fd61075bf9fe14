import { Component, element, prefab, Sprite, type EditBox } from '@/engine';
import { ChatMsgType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { ChatText } from '@/social/chat/ChatText';
import type { ShareData, TalkContent, TalkKind } from '@/social/chat/messages';
import { MAX_TEXT_LENGTH } from '@/social/chat/rules/talk';
import { Input, Pressable, PrimaryButton } from '@/ui/kit';
import { SpeakView, type MainChatSpeakCtrl } from './MainChatSpeakCtrl';
import { ATTACHMENT_HEIGHT, AttachmentView, type ShareMessageInputUI } from './ShareMessageInputUI';

const { TEXT, VOICE } = ChatMsgType;

const BAR_HEIGHT = 64;
const SEND_WIDTH = 132;
const FIELD = { left: 72, right: SEND_WIDTH + 12, bottom: 0, height: BAR_HEIGHT };
const MODE_ICONS = { toText: 'Speak/Speak_icon_jianpan', toVoice: 'Speak/Speak_icon_yuying02' };

/** Where the player writes, holds to talk, or has a share waiting. */
export class TalkInput extends Component {
  editBox!: EditBox;
  speak!: MainChatSpeakCtrl;
  attachment!: ShareMessageInputUI;
  modeIcon!: Sprite;
  /** Tells whether the message went out. */
  send: (kind: TalkKind, content: TalkContent) => boolean = () => false;
  /** A channel, or a commander's uid. */
  private addressee = 0;
  /** Whoever the message on its way is for. */
  private sentTo = 0;
  private readonly drafts = new Map<number, string>();

  /** What has been typed stays with the one for whom it was written. */
  writeTo(addressee: number): void {
    if (addressee === this.addressee) return;
    this.drafts.set(this.addressee, this.editBox.text);
    this.addressee = addressee;
    this.editBox.text = this.drafts.get(addressee) ?? '';
  }

  attach(share: ShareData): void {
    this.switchChatMode(TEXT);
    this.attachment.show(share);
    this.node.height = BAR_HEIGHT + 8 + ATTACHMENT_HEIGHT;
  }

  /** Either mode drops a share. */
  switchChatMode(mode: typeof TEXT | typeof VOICE): void {
    this.editBox.node.active = mode === TEXT;
    this.speak.node.active = mode === VOICE;
    this.modeIcon.frame = mode === VOICE ? MODE_ICONS.toText : MODE_ICONS.toVoice;
    this.attachment.hide();
    this.node.height = BAR_HEIGHT;
  }

  /** The server has taken the text. */
  clearText(): void {
    if (this.sentTo === this.addressee) this.editBox.text = '';
    else this.drafts.delete(this.sentTo);
  }

  onBtnEventSwtichMode(): void {
    this.switchChatMode(this.speak.node.active ? TEXT : VOICE);
  }

  /** A share goes in place of the text. The text stays until the server has taken it. */
  onBtnEventSend(): void {
    const share = this.attachment.getData();
    const { text, node } = this.editBox;
    if (share) {
      if (this.sendOff(share.Type, share.Value)) this.switchChatMode(TEXT);
    } else if (node.active && text !== '') this.sendOff(TEXT, { text });
  }

  private sendOff(kind: TalkKind, content: TalkContent): boolean {
    const isSent = this.send(kind, content);
    if (isSent) this.sentTo = this.addressee;
    return isSent;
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
        onSubmit={() => input.onBtnEventSend()}
      />
      <SpeakView ref={(speak) => (input.speak = speak)} {...FIELD} active={false} />
      <PrimaryButton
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
