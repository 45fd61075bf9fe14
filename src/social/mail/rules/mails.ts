import { MailListType, MailType, WinLevel, type MailTemplateId } from '@/runtime/config/CommonEnum';
import type { MailInfo, SentMail } from '@/social/mail/messages';

/** A list keeps more only as long as they are unread or hold goods. */
export const MAILS_PER_LIST = 300;
/** Beyond this the unread go too: all lists must fit into the login's one message. */
export const MAILS_AT_MOST = 400;

const LETTER_TEXTS = 9900000;

const LISTS: Partial<Record<MailType, MailListType>> = {
  [MailType.NORMAL]: MailListType.NORMAL,
  [MailType.REPORT]: MailListType.BATTLE,
  [MailType.BATTLE_REPORT]: MailListType.BATTLE,
  [MailType.EXPEDITION_REPORT]: MailListType.BATTLE,
  [MailType.SYSTEM]: MailListType.SYSTEM,
};

/** Where a mail is filed when it comes. */
export const listOfType = (type: MailType): MailListType => LISTS[type] ?? MailListType.COLLECT;

/** The text id of the title and the words of one of the server's letters. */
export const textOfLetter = (templateId: MailTemplateId): number => LETTER_TEXTS + templateId;

export const wholeMail = ({ report, ...mail }: SentMail): MailInfo => ({
  rewards: [],
  equipInfos: [],
  title: '',
  text: '',
  ifLegionNotice: false,
  ...mail,
  ...(report && { report: { rewards: [], address: 0, ...report } }),
});

export const hasAttachments = ({ rewards, equipInfos }: MailInfo): boolean => rewards.length + equipInfos.length > 0;

export const isDealtWith = ({ read, reward }: MailInfo): boolean => read && reward;

/** The outcome as the other side saw it. */
export function reversed(outcome: WinLevel): WinLevel {
  if (outcome === WinLevel.LEFT_VICTORY) return WinLevel.LEFT_FAIL;
  return outcome === WinLevel.LEFT_FAIL ? WinLevel.LEFT_VICTORY : outcome;
}
