import { Component, element, prefab, Signal, type Label } from '@/engine';
import type { ShareData } from '@/social/chat/messages';
import { Body, Sign, SignButton, Well } from '@/ui/kit';
import { wordsOfShare } from '@/ui/talk';

export const ATTACHMENT_HEIGHT = 56;

/** A share that waits over the input to be sent. */
export class ShareMessageInputUI extends Component {
  label!: Label;
  readonly onClean = new Signal();
  private share: ShareData | null = null;

  show(share: ShareData): void {
    this.share = share;
    this.label.configure(wordsOfShare(share) ?? { text: '' });
    this.node.active = true;
  }

  hide(): void {
    this.share = null;
    this.node.active = false;
  }

  getData(): ShareData | null {
    return this.share;
  }
}

export const AttachmentView = element(
  prefab(ShareMessageInputUI, (attachment) => (
    <Well height={ATTACHMENT_HEIGHT} active={false}>
      <Sign sign="share" size={28} tone="light" left={18} />
      <Body ref={(label) => (attachment.label = label)} left={72} right={64} align="left" overflow="ellipsis" />
      <SignButton
        name="BtnClean"
        sign="close"
        size={28}
        tone="soft"
        right={0}
        onClick={() => attachment.onClean.emit()}
      />
    </Well>
  )),
);
