import { randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { AccountPath, ServerAddress } from '@/login/messages';
import type { Step } from '@server/core';
import type { Refusal } from '@server/core/Refusal';
import type { LocalServer } from '@server/LocalServer';
import { addressOf, sendJson, sendText, type HttpRoute } from '@server/net/http';
import { PasswordCookies } from './PasswordCookies';
import { isAccountPath, PATHS } from './paths';
import { PhoneCodes } from './PhoneCodes';
import { WrongCodes } from './WrongCodes';

const MAX_FORM_BYTES = 16 * 1024;
const CLIENT_SECURE_LENGTH = 31;

declare module '@server/core/registries' {
  interface Records {
    settings: string;
  }
}

const refusedWith = ({ statusCode, errorCodeParams }: Refusal) => ({ statusCode, errorCodeParams });

/** Answers each posted form with one step of the game, as `{ statusCode, errorCodeParams, data }`. */
export class AccountServer {
  readonly codes = new PhoneCodes();
  readonly wrongCodes = new WrongCodes();

  constructor(private readonly server: LocalServer) {}

  readonly route: HttpRoute = async (request, response, path) => {
    const name = path.slice(1);
    if (request.method !== 'POST' || !isAccountPath(name)) return false;
    const form = await readForm(request);
    if (!form) {
      sendText(response, 413, 'The form is too large');
      return true;
    }
    const { server } = this;
    const reply = (refusal?: Refusal) => {
      if (!server.isRunning) return;
      const answer = refusal ? refusedWith(refusal) : this.answer(name, form, response);
      server.game.afterwards(() => sendJson(response, answer));
    };
    server.rounds.add(addressOf(request), () => server.switches.pass(name, reply));
    return true;
  };

  clientSecure(step: Step): string {
    const settings = step.records('settings');
    return (
      this.server.options.clientSecure ??
      settings.get('CLIENT_SECURE') ??
      settings.set('CLIENT_SECURE', randomBytes(CLIENT_SECURE_LENGTH).toString('hex').slice(0, CLIENT_SECURE_LENGTH))
    );
  }

  private answer(path: AccountPath, form: object, response: ServerResponse): object {
    const { server } = this;
    const { req } = response;
    try {
      const cookies = new PasswordCookies(response);
      const call = { server, caller: addressOf(req), address: linkAddress(req), cookies };
      return { statusCode: 0, data: server.game.step((step) => PATHS[path]({ ...call, step }, form)) };
    } catch (error) {
      return refusedWith(server.game.refusalFor(error, path));
    }
  }
}

/** The link lies where the request came to: that is right for a phone, and behind the dev server or a proxy. */
function linkAddress({ headers }: IncomingMessage): ServerAddress {
  const secure = headers['x-forwarded-proto']?.includes('https');
  const { protocol, hostname, port } = new URL(`${secure ? 'wss' : 'ws'}://${headers.host}`);
  return { ip: `${protocol}//${hostname}`, port: Number(port) || (secure ? 443 : 80) };
}

async function readForm(request: IncomingMessage): Promise<Record<string, string> | undefined> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) if ((size += chunk.length) <= MAX_FORM_BYTES) chunks.push(chunk);
  return size > MAX_FORM_BYTES ? undefined : Object.fromEntries(new URLSearchParams(Buffer.concat(chunks).toString()));
}
