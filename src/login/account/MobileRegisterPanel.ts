import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';
import type { EditBox, Label, Node, Toggle } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { PHONE_CODE_INTERVAL_SECONDS } from '@/login/rules/limits';
import { AccountLoginStatus } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import type { Key } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { PanelShowType, UIPanelBase } from '@/ui/UIPanelBase';
import { CodeType, type LoginFailure } from './AccountSession';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** A number to fill in. */
    [UIPanelType.MobileRegisterPanel]: string | undefined;
  }
}

const SECRET_BYTES = 16;

/** Phones fill in "+86 138 0013 8000". */
const plainNumber = (typed: string) => typed.replaceAll(/[^+\dA-Za-z]/g, '').replace(/^\+86/, '');

/** Logs in or registers with a phone number and a code. */
export class MobileRegisterPanel extends UIPanelBase<string | undefined> {
  phoneNumPart!: Node;
  phoneNumEdit!: EditBox;
  verificationPart!: Node;
  phoneNumLabel!: Label;
  verificationEdit!: EditBox;
  btnGetCode!: Key;
  btnRegister!: Key;
  agreeToggle!: Toggle;
  override PanelShowType = PanelShowType.Window;
  protected override readonly wiring = [
    onEvent(CustomEvents.ShowRegisterPanel, (failure) => this.onLoginFailed(failure)),
  ];
  private isRegistered = true;

  protected override onEnable(): void {
    this.enableCodeButton();
  }

  protected override onShow(phone?: string): void {
    if (phone) this.phoneNumEdit.text = phone;
  }

  /** A login without a key: the answer tells whether the number has an account. */
  onclickBtnEnsurePhoneNum(): void {
    this.phoneNumEdit.text = plainNumber(this.phoneNumEdit.text);
    ModelMgr.LoginModel.httpAccountLogin(this.phoneNumEdit.text, '');
  }

  onclickBtnGetCode(): void {
    const end = TimeMgr.now() + PHONE_CODE_INTERVAL_SECONDS;
    this.btnGetCode.closed = true;
    this.showSecondsLeft(PHONE_CODE_INTERVAL_SECONDS);
    this.schedule(() => this.showSecondsLeft(Math.ceil(end - TimeMgr.now())), 1);
    const type = this.isRegistered ? CodeType.Login : CodeType.Register;
    ModelMgr.LoginModel.httpGetCode(() => this.isValid && this.enableCodeButton(), this.phoneNumLabel.text, type);
  }

  onclickBtnRegister(): void {
    const [phone, code] = [this.phoneNumLabel.text, this.verificationEdit.text];
    if (!this.agreeToggle.isChecked) showTip(LoginText.AcceptFirst);
    else if (this.isRegistered) ModelMgr.LoginModel.httpAccountLogin(phone, code);
    else ModelMgr.LoginModel.httpRegister(phone, bytesToHex(randomBytes(SECRET_BYTES)), code);
  }

  onclickBtnUserProto(): void {
    UIManager.showPanel(UIPanelType.AgreementPanel, true);
  }

  private onLoginFailed({ status }: LoginFailure): void {
    // Without an answer nothing is known about the number.
    if (status === undefined) return;
    this.isRegistered = status === AccountLoginStatus.PASS_ERROR;
    if (this.verificationPart.active && this.isRegistered) showTip(LoginText.WrongCode);
    this.phoneNumPart.active = false;
    this.verificationPart.active = true;
    this.phoneNumLabel.text = this.phoneNumEdit.text;
    this.btnRegister.text = caption(this.isRegistered ? LoginText.LogIn : LoginText.Register);
  }

  private showSecondsLeft(seconds: number): void {
    if (seconds < 0) this.enableCodeButton();
    else this.btnGetCode.text = `${seconds}s`;
  }

  private enableCodeButton(): void {
    this.unscheduleAll();
    this.btnGetCode.closed = false;
    this.btnGetCode.text = caption(LoginText.GetCode);
  }
}
