import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import type { GemCostTipType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, captionTitle, richCaption } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import type { CommonTipsData } from './CommonDialogBoxData';

export interface Question {
  /** The id of a caption: its text is the question, and its title, if it has one, the box's. */
  text: number;
  values?: readonly (string | number)[];
  /** The id of the confirming key's caption, where that is not the usual one. */
  confirmText?: number;
  onConfirm: () => void;
}

const wordingOf = ({ text, values = [] }: Question) => richCaption(text, ...values);

function open({ text, confirmText, onConfirm }: Question, content: CommonTipsData, HideBtnClosed = false): void {
  UIManager.showHoverPanel(UIPanelType.CommonDialogBox, {
    Type: CommonDialogBoxType.CommonTips,
    Title: captionTitle(text),
    HideBtnClosed,
    Content: { ...content, BtnConfirmName: caption(confirmText), ConfirmEvent: onConfirm },
  });
}

export function askToConfirm(question: Question): void {
  open(question, { Text: wordingOf(question) });
}

/** Asks with the option "don't ask again". Once the player has taken that, it goes ahead without a box. */
export function askToSpendGems(OptionType: GemCostTipType, question: Question): void {
  if (!ModelMgr.SettingModel.getTipsIsOpenById(OptionType)) question.onConfirm();
  else open(question, { Mode2: { ContentText: wordingOf(question), OptionType } });
}

/** A box whose only way out is to confirm. It takes the place of any box that is open. */
export function forceToConfirm(question: Question): void {
  open(question, { Text: wordingOf(question), HideBtnCancel: true }, true);
}
