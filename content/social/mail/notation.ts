import type { MailTemplateId } from '@/runtime/config/CommonEnum';
import { textOfLetter } from '@/social/mail/rules/mails';
import { texts, titled, type Rows } from '@content/define';

/** The words of one of the server's letters, a paragraph a line. "{0}" … are its `params`; the title holds no markup. */
export const letter = (templateId: MailTemplateId, title: string, ...lines: string[]): Rows =>
  texts({ [textOfLetter(templateId)]: titled(title, ...lines) });

/** A name or a number that stands out of the letter. */
export const lit = (value: string): string => `<color=#17d7f4>${value}</color>`;
