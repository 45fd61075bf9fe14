import type { Label, Node, Toggle } from '@/engine';
import { MailListType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import type { Mail } from '@/social/mail/EmailModel';
import { MailText } from '@/social/mail/MailText';
import type { MailSelection } from '@/social/mail/messages';
import { hasAttachments, isDealtWith } from '@/social/mail/rules/mails';
import { askToConfirm } from '@/ui/dialog/confirm';
import { fadeContent, type Tab } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { LetterDetail } from './LetterDetail';
import type { LetterItemData } from './LetterItem';
import { LETTER_WIDTH, LIST_LEFT } from './measures';

/** In the order of `MailListType`. */
export const TABS = [
  { name: MailText.Letters, hint: MailText.HowLettersCome },
  { name: MailText.Reports, hint: MailText.HowReportsCome },
  { name: MailText.Notices, hint: MailText.HowNoticesCome },
  { name: MailText.Collected, hint: MailText.HowToCollect },
];

/** Where the list begins, without the filters and beneath them. */
export const LIST_TOP = { plain: 12, filtered: 82 };

const { SetMailRead, SetMailGetReward, CollectionEmail, DeleteEmail, AddEmail } = CustomEvents;

/** The four lists of mails, and the chosen one beside them. */
export class EmailPanel extends UIPanelBase {
  tabs: Tab[] = [];
  /** In the order of `MailListType`: where a collected mail came from. */
  filters: Toggle[] = [];
  filterBar!: Node;
  list!: ShortScrollContent<LetterItemData>;
  /** Holds list, filters and bottom bar. */
  listPart!: Node;
  emptyTip!: Node;
  emptyLabel!: Label;
  emptyHint!: Label;
  detail!: LetterDetail;
  nothingChosen!: Node;

  protected override readonly refreshOn = [AddEmail];
  protected override readonly wiring = [
    onEvent(CustomEvents.SelectedEmail, ({ ServerData }) => this.onSelected(ServerData)),
    onAnyEvent([SetMailRead, SetMailGetReward], () => this.select(this.current)),
    onAnyEvent([CollectionEmail, DeleteEmail], () => this.onRemoved()),
    onEvent(CustomEvents.UpdateEmailRedPoint, () => this.drawDots()),
  ];

  private tab = MailListType.NORMAL;
  /** The `mailId` of the letter on show, and of the one that takes its place when it goes. */
  private current: number | null = null;
  private neighbour: number | null = null;

  protected override refresh(): void {
    const { listed } = this;
    this.drawDots();
    this.select((listed.find(({ mailId }) => mailId === this.current) ?? listed[0])?.mailId);
  }

  onToggleEventSwitchTab(tab: MailListType): void {
    const isFiltered = tab === MailListType.COLLECT;
    this.tab = tab;
    this.filterBar.active = isFiltered;
    for (const filter of this.filters) filter.isChecked = true;
    this.list.node.insets = { ...this.list.node.insets, top: isFiltered ? LIST_TOP.filtered : LIST_TOP.plain };
    this.onToggleEventScreen();
    fadeContent(this.list.node);
  }

  onToggleEventScreen(): void {
    this.select(this.listed[0]?.mailId, { toTop: true });
  }

  onBtnEventAllRead(): void {
    const mails = this.gather((mail) => !isDealtWith(mail));
    if (mails) ModelMgr.EmailModel.onReqMsgTakeMailsReward(mails);
  }

  onBtnEventDeleteRead(): void {
    const mails = this.gather((mail) => (hasAttachments(mail) ? mail.reward : mail.read));
    if (!mails) return;
    askToConfirm({
      text: MailText.AskToDeleteRead,
      values: [caption(this.words?.name), mails.mailIds.length],
      onConfirm: () => ModelMgr.EmailModel.onReqMsgDeleteMails(mails),
    });
  }

  onBtnEventWrite(): void {
    const { EmailDraft: draft } = ModelMgr.EmailModel;
    UIManager.showHoverPanel(UIPanelType.WriteEmailPanel, draft);
    ModelMgr.EmailModel.dropDraft(draft);
  }

  private get words(): (typeof TABS)[number] | undefined {
    return TABS[this.tab - MailListType.NORMAL];
  }

  /** The tab's mails, whatever the filters say. */
  private get all(): Mail[] {
    return ModelMgr.EmailModel.getSortEmailListByType(this.tab);
  }

  private get listed(): Mail[] {
    if (this.tab !== MailListType.COLLECT) return this.all;
    const originOf = ({ mailType }: Mail) => ModelMgr.EmailModel.getMailListTypeByMailType(mailType);
    return this.all.filter((mail) => this.filters[originOf(mail) - MailListType.NORMAL]?.isChecked);
  }

  private gather(isMeant: (mail: Mail) => boolean): MailSelection | undefined {
    const mailIds = this.all.filter(isMeant).map(({ mailId }) => mailId);
    return mailIds.length > 0 ? { mailListType: this.tab, mailIds } : undefined;
  }

  private onSelected({ mailId }: Mail): void {
    if (mailId === this.current) return;
    this.select(mailId);
    fadeContent(this.detail.node);
  }

  /** The letter on show stays for as long as it is listed. */
  private onRemoved(): void {
    const { current, listed } = this;
    const isListed = listed.some(({ mailId }) => mailId === current);
    this.select(isListed ? current : (this.neighbour ?? listed[0]?.mailId));
  }

  /** Refills the list and shows that mail, if it is listed. */
  private select(mailId: number | null | undefined, { toTop = false } = {}): void {
    const { listed } = this;
    const index = listed.findIndex((mail) => mail.mailId === mailId);
    const mail = listed[index];
    const isOpened = mail?.mailId !== this.current;
    this.current = mail?.mailId ?? null;
    this.neighbour = (mail && (listed[index + 1] ?? listed[index - 1]))?.mailId ?? null;
    this.list.fill(
      listed.map((ServerData) => ({ ServerData, IsSelected: ServerData === mail })),
      { toTop },
    );
    this.drawEmptiness(listed.length === 0);
    this.detail.node.active = mail !== undefined;
    this.nothingChosen.active = !mail && listed.length > 0;
    if (!mail) return;
    this.detail.load(mail);
    if (isOpened && !mail.read)
      ModelMgr.EmailModel.onReqMsgSetMailRead({ mailListType: this.tab, mailIds: [mail.mailId] });
  }

  /** A list that only its filters have emptied keeps them, and the keys that reach what they hide. */
  private drawEmptiness(isEmpty: boolean): void {
    const { words } = this;
    const hasList = this.all.length > 0;
    this.listPart.active = hasList;
    this.emptyTip.insets = { left: hasList ? undefined : LIST_LEFT, right: 0, top: 0, bottom: 0 };
    if (hasList) this.emptyTip.width = LETTER_WIDTH;
    this.emptyTip.active = isEmpty;
    this.emptyLabel.text = hasList ? caption(MailText.AllFilteredOut) : caption(MailText.NoMail, caption(words?.name));
    const unread = TABS[this.tabs.findIndex(({ redPoint }) => redPoint.node.active)];
    this.emptyHint.text = unread ? caption(MailText.UnreadIn, caption(unread.name)) : caption(words?.hint);
  }

  private drawDots(): void {
    const counts: Partial<Record<number, number>> = ModelMgr.EmailModel.getRedPointCount();
    this.tabs.forEach((tab, index) => (tab.redPoint.count = counts[MailListType.NORMAL + index] ?? 0));
  }
}
