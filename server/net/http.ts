import type { IncomingMessage, ServerResponse } from 'node:http';

/** Answers a request and returns true, or leaves it to the next route. `path` is decoded and has no query. */
export type HttpRoute = (
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
) => boolean | Promise<boolean>;

const LOOPBACK = /^(::1|(::ffff:)?127\.[\d.]+)$/;
export const isThisMachine = (address: string): boolean => LOOPBACK.test(address);

/** Who asks. A proxy on this machine, such as the dev server, adds its caller to `X-Forwarded-For`. */
export function addressOf({ socket, headers }: IncomingMessage): string {
  const { remoteAddress = '' } = socket;
  const callers = headers['x-forwarded-for']?.toString().split(',') ?? [];
  const others = [...callers.map((address) => address.trim()), remoteAddress].filter((other) => !isThisMachine(other));
  return others.at(-1) ?? remoteAddress;
}

export function sendText(response: ServerResponse, status: number, text: string): void {
  response.writeHead(status, { 'Content-Type': 'text/plain; charset=utf-8' }).end(text);
}

export function sendJson(response: ServerResponse, value: unknown): void {
  response.writeHead(200, { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(JSON.stringify(value));
}

/** Hands a request to the first route that takes it. */
export async function dispatch(
  routes: readonly HttpRoute[],
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const path = pathOf(request);
  if (path === undefined || !hasSoundHost(request)) return sendText(response, 400, 'Bad request');
  for (const route of routes) if (await route(request, response, path)) return;
  sendText(response, 404, 'Not found');
}

const hasSoundHost = ({ headers: { host } }: IncomingMessage) => host === undefined || URL.canParse(`http://${host}`);

function pathOf({ url = '/' }: IncomingMessage): string | undefined {
  try {
    return decodeURIComponent(url.replace(/\?.*/, ''));
  } catch {
    return undefined;
  }
}
