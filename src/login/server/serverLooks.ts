import { LoginText } from '@/login/LoginText';
import type { ServerIdentity } from '@/login/messages';
import type { ServerStatusType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { Util } from '@/runtime/Util';

export const serverTitle = ({ serverNum, serverName }: Omit<ServerIdentity, 'serverId'>): string =>
  `${serverNum}${caption(LoginText.ServerSuffix)}${caption(serverName)}`;

export const loginFrame = (name = ''): string => `denglu/${name}`;

export const statusFrame = (status: ServerStatusType): string => loginFrame(Util.getServerStatusIcon(status));
