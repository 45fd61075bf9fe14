import type { EditBox } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { AccountLoginResultType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { showTip } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { UIPanelBase } from '@/ui/UIPanelBase';

/** The real-name form, before the login and in the game alike. */
export class CertificationPanel extends UIPanelBase {
  nameEditBox!: EditBox;
  numEditBox!: EditBox;
  protected override readonly wiring = [onEvent(CustomEvents.GotAccountCertification, () => this.onOutcome())];

  onclickBtnEnter(): void {
    const { LoginModel, PlayerModel } = ModelMgr;
    const [name, idCard] = [this.nameEditBox.text, this.numEditBox.text];
    if (!name) showTip(LoginText.NameMissing);
    else if (!idCard) showTip(LoginText.NumberMissing);
    else if (PlayerModel.getPlayerData()) PlayerModel.reqCertification(name, idCard);
    else LoginModel.httpCheckCertification(name, idCard, LoginModel.getCertificationData()?.openId ?? '');
  }

  onclickBtnClose(): void {
    this.close();
    ModelMgr.LoginModel.enforcePlayLimit();
  }

  private onOutcome(): void {
    if (ModelMgr.LoginModel.getCertificationData()?.loginResult === AccountLoginResultType.NORMAL) this.close();
    else ModelMgr.LoginModel.enforcePlayLimit();
  }
}
