import type { ServerResponse } from 'node:http';
import { digest } from './accounts';

/** As long as browsers allow. */
const KEPT_SECONDS = 400 * 24 * 3600;

/** Each has a cookie of its own: a page stores a new password only when its player enters a server. */
const nameFor = (start: string) => `password-${digest(start).slice(0, 16)}`;

/**
 * What follows the dot of each password: browsers keep it where no script can read it. A page that cannot seal stores
 * the start. Neither is worth anything alone, so whoever deletes the account there leaves nothing that logs him in.
 */
export class PasswordCookies {
  constructor(private readonly response: ServerResponse) {}

  keep(password: string): void {
    const [start = '', rest] = password.split(/(?<=\.)/);
    const terms = `Path=/accountlogin; Max-Age=${KEPT_SECONDS}; HttpOnly; SameSite=Strict`;
    this.response.setHeader('Set-Cookie', `${nameFor(start)}=${rest}; ${terms}`);
  }

  /** The whole password where the key is its start. */
  complete(key: string): string {
    const head = `${nameFor(key)}=`;
    const cookie = this.response.req.headers.cookie?.split('; ').find((one) => one.startsWith(head));
    return key + (cookie?.slice(head.length) ?? '');
  }
}
