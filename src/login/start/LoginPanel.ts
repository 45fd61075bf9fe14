import { Component, type Label, type Node, type Sprite, type Toggle } from '@/engine';
import type { ChosenServer } from '@/login/account/AccountSession';
import { savedAccounts } from '@/login/account/savedAccounts';
import { LoginText } from '@/login/LoginText';
import { serverTitle, statusFrame } from '@/login/server/serverLooks';
import { ResCache } from '@/runtime/assets/ResCache';
import { AccountStageType, PackageType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SdkMgr } from '@/runtime/native/SdkMgr';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import type { LoginScreen } from '@/runtime/start/hosts';
import { caption, showTip } from '@/runtime/text';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import { fadeContent } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { GetUIPanelDef } from '@/ui/UIPanelDef';
import type { Splash } from './Splash';

/** It is the largest of the screens, and comes while the player looks at this one. */
const loadHome = (onLoaded: () => void) => ResCache.LoadPrefab(GetUIPanelDef(UIPanelType.MainUI)?.path ?? '', onLoaded);

/** The start screen. It stands in the launch scene from the first frame on, beneath all panels. */
export class LoginPanel extends Component implements LoginScreen {
  splashPart!: Splash;
  clickMask!: Node;
  /** In a dark place: over the ship nobody sees the common mask's. */
  waitSign!: Node;
  controls!: Node;
  serverName!: Label;
  status!: Sprite;
  curVersion!: Label;
  btnChangeAccountNode!: Node;
  agreeToggle!: Toggle;
  /** The layout is built before the tables are in, so its captions wait here. */
  readonly captions = new Map<{ text: string }, () => string>();
  private curServerData: ChosenServer | null = null;

  override update(): void {
    const { maskHolders, foremost } = UIManager.uiPanelManager;
    this.waitSign.active = this.clickMask.active || (maskHolders.size > 0 && !foremost);
  }

  ShowSplash(onEnd: () => void): void {
    this.splashPart.play(() => {
      this.splashPart.node.active = false;
      this.clickMask.active = true;
      onEnd();
    });
  }

  /** The update check names no version where it cannot run, as by plain http. */
  Init(version = GameMgr.version): void {
    for (const [label, words] of this.captions) label.text = words();
    this.curVersion.text = caption(LoginText.Version, version);
    this.btnChangeAccountNode.active = GameMgr.packageType !== PackageType.OPERATE;
    const account = savedAccounts.newest();
    // An account is saved only after somebody has accepted the texts on this device.
    this.agreeToggle.isChecked = account !== undefined;
    this.controls.active = true;
    fadeContent(this.controls);
    whileAlive(
      this,
      onEvent(CustomEvents.ChoosedServer, (server) => this.onChoosedServer(server)),
      onEvent(CustomEvents.SwitchToMainScene, () => (this.clickMask.active = true)),
    );

    if (ModelMgr.LoginModel.isSdkLogin()) return SdkMgr.callSdkLoginFunction();
    this.clickMask.active = false;
    if (account) UIManager.showPanel(UIPanelType.AutoLoginingPanel, account);
    else UIManager.showPanel(UIPanelType.ThirdLoginPanel);
  }

  onclickBtnEnter(): void {
    if (!this.agreeToggle.isChecked) showTip(LoginText.AcceptBothFirst);
    else if (!this.curServerData) this.onclickBtnChange();
    else if (ModelMgr.PlayerModel.getPlayerData()) this.leave();
    else ModelMgr.LoginModel.httpActorLogin(this.curServerData.serverId, () => this.leave());
  }

  onclickBtnChange(): void {
    if (this.curServerData || ModelMgr.LoginModel.isSdkLogin()) ModelMgr.LoginModel.httpGetServerList();
    else UIManager.showPanel(UIPanelType.ThirdLoginPanel);
  }

  onRechooseAccount(): void {
    const onConfirm = () => {
      if (ModelMgr.LoginModel.isSdkLogin()) SdkMgr.callSdkExitFunction();
      else UIManager.showPanel(UIPanelType.ThirdLoginPanel, true);
    };
    askToConfirm({ text: LoginText.ChangeAccountQuestion, onConfirm });
  }

  onclickBtnUserProto(isAgreement: boolean): void {
    UIManager.showPanel(UIPanelType.AgreementPanel, isAgreement);
  }

  showNotices(onRead?: () => void): void {
    ModelMgr.LoginModel.httpGetNotice(onRead);
  }

  /** Home takes this screen's place as soon as it can be seen. */
  private leave(): void {
    this.clickMask.active = true;
    loadHome(() => this.isValid && SceneMgr.SwitchScene(SceneType.SceneTypeMain, true));
  }

  private onChoosedServer(server?: ChosenServer): void {
    UIManager.closeAllPanels();
    this.clickMask.active = false;
    if (server?.serverId) this.showServer(server);
    if (server?.checkCertification) this.checkCertification();
  }

  private showServer(server: ChosenServer): void {
    this.curServerData = server;
    loadHome(() => {});
    this.serverName.text = serverTitle(server);
    ModelMgr.LoginModel.httpGetServerStatus(server.serverId, (status) => {
      if (this.isValid && this.curServerData === server) this.status.frame = statusFrame(status);
    });
  }

  private checkCertification(): void {
    const login = ModelMgr.LoginModel;
    if (login.getCertificationData()?.stage === AccountStageType.DEFAULT)
      UIManager.showHoverPanel(UIPanelType.CertificationPanel);
    else login.enforcePlayLimit();
  }
}
