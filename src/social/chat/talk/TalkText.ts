/*
 * Shows what a player typed in white, with one function giving the words for both the bubble and
 * the one-line brief.
 */
import type { ChatMsgType } from '@/runtime/config/CommonEnum';
import { WHITE } from '@/runtime/looks';
import { TalkLine, talkLinePrefab, type TalkLook, type Words } from '@/ui/talk';

const wordsOf = ({ text }: { text: string }): Words => ({ text, color: WHITE });

class TalkText extends TalkLine<{ text: string }> {
  protected readonly wordsOf = wordsOf;
}

export const textLook: TalkLook<ChatMsgType.TEXT> = { item: talkLinePrefab(TalkText), inBrief: wordsOf };
