import { steadyTime } from '@/engine';
import { CallbackList } from '@/runtime/CallbackList';
import { PackageType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { log } from '@/runtime/log';
import { withoutNulls } from '@/runtime/rules/bodies';
import { RuntimeText } from '@/runtime/RuntimeText';
import { SingletonBase } from '@/runtime/SingletonBase';
import { setup } from '@/runtime/start/setup';
import { caption, showPlainTip, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Decode, Encode, type Frame, type ServerMessage } from './codec';
import { showErrorText, showGameError } from './errorDisplay';
import { postForm, type HttpFailure, type HttpParams, type HttpReply } from './http';
import type { RequestBody, RequestRoute, Route } from './Messages';
import { OpenRequests } from './OpenRequests';
import { RoutoType } from './RoutoType';

export enum NetworkStatus {
  NotConnect = 0,
  Connecting = 1,
  /** Closed on purpose; only `connect` leaves it. */
  Disconnected = 2,
  Connected = 3,
}

/** How long a link may be silent after a heartbeat: less than `OpenRequests` waits. Whatever comes is an answer. */
const LONGEST_SILENCE_MS = 8000;
/** The first frame after a sleep says nothing of the link. */
const LONGEST_FRAME_MS = 1000;

export type RouteCallback<R extends Route> = (message: ServerMessage<R>) => void;

type BodyArgs<R extends RequestRoute> =
  undefined extends RequestBody<R> ? [body?: RequestBody<R>] : [body: RequestBody<R>];

/** The client's link to its servers: one socket to the game server, and form requests to the account server. */
class NetworkManager extends SingletonBase {
  httpServerUrl = '';
  readonly openRequests = new OpenRequests();
  private status = NetworkStatus.NotConnect;
  private socket?: WebSocket;
  private address = { ip: '', port: '' };
  private gameServerUrl = '';
  private connectSuccessCb?: () => void;
  /** Since the last heartbeat, unless something has come. */
  private silence: number | null = null;
  private lastFrame = 0;
  private readonly callbacks = new CallbackList();
  private readonly awaitedReplies = new Set<Promise<unknown>>();

  protected override onInit(): void {
    const { accountServerUrls, packageType } = setup.settings;
    this.httpServerUrl = accountServerUrls[packageType] ?? accountServerUrls[PackageType.BETA];
    this.status = NetworkStatus.NotConnect;
    this.reportReady();
  }

  override onUpdate(dt: number): void {
    this.openRequests.update(dt);
    const now = steadyTime();
    if (this.silence !== null) this.silence += Math.min(now - this.lastFrame, LONGEST_FRAME_MS);
    this.lastFrame = now;
    // After a tunnel or a night in a pocket a socket may stay open and carry nothing.
    if (this.silence !== null && this.silence > LONGEST_SILENCE_MS) this.lose();
  }

  protected override onDestroy(): void {
    this.disconnect();
    this.awaitedReplies.clear();
    this.connectSuccessCb = undefined;
    this.address = { ip: '', port: '' };
    this.gameServerUrl = '';
  }

  /** `ip` carries the scheme. Send from `onOpen`: `OnSocketOpen` comes before the link counts as connected. */
  connectWithIpAndPort(ip: string, port: string | number, onOpen?: () => void, onFailure?: () => void): void {
    this.connectSuccessCb = onOpen;
    this.connect(`${ip}:${port}`, onFailure);
    this.address = { ip, port: String(port) };
  }

  /** `onFailure` hears of a socket that never opens; no event does. */
  connect(url: string, onFailure?: () => void): void {
    this.close();
    const socket = new WebSocket(url);
    // Browsers may report an error before the close, so the state alone can't tell that the link was open.
    let wasOpen = false;
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => {
      wasOpen = true;
      this.onOpen();
    };
    socket.onerror = () => (this.status = NetworkStatus.NotConnect);
    socket.onmessage = ({ data }) => this.onFrame(data);
    socket.onclose = () => {
      if (wasOpen) return this.lose();
      this.close();
      onFailure?.();
    };
    this.socket = socket;
    this.status = NetworkStatus.Connecting;
  }

  /** Closes the socket without any event. */
  close(): void {
    if (this.socket) {
      this.socket.onopen = this.socket.onerror = this.socket.onmessage = this.socket.onclose = null;
      this.socket.close();
      this.socket = undefined;
    }
    this.silence = null;
    if (this.status !== NetworkStatus.Disconnected) this.status = NetworkStatus.NotConnect;
    // Whoever has waited finds the link gone.
    this.openRequests.endAll();
  }

  disconnect(): void {
    this.close();
    this.status = NetworkStatus.Disconnected;
  }

  getStatus(): NetworkStatus {
    return this.status;
  }

  isConnectedStatus(): boolean {
    return this.status === NetworkStatus.Connected;
  }

  setGameServerUrl(url: string): void {
    this.gameServerUrl = url;
  }

  getGameServerUrl(): string {
    return this.gameServerUrl;
  }

  getGameServerIpAndPort(): { ip: string; port: string } {
    return { ...this.address };
  }

  /** The callback runs for every status; a refusal is shown to the player afterwards. */
  register<R extends Route>(route: R, callback: RouteCallback<R>, target?: object): void {
    this.callbacks.add(route, callback, target);
  }

  unregister<R extends Route>(route: R, callback: RouteCallback<R>, target?: object): void {
    this.callbacks.remove(route, callback, target);
  }

  /** Nothing is queued: without a link the request is dropped with a tip. */
  SendSocketMsg<R extends RequestRoute>(route: R, ...[body]: BodyArgs<R>): void {
    this.send(route, body);
  }

  /** `SendSocketMsg` for a route that the compiler doesn't know yet. Tells whether the request has gone out. */
  send<R extends RequestRoute>(route: R, body?: RequestBody<R>): boolean {
    if (route === RoutoType.Heartbeat) this.silence = 0;
    if (this.isConnectedStatus()) this.socket?.send(Encode(route, body));
    else showTip(RuntimeText.NotConnected);
    return this.isConnectedStatus();
  }

  SendHttpMsg<Data, Params extends HttpParams = HttpParams>(
    path: string,
    params: Params,
    onSuccess: (reply: HttpReply<Data>) => void,
    onFailure?: (failure: HttpFailure<Params>) => void,
  ): void {
    const request = postForm<Data>(this.httpServerUrl + path, params);
    const fail = (result: HttpFailure['result'], tip?: string) => {
      if (onFailure && tip) showPlainTip(tip);
      onFailure?.({ sourceData: params, result });
    };
    this.awaitedReplies.add(request);
    void request.then((outcome) => {
      if (!this.awaitedReplies.delete(request)) return;
      if (outcome.kind === 'timeout')
        return fail(caption(RuntimeText.RequestTimedOut), caption(RuntimeText.RequestTimedOut));
      if (outcome.kind === 'failure') return fail(outcome.text, outcome.text || caption(RuntimeText.NotConnected));
      if (outcome.reply.statusCode === 0) return onSuccess(outcome.reply);
      showErrorText(outcome.reply);
      fail(outcome.reply.statusCode);
    });
  }

  private onOpen(): void {
    EventMgr.emit(CustomEvents.OnSocketOpen);
    this.status = NetworkStatus.Connected;
    const callback = this.connectSuccessCb;
    this.connectSuccessCb = undefined;
    callback?.();
    TimeMgr.setStartIntervalState(true);
  }

  private lose(): void {
    this.close();
    TimeMgr.setStartIntervalState(false);
    EventMgr.emit(CustomEvents.OnSocketClose);
  }

  private onFrame(data: ArrayBuffer): void {
    this.silence = null;
    let frame: Frame;
    try {
      frame = Decode(data);
      frame.body = withoutNulls(frame.body) ?? undefined;
    } catch (error) {
      return log.warn('Dropped a frame that cannot be read:', error);
    }
    this.openRequests.end(frame.routeName, frame.ok);
    this.callbacks.invoke(frame.routeName, frame);
    if (!frame.ok) showGameError(frame);
  }
}

export const NetworkMgr = new NetworkManager();
