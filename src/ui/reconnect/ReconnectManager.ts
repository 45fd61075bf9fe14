import { Component, director, type Label, type Node, type RichText } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import { caption, captionTitle, richCaption } from '@/runtime/text';
import { onEvent, onMessage, onRoute, whileAlive } from '@/runtime/wiring';
import type { Key } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { ReconnectText } from './ReconnectText';

const ATTEMPTS = 2;
/** How long an attempt may take, and the login after it. */
const PATIENCE_SECONDS = 10;
const LOGIN_ROUTES = [RoutoType.AccountLogin, RoutoType.GetActorId, RoutoType.ActorLogin];

/** Brings the player back after a lost link: twice by itself, then as the player chooses. */
export class ReconnectManager extends Component {
  autoReconnectingPart!: Node;
  autoReconnectingTips!: Label;
  handReconnectPart!: Node;
  handReconnectTitle!: Label;
  handReconnectContext!: RichText;
  btnRelogin!: Key;
  btnRetry!: Key;
  private isReconnectActive = true;
  private awaitsLogin = false;

  protected override onLoad(): void {
    this.autoReconnectingTips.text = caption(ReconnectText.Reconnecting);
    this.handReconnectTitle.text = captionTitle(ReconnectText.ConnectionLost);
    this.handReconnectContext.text = richCaption(ReconnectText.ConnectionLost);
    this.btnRelogin.text = caption(ReconnectText.LogInAgain);
    this.btnRetry.text = caption(ReconnectText.Retry);

    whileAlive(
      this,
      onEvent(CustomEvents.OnSocketClose, () => this.startAutoLogin()),
      onEvent(CustomEvents.OnSocketOpen, () => {
        this.isReconnectActive = true;
        this.show(null);
      }),
      // No frame passes in a hidden tab, so the next attempt would still be as far away as when he left.
      () =>
        director.visibilityChanged.add(
          (visible) =>
            visible && this.autoReconnectingPart.active && !NetworkMgr.isConnectedStatus() && this.startAutoLogin(),
        ),
      ...LOGIN_ROUTES.map((route) => onMessage(route, ({ ok }) => this.awaitsLogin && !ok && this.offerChoice())),
      // An actor without a name or a hero goes on by hand, as at the first login.
      onRoute(RoutoType.GetActorId, ({ uid, heroNum }) => {
        if (uid <= 0 || heroNum <= 0) this.show(null);
      }),
    );
  }

  /** Switched off, it stays so until the next link opens. */
  setReconnectActiveState(active: boolean): void {
    this.isReconnectActive = active;
    if (!active) this.show(null);
  }

  onclickBtnRelogin(): void {
    GameMgr.restartGame();
  }

  onclickBtnRetry(): void {
    this.startAutoLogin();
  }

  private startAutoLogin(): void {
    if (!this.isReconnectActive) return;
    this.show(this.autoReconnectingPart);
    this.attempt(1);
  }

  private attempt(number: number): void {
    if (number > ATTEMPTS) return this.offerChoice();
    if (NetworkMgr.isConnectedStatus()) return this.reAccountLogin();
    this.scheduleOnce(() => this.attempt(number + 1), PATIENCE_SECONDS);
    ModelMgr.LoginModel.reConnectSocket(() => this.reAccountLogin());
  }

  private reAccountLogin(): void {
    this.awaitsLogin = true;
    this.scheduleOnce(() => this.offerChoice(), PATIENCE_SECONDS);
    ModelMgr.LoginModel.reAccountLogin(() => {
      this.show(null);
      // The main scene opens the home screen by itself.
      if (SceneMgr.IsMainScene()) UIManager.toHomePanel();
      else UIManager.closeAllPanels();
      UIManager.GuideManager.onFinishedGuide();
      if (!SceneMgr.IsMainScene()) SceneMgr.SwitchScene(SceneType.SceneTypeMain, true);
    });
  }

  private offerChoice(): void {
    this.show(this.handReconnectPart);
  }

  /** Ends whatever was being waited for. */
  private show(part: Node | null): void {
    this.unscheduleAll();
    this.awaitsLogin = false;
    for (const each of [this.autoReconnectingPart, this.handReconnectPart]) each.active = each === part;
  }
}
