/*
 * Hands the mail it is opened with to the letter it holds. The entry in PanelArgs ties this panel
 * to a whole MailInfo, so a mail as sent must go through wholeMail first.
 */
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import type { MailInfo } from '@/social/mail/messages';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { EmailReportLetter } from './EmailReportLetter';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.SharedReportPanel]: MailInfo;
  }
}

/** The report behind a bubble in a chat. */
export class SharedReportPanel extends UIPanelBase<MailInfo> {
  override opensQuietly = true;
  report!: EmailReportLetter;

  protected override onShow(mail: MailInfo): void {
    this.report.load(mail);
  }
}
