import type { GameServerInfo, ServerAddress } from '@/login/messages';
import { ServerStatusType } from '@/runtime/config/CommonEnum';
import { refuse } from '@server/core';
import { AccountError } from './AccountError';

export enum ServerNameText {
  Open = 9002901,
  Full = 9002902,
  NotOpen = 9002903,
}

type GameServer = Omit<GameServerInfo, keyof ServerAddress>;

function gameServer(serverId: number, serverName: number, status: ServerStatusType, openTime: string): GameServer {
  const open = status === ServerStatusType.FREE;
  return {
    serverId,
    serverNum: serverId,
    serverName,
    status,
    newServer: open,
    isRecommend: open,
    seasonType: 1,
    openTime,
  };
}

/** The one that can be played on. The others show what a full and a closed server look like. */
export const OPEN_SERVER = gameServer(1, ServerNameText.Open, ServerStatusType.FREE, '2026-12-01 10:00');

export const GAME_SERVERS = [
  OPEN_SERVER,
  gameServer(2, ServerNameText.Full, ServerStatusType.FULL, '2026-10-01 10:00'),
  gameServer(3, ServerNameText.NotOpen, ServerStatusType.NOT_OPEN, '敬请期待'),
];

export function gameServerOf(serverId: number): GameServer {
  return GAME_SERVERS.find((server) => server.serverId === serverId) ?? refuse(AccountError.NoSuchServer);
}

export function refuseUnlessOpen(serverId: number): void {
  const { status } = gameServerOf(serverId);
  if (status === ServerStatusType.FULL) refuse(AccountError.ServerFull);
  if (status !== ServerStatusType.FREE) refuse(AccountError.ServerNotOpen);
}
