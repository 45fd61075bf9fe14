import type { AllTables } from '@/runtime/config/Tables';
import type { PushRoute, ServerBody } from '@/runtime/net/Messages';
import type { Listeners } from './feature';
import type { Dues, Happenings, Payload, Player } from './registries';
import type { Step } from './Step';
import { Timetable, type Agenda } from './Timetable';

/** A step as one player sees it: what handlers, due entries and commands work with. Change `player` in place. */
export class PlayerStep extends Timetable<Dues> {
  constructor(
    /** Server-wide records and other players. */
    readonly step: Step,
    readonly player: Player,
  ) {
    super();
  }

  /** Server time in milliseconds; for a due entry, the time at which it fell due. */
  get now(): number {
    return this.step.now;
  }

  get tables(): AllTables {
    return this.step.tables;
  }

  /** From 0 up to 1. Tests can seed it. */
  get random(): () => number {
    return this.step.random;
  }

  protected get agenda(): Agenda {
    return { uid: this.player.uid, dueTimes: this.player.dueTimes, dues: this.step.records('dues') };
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

  /** The player's link gets what `step.pushToWatchers` sends on the topic, until `unwatch` or the link's end. */
  watch(topic: string): void {
    this.step.afterCommit(() => this.step.world.linkOf(this.player.uid)?.topics.add(topic));
  }

  unwatch(topic: string): void {
    this.step.afterCommit(() => this.step.world.linkOf(this.player.uid)?.topics.delete(topic));
  }
}
