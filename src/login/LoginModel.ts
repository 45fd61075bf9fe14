import type { PlayerData } from '@/player/messages';
import { AccurateGuideType } from '@/runtime/config/ClientEnum';
import { AccountLoginResultType, KickOffType, PlatformId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { log } from '@/runtime/log';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { SdkMgr } from '@/runtime/native/SdkMgr';
import { askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { RuntimeText } from '@/runtime/RuntimeText';
import { GameMgr } from '@/runtime/start/GameMgr';
import { showPlainTip, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onRoute } from '@/runtime/wiring';
import { forceToConfirm } from '@/ui/dialog/confirm';
import { UIManager } from '@/ui/UIManager';
import { AccountSession } from './account/AccountSession';
import { savedAccounts } from './account/savedAccounts';
import { LoginText } from './LoginText';
import type { AccountData, ActorId, ServerAddress, ServerIdentity } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    LoginModel: LoginModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    AccurateGuide: AccurateGuideType;
  }
}

const KICK_TEXTS: Partial<Record<KickOffType, LoginText>> = {
  [KickOffType.KICK_BY_LOGIN]: LoginText.KickedByLogin,
  [KickOffType.KICK_BY_MAINTAIN]: LoginText.KickedByMaintenance,
};

/** The link itself, among what has been asked for: whoever pressed on meanwhile would begin anew each time. */
const OPENING = 'link';

/** Owns the login road. This is its second half: from entering a server to the hand-over of the player's data. */
export class LoginModel extends AccountSession implements IModel {
  readonly wiring = [
    onRoute(RoutoType.AccountLogin, () => this.reqGetActorId()),
    onRoute(RoutoType.GetActorId, (actor) => this.onActor(actor)),
    onRoute(RoutoType.ActorCreate, () => this.takeFinishedCb()?.()),
    onRoute(RoutoType.SelectHero, (actor) => this.onActor(actor)),
    onRoute(RoutoType.ActorLogin, (data) => this.onActorLogin(data)),
    onRoute(RoutoType.ActorBeKickOff, (kick) => this.onKickedOff(kick?.value)),
  ];

  uid = 0;
  private loginServerId = 0;
  /** Finishes the road. Whoever sets it last wins. */
  private loginFinishedCb?: () => void;

  onInit(): void {
    savedAccounts.check(NetworkMgr.httpServerUrl);
  }

  getLoginServerId(): number {
    return this.loginServerId;
  }

  httpActorLogin(serverId: number, onFinished: () => void): void {
    this.loginFinishedCb = onFinished;
    this.loginServerId = serverId;
    this.line.ask(
      'userlogin',
      { token: this.finalToken, serverId },
      {
        onSuccess: (user) => this.onUserLogin(user),
        onFailure: () => (this.loginServerId = 0),
      },
    );
  }

  reqAccountLogin(token: string, uid: number): void {
    askOnce(RoutoType.AccountLogin, { uid, token }, { masked: true });
  }

  reqGetActorId(): void {
    askOnce(RoutoType.GetActorId, undefined, { masked: true });
  }

  createRole(actorName: string, onCreated: () => void): void {
    this.loginFinishedCb = onCreated;
    askOnce(RoutoType.ActorCreate, { actorName, serverId: this.loginServerId }, { masked: true });
  }

  selectHero(heroId: number, onFinished: () => void): void {
    this.loginFinishedCb = onFinished;
    askOnce(RoutoType.SelectHero, { Value: heroId }, { masked: true });
  }

  reConnectSocket(onOpen: () => void): void {
    const known = this.isSdkLogin() ? undefined : this.findServer(this.loginServerId);
    const { ip, port } = known ?? NetworkMgr.getGameServerIpAndPort();
    NetworkMgr.connectWithIpAndPort(ip, port, onOpen);
  }

  reAccountLogin(onFinished: () => void): void {
    this.loginFinishedCb = onFinished;
    // Whatever an earlier attempt has asked for may be asked for again.
    NetworkMgr.openRequests.endAll();
    this.reqAccountLogin(this.finalToken, this.uid);
  }

  showCloseGamePanel(text: LoginText): void {
    forceToConfirm({ text, onConfirm: () => GameMgr.endGame() });
  }

  /** Sends a player who is under the night or playing-time limit away. */
  enforcePlayLimit(): void {
    const result = this.getCertificationData()?.loginResult;
    if (result === AccountLoginResultType.NIGHT_LIMIT) this.showCloseGamePanel(LoginText.NightLimit);
    if (result === AccountLoginResultType.OVER_LIMIT) this.showCloseGamePanel(LoginText.TimeLimit);
  }

  private onUserLogin({ uid, createTime, firstLogin }: AccountData<'userlogin'>): void {
    this.uid = uid;
    if (GameMgr.platformId === PlatformId.QUICK) SdkMgr.callUploadFunction_quick(uid, createTime, firstLogin);
    if (firstLogin) EventMgr.emit(CustomEvents.AccurateGuide, AccurateGuideType.ActorFirstLogin);

    const serverId = this.loginServerId;
    const server = this.findServer(serverId);
    if (server) this.resetCurServerNumAndName(server.serverNum, server.serverName);
    if (server && this.accountName) {
      this.remember(this.accountName, server);
      return this.connect(server);
    }
    this.httpGetServerIpAndPort(serverId, (address) => {
      // The player may have entered another server meanwhile.
      if (serverId === this.loginServerId) this.connect(address);
    });
  }

  private remember(
    accountName: string,
    { serverId, serverNum, serverName, ip, port }: ServerIdentity & ServerAddress,
  ): void {
    const server = { serverId, serverNum, serverName, ip, port };
    const { platformId } = GameMgr;
    const record = {
      ...server,
      platformId,
      accountName,
      httpServerUrl: NetworkMgr.httpServerUrl,
      loginTime: TimeMgr.now(),
    };
    void savedAccounts.save(record, this.password ?? '');
    NetworkMgr.setGameServerUrl(`${ip}:${port}`);
    EventMgr.emit(CustomEvents.ChoosedServer, record);
  }

  private connect({ ip, port }: ServerAddress): void {
    const { openRequests } = NetworkMgr;
    const onOpen = () => {
      openRequests.end(OPENING, true);
      this.reqAccountLogin(this.finalToken, this.uid);
    };
    NetworkMgr.connectWithIpAndPort(ip, port, onOpen, () => showTip(RuntimeText.NotConnected));
    openRequests.add({ route: OPENING, wish: OPENING, onEnd: UIManager.showCommonMaskPanel() });
  }

  private onActor({ uid, heroNum }: ActorId): void {
    if (uid <= 0) UIManager.showPanel(UIPanelType.SetNamePanel);
    else if (heroNum <= 0) UIManager.showPanel(UIPanelType.ChoosePlayerPanel);
    else askOnce(RoutoType.ActorLogin, { value: uid }, { masked: true });
  }

  private onActorLogin(data: PlayerData): void {
    const isFirst = !ModelMgr.PlayerModel.getPlayerData();
    // Some thirty listeners run in here; a fault in one of them must not lock the player out.
    try {
      ModelMgr.PlayerModel.setPlayerData(data);
    } catch (error) {
      log.error('The player data was not taken in whole:', error);
      showPlainTip(error instanceof Error ? error.message : String(error));
    }
    const finish = this.takeFinishedCb();
    if (finish) finish();
    // A login that is answered twice, as after a double tap, must not close the screens that the first answer led to.
    else if (isFirst) UIManager.closeAllPanels();
  }

  private takeFinishedCb(): (() => void) | undefined {
    const callback = this.loginFinishedCb;
    this.loginFinishedCb = undefined;
    return callback;
  }

  private onKickedOff(reason?: KickOffType): void {
    if (reason === KickOffType.TIME_LIMIT) this.showCloseGamePanel(LoginText.TimeLimit);
    else if (reason === KickOffType.NIGHT_LIMIT) this.showCloseGamePanel(LoginText.NightLimit);
    else {
      const text = (reason && KICK_TEXTS[reason]) || LoginText.KickedBySystem;
      forceToConfirm({ text, onConfirm: () => GameMgr.restartGame() });
    }
    UIManager.ReconnectManager.setReconnectActiveState(false);
  }
}
