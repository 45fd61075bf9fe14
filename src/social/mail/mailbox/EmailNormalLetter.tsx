import { Component, element, escapeMarkup, prefab, trustMarkup, type RichText, type ScrollView } from '@/engine';
import { MailType } from '@/runtime/config/CommonEnum';
import type { Mail } from '@/social/mail/EmailModel';
import { HEAD_HEIGHT, LetterHeadView, type LetterHead } from '@/social/mail/LetterHead';
import { RichParagraph, ScrollArea } from '@/ui/kit';
import { AttachmentsView, type Attachments } from './Attachments';

/** A letter of a player or of the server. */
export class EmailNormalLetter extends Component {
  head!: LetterHead;
  page!: ScrollView;
  words!: RichText;
  attachments!: Attachments;

  load(mail: Mail): void {
    const words = mail.mailType === MailType.NORMAL ? escapeMarkup(mail.text) : trustMarkup(mail.text);
    if (words !== this.words.text) this.page.scrollTo({ y: 0 });
    this.head.show(mail);
    this.words.text = words;
    this.attachments.load(mail);
    this.page.node.insets = { ...this.page.node.insets, bottom: this.attachments.topEdge };
  }
}

export const NormalLetterView = element(
  prefab(EmailNormalLetter, (letter) => (
    <node fill>
      <LetterHeadView ref={(head) => (letter.head = head)} />
      <ScrollArea ref={(page) => (letter.page = page)} name="Page" left={0} right={0} top={HEAD_HEIGHT + 8} bottom={0}>
        <RichParagraph ref={(text) => (letter.words = text)} left={0} right={8} />
      </ScrollArea>
      <AttachmentsView ref={(part) => (letter.attachments = part)} />
    </node>
  )),
);
