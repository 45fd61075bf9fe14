import { randomUUID } from 'node:crypto';
import type { AccountData, AccountForm, AccountPath, Signed } from '@/login/messages';
import { AppLoginType, PlatformId } from '@/runtime/config/CommonEnum';
import { OPEN_SERVER } from '@server/account/gameServers';
import { signOf } from '@server/account/paths';
import { Refusal } from '@server/core/Refusal';

/** A `TestServer`, or any server whose console can be read. */
export interface ReachableServer {
  url: string;
  codeFor(phone: string): string | Promise<string>;
}

let accountsMade = 0;

/** Speaks to the account server as the client does. A refused request rejects with its `statusCode`. */
export class TestAccount {
  password: string = randomUUID();
  token = '';
  headers: Record<string, string> = {};
  uid = 0;

  constructor(
    readonly server: ReachableServer,
    readonly phone = String(19_900_000_000 + ++accountsMade),
  ) {}

  async post<Path extends AccountPath>(path: Path, form: AccountForm<Path>): Promise<AccountData<Path>> {
    const body = new URLSearchParams(Object.entries(form).map(([name, value]) => [name, String(value)]));
    // A kept connection would be dead after a restart of the server.
    const headers = { Connection: 'close', ...this.headers };
    const response = await fetch(this.server.url + path, { method: 'POST', body, headers });
    for (const cookie of response.headers.getSetCookie()) this.headers.Cookie = cookie.replace(/;.*/, '');
    const { statusCode, errorCodeParams, data } = await response.json();
    if (statusCode !== 0) throw new Refusal(statusCode, errorCodeParams);
    return data;
  }

  async signature(time = Math.floor(Date.now() / 1000)): Promise<Signed> {
    const { CLIENT_SECURE } = await this.post('clientSettings', {});
    return { time, sign: signOf(time, CLIENT_SECURE) };
  }

  async requestCode(purpose: 'register' | 'login'): Promise<string> {
    const type = purpose === 'login' ? 1 : 0;
    await this.post('sendCode', { accountName: this.phone, type, test: 0, ...(await this.signature()) });
    return this.server.codeFor(this.phone);
  }

  async register(code?: string, test = 0): Promise<this> {
    const phone_code = code ?? (await this.requestCode('register'));
    const form = { accountName: this.phone, password: this.password, phone_code, test };
    this.password = (await this.post('register', form)).password;
    return this;
  }

  tryKey(openKey: string, test = 0): Promise<AccountData<'accountlogin'>> {
    const platform = { app_login_type: AppLoginType.DEFAULT, platformId: PlatformId.DEFAULT_ACCOUNT };
    return this.post('accountlogin', { ...platform, openId: this.phone, openKey, test });
  }

  /** Gets the `uid` and `token` that the game link asks for. */
  async logIn(): Promise<this> {
    this.token = (await this.tryKey(this.password)).token;
    this.uid = (await this.post('userlogin', { token: this.token, serverId: OPEN_SERVER.serverId })).uid;
    return this;
  }
}
