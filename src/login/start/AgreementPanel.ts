import type { Label, RichText } from '@/engine';
import { LoginText } from '@/login/LoginText';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { captionTitle, richCaption } from '@/runtime/text';
import { PanelShowType, UIPanelBase } from '@/ui/UIPanelBase';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** True for the user agreement; else the privacy policy. */
    [UIPanelType.AgreementPanel]: boolean | undefined;
  }
}

export class AgreementPanel extends UIPanelBase<boolean | undefined> {
  title!: Label;
  content!: RichText;
  override PanelShowType = PanelShowType.Window;

  protected override onShow(isAgreement?: boolean): void {
    const text = isAgreement ? LoginText.Agreement : LoginText.Privacy;
    this.title.text = captionTitle(text);
    this.content.text = richCaption(text);
  }
}
