import type { RoleData } from '@/player/messages';
import { wholeState } from '@/player/rules/wholeness';
import type { RequestBody, RequestRoute, ServerBody } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { loadContent } from '@content/load';
import { OPEN_SERVER } from '@server/account/gameServers';
import type { Payload } from '@server/core/registries';
import { TestAccount, type ReachableServer } from './TestAccount';
import { TestLink } from './TestLink';

const tables = await loadContent();

/** A player without screens: the subject of the server's tests, and the second person in the client's. */
export class TestPlayer {
  private constructor(
    readonly account: TestAccount,
    public link: TestLink,
    /** As of the last login; pushes are not applied to it. */
    public data: RoleData,
  ) {}

  /** Registers, names an actor, chooses a first hero and enters the game. */
  static async join(
    server: ReachableServer,
    { phone, name, heroId = 1005 }: { phone?: string; name?: string; heroId?: number } = {},
  ): Promise<TestPlayer> {
    const account = await new TestAccount(server, phone).register();
    const link = await signedInLink(await account.logIn());
    await link.request(RoutoType.ActorCreate, {
      actorName: name ?? `舰长${account.uid}`,
      serverId: OPEN_SERVER.serverId,
    });
    await link.request(RoutoType.SelectHero, { Value: heroId });
    return new TestPlayer(account, link, await enter(link));
  }

  get uid(): number {
    return this.account.uid;
  }

  /** Resolves with the reply's body; a refusal rejects with its `statusCode`. */
  request<R extends RequestRoute>(route: R, ...body: Payload<RequestBody<R>>): Promise<ServerBody<R>> {
    return this.link.request(route, ...body);
  }

  /** Enters again on a new link, as after a lost connection, and returns the fresh login data. */
  async reconnect(): Promise<RoleData> {
    await this.link.close();
    this.link = await signedInLink(this.account);
    return (this.data = await enter(this.link));
  }
}

/** A link that has shown the account's session and done nothing else. */
export async function signedInLink({ server, uid, token }: TestAccount): Promise<TestLink> {
  const link = await TestLink.open(server.url);
  await link.request(RoutoType.AccountLogin, { uid, token });
  return link;
}

async function enter(link: TestLink): Promise<RoleData> {
  const { uid } = await link.request(RoutoType.GetActorId);
  const data = await link.request(RoutoType.ActorLogin, { value: uid });
  link.received.length = 0;
  return { ...data, ...wholeState(tables, data) };
}
