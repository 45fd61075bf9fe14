import type { Markup } from '@/engine';
import type { PlayerData } from '@/player/messages';
import { ChatMsgType, MailListType, type MailType } from '@/runtime/config/CommonEnum';
import { CustomEvents, type EventId } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import type { IModel } from '@/runtime/Models';
import { ask, askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import type { Some } from '@/runtime/rules/records';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { richCaption, showTip } from '@/runtime/text';
import { onEvent, onRoute } from '@/runtime/wiring';
import { homeRedPoint } from '@/ui/home/HomePlaces';
import { talkLook } from '@/ui/talk';
import { UIManager } from '@/ui/UIManager';
import { MailText } from './MailText';
import type { MailInfo, MailPlace, MailReportInfo, MailSelection, ReportBattler, SentMail } from './messages';
import { reportTalkLook } from './report/TalkReport';
import { richNameOf, titleOfReport, type MailReportTitle } from './report/titles';
import { isDealtWith, listOfType, wholeMail } from './rules/mails';

export interface Mail extends MailInfo {
  /** The list that holds it. */
  ClientData: { TabType: MailListType };
}

export interface EmailDraft {
  /** One typed name, or those that were picked. */
  Addressee?: string | readonly string[];
  Title?: string;
  Text?: string;
  IsLegionNotices?: boolean;
}

declare module '@/runtime/Models' {
  interface Models {
    EmailModel: EmailModel;
  }
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.WriteEmailPanel]: EmailDraft | undefined;
  }
}

type ListChange = EventId<'SetMailRead' | 'SetMailGetReward' | 'CollectionEmail' | 'DeleteEmail' | 'AddEmail'>;

const { SetMailRead, SetMailGetReward, CollectionEmail, DeleteEmail, AddEmail, UpdateEmailRedPoint } = CustomEvents;

/** The four lists of the mailbox, and the letters that the player has put aside. */
export class EmailModel implements IModel {
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, (data) => this.takeRoleData(data)),
    onRoute(RoutoType.TakeMailsReward, (mails) => this.mark(mails, { read: true, reward: true }, SetMailGetReward)),
    onRoute(RoutoType.SetMailRead, (mails) => this.mark(mails, { read: true }, SetMailRead)),
    onRoute(RoutoType.DeleteMails, (mails) => this.remove(mails)),
    onRoute(RoutoType.PushDeleteMail, (mails) => this.remove(mails)),
    onRoute(RoutoType.CollectionMail, (place) => this.collect(place)),
    onRoute(RoutoType.PushAddMail, (mail) => this.receive(mail)),
    soundOnRoute(RoutoType.SendMail, { accepted: EffectType.success_tip, refused: EffectType.fail_tip }),
    onRoute(RoutoType.SendMail, () => showTip(MailText.Sent)),
    talkLook(ChatMsgType.BATTLE_REPORT, reportTalkLook),
    homeRedPoint('EmailRedPoint', () => this.getTotalRedPointNum(), UpdateEmailRedPoint),
  ];

  private AllEmailData: Some<MailListType, Map<number, Mail>> = {};
  private drafts: readonly EmailDraft[] = [];

  /** The one that was put aside last. */
  get EmailDraft(): EmailDraft | undefined {
    return this.drafts.at(-1);
  }

  keepDraft(draft: EmailDraft): void {
    this.drafts = [...this.drafts, draft];
  }

  dropDraft(draft?: EmailDraft | null): void {
    this.drafts = this.drafts.filter((other) => other !== draft);
  }

  /** The newest first. */
  getSortEmailListByType(list: MailListType): Mail[] {
    return [...(this.AllEmailData[list]?.values() ?? [])].sort((a, b) => b.time - a.time || a.mailId - b.mailId);
  }

  getEmailData(mailId: number): Mail | undefined {
    return Object.values(this.AllEmailData)
      .find((mails) => mails.has(mailId))
      ?.get(mailId);
  }

  getRedPointCount(): Some<MailListType, number> {
    const countIn = (mails: Map<number, Mail>) => [...mails.values()].filter((mail) => !isDealtWith(mail)).length;
    return Object.fromEntries(Object.entries(this.AllEmailData).map(([list, mails]) => [list, countIn(mails)]));
  }

  getTotalRedPointNum(): number {
    return sumOf(Object.values(this.getRedPointCount()), (count) => count);
  }

  getMailListTypeByMailType(type: MailType): MailListType {
    return listOfType(type);
  }

  getReportTitle(report: MailReportInfo): MailReportTitle {
    return titleOfReport(report);
  }

  getReportBattlerName(battler: ReportBattler): Markup {
    return richNameOf(battler);
  }

  onReqMsgTakeMailsReward(mails: MailSelection): void {
    askOnce(RoutoType.TakeMailsReward, mails);
  }

  onReqMsgSetMailRead(mails: MailSelection): void {
    NetworkMgr.SendSocketMsg(RoutoType.SetMailRead, mails);
  }

  onReqMsgDeleteMails(mails: MailSelection): void {
    askOnce(RoutoType.DeleteMails, mails);
  }

  onReqMsgCollectionMail(place: MailPlace): void {
    askOnce(RoutoType.CollectionMail, place);
  }

  /** A letter that is refused, or whose link is lost, becomes the draft. */
  onReqMsgSendMail(receiverNames: string[], title: string, text: string, legionNotice: boolean): void {
    const Addressee = receiverNames.length > 1 ? receiverNames : receiverNames[0];
    const keep = () => this.keepDraft({ Addressee, Title: title, Text: text, IsLegionNotices: legionNotice });
    const onEnd = (isTaken: boolean) => {
      if (isTaken) return;
      keep();
      if (!NetworkMgr.isConnectedStatus()) UIManager.CommonTipsManager.showNews(richCaption(MailText.Unanswered));
    };
    if (!ask(RoutoType.SendMail, { receiverNames, title, text, legionNotice }, { onEnd })) keep();
  }

  private takeRoleData({ mailList = {} }: PlayerData): void {
    this.AllEmailData = {};
    for (const [key, mails] of Object.entries(mailList)) {
      const list: MailListType = Number(key);
      this.AllEmailData[list] = new Map();
      for (const mail of Object.values(mails)) this.file(mail, list);
    }
    EventMgr.emit(UpdateEmailRedPoint);
  }

  private file(mail: SentMail, TabType: MailListType): void {
    this.AllEmailData[TabType]?.set(mail.mailId, { ...wholeMail(mail), ClientData: { TabType } });
  }

  private receive(mail: SentMail): void {
    this.file(mail, listOfType(mail.mailType));
    this.announce(AddEmail);
  }

  private mark({ mailListType, mailIds }: MailSelection, marks: Partial<MailInfo>, change: ListChange): void {
    for (const mailId of mailIds) Object.assign(this.AllEmailData[mailListType]?.get(mailId) ?? {}, marks);
    this.announce(change);
  }

  private remove({ mailListType, mailIds }: MailSelection): void {
    for (const mailId of mailIds) this.AllEmailData[mailListType]?.delete(mailId);
    this.announce(DeleteEmail);
  }

  private collect({ mailListType, mailId }: MailPlace): void {
    const mail = this.AllEmailData[mailListType]?.get(mailId);
    this.AllEmailData[mailListType]?.delete(mailId);
    if (mail) this.file(mail, MailListType.COLLECT);
    this.announce(CollectionEmail);
  }

  private announce(change: ListChange): void {
    EventMgr.emit(change);
    EventMgr.emit(UpdateEmailRedPoint);
  }
}
