import type { EditBox, Label, Node, ScrollView, Toggle } from '@/engine';
import { CommonDialogBoxType, MaskWordKeys } from '@/runtime/config/ClientEnum';
import { LegionAuthType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, captionTitle, richCaption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import type { EmailDraft } from '@/social/mail/EmailModel';
import type { LetterHead } from '@/social/mail/LetterHead';
import { MailText } from '@/social/mail/MailText';
import type { ShortScrollContent } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';

const { EmailTitle, EmailText } = MaskWordKeys;

const model = () => ModelMgr.EmailModel;

/** A letter is written, shown as its receivers will see it, and sent. */
export class WriteEmailPanel extends UIPanelBase<EmailDraft | undefined> {
  heading!: Label;
  writePart!: Node;
  receiverArea!: Node;
  receiverBox!: EditBox;
  namesStrip!: Node;
  names!: ShortScrollContent<string>;
  allMembers!: Node;
  titleCaption!: Node;
  titlePrefix!: Node;
  titleBox!: EditBox;
  textBox!: EditBox;
  counter!: Label;
  noticeArea!: Node;
  noticeSwitch!: Toggle;
  previewPart!: Node;
  previewHead!: LetterHead;
  previewPage!: ScrollView;
  previewText!: Label;

  protected override readonly wiring = [
    onEvent(CustomEvents.CheckMaskWord, ({ words }) => this.preview(words[EmailTitle], words[EmailText])),
    onEvent(CustomEvents.EmailConfirmNameList, (names) => names.length > 0 && this.pick(names)),
  ];

  private picked: readonly string[] = [];
  private isFinished = false;
  /** Put aside as a battle or a lost link took the panel away. */
  private rescued: EmailDraft | null = null;

  protected override onShow({ Addressee = '', Title = '', Text = '', IsLegionNotices = false }: EmailDraft = {}): void {
    const isTyped = typeof Addressee === 'string';
    this.receiverBox.text = isTyped ? Addressee : '';
    this.pick(isTyped ? [] : Addressee);
    this.titleBox.text = Title;
    this.textBox.text = Text;
    this.noticeArea.active = ModelMgr.LegionModel.getMyAuthByType(LegionAuthType.EMAIL);
    this.noticeSwitch.isChecked = IsLegionNotices && this.noticeArea.active;
    this.drawMode();
    this.drawCounter();
    this.showPreview(false);
  }

  override onHoverPanelReturn(): void {
    model().dropDraft(this.rescued);
    super.onHoverPanelReturn();
  }

  override close(): void {
    this.isFinished = true;
    super.close();
  }

  protected override onDisable(): void {
    if (!this.isFinished && this.hasText) model().keepDraft((this.rescued = this.written));
  }

  drawMode(): void {
    const isNotice = this.noticeSwitch.isChecked;
    this.receiverArea.active = this.titleCaption.active = !isNotice;
    this.allMembers.active = this.titlePrefix.active = isNotice;
  }

  drawCounter(): void {
    this.counter.text = `${this.textBox.text.length}/${this.textBox.maxLength}`;
  }

  showPreview(shown: boolean): void {
    this.heading.text = caption(shown ? MailText.Preview : MailText.Write);
    this.previewPart.active = shown;
    this.writePart.active = !shown;
  }

  onBtnEventFriends(): void {
    UIManager.showHoverPanel(UIPanelType.EmailFriendPlayerPanel);
  }

  onBtnEventLegion(): void {
    if (ModelMgr.LegionModel.ActorLegionInfo.legionId === 0) showTip(UIText.NoLegion);
    else UIManager.showHoverPanel(UIPanelType.EmailLegionPlayerPanel);
  }

  onBtnEventDeleteNames(): void {
    this.receiverBox.text = '';
    this.pick([]);
  }

  onBtnEventSend(): void {
    ModelMgr.MainChatModel.onReqMsgMaskwordCheck({ [EmailTitle]: this.titleBox.text, [EmailText]: this.textBox.text });
  }

  onBtnEventConfirmSend(): void {
    const { picked, receiverBox, titleBox, textBox, noticeSwitch } = this;
    const objection = this.objection();
    if (objection) return showTip(objection);
    const receivers = picked.length > 0 ? [...picked] : [receiverBox.text];
    model().onReqMsgSendMail(receivers, titleBox.text, textBox.text, noticeSwitch.isChecked);
    this.close();
  }

  onBtnEventClosed(): void {
    if (this.previewPart.active) return this.showPreview(false);
    if (!this.hasText) return this.close();
    UIManager.showHoverPanel(UIPanelType.CommonDialogBox, {
      Type: CommonDialogBoxType.CommonTips,
      Title: captionTitle(MailText.AskToKeepDraft),
      Content: {
        Text: richCaption(MailText.AskToKeepDraft),
        BtnConfirmName: caption(MailText.KeepDraft),
        BtnCancelName: caption(MailText.DropDraft),
        ConfirmEvent: () => {
          model().keepDraft(this.written);
          this.close();
        },
        CancelEvent: () => this.close(),
      },
    });
  }

  private get hasText(): boolean {
    return [this.receiverBox, this.titleBox, this.textBox].some(({ text }) => text !== '');
  }

  private get written(): EmailDraft {
    return {
      Addressee: this.picked.length > 0 ? this.picked : this.receiverBox.text,
      Title: this.titleBox.text,
      Text: this.textBox.text,
      IsLegionNotices: this.noticeSwitch.isChecked,
    };
  }

  private pick(names: readonly string[]): void {
    this.picked = names;
    this.namesStrip.active = names.length > 0;
    this.receiverBox.node.active = names.length === 0;
    this.names.fill(names, { toTop: true });
  }

  private preview(title: string | undefined, text: string | undefined): void {
    if (title === undefined || text === undefined) return;
    const basicInfo = ModelMgr.PlayerModel.getBasicInfo();
    const time = TimeMgr.now() * 1000;
    this.previewHead.show({ title, basicInfo, time, ifLegionNotice: this.noticeSwitch.isChecked });
    this.previewText.text = text;
    this.previewPage.scrollTo({ y: 0 });
    this.showPreview(true);
  }

  /** A name that lies hidden beneath picked ones, or beneath the whole legion, gets no letter and stops none. */
  private objection(): MailText | undefined {
    const goesToTyped = this.picked.length === 0 && !this.noticeSwitch.isChecked;
    const typed = this.receiverBox.text.trim();
    if (goesToTyped && typed === '') return MailText.NoReceiver;
    if (goesToTyped && typed === ModelMgr.PlayerModel.getBasicInfo().name) return MailText.ToOneself;
    if (this.titleBox.text.trim() === '') return MailText.NoTitle;
    return this.textBox.text.trim() === '' ? MailText.NoText : undefined;
  }
}
