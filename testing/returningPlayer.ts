import type { LoginedAccountData } from '@/login/account/savedAccounts';
import { PackageType, PlatformId } from '@/runtime/config/CommonEnum';
import { OPEN_SERVER } from '@server/account/gameServers';
import { TestPlayer } from './TestPlayer';
import type { TestServer } from './TestServer';

export interface PlayerOptions {
  name?: string;
  heroId?: number;
  /** Lines for the server's console, run on the player before the client logs in: `['level 20', 'crew']`. */
  commands?: string[];
  certified?: boolean;
}

/** A player who has played before and is now away, and the saved accounts of a device that knows them. */
export async function returningPlayer(
  server: TestServer,
  { commands = [], certified = true, ...who }: PlayerOptions = {},
) {
  const player = await TestPlayer.join(server, who);
  const { account } = player;
  server.command(player.uid, 'guide off', ...commands);
  await player.link.close();
  if (certified) {
    const { openId } = await account.post('token/validator', { token: account.token, packageType: PackageType.BETA });
    await account.post('certification', { name: '无名', id_card: '000000199001010000', openId });
  }

  const { serverId, serverNum, serverName } = OPEN_SERVER;
  const record: LoginedAccountData = {
    serverId,
    serverNum,
    serverName,
    ip: `ws://${new URL(server.url).hostname}`,
    port: server.port,
    platformId: PlatformId.DEFAULT_ACCOUNT,
    accountName: account.phone,
    // The client seals it at its start.
    password: account.password,
    httpServerUrl: server.url,
    loginTime: 1,
  };
  return { player, savedAccounts: JSON.stringify({ [account.phone]: record }) };
}
