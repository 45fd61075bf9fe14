import type { Label } from '@/engine';
import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { Key, Pressable } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import { isForced, type CommonDialogBoxData } from './CommonDialogBoxData';
import type { CommonSkillActiveTips } from './CommonSkillActiveTips';
import type { CommonTips } from './CommonTips';
import type { DialogBody } from './DialogBody';

/** The one modal message box: a title, one of two contents, and keys. */
export class CommonDialogBox extends UIPanelBase<CommonDialogBoxData> {
  LabelTitle!: Label;
  body!: DialogBody;
  tips!: CommonTips;
  skillTips!: CommonSkillActiveTips;
  BtnClosed!: Pressable;
  BtnExitGame!: Key;
  BtnCancel!: Key;
  BtnConfirm!: Key;
  protected override readonly wiring = [onEvent(CustomEvents.SecondOver, () => this.reword())];
  private isAnswered = false;

  /** A box that can't be dismissed must be seen, and so must one that the answer to this box asks for. */
  override givesWayTo(data: CommonDialogBoxData): boolean {
    return this.isAnswered || isForced(data);
  }

  protected override onShow(data: CommonDialogBoxData): void {
    this.staysUntilClosed = isForced(data);
    // The mask would keep the player from the keys, and the answer that it waits for may never come.
    if (isForced(data)) UIManager.hideCommonMaskPanel();
  }

  protected override refresh(): void {
    const data = this.cachedParms;
    const { Content } = data;
    this.node.dataId = data.Question ?? null;
    this.LabelTitle.text = data.Title || caption(UIText.DialogTitle);
    this.BtnClosed.node.active = !data.HideBtnClosed;
    this.BtnExitGame.node.active = data.ShowBtnExitGame ?? false;
    this.BtnCancel.node.active = !Content.HideBtnCancel;
    this.BtnCancel.text = Content.BtnCancelName || caption(UIText.Cancel);
    this.BtnConfirm.node.active = !Content.HideBtnConfirm;
    this.BtnConfirm.text = Content.BtnConfirmName || caption(UIText.Confirm);

    this.tips.node.active = data.Type === CommonDialogBoxType.CommonTips;
    this.skillTips.node.active = !this.tips.node.active;
    if (data.Type === CommonDialogBoxType.CommonTips) this.tips.show(data.Content);
    else this.skillTips.show(data.Content);
    this.body.showFromTop({ overKeys: Content.ViewShowAll ?? false });
  }

  private reword(): void {
    const { Type, Content } = this.cachedParms;
    if (Type !== CommonDialogBoxType.CommonTips || !Content.Reword) return;
    const text = Content.Reword();
    if (text) this.tips.RTContent.text = text;
    else this.close();
  }

  onClickBtnConfirmEvent(): void {
    this.isAnswered = true;
    this.cachedParms.Content.ConfirmEvent?.();
    const option = this.tips.node.active ? this.tips.optionToSwitchOff : null;
    if (option !== null) ModelMgr.SettingModel.onReqSetGemCostTips({ [option]: false });
    this.close();
  }

  onClickBtnCancelEvent(): void {
    this.isAnswered = true;
    this.cachedParms.Content.CancelEvent?.();
    this.close();
  }

  /** The way back of a browser leaves a question open: its second key may be an answer too. A mere notice stays. */
  onWayBack(): void {
    if (this.BtnCancel.node.active) this.onClickBtnClosedEvent();
  }

  onClickBtnClosedEvent(): void {
    this.close();
    this.cachedParms.ClosedEvent?.();
  }

  onClickBtnExitGame(): void {
    GameMgr.endGame();
  }
}
