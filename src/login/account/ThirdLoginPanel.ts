import type { Label, Node } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SdkMgr } from '@/runtime/native/SdkMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import { caption, showTip } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import type { DataList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { PanelShowType, UIPanelBase } from '@/ui/UIPanelBase';
import type { LoginFailure } from './AccountSession';
import { savedAccounts, type LoginedAccountData } from './savedAccounts';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** True to offer the saved accounts. */
    [UIPanelType.ThirdLoginPanel]: boolean | undefined;
  }
}

/** The account choice: a saved account, the phone, or WeChat. */
export class ThirdLoginPanel extends UIPanelBase<boolean | undefined> {
  NoAccountRecord!: Node;
  AccountRecord!: Node;
  accountLabel!: Label;
  serverLabel!: Label;
  allAccountPart!: Node;
  accountRows!: DataList<LoginedAccountData>;
  btnWxLogin!: Node;
  override PanelShowType = PanelShowType.Window;
  protected override readonly wiring = [
    onEvent(CustomEvents.PassedCheckToken, () => this.onPassed()),
    onEvent(CustomEvents.ShowRegisterPanel, (failure) => this.onRefused(failure)),
  ];
  private lastAccountData: LoginedAccountData | null = null;

  protected override onLoad(): void {
    this.btnWxLogin.gray = !SdkMgr.hasWechatLogin;
  }

  protected override onShow(withRecords = false): void {
    this.AccountRecord.active = withRecords;
    this.NoAccountRecord.active = !withRecords;
    if (withRecords) this.onItemSelected(savedAccounts.newest());
  }

  onclickBtnShowAccount(): void {
    this.accountRows.fill(savedAccounts.all());
    this.allAccountPart.active = true;
  }

  onclickBtnHideAccount(): void {
    this.allAccountPart.active = false;
  }

  async onclickBtnQuickLogin(): Promise<void> {
    const account = this.lastAccountData;
    if (!account) return showTip(LoginText.NoSavedAccount);
    const password = await ModelMgr.LoginModel.getSavedPassword(account);
    if (!this.isRunning) return;
    if (password === undefined) this.onclickBtnMobileLogin();
    else ModelMgr.LoginModel.httpAccountLogin(account.accountName, password, true);
  }

  onclickBtnMobileLogin(): void {
    UIManager.showPanel(UIPanelType.MobileRegisterPanel, this.lastAccountData?.accountName ?? '');
  }

  onclickBtnWechatLogin(): void {
    if (SdkMgr.hasWechatLogin) SdkMgr.callSdkWechatLoginFunction();
    else showTip(LoginText.NoWechatHere);
  }

  onclickBtnClose(): void {
    askToConfirm({ text: LoginText.QuitQuestion, onConfirm: () => GameMgr.endGame() });
  }

  onItemSelected(account?: LoginedAccountData): void {
    this.onclickBtnHideAccount();
    this.lastAccountData = account ?? null;
    this.accountLabel.text = account?.accountName ?? '';
    this.serverLabel.text = caption(account?.serverName);
  }

  onItemDeleted({ accountName }: LoginedAccountData): void {
    savedAccounts.remove(accountName);
    this.onItemSelected(savedAccounts.newest());
  }

  /** The login panel answers by closing every panel. */
  private onPassed(): void {
    if (this.lastAccountData)
      EventMgr.emit(CustomEvents.ChoosedServer, { ...this.lastAccountData, checkCertification: true });
  }

  /** A request that failed has had its tip already. */
  private onRefused({ status }: LoginFailure): void {
    if (status !== undefined) showTip(LoginText.SavedAccountRefused);
  }
}
