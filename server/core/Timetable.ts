import type { Collection } from './Collection';
import type { DueEntry, Payload } from './registries';

type Occasion = Pick<DueEntry, 'kind' | 'what'>;

const nameOf = ({ kind, what }: Occasion) => (what === undefined ? kind : `${kind} ${JSON.stringify(what)}`);
const isOf = (kind: string, name: string) => name === kind || name.startsWith(`${kind} `);
const keyOf = (entry: Omit<DueEntry, 'everyMs'>) =>
  `${String(entry.at).padStart(16, '0')} ${entry.uid} ${nameOf(entry)}`;

/** Where an owner's due entries are kept. */
export interface Agenda {
  uid: number;
  /** When each of the owner's entries runs, by the entry's name. */
  dueTimes: Record<string, number>;
  /** Everybody's entries. */
  dues: Collection<DueEntry>;
}

/** The due entries of a player or of the world. An entry replaces the one with the same kind and `what`. */
export abstract class Timetable<Kinds> {
  abstract readonly now: number;
  protected abstract readonly agenda: Agenda;

  /** Has the `due` handler of `kind` run at time `at`. */
  schedule<Kind extends keyof Kinds & string>(at: number, kind: Kind, ...[what]: Payload<Kinds[Kind]>): void {
    this.arm({ at, kind, what });
  }

  /** Until it is cancelled, also when a run fails. */
  repeat<Kind extends keyof Kinds & string>(
    firstAt: number,
    everyMs: number,
    kind: Kind,
    ...[what]: Payload<Kinds[Kind]>
  ): void {
    if (!(everyMs > 0)) throw new RangeError(`${kind} cannot recur every ${everyMs} ms`);
    this.arm({ at: firstAt, kind, what, everyMs });
  }

  cancel<Kind extends keyof Kinds & string>(kind: Kind, ...[what]: Payload<Kinds[Kind]>): void {
    this.drop({ kind, what });
  }

  dueTime<Kind extends keyof Kinds & string>(kind: Kind, ...[what]: Payload<Kinds[Kind]>): number | undefined {
    return this.agenda.dueTimes[nameOf({ kind, what })];
  }

  /** What the entries of a kind are about. */
  pending<Kind extends keyof Kinds & string>(kind: Kind): Kinds[Kind][] {
    const names = Object.keys(this.agenda.dueTimes).filter((name) => isOf(kind, name));
    return names.map((name) => (name === kind ? undefined : JSON.parse(name.slice(kind.length))));
  }

  /** When the earliest entry of any other kind runs. */
  nextDueBeside(...kinds: (keyof Kinds & string)[]): number {
    const others = Object.entries(this.agenda.dueTimes).filter(([name]) => !kinds.some((kind) => isOf(kind, name)));
    return Math.min(...others.map(([, at]) => at));
  }

  /** Takes an entry that has fallen due off the list, or moves it on to its next time. */
  pass(entry: DueEntry): void {
    // A seed that ran as the owner was loaded may have moved it already.
    if (this.agenda.dueTimes[nameOf(entry)] !== entry.at) this.agenda.dues.delete(keyOf(entry));
    else if (entry.everyMs) this.arm({ ...entry, at: entry.at + entry.everyMs });
    else this.drop(entry);
  }

  private arm(wish: Omit<DueEntry, 'uid'>): void {
    if (!Number.isFinite(wish.at)) throw new RangeError(`${wish.kind} cannot fall due at ${wish.at}`);
    const { uid, dueTimes, dues } = this.agenda;
    const entry = { ...wish, uid, at: Math.max(Math.ceil(wish.at), this.now) };
    this.drop(entry);
    dueTimes[nameOf(entry)] = entry.at;
    dues.set(keyOf(entry), entry);
  }

  private drop(occasion: Occasion): void {
    const { uid, dueTimes, dues } = this.agenda;
    const at = dueTimes[nameOf(occasion)];
    if (at === undefined) return;
    delete dueTimes[nameOf(occasion)];
    dues.delete(keyOf({ ...occasion, uid, at }));
  }
}
