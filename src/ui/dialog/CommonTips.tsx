import { Component, element, prefab, trustMarkup, type RichText, type Toggle } from '@/engine';
import type { GemCostTipType } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { Check, Column, palette, RichBody } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { HorizontalAlign, textAlignOf, type CommonTipsData } from './CommonDialogBoxData';
import { DIALOG_TEXT_WIDTH } from './DialogBody';

/** A question is set large; a text that runs from the left is there to be read. */
const LOOKS = { question: { size: 26, color: palette.text }, reading: { size: 22, color: palette.soft } };

/** The dialog's text: alone, with a second line, or with the option not to be asked again. */
export class CommonTips extends Component {
  RTContent!: RichText;
  RTSubText!: RichText;
  option!: Toggle;
  private optionType: GemCostTipType | null = null;

  /** The confirmation that the player has ticked away, if any. */
  get optionToSwitchOff(): GemCostTipType | null {
    return this.option.isChecked ? this.optionType : null;
  }

  show({ Text, Mode1, Mode2, HorizontalAlign: align }: CommonTipsData): void {
    const plainAlign = Mode1 || Mode2 ? undefined : align;
    const look = plainAlign === HorizontalAlign.Left ? LOOKS.reading : LOOKS.question;
    this.RTContent.size = look.size;
    this.RTContent.color = look.color;
    this.RTContent.align = textAlignOf(plainAlign);
    this.RTContent.text = Mode1?.MainText ?? Mode2?.ContentText ?? Text ?? trustMarkup('');

    this.RTSubText.node.active = Mode1 !== undefined;
    if (Mode1) this.RTSubText.text = Mode1.SubText;

    this.optionType = Mode2 && !Mode1 ? Mode2.OptionType : null;
    this.option.node.active = this.optionType !== null;
    this.option.isChecked = false;
  }
}

export const CommonTipsView = element(
  prefab(CommonTips, (tips) => (
    <Column gap={12}>
      <RichBody ref={(text) => (tips.RTContent = text)} width={DIALOG_TEXT_WIDTH} lineHeight={1.55} />
      <RichBody ref={(text) => (tips.RTSubText = text)} width={DIALOG_TEXT_WIDTH} tone="muted" size={20} />
      <Check
        ref={(option) => (tips.option = option)}
        name="Option"
        height={44}
        text={caption(UIText.DontAskAgain)}
        sound={EffectType.click}
      />
    </Column>
  )),
);
