import { GAME_PARTS } from '@/launch/launch';
import { GameMgr } from '@/runtime/GameMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { PushRoute, ServerBody } from '@/runtime/net/Messages';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { connect, onRoute } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import type { PlayerStep } from '@server/core';
import type { TestAccount } from './TestAccount';
import { TestClient, type ClientOptions } from './TestClient';
import { TestPlayer } from './TestPlayer';

/** A new player's models on the real link, without any screen and without the login road. */
export class ModelClient {
  private constructor(
    readonly client: TestClient,
    private readonly account: TestAccount,
  ) {}

  /** Linked, but not logged in. */
  static async create(options: ClientOptions = {}): Promise<ModelClient> {
    const all = options.parts?.models ?? GAME_PARTS.models;
    const models = Object.fromEntries(Object.entries(all).filter(([name]) => name !== 'LoginModel'));
    const createHosts = () => ({ ...options.parts?.createHosts?.(), LoginPanel: undefined });
    const client = await TestClient.start({ ...options, parts: { ...options.parts, models, createHosts } });
    const player = await TestPlayer.join(client.server);
    await player.link.close();
    client.server.command(player.uid, 'guide off');
    const game = new ModelClient(client, player.account);
    await game.link();
    return game;
  }

  static async start(options?: ClientOptions): Promise<ModelClient> {
    const game = await ModelClient.create(options);
    await game.logIn();
    return game;
  }

  async logIn(): Promise<void> {
    const disconnect = connect([onRoute(RoutoType.ActorLogin, (data) => ModelMgr.PlayerModel.setPlayerData(data))]);
    NetworkMgr.SendSocketMsg(RoutoType.ActorLogin, { value: this.account.uid });
    await this.client.settle();
    disconnect();
  }

  /** Loses the link, lets `meanwhile` happen unheard, and logs in again. */
  async reconnect(meanwhile?: () => void): Promise<void> {
    if (GameMgr.UIManager) UIManager.ReconnectManager.setReconnectActiveState(false);
    this.client.server.switches.dropLinks(this.account.uid);
    await this.client.until(() => !NetworkMgr.isConnectedStatus(), 'the loss of the link');
    meanwhile?.();
    await this.link();
    await this.logIn();
  }

  /** Reads or changes the player on the server. Its pushes arrive with the next `client.settle()`. */
  onServer<Result>(work: (ctx: PlayerStep) => Result): Result {
    return this.client.server.withPlayer(this.account.uid, work);
  }

  /** Delivers a message that changes nothing on the server. */
  async push<R extends PushRoute>(route: R, body: ServerBody<R>, statusCode?: number): Promise<void> {
    this.client.server.switches.push(route, body, { statusCode });
    await this.client.settle();
  }

  private async link(): Promise<void> {
    await this.client.connect();
    NetworkMgr.SendSocketMsg(RoutoType.AccountLogin, { uid: this.account.uid, token: this.account.token });
    await this.client.settle();
  }
}
