import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { serveDevPlayers } from '@server/devPlayers';
import { LocalServer, type ServerOptions } from '@server/LocalServer';
import { withDefaults } from '@server/startServer';

/** The real server, on a free port and a throw-away data folder, with its log kept instead of printed. */
export class TestServer extends LocalServer {
  readonly logged: string[];

  private constructor(options: ServerOptions) {
    const logged: string[] = [];
    super({ ...options, log: (line) => logged.push(line) });
    this.logged = logged;
    serveDevPlayers(this);
  }

  /** Pass `realTime: () => someInstant` for a clock that moves only when it is turned. */
  static async start(options: Partial<ServerOptions> = {}): Promise<TestServer> {
    const dataDir = options.dataDir ?? mkdtempSync(join(tmpdir(), 'long-watch-'));
    return new TestServer(await withDefaults({ ...options, dataDir })).start();
  }

  /** The last code printed for this number, read as a person reads it off the console. */
  codeFor(phone: string): string {
    const code = this.logged.findLast((line) => line.startsWith(`Code for ${phone}: `))?.split(': ')[1];
    if (!code) throw new Error(`No code was printed for ${phone}`);
    return code;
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
