// A feature extends these interfaces by declaration merging, in its own file. Stored worlds go by these names, as by
// those of seeds and id sequences: under another name a seed runs again, and all else that players have is lost.

/** What the core keeps of a player and of the world alike. */
export interface Owner {
  /** When each of its due entries runs, by the entry's name. */
  dueTimes: Record<string, number>;
  /** The names of the seeds that it has had. */
  sown?: string[];
}

/** The stored player. A feature that adds a field gives its first value in `defaults`. */
export interface Player extends Owner {
  uid: number;
  name: string;
  createTime: number;
}

/** Kind of due entry → what tells two entries of that kind apart (`undefined` where a player has only one). */
export interface Dues {}

/** The same for the entries that belong to nobody. */
export interface WorldDues {}

/** Kind → details of what a player can do. Whoever counts deeds hears the happening `deed`; no handler knows of him. */
export interface Deeds {}

export type Deed = { [Kind in keyof Deeds]: { kind: Kind } & Deeds[Kind] }[keyof Deeds];

/** Name → payload of what one feature tells the others about a player, within the same step. */
export interface Happenings {
  /** The actor has just been made; all defaults are in place. */
  created: undefined;
  /** A step has him at hand: the moment to count what has come by itself since the last one. */
  loaded: undefined;
  /** The login data is about to be put together. Pushes don't reach the player yet. */
  login: undefined;
  /** The player's link has ended, and no newer one has taken its place. */
  left: undefined;
  deed: Deed;
  /** A step that has loaded the player is over: the last moment to store what follows from it. */
  storing: undefined;
}

/** The same for what concerns no single player. */
export interface WorldHappenings {
  /** The server runs again and has caught up. Nobody is in the game yet. */
  started: undefined;
}

/** Name → what others often read of a player. It is stored beside him, so that a list of many loads none of them. */
export interface Glimpses {}

export interface DueEntry {
  uid: number;
  at: number;
  kind: string;
  what?: unknown;
  everyMs?: number;
}

/** Collection name → type of its records, which are stored as JSON. */
export interface Records extends Glimpses {
  players: Player;
  /** One record. */
  world: Owner;
  /** In the order in which they fall due. */
  dues: DueEntry;
  /** Id sequences and the clock's lead. */
  counters: number;
}

/** The arguments for a payload that may be left out where it is `undefined`. */
export type Payload<T> = undefined extends T ? [payload?: T] : [payload: T];
