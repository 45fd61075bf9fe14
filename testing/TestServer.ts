import { rmSync } from 'node:fs';
import { Dice } from '@/runtime/rules/Dice';
import { serveDevPlayers } from '@server/devPlayers';
import { LocalServer, type ServerOptions } from '@server/LocalServer';
import { withDefaults } from '@server/startServer';
import { scratchFolder } from './scratchFolder';

/** Where the clock of every test begins: 21 hours before the game's day ends. */
export const TEST_START = Date.UTC(2030, 0, 1);

/** As `realTime`, for a clock that moves only when it is turned. */
export const standingClock = (): number => TEST_START;

/**
 * The real server, on a free port and a throw-away data folder, with its log kept instead of printed. Its date and its
 * luck are the same in every run.
 */
export class TestServer extends LocalServer {
  readonly logged: string[];

  private constructor(options: ServerOptions) {
    const logged: string[] = [];
    super({ ...options, log: (line) => logged.push(line) });
    this.logged = logged;
    serveDevPlayers(this);
  }

  static async start(options: Partial<ServerOptions> = {}): Promise<TestServer> {
    const dataDir = options.dataDir ?? scratchFolder();
    const lead = TEST_START - Date.now();
    const dice = new Dice(1);
    const sameInEveryRun = { realTime: () => Date.now() + lead, random: () => dice.next() };
    return new TestServer(await withDefaults({ ...sameInEveryRun, ...options, dataDir })).start();
  }

  /** The last code printed for this number, read as a person reads it off the console. */
  codeFor(phone: string): string {
    const code = this.logged.findLast((line) => line.startsWith(`Code for ${phone}: `))?.split(': ')[1];
    if (!code) throw new Error(`No code was printed for ${phone}`);
    return code;
  }

  /** Types console commands for one player. A mistyped one fails the test. */
  command(uid: number, ...lines: string[]): void {
    for (const line of lines) {
      const answer = this.console.run(`${line} @${uid}`);
      if (/Usage:|There is no command/.test(answer)) throw new Error(answer);
    }
  }

  async restart(): Promise<void> {
    await this.stop();
    await this.start();
  }

  /** Stops for good and deletes the data. */
  async dispose(): Promise<void> {
    await this.stop();
    rmSync(this.options.dataDir, { recursive: true, force: true });
  }
}
