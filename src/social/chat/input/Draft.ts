import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import type { ShareData } from '@/social/chat/messages';
import { MAX_TEXT_LENGTH } from '@/social/chat/rules/talk';
import { wordsOfShare } from '@/ui/talk';

interface Message {
  text: string;
  isUnderWay: boolean;
}

/** What the player says in one talk. It leaves as it is sent, and comes back if it is not taken. */
export class Draft {
  text = '';
  /** Goes in place of the text, which stays. */
  share: ShareData | null = null;
  /** What is not back in the text, the oldest first. */
  private readonly sent: Message[] = [];

  /** `ask` tells whether it went out. */
  send(ask: (onEnd: (isTaken: boolean) => void) => boolean): boolean {
    const { share, text } = this;
    const message = { text: share ? '' : text, isUnderWay: true };
    const isSent = ask((isTaken) => {
      message.isUnderWay = false;
      if (isTaken) message.text = '';
      // What he no longer has would be refused each time, and his words would wait behind it.
      else if (share && wordsOfShare(share)) this.share ??= share;
      EventMgr.emit(CustomEvents.DraftChanged);
    });
    if (!isSent) return false;
    this.sent.push(message);
    if (share) this.share = null;
    else this.text = '';
    return true;
  }

  /** What was not taken stands in front, in its order: once nothing is under way, and as far as there is room. */
  takeBack(): string {
    const { sent, text } = this;
    if (sent.some(({ isUnderWay }) => isUnderWay)) return text;
    let front = '';
    while (sent[0] && (front + sent[0].text + text).length <= MAX_TEXT_LENGTH) front += sent.shift()?.text;
    return (this.text = front + text);
  }
}
