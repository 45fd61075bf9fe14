import type { Label } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { PlatformId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SdkMgr } from '@/runtime/native/SdkMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import { PanelShowType, UIPanelBase } from '@/ui/UIPanelBase';
import type { LoginedAccountData } from './savedAccounts';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.AutoLoginingPanel]: LoginedAccountData;
  }
}

/** The time to choose another account. */
const WAIT_SECONDS = 2;

export class AutoLoginingPanel extends UIPanelBase<LoginedAccountData> {
  telephoneNum!: Label;
  serverName!: Label;
  override PanelShowType = PanelShowType.Window;
  protected override readonly wiring = [
    onEvent(CustomEvents.PassedCheckToken, () => this.onPassed()),
    onEvent(CustomEvents.ShowRegisterPanel, ({ accountName }) => this.turnToPhone(accountName ?? '')),
  ];

  protected override onShow(account: LoginedAccountData): void {
    const isWechat = account.platformId === PlatformId.WECHAT;
    this.telephoneNum.text = isWechat ? caption(LoginText.WechatLogin) : account.accountName;
    this.serverName.text = caption(account.serverName);
    if (isWechat) this.scheduleOnce(() => SdkMgr.callSdkWechatLoginFunction(), WAIT_SECONDS);
    else void this.prepareLogin(account);
  }

  onclickBtnChangeAccount(): void {
    this.unscheduleAll();
    UIManager.showPanel(UIPanelType.ThirdLoginPanel, true);
  }

  private async prepareLogin(account: LoginedAccountData): Promise<void> {
    const password = await ModelMgr.LoginModel.getSavedPassword(account);
    if (!this.isRunning) return;
    if (password === undefined) this.turnToPhone(account.accountName);
    else
      this.scheduleOnce(() => ModelMgr.LoginModel.httpAccountLogin(account.accountName, password, true), WAIT_SECONDS);
  }

  /** The login panel answers by closing every panel. */
  private onPassed(): void {
    EventMgr.emit(CustomEvents.ChoosedServer, { ...this.cachedParms, checkCertification: true });
  }

  private turnToPhone(accountName: string): void {
    this.close();
    UIManager.showPanel(UIPanelType.MobileRegisterPanel, accountName);
  }
}
