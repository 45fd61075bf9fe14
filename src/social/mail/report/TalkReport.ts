import type { ChatMsgType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { TalkBody } from '@/social/chat/messages';
import type { MailInfo } from '@/social/mail/messages';
import { palette } from '@/ui/kit';
import { TalkLine, talkLinePrefab, type TalkLook, type Words } from '@/ui/talk';
import { UIManager } from '@/ui/UIManager';
import { titleOfReport } from './titles';

type SharedReport = TalkBody<ChatMsgType.BATTLE_REPORT>;

const titleOf = ({ report }: MailInfo): Words => ({
  text: report ? titleOfReport(report).NormalText : '',
  color: palette.warm,
});

/** A battle report that somebody shows. */
class TalkReport extends TalkLine<SharedReport> {
  protected wordsOf({ info }: SharedReport): Words {
    return titleOf(info);
  }

  protected override open({ info }: SharedReport): void {
    UIManager.showHoverPanel(UIPanelType.SharedReportPanel, info);
  }
}

export const reportTalkLook: TalkLook<ChatMsgType.BATTLE_REPORT> = {
  item: talkLinePrefab(TalkReport),
  inBrief: ({ info }) => titleOf(info),
  attached({ mailId }) {
    const mail = ModelMgr.EmailModel.getEmailData(mailId);
    return mail && titleOf(mail);
  },
};
