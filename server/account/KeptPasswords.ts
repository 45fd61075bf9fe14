import type { ServerResponse } from 'node:http';
import { cameByHttps } from '@server/net/http';

/** As long as browsers allow. */
const KEPT_SECONDS = 400 * 24 * 3600;

const nameFor = (accountName: string) => `password-${accountName}`;

/** What a browser keeps, where no script can read it, for a page that was opened by plain http and so cannot seal it. */
export class KeptPasswords {
  constructor(private readonly response: ServerResponse) {}

  of(accountName: string): string | undefined {
    const cookies = this.response.req.headers.cookie?.split('; ').map((cookie) => cookie.split('='));
    return cookies?.find(([name]) => name === nameFor(accountName))?.[1];
  }

  keep(accountName: string, password: string): void {
    if (cameByHttps(this.response.req)) return;
    const terms = `Path=/accountlogin; Max-Age=${KEPT_SECONDS}; HttpOnly; SameSite=Strict`;
    this.response.setHeader('Set-Cookie', `${nameFor(accountName)}=${password}; ${terms}`);
  }
}
