import { withoutNulls } from '@/runtime/rules/bodies';
import type { ErrorCodeParams } from './codec';

export const HTTP_TIMEOUT_MS = 10_000;

export type HttpParams = Readonly<Record<string, unknown>>;

export interface HttpReply<Data = unknown> {
  statusCode: number;
  errorCodeParams?: ErrorCodeParams;
  data: Data;
}

export interface HttpFailure<Params = HttpParams> {
  sourceData: Params;
  /** The reply's status code, the time-out's text, or the raw text of a response that was no reply. */
  result: number | string;
}

type HttpOutcome<Data> =
  { kind: 'reply'; reply: HttpReply<Data> } | { kind: 'timeout' } | { kind: 'failure'; text: string };

const percentEncode = (text: string) =>
  [...new TextEncoder().encode(text)]
    .map((byte) => [byte, String.fromCharCode(byte)] as const)
    .map(([byte, char]) => (/[\w.~-]/.test(char) ? char : `%${byte.toString(16).toUpperCase().padStart(2, '0')}`))
    .join('');

/** Records and lists go as their JSON text. */
export function encodeForm(params: HttpParams): string {
  return Object.entries(params)
    .map(([name, value]) => [name, typeof value === 'object' ? JSON.stringify(value) : String(value)])
    .map((pair) => pair.map(percentEncode).join('='))
    .join('&');
}

/** One request to the account server. It never rejects: a server out of reach is a failure with an empty text. */
export async function postForm<Data>(url: string, params: HttpParams): Promise<HttpOutcome<Data>> {
  const timeout = new AbortController();
  const timer = setTimeout(() => timeout.abort(), HTTP_TIMEOUT_MS);
  let text = '';
  try {
    const response = await fetch(url, {
      method: 'POST',
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
      body: encodeForm(params),
      signal: timeout.signal,
    });
    text = await response.text();
    if (response.status !== 200) return { kind: 'failure', text };
    const reply: HttpReply<Data> = withoutNulls(JSON.parse(text));
    return typeof reply.statusCode === 'number' ? { kind: 'reply', reply } : { kind: 'failure', text };
  } catch {
    return timeout.signal.aborted ? { kind: 'timeout' } : { kind: 'failure', text };
  } finally {
    clearTimeout(timer);
  }
}
