import type {
  AccountData,
  AccountForm,
  AccountLoginReply,
  Addiction,
  GameServerInfo,
  ServerAddress,
  ServerIdentity,
} from '@/login/messages';
import {
  AccountLoginResultType,
  AccountLoginStatus,
  AccountStageType,
  PlatformId,
  type ServerStatusType,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import type { QuickSdkLoginData } from '@/runtime/native/NativeShell';
import { SdkMgr } from '@/runtime/native/SdkMgr';
import { listOf } from '@/runtime/rules/bodies';
import { GameMgr } from '@/runtime/start/GameMgr';
import { showTip } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { AccountLine } from './AccountLine';
import { savedAccounts, type LoginedAccountData } from './savedAccounts';

export interface ChosenServer extends ServerIdentity {
  /** Asks the login panel to look at certification and play-time limits. */
  checkCertification?: boolean;
}

export interface LoginFailure {
  accountName: string | null;
  /** Missing when the request itself failed. */
  status?: AccountLoginStatus;
}

interface CertificationData extends Addiction {
  openId: string;
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    ChoosedServer: ChosenServer | undefined;
    ShowRegisterPanel: LoginFailure;
  }
}

export enum CodeType {
  Register = 0,
  Login = 1,
}

/** A login under such a name asks the server to skip the phone code. */
const TEST_NAME_PREFIX = 'ceshi';

/** The first half of the login road: everything that is settled with the account server before a server is entered. */
export abstract class AccountSession {
  token = '';
  finalToken = '';
  accountName: string | null = null;
  protected password: string | null = null;
  protected readonly line = new AccountLine();
  private isAutoLogining = false;
  private certificationData?: CertificationData;
  private curServerNumAndName = { serverNum: 0, serverName: 0 };
  private serverList?: GameServerInfo[];
  private historyServerList: GameServerInfo[] = [];

  readonly getSavedPassword = savedAccounts.passwordOf;

  isSdkLogin(): boolean {
    return GameMgr.platformId !== PlatformId.DEFAULT_ACCOUNT;
  }

  /** `onDone` runs when the notices have been read, or at once if there are none to be had. */
  httpGetNotice(onDone?: () => void): void {
    const { packageType, platformId, languageType } = GameMgr;
    this.line.askSigned(
      'getNotice',
      { packageType, platformId, languageType },
      {
        onSuccess(notices) {
          const noticeDatas = listOf(notices);
          if (noticeDatas.length > 0) UIManager.showPanel(UIPanelType.NoticePanel, { noticeDatas, closeCb: onDone });
          else onDone?.();
        },
        onFailure: onDone,
      },
    );
  }

  // The account

  httpGetCode(onFailure: () => void, accountName: string, type: CodeType): void {
    this.line.askSigned('sendCode', { accountName, type, test: GameMgr.getPhoneCodeFlag() }, { onFailure });
  }

  httpRegister(accountName: string, password: string, phoneCode: string): void {
    const form = { accountName, password, phone_code: phoneCode, test: GameMgr.getPhoneCodeFlag() };
    this.line.ask('register', form, {
      onSuccess: (account) => this.httpAccountLogin(account.accountName, account.password),
    });
  }

  httpAccountLogin(accountName: string, password: string, automatic = false): void {
    this.accountName = accountName;
    this.password = password;
    const { appLoginType, platformId } = GameMgr;
    const test = accountName.startsWith(TEST_NAME_PREFIX) ? 1 : GameMgr.getPhoneCodeFlag();
    this.logIn({ app_login_type: appLoginType, platformId, openId: accountName, openKey: password, test }, automatic);
  }

  httpAccountLogin_quick({ uid, token, channelId, imei }: QuickSdkLoginData, automatic = false): void {
    this.logIn({ platformId: GameMgr.platformId, uid, token, channelId, imei }, automatic);
  }

  httpTokenCheck(token: string): void {
    this.line.ask(
      'token/validator',
      { token, packageType: GameMgr.packageType },
      {
        onSuccess: (reply) => this.onTokenChecked(reply),
        onFailure: () => this.startOverOnPlatform(),
      },
    );
  }

  // Certification

  /** Nothing before the first token check. */
  getCertificationData(): CertificationData | undefined {
    return this.certificationData;
  }

  httpCheckCertification(name: string, idCard: string, openId: string): void {
    const onSuccess = (loginResult: AccountLoginResultType) => {
      const passed = loginResult !== AccountLoginResultType.ERROR;
      showTip(passed ? UIText.Certified : UIText.NotCertified);
      // This reply names no age group; the next token check brings the real one.
      this.updateCertification({ loginResult, stage: passed ? AccountStageType.NORMAL : AccountStageType.DEFAULT });
      EventMgr.emit(CustomEvents.GotAccountCertification);
    };
    this.line.ask('certification', { name, id_card: idCard, openId }, { onSuccess });
  }

  /** The outcome of a certification in the game, where nobody is under a limit. */
  setCertificationStage(stage: AccountStageType): void {
    const passed = stage !== AccountStageType.DEFAULT;
    this.updateCertification({
      stage,
      loginResult: passed ? AccountLoginResultType.NORMAL : AccountLoginResultType.ERROR,
    });
  }

  // Servers

  GetAllServerList(): readonly GameServerInfo[] {
    return this.serverList ?? [];
  }

  GetSuggestServerList(): readonly GameServerInfo[] {
    return this.GetAllServerList().filter((server) => server.isRecommend);
  }

  GetHistoryServerList(): readonly GameServerInfo[] {
    return this.historyServerList;
  }

  /** `serverName` is a text id. */
  getCurServerNumAndName(): Readonly<{ serverNum: number; serverName: number }> {
    return this.curServerNumAndName;
  }

  resetCurServerNumAndName(serverNum: number, serverName: number): void {
    this.curServerNumAndName = { serverNum, serverName };
  }

  /** Leads through the history to the server choice. */
  httpGetServerList(): void {
    const onSuccess = (servers: AccountData<'serverlist'>) => {
      this.serverList = listOf(servers);
      this.httpGetHistoryServerList();
    };
    this.line.ask('serverlist', this.listRequest, { onSuccess, onFailure: () => this.startOverOnPlatform() });
  }

  httpGetHistoryServerList(): void {
    const onSuccess = ({ historyServerIds, lastServerId = 0 }: AccountData<'userserverlist'>) => {
      const ids = listOf(historyServerIds);
      const [first, last] = [ids[0], ids.indexOf(lastServerId)];
      const lastFirst = first === undefined || last < 0 ? ids : ids.with(last, first).with(0, lastServerId);
      this.historyServerList = lastFirst.flatMap(
        (id) => this.serverList?.find(({ serverId }) => serverId === id) ?? [],
      );
      UIManager.showPanel(UIPanelType.ChooseServerPanel);
    };
    this.line.ask('userserverlist', this.listRequest, { onSuccess });
  }

  httpGetServerStatus(serverId: number, onSuccess: (status: ServerStatusType) => void): void {
    this.line.askSigned('getServerStatus', { serverId }, { onSuccess, quiet: true });
  }

  httpGetServerIpAndPort(serverId: number, onSuccess: (address: ServerAddress) => void): void {
    this.line.askSigned('getServerInfo', { serverId }, { onSuccess, quiet: true });
  }

  /** The saved accounts count only until a server list has come. A WeChat account has a new name at every login. */
  protected findServer(id: number): (ServerIdentity & ServerAddress) | undefined {
    const isOurs = (saved: LoginedAccountData) =>
      saved.accountName === this.accountName || saved.platformId === PlatformId.WECHAT;
    const known: (ServerIdentity & ServerAddress)[] = this.serverList ?? savedAccounts.all().filter(isOurs);
    return known.find(({ serverId }) => serverId === id);
  }

  private get listRequest() {
    return { token: this.finalToken, packageType: GameMgr.packageType };
  }

  private logIn(form: AccountForm<'accountlogin'>, automatic: boolean): void {
    this.isAutoLogining = automatic;
    this.line.ask('accountlogin', form, {
      onSuccess: (reply) => this.onLoginReply(reply),
      onFailure: () => this.onLoginFailed(),
    });
  }

  private onLoginReply({ status, token, password, platformId }: AccountLoginReply): void {
    if (status === AccountLoginStatus.PASS_ERROR || status === AccountLoginStatus.ABSENT)
      return this.onLoginFailed(status);
    if (status !== AccountLoginStatus.NORMAL) return;
    this.token = token;
    // A phone code is good for one login: the server sends a secret to keep in its place.
    if (password) this.password = password;
    if (platformId) GameMgr.platformId = platformId;
    this.httpTokenCheck(token);
  }

  private onLoginFailed(status?: AccountLoginStatus): void {
    if (this.isSdkLogin()) return SdkMgr.callSdkLoginFunction();
    const { accountName } = this;
    this.accountName = this.password = null;
    EventMgr.emit(CustomEvents.ShowRegisterPanel, { accountName, status });
  }

  private onTokenChecked({
    token,
    openId,
    addiction,
    serverId = 0,
    serverName = 0,
    serverNum = 0,
  }: AccountData<'token/validator'>): void {
    this.finalToken = token;
    this.certificationData = { openId, loginResult: addiction.loginResult, stage: addiction.stage };
    if (this.isSdkLogin()) {
      this.resetCurServerNumAndName(serverNum, serverName);
      EventMgr.emit(CustomEvents.ChoosedServer, { serverId, serverName, serverNum });
    } else if (this.isAutoLogining) EventMgr.emit(CustomEvents.PassedCheckToken);
    else this.httpGetServerList();
  }

  private startOverOnPlatform(): void {
    if (this.isSdkLogin()) SdkMgr.callSdkLoginFunction();
  }

  private updateCertification(outcome: Addiction): void {
    if (this.certificationData) Object.assign(this.certificationData, outcome);
  }
}
