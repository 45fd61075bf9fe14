import { spawn, type ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { rmSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import { PROJECT_DIR } from '@server/settings';
import { scratchFolder } from './scratchFolder';
import type { ReachableServer } from './TestAccount';

const PATIENCE_MS = 50_000;
const POLL_MS = 20;

/** The server as `npm start` runs it, on a free port and a throw-away data folder. It shows only its console. */
export class ServerProcess implements ReachableServer {
  private readonly dataDir = scratchFolder();
  private child?: ChildProcess;
  private port = '0';
  private unread = '';

  constructor(
    private readonly flags: readonly string[] = [],
    private readonly stdin: 'pipe' | number = 'pipe',
  ) {}

  get url(): string {
    return `http://127.0.0.1:${this.port}/`;
  }

  /** Also after a `kill`, with the same port and data. */
  async start(): Promise<void> {
    this.child = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', ...this.flags], {
      cwd: PROJECT_DIR,
      env: { ...process.env, HOST: '127.0.0.1', PORT: this.port, DATA_DIR: this.dataDir },
      stdio: [this.stdin, 'pipe', 'inherit'],
    });
    this.child.stdout?.on('data', (text) => (this.unread += text));
    this.port = await this.read(/(?:port |127\.0\.0\.1:)(\d+)\D/);
  }

  /** Leaves it no time to store or close anything. */
  async kill(): Promise<void> {
    if (this.child?.kill('SIGKILL')) await once(this.child, 'exit');
  }

  async dispose(): Promise<void> {
    await this.kill();
    rmSync(this.dataDir, { recursive: true, force: true });
  }

  /** From now on nobody takes what it prints. */
  closeTerminal(): void {
    this.child?.stdout?.destroy();
  }

  type(command: string): void {
    this.child?.stdin?.write(`${command}\n`);
  }

  /** Reads on until the pattern is printed, and returns its first group. */
  async read(pattern: RegExp): Promise<string> {
    for (const end = Date.now() + PATIENCE_MS; Date.now() < end; await wait(POLL_MS)) {
      const found = pattern.exec(this.unread);
      if (!found) continue;
      this.unread = this.unread.slice(found.index + found[0].length);
      return found[1] ?? '';
    }
    throw new Error(`The server has not printed ${pattern}, but: ${this.unread}`);
  }

  codeFor(phone: string): Promise<string> {
    return this.read(new RegExp(`Code for ${phone}: (\\d+)\\s`));
  }
}
