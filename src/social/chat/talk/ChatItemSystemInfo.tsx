/*
 * Shows an announcement and its date in a row that grows with the text. `setData` fills a visible
 * row and goes through `fitTo`, which alone serves to measure a hidden one, so both come to the
 * same height.
 */
import { Component, prefab, type Label, type RichText } from '@/engine';
import { ChatMsgType } from '@/runtime/config/CommonEnum';
import type { Spoken } from '@/social/chat/messages';
import { Caption, RichParagraph, Sign, Well } from '@/ui/kit';
import { timeOf } from './looks';

const TEXT = { left: 64, top: 40, width: 496 };
const BELOW_TEXT = 20;

/** An announcement. */
export class ChatItemSystemInfo extends Component {
  text!: RichText;
  date!: Label;

  setData(message: Spoken): void {
    this.date.text = timeOf(message);
    this.fitTo(message);
  }

  /** Shows only what the row's height depends on. */
  fitTo(message: Spoken): void {
    if (message.msgType !== ChatMsgType.ANNOUNCEMENT) return;
    this.text.text = message.body.text;
    // Reads the paragraph's height, so the text must be set first: 60 high makes a row of 40 + 60
    // + 20 = 120.
    this.node.height = TEXT.top + this.text.node.height + BELOW_TEXT;
  }
}

export const chatItemSystemInfoPrefab = prefab(ChatItemSystemInfo, (row) => (
  <node left={0} right={12}>
    <Well fill bottom={8} />
    <Sign sign="notice" size={28} tone="warm" left={18} top={14} />
    <Caption ref={(label) => (row.date = label)} left={TEXT.left} top={14} />
    <RichParagraph ref={(text) => (row.text = text)} tone="text" {...TEXT} />
  </node>
));
