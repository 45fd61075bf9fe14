/*
 * Shows a shared battle report as a line in a chat, worded by its title, and opens the report in a
 * panel. The line, its brief form and the preview of an attachment all go through titleOf, so they
 * read alike.
 */
import type { ChatMsgType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { TalkBody } from '@/social/chat/messages';
import type { SentMail } from '@/social/mail/messages';
import { wholeMail } from '@/social/mail/rules/mails';
import { TalkLine, talkLinePrefab, type TalkLook, type Words } from '@/ui/talk';
import { UIManager } from '@/ui/UIManager';
import { titleOfReport } from './titles';

type SharedReport = TalkBody<ChatMsgType.BATTLE_REPORT>;

const COLOUR = '#EDD324';

/**
 * wholeMail fills in what the sent mail leaves out, such as address 0. A mail without a report
 * gives empty words.
 */
function titleOf(mail: SentMail): Words {
  const { report } = wholeMail(mail);
  return { text: report ? titleOfReport(report).NormalText : '', color: COLOUR };
}

/** A battle report that somebody shows. */
class TalkReport extends TalkLine<SharedReport> {
  protected wordsOf({ info }: SharedReport): Words {
    return titleOf(info);
  }

  protected override open({ info }: SharedReport): void {
    UIManager.showHoverPanel(UIPanelType.SharedReportPanel, wholeMail(info));
  }
}

export const reportTalkLook: TalkLook<ChatMsgType.BATTLE_REPORT> = {
  item: talkLinePrefab(TalkReport),
  inBrief: ({ info }) => titleOf(info),
  // Here only the id is known, so the mail comes from the player's own mailbox; if none is found,
  // that empty result is passed on.
  attached({ mailId }) {
    const mail = ModelMgr.EmailModel.getEmailData(mailId);
    return mail && titleOf(mail);
  },
};
