import type { Markup } from '@/engine';
import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import type { GemCostTipType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, captionTitle, richCaption } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import type { CommonTipsData } from './CommonDialogBoxData';

type Values = readonly (string | number)[];

export interface Question {
  /** The id of a caption: its text is the question, and its title, if it has one, the box's. */
  text: number;
  /**
   * A function is asked anew every second. Once it has none, the question has settled itself: the box closes, and a last
   * touch on its key confirms nothing.
   */
  values?: Values | (() => Values | undefined);
  /** The id of the confirming key's caption, where that is not the usual one. */
  confirmText?: number;
  onConfirm: () => void;
}

function wordingOf({ text, values = [] }: Question): Markup | undefined {
  const present = typeof values === 'function' ? values() : values;
  return present && richCaption(text, ...present);
}

function open(question: Question, contentFor: (wording: Markup) => CommonTipsData, HideBtnClosed = false): void {
  const { text, values, confirmText, onConfirm } = question;
  const wording = wordingOf(question);
  if (!wording) return;
  UIManager.showHoverPanel(UIPanelType.CommonDialogBox, {
    Type: CommonDialogBoxType.CommonTips,
    Question: text,
    Title: captionTitle(text),
    HideBtnClosed,
    Content: {
      ...contentFor(wording),
      ...(typeof values === 'function' && { Reword: () => wordingOf(question) }),
      BtnConfirmName: caption(confirmText),
      ConfirmEvent: () => wordingOf(question) && onConfirm(),
    },
  });
}

export function askToConfirm(question: Question): void {
  open(question, (Text) => ({ Text }));
}

/** Asks with the option "don't ask again". Once the player has taken that, it goes ahead without a box. */
export function askToSpendGems(OptionType: GemCostTipType, question: Question): void {
  if (!ModelMgr.SettingModel.getTipsIsOpenById(OptionType)) question.onConfirm();
  else open(question, (ContentText) => ({ Mode2: { ContentText, OptionType } }));
}

/** A box whose only way out is to confirm. It takes the place of any box that is open. */
export function forceToConfirm(question: Question): void {
  open(question, (Text) => ({ Text, HideBtnCancel: true }), true);
}
