import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer, type RawData, type WebSocket } from 'ws';
import { Decode, Encode, MAX_MESSAGE_BYTES, type Frame } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { Handler } from '@server/core/handle';
import type { LocalServer } from '@server/LocalServer';
import { Link } from './Link';

interface Question {
  link: Link;
  handler: Handler;
  body: unknown;
}

const PUBLIC_ROUTES: readonly string[] = [RoutoType.Heartbeat, RoutoType.AccountLogin];
const PINGS_PER_TIMEOUT = 3;

/** Takes the game links, and answers each request on them with one step of the game. */
export class LinkServer {
  private readonly links = new Set<Link>();
  private readonly handlers = new Map<string, Handler>();
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_MESSAGE_BYTES, autoPong: false });
  private asked: Question[] = [];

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
    if (this.server.switches.refusesLinks) socket.destroy();
    else this.sockets.handleUpgrade(request, socket, head, (webSocket) => this.accept(webSocket));
  }

  dropAll(): void {
    for (const link of this.links) link.drop();
  }

  private accept(socket: WebSocket): void {
    const link = new Link(socket, this.links);
    this.links.add(link);
    this.watch(socket);
    socket.on('close', () => this.part(link));
    socket.on('error', (error) => this.server.log(`A link broke: ${error.message}`));
    socket.on('message', (data) => this.receive(link, data));
    // In its turn, behind the answers to what came before it.
    socket.on('ping', (data) => setImmediate(() => link.isOpen && socket.pong(data)));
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

  private receive(link: Link, data: RawData): void {
    const request = this.decode(data);
    if (!request) return;
    const handler = this.handlers.get(request.routeName);
    if (!handler) {
      this.server.log(`No handler for ${JSON.stringify(request.routeName.slice(0, 100))}`);
    } else {
      this.server.switches.pass(handler.route, (refusal) => {
        if (!link.isOpen) return;
        if (refusal) link.send(Encode(handler.route, undefined, refusal.statusCode, refusal.errorCodeParams));
        else if (this.asked.push({ link, handler, body: request.body }) === 1) setImmediate(() => this.answerAll());
      });
    }
  }

  private decode(data: RawData): Frame | undefined {
    try {
      return Decode(data instanceof ArrayBuffer ? data : Buffer.concat([data].flat()));
    } catch (error) {
      // A parser's message quotes the text, which may hold a token.
      this.server.log(`Unreadable frame: ${error instanceof SyntaxError ? 'not JSON' : String(error)}`);
      return undefined;
    }
  }

  /** What has come in the meantime goes to disk together. A link's next request waits: it may rest on the first. */
  private answerAll(): void {
    while (this.asked.length > 0) {
      const first = new Map<Link, Question>();
      this.asked = this.asked.filter((question) => first.has(question.link) || !first.set(question.link, question));
      if (this.server.isRunning) this.server.game.together(() => first.forEach((question) => this.answer(question)));
    }
  }

  private answer({ link, handler: { route, run }, body }: Question): void {
    const { game } = this.server;
    if (link.uid === 0 && !PUBLIC_ROUTES.includes(route)) return this.server.log(`${route} came before a login`);
    const reply = () => {
      try {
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
