import type { RelicExplorationReport } from '@/activity/relic/RelicExplorationReport';
import { Component } from '@/engine';
import { caption } from '@/runtime/text';
import type { Mail } from '@/social/mail/EmailModel';
import type { LetterHead } from '@/social/mail/LetterHead';
import { MailText } from '@/social/mail/MailText';
import type { Attachments } from './Attachments';

/** The course of a relic exploration, and what it has found. */
export class EmailExplorationReportLetter extends Component {
  head!: LetterHead;
  report!: RelicExplorationReport;
  attachments!: Attachments;

  load(mail: Mail): void {
    const { node } = this.report;
    const basicInfo = { name: caption(MailText.Explorers) };
    this.head.show({ title: caption(MailText.ExplorationReport), time: mail.time, basicInfo });
    this.attachments.load(mail);
    node.insets = { ...node.insets, bottom: this.attachments.topEdge };
    this.report.load(mail.expeditionReport ?? { rounds: [] });
  }
}
