import type { PlayerStep } from './PlayerStep';

/** Does within this step what the line does when it is typed on the console for this player. */
export function runCommand(ctx: PlayerStep, line: string): void {
  const [name = '', ...args] = line.split(/\s+/);
  const command = ctx.step.world.features.find(({ commands }) => commands && Object.hasOwn(commands, name))?.commands?.[
    name
  ];
  if (!command) throw new Error(`There is no command "${name}" for a player`);
  command.run(ctx, ...args);
}
