import { GAME_PARTS, type GameParts } from '@/launch/launch';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { PushRoute, ServerBody } from '@/runtime/net/Messages';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { UIManager } from '@/ui/UIManager';
import type { PlayerStep } from '@server/core';
import type { TestAccount } from './TestAccount';
import { TestClient, type ClientOptions } from './TestClient';
import { TestPlayer } from './TestPlayer';
import { withoutLogin } from './withoutLogin';

export interface ModelClientOptions extends Omit<ClientOptions, 'parts'> {
  /** Stand-ins, laid over the game's own. */
  prefabs?: GameParts['prefabs'];
}

/** A new player's game without the login screens, and before any other screen. */
export class ModelClient {
  private constructor(
    readonly client: TestClient,
    private readonly account: TestAccount,
  ) {}

  /** Linked, but not logged in. */
  static async create({ prefabs, ...options }: ModelClientOptions = {}): Promise<ModelClient> {
    const parts = { ...withoutLogin, prefabs: { ...GAME_PARTS.prefabs, ...prefabs } };
    const client = await TestClient.start({ ...options, parts });
    const player = await TestPlayer.join(client.server);
    await player.link.close();
    client.server.command(player.uid, 'guide off');
    await client.connect();
    return new ModelClient(client, player.account);
  }

  static async start(options?: ModelClientOptions): Promise<ModelClient> {
    const game = await ModelClient.create(options);
    await game.logIn();
    return game;
  }

  async logIn(): Promise<void> {
    const { LoginModel } = ModelMgr;
    LoginModel.uid = this.account.uid;
    LoginModel.finalToken = this.account.token;
    LoginModel.reAccountLogin(() => {});
    await this.client.settle();
  }

  /** Loses the link, lets `meanwhile` happen unheard, and logs in again. */
  async reconnect(meanwhile?: () => void): Promise<void> {
    UIManager.ReconnectManager.setReconnectActiveState(false);
    this.client.server.switches.dropLinks(this.account.uid);
    await this.client.until(() => !NetworkMgr.isConnectedStatus(), 'the loss of the link');
    meanwhile?.();
    await this.client.connect();
    await this.logIn();
  }

  /** Reads or changes the player on the server. Its pushes arrive with the next `client.settle()`. */
  withPlayer<Result>(work: (ctx: PlayerStep) => Result): Result {
    return this.client.server.withPlayer(this.account.uid, work);
  }

  /** Delivers a message that changes nothing on the server. */
  async push<R extends PushRoute>(route: R, body: ServerBody<R>, statusCode?: number): Promise<void> {
    this.client.server.switches.push(route, body, { statusCode });
    await this.client.settle();
  }
}
