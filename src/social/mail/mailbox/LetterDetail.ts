import { Component, type Node } from '@/engine';
import { MailListType, MailType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { showTip } from '@/runtime/text';
import type { Mail } from '@/social/mail/EmailModel';
import { MailText } from '@/social/mail/MailText';
import type { EmailReportLetter } from '@/social/mail/report/EmailReportLetter';
import { UIManager } from '@/ui/UIManager';
import type { EmailExplorationReportLetter } from './EmailExplorationReportLetter';
import type { EmailNormalLetter } from './EmailNormalLetter';

/** The chosen mail in the view of its kind, and what can be done with it. */
export class LetterDetail extends Component {
  normalLetter!: EmailNormalLetter;
  reportLetter!: EmailReportLetter;
  explorationLetter!: EmailExplorationReportLetter;
  replyKey!: Node;
  collectKey!: Node;
  private mail: Mail | null = null;

  load(mail: Mail): void {
    const { normalLetter, reportLetter, explorationLetter } = this;
    const views: Partial<Record<MailType, EmailReportLetter | EmailExplorationReportLetter>> = {
      [MailType.BATTLE_REPORT]: reportLetter,
      [MailType.EXPEDITION_REPORT]: explorationLetter,
    };
    const view = views[mail.mailType] ?? normalLetter;
    for (const each of [normalLetter, reportLetter, explorationLetter]) each.node.active = each === view;
    view.load(mail);
    this.mail = mail;
    this.node.dataId = mail.mailId;
    this.replyKey.active = mail.mailType === MailType.NORMAL;
    this.collectKey.active = mail.ClientData.TabType !== MailListType.COLLECT;
  }

  onBtnEventReply(): void {
    UIManager.showHoverPanel(UIPanelType.WriteEmailPanel, { Addressee: this.mail?.basicInfo?.name });
  }

  onBtnEventCollection(): void {
    if (!this.mail) return;
    ModelMgr.EmailModel.onReqMsgCollectionMail({
      mailListType: this.mail.ClientData.TabType,
      mailId: this.mail.mailId,
    });
  }

  onBtnEventDelete(): void {
    if (!this.mail?.reward) return showTip(MailText.GoodsLeft);
    ModelMgr.EmailModel.onReqMsgDeleteMails({
      mailListType: this.mail.ClientData.TabType,
      mailIds: [this.mail.mailId],
    });
  }
}
