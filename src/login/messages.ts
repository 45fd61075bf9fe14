import type { GemCostTips, PlayerData } from '@/player/messages';
import type {
  AccountLoginResultType,
  AccountLoginStatus,
  AccountStageType,
  AppLoginType,
  KickOffType,
  Language,
  PackageType,
  PlatformId,
  ServerStatusType,
} from '@/runtime/config/CommonEnum';
import type { Collection } from '@/runtime/rules/bodies';

/** The socket's address is `ip` + ":" + `port`; `ip` carries the scheme. */
export interface ServerAddress {
  ip: string;
  port: number;
}

export interface ServerIdentity {
  serverId: number;
  /** Shown before the name. */
  serverNum: number;
  /** A text id. */
  serverName: number;
}

export interface GameServerInfo extends ServerIdentity, ServerAddress {
  status: ServerStatusType;
  newServer: boolean;
  isRecommend: boolean;
  /** A key of `serverSeasonCfg`. */
  seasonType: number;
  openTime: string;
}

export interface Notice {
  title: string;
  text: string;
  /** In milliseconds. */
  startTime?: number;
  author?: string;
}

export interface Addiction {
  loginResult: AccountLoginResultType;
  /** `DEFAULT` until the account is certified. */
  stage: AccountStageType;
}

export interface Signed {
  /** In whole seconds. */
  time: number;
  /** The MD5, in lower-case hexadecimal, of the digits of `time` followed by `CLIENT_SECURE`. */
  sign: string;
}

/** 1 asks the server to skip the phone code. */
interface TestFlag {
  test: number;
}

export interface PasswordLogin extends TestFlag {
  app_login_type: AppLoginType;
  platformId: PlatformId;
  /** The account name. */
  openId: string;
  /** The password, a phone code, or nothing to ask whether the account exists. */
  openKey: string;
}

export interface AggregatorLogin {
  platformId: PlatformId;
  uid: string;
  token: string;
  channelId: string;
  imei: string;
}

export interface AccountLoginReply {
  status: AccountLoginStatus;
  /** Empty unless the status is `NORMAL`. */
  token: string;
  /** After a login by code: the secret to keep in place of the code. */
  password?: string;
  /** Only for an outside platform. */
  platformId?: PlatformId;
}

interface Credentials {
  accountName: string;
  password: string;
}

interface ListRequest {
  token: string;
  packageType: PackageType;
}

/** Account-server path → the form that is sent and the `data` of the reply. */
export interface AccountRequests {
  /** Asked before the first signed request by a build that carries no secret, and so fits any server of ours. */
  clientSettings: { form: Record<string, never>; data: { CLIENT_SECURE: string } };
  getNotice: {
    form: Signed & { packageType: PackageType; platformId: PlatformId; languageType: Language };
    data?: Collection<Notice>;
  };
  getServerInfo: { form: Signed & { serverId: number }; data: ServerAddress };
  getServerStatus: { form: Signed & { serverId: number }; data: ServerStatusType };
  /** `type` is 1 for a login and 0 for a registration. */
  sendCode: { form: Signed & TestFlag & { accountName: string; type: number }; data: undefined };
  accountlogin: { form: PasswordLogin | AggregatorLogin; data: AccountLoginReply };
  register: { form: Credentials & TestFlag & { phone_code: string }; data: Credentials };
  /** An outside platform is also told the server of the last login, if there was one. */
  'token/validator': {
    form: ListRequest;
    data: Partial<ServerIdentity> & { token: string; openId: string; addiction: Addiction };
  };
  certification: { form: { name: string; id_card: string; openId: string }; data: AccountLoginResultType };
  serverlist: { form: ListRequest; data?: Collection<GameServerInfo> };
  userserverlist: { form: ListRequest; data: { historyServerIds?: Collection<number>; lastServerId?: number } };
  userlogin: {
    form: { token: string; serverId: number };
    data: { uid: number; createTime: number; firstLogin: boolean };
  };
}

export type AccountPath = keyof AccountRequests;
export type AccountForm<Path extends AccountPath> = AccountRequests[Path]['form'];
export type AccountData<Path extends AccountPath> = AccountRequests[Path]['data'];

/** `uid` is 0 while the account has no actor. */
export interface ActorId {
  uid: number;
  heroNum: number;
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    AccountLogin: { request: { uid: number; token: string }; reply: undefined };
    GetActorId: { request: undefined; reply: ActorId };
    ActorCreate: { request: { actorName: string; serverId: number }; reply: undefined };
    SelectHero: { request: { Value: number }; reply: ActorId };
    ActorLogin: { request: { value: number }; reply: PlayerData };
    ActorBeKickOff: { push: { value: KickOffType } | undefined };
    SetGemCostTips: { request: GemCostTips; reply: GemCostTips };
  }
}
