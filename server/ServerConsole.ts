import type { Command } from './core/feature';
import type { PlayerStep } from './core/PlayerStep';
import { Refusal } from './core/Refusal';
import type { Step } from './core/Step';
import type { LocalServer } from './LocalServer';

/** The commands that a developer types where the server runs. */
export class ServerConsole {
  private readonly commands = new Map<string, Command<LocalServer>>();

  constructor(private readonly server: LocalServer) {
    this.add('help', { about: 'list the commands', run: () => this.help() });
  }

  add(name: string, command: Command<LocalServer>): void {
    if (this.commands.has(name)) throw new Error(`There are two commands named ${name}`);
    this.commands.set(name, command);
  }

  /** The command runs as one step, on the player named at its end as "@name" or "@uid", or on the last to log in. */
  addForPlayer(name: string, { usage = '', about, run }: Command<PlayerStep>): void {
    this.add(name, {
      usage: `${usage} [@player]`.trim(),
      about,
      run: ({ game }, ...args) => {
        const who = args.find((arg) => arg.startsWith('@'));
        const words = args.filter((arg) => arg !== who);
        const places = usage.split(/[<[]/).length - 1;
        if (words.length > places) throw new Error('Too many words. A player is named with an @');
        return game.step((step) => {
          const ctx = findPlayer(step, who?.slice(1));
          return run(ctx, ...words) ?? `Done for ${ctx.player.name}.`;
        });
      },
    });
  }

  /** Returns what is to be printed. */
  run(line: string): string {
    // All that follows an @ is one name, which may hold blanks.
    const [name, ...args] = line.trim().match(/@.*|\S+/g) ?? [];
    if (!name) return '';
    const command = this.commands.get(name);
    if (!command) return `There is no command "${name}". Try "help".`;
    try {
      return command.run(this.server, ...args) ?? 'Done.';
    } catch (error) {
      if (error instanceof Refusal) return `${error.message}.`;
      return `${error instanceof Error ? error.message : String(error)}\nUsage: ${name} ${command.usage ?? ''}`;
    }
  }

  private help(): string {
    const rows = [...this.commands].map(([name, { usage = '', about }]) => ({ call: `${name} ${usage}`, about }));
    const width = Math.max(...rows.map(({ call }) => call.length));
    return rows.map(({ call, about }) => `  ${call.padEnd(width)}  ${about}`).join('\n');
  }
}

/** A uid goes before a name: somebody may have taken another's number for his own. */
function findPlayer(step: Step, who?: string): PlayerStep {
  const players = step.records('players').all();
  const [latest] = players.toSorted((a, b) => b.loginTime - a.loginTime);
  const player =
    who === undefined
      ? latest
      : (players.find(({ uid }) => who === String(uid)) ?? players.find(({ name }) => who === name));
  if (!player) throw new Error(who === undefined ? 'Nobody has played yet' : `There is no player ${who}`);
  return step.player(player.uid);
}
