import { WebSocket } from 'ws';
import { Decode } from '@/runtime/net/codec';

/** An HTTP request that the server has not answered by then is taken for held. */
const HTTP_PATIENCE_MS = 5000;

interface SentRequest {
  route: string;
  body: unknown;
}

/** Gives the client in Node a browser's `WebSocket` and `fetch`, and knows what is under way on them. */
export class Traffic {
  readonly sent: SentRequest[] = [];
  private readonly requests = new Set<{ since: number }>();
  /** The sockets that have not closed, each with the number of its pings that are still out. */
  private readonly pingsOut = new Map<WebSocket, number>();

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
    return (
      [...this.pingsOut].some(([socket, pings]) => pings > 0 || socket.readyState === WebSocket.CONNECTING) ||
      [...this.requests].some(({ since }) => performance.now() - since < HTTP_PATIENCE_MS)
    );
  }

  /** Counts as busy until all that the server has sent so far has arrived. */
  flush(): void {
    for (const socket of this.pingsOut.keys()) {
      if (socket.readyState !== WebSocket.OPEN) continue;
      this.countPings(socket, 1);
      socket.ping();
    }
  }

  private watch(socket: WebSocket): void {
    this.pingsOut.set(socket, 0);
    const send = socket.send.bind(socket);
    socket.send = (frame: Uint8Array<ArrayBuffer>) => {
      const { routeName, body } = Decode(frame);
      this.sent.push({ route: routeName, body });
      send(frame);
      // The server answers in order: what has not come before the pong is held, or is never answered.
      this.flush();
    };
    socket.on('pong', () => this.countPings(socket, -1));
    // Unlike a browser's, this socket throws an error that nobody listens to.
    socket.on('error', () => {});
    socket.on('close', () => this.pingsOut.delete(socket));
  }

  private countPings(socket: WebSocket, change: number): void {
    this.pingsOut.set(socket, (this.pingsOut.get(socket) ?? 0) + change);
  }

  private async fetch(realFetch: typeof fetch, url: string, init?: RequestInit): Promise<Response> {
    const request = { since: performance.now() };
    this.requests.add(request);
    const headers = new Headers(init?.headers);
    // A kept connection would be dead after a restart of the server.
    headers.set('Connection', 'close');
    try {
      const response = await realFetch(url, { ...init, headers });
      await response.clone().arrayBuffer();
      return response;
    } finally {
      this.requests.delete(request);
    }
  }
}
