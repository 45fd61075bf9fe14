import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer, type RawData, type WebSocket } from 'ws';
import { Decode, Encode, routeOf } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { Handler } from '@server/core/handle';
import type { Refusal } from '@server/core/Refusal';
import type { LocalServer } from '@server/LocalServer';
import { Backlog } from './Backlog';
import { addressOf } from './http';
import { Link } from './Link';

/** Above the longest letter to the longest list of receivers. */
export const MAX_REQUEST_BYTES = 16 * 1024;
/** Before the login. */
const MAX_STRANGERS_BYTES = 1024;

const PUBLIC_ROUTES: readonly string[] = [RoutoType.Heartbeat, RoutoType.AccountLogin];
const PINGS_PER_TIMEOUT = 3;

const bytesOf = (data: RawData) => (data instanceof ArrayBuffer ? new Uint8Array(data) : Buffer.concat([data].flat()));

/** Takes the game links, and answers each request on them with one step of the game. */
export class LinkServer {
  private readonly links = new Set<Link>();
  private readonly handlers = new Map<string, Handler>();
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_REQUEST_BYTES, autoPong: false });

  constructor(
    private readonly server: LocalServer,
    handlers: readonly Handler[],
  ) {
    for (const handler of handlers) {
      if (this.handlers.has(handler.route)) throw new Error(`${handler.route} has two handlers`);
      this.handlers.set(handler.route, handler);
    }
  }

  /** The open links: all of them, or those of one account. */
  of(uid?: number): Link[] {
    return [...this.links].filter((link) => link.isOpen && (uid === undefined || link.uid === uid));
  }

  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    const address = addressOf(request);
    if (this.server.switches.refusesLinks) socket.destroy();
    else this.sockets.handleUpgrade(request, socket, head, (webSocket) => this.accept(webSocket, address));
  }

  dropAll(): void {
    for (const link of this.links) link.drop();
  }

  private accept(socket: WebSocket, address: string): void {
    const link = new Link(socket, this.links);
    const backlog = new Backlog(link, socket, (job) => this.server.rounds.add(link.uid || address, job));
    this.links.add(link);
    this.watch(socket);
    socket.on('close', () => this.part(link));
    socket.on('error', (error) => this.server.complain(`A link broke: ${error.message}`));
    // One who has been sent off may go on sending until his side closes too.
    socket.on('message', (data) => link.isOpen && backlog.add(() => this.receive(link, bytesOf(data))));
    const answerPing = (data: Buffer) => this.server.game.afterwards(() => link.isOpen && socket.pong(data));
    socket.on('ping', (data) => link.isOpen && backlog.add(() => answerPing(data)));
    this.server.switches.enforcePlayLimit();
  }

  private part(link: Link): void {
    this.links.delete(link);
    if (!link.inGame || !this.server.isRunning || this.of(link.uid).some((newer) => newer.inGame)) return;
    try {
      this.server.withPlayer(link.uid, (ctx) => ctx.emit('left'));
    } catch (error) {
      this.server.game.refusalFor(error, `The leaving of player ${link.uid}`);
    }
  }

  /** A background tab sends no heartbeat, but its browser still answers pings. */
  private watch(socket: WebSocket): void {
    let unanswered = 0;
    const timer = setInterval(() => {
      if (unanswered++ < PINGS_PER_TIMEOUT) socket.ping();
      else socket.terminate();
    }, this.server.options.linkTimeoutMs / PINGS_PER_TIMEOUT);
    socket.on('pong', () => (unanswered = 0));
    socket.on('close', () => clearInterval(timer));
  }

  private receive(link: Link, frame: Uint8Array<ArrayBuffer>): void {
    const isStranger = link.uid === 0;
    try {
      const route = routeOf(frame);
      const handler = this.handlers.get(route);
      if (!handler) throw new Error(`No handler for ${JSON.stringify(route.slice(0, 100))}`);
      // Such as a tap during a reconnect.
      if (isStranger && !PUBLIC_ROUTES.includes(route)) return;
      const { body } = Decode(frame, isStranger ? MAX_STRANGERS_BYTES : MAX_REQUEST_BYTES);
      this.server.switches.pass(handler.route, (refusal) => {
        if (this.server.isRunning) this.answer(link, handler, body, refusal);
      });
    } catch (error) {
      // A parser's message quotes the text, which may hold a token.
      this.server.complain(`Unreadable frame: ${error instanceof SyntaxError ? 'not JSON' : String(error)}`);
      if (isStranger) link.drop();
    }
  }

  private answer(link: Link, { route, run }: Handler, body: unknown, refusal?: Refusal): void {
    const { game } = this.server;
    const reply = () => {
      try {
        if (refusal) throw refusal;
        return game.step((step) => Encode(route, run(step, link, body)));
      } catch (error) {
        const { statusCode, errorCodeParams } = game.refusalFor(error, route);
        return Encode(route, undefined, statusCode, errorCodeParams);
      }
    };
    const frame = reply();
    game.afterwards(() => link.send(frame));
  }
}
