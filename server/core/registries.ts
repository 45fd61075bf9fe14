// A feature extends these interfaces by declaration merging, in its own file.

/** The stored player. A feature that adds a field gives its first value in `defaults`. */
export interface Player {
  uid: number;
  name: string;
  createTime: number;
  /** When each of the player's due entries runs, by the entry's name. */
  dueTimes: Record<string, number>;
}

/** Kind of due entry → what tells two entries of that kind apart (`undefined` where a player has only one). */
export interface Dues {}

/** Name → payload of what one feature tells the others about a player, within the same step. */
export interface Happenings {
  /** The actor has just been made; all defaults are in place. */
  created: undefined;
  /** The login data is about to be put together. Pushes don't reach the player yet. */
  login: undefined;
}

export interface DueEntry {
  uid: number;
  at: number;
  kind: string;
  what?: unknown;
}

/** Collection name → type of its records, which are stored as JSON. */
export interface Records {
  players: Player;
  /** In the order in which they fall due. */
  dues: DueEntry;
  /** Id sequences and the clock's lead. */
  counters: number;
}

/** The arguments for a payload that may be left out where it is `undefined`. */
export type Payload<T> = undefined extends T ? [payload?: T] : [payload: T];
