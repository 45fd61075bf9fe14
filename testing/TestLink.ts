import { once } from 'node:events';
import { WebSocket } from 'ws';
import { Decode, Encode, type Frame, type ServerMessage } from '@/runtime/net/codec';
import type { RequestBody, RequestRoute, Route, ServerBody } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Refusal } from '@server/core/Refusal';
import type { Payload } from '@server/core/registries';

/** Whether a frame came under `route`. Its body is trusted to be what `Messages` declares. */
function isMessageOf<R extends Route>(frame: Frame, route: R): frame is ServerMessage<R> {
  return frame.routeName === route;
}

/** A game link without screens. */
export class TestLink {
  /** Replies and pushes, in the order of their arrival. */
  readonly received: Frame[] = [];
  readonly closed: Promise<void>;
  private readonly waiting: { route: string; resolve(frame: Frame): void; reject(error: Error): void }[] = [];

  private constructor(readonly socket: WebSocket) {
    socket.on('message', (data: Buffer) => this.receive(Decode(new Uint8Array(data))));
    this.closed = new Promise((resolve) => socket.on('close', () => resolve()));
    socket.on('close', () => {
      for (const { route, reject } of this.waiting.splice(0)) reject(new Error(`The link closed before ${route}`));
    });
  }

  static async open(serverUrl: string): Promise<TestLink> {
    const link = new TestLink(new WebSocket(serverUrl.replace('http', 'ws')));
    await once(link.socket, 'open');
    return link;
  }

  /** Resolves with the reply's body; a refusal rejects with its `statusCode`. */
  request<R extends RequestRoute>(route: R, ...[body]: Payload<RequestBody<R>>): Promise<ServerBody<R>> {
    this.socket.send(Encode(route, body));
    return this.next(route);
  }

  /** The body of the next message under `route`. */
  async next<R extends Route>(route: R): Promise<ServerBody<R>> {
    if (this.socket.readyState !== WebSocket.OPEN) throw new Error(`The link closed before ${route}`);
    const frame = await new Promise<Frame>((resolve, reject) => this.waiting.push({ route, resolve, reject }));
    if (isMessageOf(frame, route) && frame.ok) return frame.body;
    throw new Refusal(frame.statusCode, frame.errorCodeParams);
  }

  /** The bodies that have come under `route` so far. */
  bodiesOf<R extends Route>(route: R): ServerBody<R>[] {
    return this.received.flatMap((frame) => (isMessageOf(frame, route) && frame.ok ? [frame.body] : []));
  }

  /** Waits until all that the server has sent so far is here, then hands it over and empties `received`. */
  async drain(): Promise<Frame[]> {
    await this.request(RoutoType.Heartbeat, {});
    return this.received.splice(0).filter((frame) => frame.routeName !== RoutoType.Heartbeat);
  }

  close(): Promise<void> {
    this.socket.close();
    return this.closed;
  }

  private receive(frame: Frame): void {
    this.received.push(frame);
    const index = this.waiting.findIndex(({ route }) => route === frame.routeName);
    if (index >= 0) this.waiting.splice(index, 1)[0]?.resolve(frame);
  }
}
