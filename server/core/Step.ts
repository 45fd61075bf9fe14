import type { AllTables } from '@/runtime/config/Tables';
import { Encode } from '@/runtime/net/codec';
import type { PushRoute, ServerBody } from '@/runtime/net/Messages';
import { Collection } from './Collection';
import type { Feature } from './feature';
import { PlayerStep } from './PlayerStep';
import { GeneralError, refuse } from './Refusal';
import type { Player, Records } from './registries';
import type { Changes, Store } from './Store';

/** What all steps of one server share. */
export interface World {
  store: Store;
  tables: AllTables;
  features: readonly Feature[];
  random: () => number;
  /** The players who are in the game now. */
  onlineUids(): number[];
  send(uid: number, frame: Uint8Array): void;
}

/** One piece of work on the store, at one instant. It happens whole or not at all, its pushes included. */
export class Step {
  private readonly collections = new Map<keyof Records, Collection<unknown>>();
  private readonly effects: (() => void)[] = [];

  constructor(
    readonly world: World,
    /** Server time in milliseconds. */
    readonly now: number,
  ) {}

  get tables(): AllTables {
    return this.world.tables;
  }

  records<Name extends keyof Records>(name: Name): Collection<Records[Name]> {
    const collection = this.collections.get(name) ?? new Collection(this.world.store, name);
    this.collections.set(name, collection);
    // The map cannot say that each name holds records of its own type.
    return collection as Collection<Records[Name]>;
  }

  /** 1, 2, 3…: a number that `sequence` has never given before. */
  nextId(sequence: string): number {
    const counters = this.records('counters');
    return counters.set(sequence, (counters.get(sequence) ?? 0) + 1);
  }

  /** Any player, online or not. One who was stored before a feature existed gets its defaults here. */
  findPlayer(uid: number): PlayerStep | undefined {
    const player = this.records('players').get(uid);
    if (!player) return undefined;
    const ctx = new PlayerStep(this, player);
    for (const feature of this.world.features) {
      const missing = Object.entries(feature.defaults?.(ctx) ?? {}).filter(([field]) => !(field in player));
      Object.assign(player, structuredClone(Object.fromEntries(missing)));
    }
    return ctx;
  }

  player(uid: number): PlayerStep {
    return this.findPlayer(uid) ?? refuse(GeneralError.NotFound);
  }

  createPlayer(uid: number, name: string): PlayerStep {
    // The fields of the features follow at once, from their defaults.
    this.records('players').set(uid, { uid, name, createTime: this.now, dueTimes: {} } as Player);
    const ctx = this.player(uid);
    ctx.emit('created');
    return ctx;
  }

  /** The body travels as it is now. A player who is offline gets nothing. */
  pushTo<R extends PushRoute>(uids: readonly number[], route: R, body: ServerBody<R>): void {
    const frame = Encode(route, body);
    this.afterCommit(() => uids.forEach((uid) => this.world.send(uid, frame)));
  }

  broadcast<R extends PushRoute>(route: R, body: ServerBody<R>): void {
    this.pushTo(this.world.onlineUids(), route, body);
  }

  /** For what lies outside the store and must not happen when the step is refused. */
  afterCommit(effect: () => void): void {
    this.effects.push(effect);
  }

  commit(): void {
    const changes: Changes = new Map();
    for (const collection of this.collections.values()) collection.collectChanges(changes);
    this.world.store.commit(changes);
    for (const effect of this.effects) effect();
  }
}
