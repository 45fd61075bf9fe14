import { WebSocket } from 'ws';
import { Decode } from '@/runtime/net/codec';

/** A request that the server has not answered by then is taken for held, or for one that it never answers. */
const PATIENCE_MS = 1500;

export interface SentRequest {
  route: string;
  body: unknown;
}

/** Gives the client in Node a browser's `WebSocket` and `fetch`, and knows what is under way on them. */
export class Traffic {
  readonly sent: SentRequest[] = [];
  private readonly awaited = new Set<{ what: string; since: number }>();
  private socket?: WebSocket;

  /** Returns the way to take them out again. */
  install(): () => void {
    const before = { WebSocket: globalThis.WebSocket, fetch: globalThis.fetch };
    const watch = (socket: WebSocket) => this.watch(socket);
    Object.assign(globalThis, {
      WebSocket: class extends WebSocket {
        constructor(url: string) {
          super(url);
          watch(this);
        }
      },
      fetch: (url: string, init?: RequestInit) => this.fetch(before.fetch, url, init),
    });
    return () => Object.assign(globalThis, before);
  }

  get isBusy(): boolean {
    return [...this.awaited].some(({ since }) => performance.now() - since < PATIENCE_MS);
  }

  /** Counts as busy until all that the server has sent so far has arrived. */
  flush(): void {
    if (this.socket?.readyState !== WebSocket.OPEN) return;
    this.expect('pong');
    this.socket.ping();
  }

  private watch(socket: WebSocket): void {
    this.socket = socket;
    const opening = this.expect('open');
    const send = socket.send.bind(socket);
    socket.send = (frame: Uint8Array<ArrayBuffer>) => {
      const { routeName, body } = Decode(frame);
      this.sent.push({ route: routeName, body });
      this.expect(routeName);
      send(frame);
    };
    socket.on('open', opening);
    socket.on('pong', () => this.arrive('pong'));
    socket.on('message', (frame: ArrayBuffer) => this.arrive(routeOf(frame)));
    // Unlike a browser's, this socket throws an error that nobody listens to.
    socket.on('error', () => {});
    socket.on('close', () => {
      if (this.socket !== socket) return opening();
      for (const entry of this.awaited) if (entry.what !== 'http') this.awaited.delete(entry);
    });
  }

  private async fetch(realFetch: typeof fetch, url: string, init?: RequestInit): Promise<Response> {
    const done = this.expect('http');
    const headers = new Headers(init?.headers);
    // A kept connection would be dead after a restart of the server.
    headers.set('Connection', 'close');
    try {
      const response = await realFetch(url, { ...init, headers });
      await response.clone().arrayBuffer();
      return response;
    } finally {
      done();
    }
  }

  private expect(what: string): () => void {
    const entry = { what, since: performance.now() };
    this.awaited.add(entry);
    return () => void this.awaited.delete(entry);
  }

  private arrive(what: string): void {
    const entry = [...this.awaited].findLast((other) => other.what === what);
    if (entry) this.awaited.delete(entry);
  }
}

function routeOf(frame: ArrayBuffer): string {
  try {
    return Decode(frame).routeName;
  } catch {
    return '';
  }
}
