import type { AllTables } from '@/runtime/config/Tables';
import type { PushRoute, ServerBody } from '@/runtime/net/Messages';
import type { Listeners } from './feature';
import type { DueEntry, Dues, Happenings, Payload, Player } from './registries';
import type { Step } from './Step';

const dueName = (kind: string, what: unknown) => (what === undefined ? kind : `${kind} ${JSON.stringify(what)}`);
const dueKey = (at: number, uid: number, name: string) => `${String(at).padStart(16, '0')} ${uid} ${name}`;

/** A step as one player sees it: what handlers, due entries and commands work with. Change `player` in place. */
export class PlayerStep {
  constructor(
    /** Server-wide records and other players. */
    readonly step: Step,
    readonly player: Player,
  ) {}

  /** Server time in milliseconds; for a due entry, the time at which it fell due. */
  get now(): number {
    return this.step.now;
  }

  get tables(): AllTables {
    return this.step.tables;
  }

  /** From 0 up to 1. Tests can seed it. */
  get random(): () => number {
    return this.step.world.random;
  }

  /** Goes out once the step is stored, before the reply. */
  push<R extends PushRoute>(route: R, body: ServerBody<R>): void {
    this.step.pushTo([this.player.uid], route, body);
  }

  emit<Name extends keyof Happenings>(name: Name, ...[payload]: Payload<Happenings[Name]>): void {
    for (const feature of this.step.world.features) {
      const listeners: Listeners<Happenings> = feature.on ?? {};
      // `Payload` lets only an undefined payload be left out.
      listeners[name]?.(this, payload as Happenings[Name]);
    }
  }

  /** Has the `due` handler of `kind` run at time `at`. An entry with the same kind and `what` is replaced. */
  schedule<Kind extends keyof Dues>(at: number, kind: Kind, ...[what]: Payload<Dues[Kind]>): void {
    if (!Number.isFinite(at)) throw new RangeError(`${kind} cannot fall due at ${at}`);
    const { uid, dueTimes } = this.player;
    const name = dueName(kind, what);
    const entry = { uid, at: Math.max(Math.ceil(at), this.now), kind, what };
    this.dropDue(entry);
    dueTimes[name] = entry.at;
    this.step.records('dues').set(dueKey(entry.at, uid, name), entry);
  }

  cancel<Kind extends keyof Dues>(kind: Kind, ...[what]: Payload<Dues[Kind]>): void {
    this.dropDue({ kind, what });
  }

  dueTime<Kind extends keyof Dues>(kind: Kind, ...[what]: Payload<Dues[Kind]>): number | undefined {
    return this.player.dueTimes[dueName(kind, what)];
  }

  /** `cancel` for a stored entry, whose kind the compiler cannot know. */
  dropDue({ kind, what }: Pick<DueEntry, 'kind' | 'what'>): void {
    const { uid, dueTimes } = this.player;
    const name = dueName(kind, what);
    const at = dueTimes[name];
    if (at === undefined) return;
    delete dueTimes[name];
    this.step.records('dues').delete(dueKey(at, uid, name));
  }
}
