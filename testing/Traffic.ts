import { WebSocket } from 'ws';
import { Decode, Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { isAccountPath } from '@server/account/paths';

/** An HTTP request that the server has not answered by then is taken for held. */
const HTTP_PATIENCE_MS = 5000;

/** The client looks at something or has read it: nothing is spent, given or moved. */
const GLANCE =
  /\.(heartbeat|get(?!\w*Reward)|list|read|search|(shop|map)Info|exitWorldMap|clearRedDot|setIfSet|set\w*Read$)/;

interface SentRequest {
  route: string;
  body: unknown;
}

/** Changes a body on its way from the server to the client, by its route or account-server path. */
export type Rewrite = (route: string, body: unknown) => unknown;

/** Gives the client in Node a browser's `WebSocket` and `fetch`, and knows what is under way on them. */
export class Traffic {
  readonly sent: SentRequest[] = [];
  /** Hears of a message that the client fails on. Like a browser's, the socket lives on. */
  onFailure = (error: unknown): void =>
    queueMicrotask(() => {
      throw error;
    });
  /** What has come while messages are held back. */
  private held?: (() => void)[];
  private readonly requests = new Set<{ since: number }>();
  /** The sockets that have not closed, each with the number of its pings that are still out. */
  private readonly pingsOut = new Map<WebSocket, number>();

  constructor(private readonly rewrite?: Rewrite) {}

  /** What the player has done, without what was only looked at. */
  get deeds(): SentRequest[] {
    return this.sent.filter(({ route }) => !GLANCE.test(route));
  }

  /** Returns the way to take them out again. */
  install(): () => void {
    const before = { WebSocket: globalThis.WebSocket, fetch: globalThis.fetch };
    const watch = (socket: WebSocket) => this.watch(socket);
    const deliver = (data: ArrayBuffer, hand: (data: ArrayBuffer | Uint8Array) => boolean) => this.deliver(data, hand);
    Object.assign(globalThis, {
      WebSocket: class extends WebSocket {
        constructor(url: string) {
          super(url);
          watch(this);
        }
        override emit(event: string, ...details: unknown[]): boolean {
          const [data, ...more] = details;
          if (event !== 'message' || !(data instanceof ArrayBuffer)) return super.emit(event, ...details);
          return deliver(data, (received) => super.emit(event, received, ...more));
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

  /** Holds back what the server sends until the returned function is called. The link's heart goes on beating. */
  hold(): () => void {
    const held: (() => void)[] = (this.held = []);
    return () => {
      this.held = undefined;
      for (const deliver of held) deliver();
    };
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

  private deliver(data: ArrayBuffer, hand: (data: ArrayBuffer | Uint8Array) => boolean): boolean {
    const isBeat = () => Decode(data).routeName === RoutoType.Heartbeat;
    if (this.held && !isBeat()) return this.held.push(() => this.deliver(data, hand)) > 0;
    try {
      return hand(this.rewrite ? this.rewritten(data, this.rewrite) : data);
    } catch (error) {
      this.onFailure(error);
      return true;
    }
  }

  private rewritten(data: ArrayBuffer, rewrite: Rewrite): ArrayBuffer | Uint8Array {
    const { routeName, statusCode, errorCodeParams, body } = Decode(data);
    return Encode(routeName, rewrite(routeName, body), statusCode, errorCodeParams);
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
      const text = await response.clone().text();
      const path = new URL(url).pathname.slice(1);
      if (!this.rewrite || !response.ok || !isAccountPath(path)) return response;
      const reply = JSON.parse(text);
      return new Response(JSON.stringify({ ...reply, data: this.rewrite(path, reply.data) }));
    } finally {
      this.requests.delete(request);
    }
  }
}
