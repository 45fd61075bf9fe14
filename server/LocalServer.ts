import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AllTables } from '@/runtime/config/Tables';
import { AccountServer } from './account/AccountServer';
import { Complaints } from './Complaints';
import type { Feature } from './core/feature';
import { Game } from './core/Game';
import type { PlayerStep } from './core/PlayerStep';
import type { World } from './core/Step';
import { Store } from './core/Store';
import { dispatch, sendText, type HttpRoute } from './net/http';
import { LinkServer } from './net/LinkServer';
import { Rounds } from './net/Rounds';
import { staticFiles } from './net/staticFiles';
import { ServerConsole } from './ServerConsole';
import { Switches } from './Switches';

const DUE_CHECK_MS = 200;

export interface ServerOptions {
  dataDir: string;
  host: string;
  /** 0 takes a free one. */
  port: number;
  tables: AllTables;
  features: readonly Feature[];
  /** The built client; without it no files are served. */
  distDir?: string;
  /** Signs account requests. Without it, one is drawn at the first start and kept with the data. */
  clientSecure?: string;
  /** Lets a request with `test` = 1 skip the phone code, and so into any account. */
  trustTestFlag?: boolean;
  /** A link is dropped when a ping stays unanswered for this long. */
  linkTimeoutMs: number;
  realTime: () => number;
  random: () => number;
  log: (line: string) => void;
}

/** The built client, the account requests and the game link, on one port. */
export class LocalServer {
  readonly switches = new Switches(this);
  readonly console = new ServerConsole(this);
  readonly accounts = new AccountServer(this);
  readonly links: LinkServer;
  /** All that comes from outside waits for its turn here. */
  readonly rounds = new Rounds((jobs) => this.running?.game.together(jobs));
  /** Once started, the port stays the same through restarts. */
  port: number;
  private readonly httpRoutes: HttpRoute[] = [this.accounts.route];
  private readonly http = createServer();
  private readonly complaints: Complaints;
  private running?: { store: Store; game: Game; dueTimer: NodeJS.Timeout };

  constructor(readonly options: ServerOptions) {
    const { features, distDir } = options;
    const handlers = features.flatMap(({ routes = [] }) => routes);
    this.port = options.port;
    this.complaints = new Complaints(options.log, options.realTime);
    this.links = new LinkServer(this, handlers);
    if (distDir) this.httpRoutes.push(staticFiles(distDir));
    for (const feature of features) {
      for (const [name, command] of Object.entries(feature.commands ?? {})) this.console.addForPlayer(name, command);
      feature.install?.(this);
    }
    this.http.on('upgrade', (request, socket, head) => this.links.upgrade(request, socket, head));
    this.http.on('request', (request, response) => {
      dispatch(this.httpRoutes, request, response).catch((error: unknown) => {
        this.complain(`An HTTP request failed: ${String(error)}`);
        if (response.headersSent) response.destroy();
        else sendText(response, 500, 'Server error');
      });
    });
  }

  /** The page's and the account server's address on this machine. */
  get url(): string {
    return `http://127.0.0.1:${this.port}/`;
  }

  get isRunning(): boolean {
    return this.running !== undefined;
  }

  get game(): Game {
    if (!this.running) throw new Error('The server is not running');
    return this.running.game;
  }

  /** Server time in milliseconds. */
  now(): number {
    return this.game.now();
  }

  log(line: string): void {
    this.options.log(line);
  }

  /** For what anybody outside can cause. */
  complain(line: string): void {
    this.complaints.add(line);
  }

  /** Reads or changes a player in one step, as a handler would. */
  withPlayer<Result>(uid: number, work: (ctx: PlayerStep) => Result): Result {
    return this.game.step((step) => work(step.player(uid)));
  }

  /** The route is asked before all earlier ones, the built client's files among them. */
  addHttpRoute(route: HttpRoute): void {
    this.httpRoutes.unshift(route);
  }

  /** Also after a `stop`. */
  async start(): Promise<this> {
    const { dataDir, host, realTime } = this.options;
    // Before the port, which is mostly taken by a forgotten server on the same data: this names it.
    const store = new Store(dataDir);
    await once(this.http.listen(this.port, host), 'listening');
    const address = this.http.address();
    if (address && typeof address === 'object') this.port = address.port;

    const game = new Game(this.worldOn(store), realTime, (line) => this.complain(line));
    this.running = { store, game, dueTimer: setInterval(() => game.tick(), DUE_CHECK_MS) };
    game.step((step) => step.emit('started'));
    return this;
  }

  async stop(): Promise<void> {
    if (!this.running) return;
    const { store, dueTimer } = this.running;
    this.running = undefined;
    clearInterval(dueTimer);
    const closed = once(this.http.close(), 'close');
    this.links.dropAll();
    this.http.closeAllConnections();
    await Promise.all([closed, store.close()]);
  }

  private worldOn(store: Store): World {
    const { tables, features, random } = this.options;
    const links = (uid?: number) => this.links.of(uid).filter((link) => link.inGame);
    const completions = features.flatMap(({ records }) => records ?? []);
    return { store, tables, features, completions, random, links, linkOf: (uid) => links(uid)[0] };
  }
}
