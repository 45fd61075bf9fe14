import type { PlayerData } from '@/player/messages';
import type { LocalServer } from '@server/LocalServer';
import type { Handler } from './handle';
import type { PlayerStep } from './PlayerStep';
import type { Dues, Glimpses, Happenings, Player, Records, WorldDues, WorldHappenings } from './registries';
import type { Step } from './Step';

export type Listeners<Registry, Subject = PlayerStep> = {
  [Name in keyof Registry]?: (subject: Subject, payload: Registry[Name]) => void;
};

/** A line on the server's console. What `run` returns or throws is printed. */
export interface Command<Subject> {
  /** The arguments as `help` shows them, such as "<id> [count]". */
  usage?: string;
  about: string;
  run(subject: Subject, ...args: string[]): string | void;
}

/** All that a feature adds to the server. */
export interface Feature {
  /**
   * First values of its fields on the player: whatever is missing at any depth is filled in, at every load.
   * Only the core's fields can be relied on here.
   */
  defaults?(ctx: PlayerStep): Partial<Player>;
  /**
   * The same for the records of its other collections: each passes through here as it comes from the store, for
   * `fillMissing` to give it what came later.
   */
  records?: { [Name in Exclude<keyof Records, 'players'>]?: (record: Records[Name]) => void };
  /** Each runs once for every player, new or stored before it existed. Its name is its mark, among all features. */
  seed?: Record<string, (ctx: PlayerStep) => void>;
  /** Its fields of the login reply. */
  loginData?(ctx: PlayerStep): Partial<PlayerData>;
  routes?: readonly Handler[];
  /** What happens when an entry of `ctx.schedule` falls due, be the player online or not. */
  due?: Listeners<Dues>;
  /** Hears `ctx.emit`. */
  on?: Listeners<Happenings>;
  /** For `step.glimpse`: made anew whenever the player is stored. */
  glimpses?: { [Name in keyof Glimpses]?: (ctx: PlayerStep) => Glimpses[Name] };
  /** The same three for what belongs to nobody: `step.schedule`, `step.emit`, and seeds that run as a server starts. */
  world?: {
    seed?: Record<string, (step: Step) => void>;
    due?: Listeners<WorldDues, Step>;
    on?: Listeners<WorldHappenings, Step>;
  };
  /** Console commands that work on one player. */
  commands?: Record<string, Command<PlayerStep>>;
  /** Runs once for each server, before it starts: the place for `addHttpRoute` and `console.add`. */
  install?(server: LocalServer): void;
}

/** The default export of a file under `server/features/`. */
export const feature = (definition: Feature): Feature => definition;

/** A whole number typed on the console. */
export function integerArg(arg: string | undefined): number {
  if (!arg || !/^-?\d+$/.test(arg)) throw new Error(`Expected a whole number, got ${arg ?? 'nothing'}`);
  return Number(arg);
}
