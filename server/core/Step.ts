import type { AllTables } from '@/runtime/config/Tables';
import { Encode } from '@/runtime/net/codec';
import type { PushRoute, ServerBody } from '@/runtime/net/Messages';
import type { Link } from '@server/net/Link';
import { Collection } from './Collection';
import type { Feature, Listeners } from './feature';
import { fillMissing } from './fillMissing';
import { PlayerStep } from './PlayerStep';
import { GeneralError, refuse } from './Refusal';
import type { Glimpses, Owner, Payload, Player, Records, WorldDues, WorldHappenings } from './registries';
import type { Changes, Store } from './Store';
import { Timetable, type Agenda } from './Timetable';

/** Owns the due entries that belong to no player. */
export const WORLD_UID = 0;

/** The counter that holds the time of the latest stored step. */
export const LATEST_TIME = 'latestTime';

/** What all steps of one server share. */
export interface World {
  store: Store;
  tables: AllTables;
  features: readonly Feature[];
  /** The features' `records`, gathered once: a step reads many. */
  completions: readonly NonNullable<Feature['records']>[];
  random: () => number;
  /** The links of the players who are in the game now. */
  links(): Link[];
  linkOf(uid: number): Link | undefined;
}

/** Runs the seeds that the owner has not had yet. */
function sow<Subject>(owner: Owner, subject: Subject, seeds: Record<string, (subject: Subject) => void> = {}): void {
  for (const [name, seed] of Object.entries(seeds)) {
    if (owner.sown?.includes(name)) continue;
    (owner.sown ??= []).push(name);
    seed(subject);
  }
}

/** One piece of work on the store, at one instant. It happens whole or not at all, its pushes included. */
export class Step extends Timetable<WorldDues> {
  private readonly collections = new Map<string, Collection<unknown>>();
  private readonly players = new Map<number, PlayerStep>();
  private readonly effects: (() => void)[] = [];
  private arriving?: Link;

  constructor(
    readonly world: World,
    /** Server time in milliseconds. */
    readonly now: number,
    /** For a due entry, the time up to which the game is catching up. No request comes in between. */
    readonly horizon = now,
  ) {
    super();
  }

  get tables(): AllTables {
    return this.world.tables;
  }

  /** From 0 up to 1. Tests can seed it. */
  get random(): () => number {
    return this.world.random;
  }

  protected get agenda(): Agenda {
    return { uid: WORLD_UID, dueTimes: this.worldRecord.dueTimes, dues: this.records('dues') };
  }

  private get worldRecord(): Owner {
    const records = this.records('world');
    return records.get(WORLD_UID) ?? records.set(WORLD_UID, { dueTimes: {} });
  }

  records<Name extends keyof Records>(name: Name): Collection<Records[Name]> {
    // The map cannot say that each name holds records of its own type.
    return this.collection(name) as Collection<Records[Name]>;
  }

  /** 1, 2, 3…: a number that `sequence` has never given before. */
  nextId(sequence: string): number {
    const counters = this.records('counters');
    return counters.set(sequence, (counters.get(sequence) ?? 0) + 1);
  }

  /** Any player, online or not. One who was stored before a feature existed gets its defaults and seeds here. */
  findPlayer(uid: number): PlayerStep | undefined {
    const player = this.records('players').get(uid);
    return player && (this.loadedPlayer(uid) ?? this.sowPlayer(this.admit(player)));
  }

  player(uid: number): PlayerStep {
    return this.findPlayer(uid) ?? refuse(GeneralError.NotFound);
  }

  /** One whom this step has asked for already, and may have changed. */
  loadedPlayer(uid: number): PlayerStep | undefined {
    return this.players.get(uid);
  }

  /** Of any player, as he is now. */
  glimpse<Name extends keyof Glimpses>(name: Name, uid: number): Readonly<Glimpses[Name]> {
    const stored = this.loadedPlayer(uid) ? undefined : this.records(name).get(uid);
    // `glimpsesOf` cannot say that each name holds values of its own type.
    return (stored ?? this.glimpsesOf(this.player(uid))[name]) as Glimpses[Name];
  }

  createPlayer(uid: number, name: string): PlayerStep {
    // The fields of the features follow at once, from their defaults.
    const player = this.records('players').set(uid, { uid, name, createTime: this.now, dueTimes: {} } as Player);
    const ctx = this.admit(player);
    ctx.emit('created');
    return this.sowPlayer(ctx);
  }

  /** Its player counts as in the game from here on; pushes reach him from the next step on. */
  letIn(link: Link): void {
    this.arriving = link;
    this.afterCommit(() => (link.inGame = true));
  }

  isInGame(uid: number): boolean {
    return this.arriving?.uid === uid || this.world.linkOf(uid) !== undefined;
  }

  sowWorld(): void {
    for (const { world } of this.world.features) sow<Step>(this.worldRecord, this, world?.seed);
  }

  emit<Name extends keyof WorldHappenings>(name: Name, ...[payload]: Payload<WorldHappenings[Name]>): void {
    for (const { world } of this.world.features) {
      const listeners: Listeners<WorldHappenings, Step> = world?.on ?? {};
      // `Payload` lets only an undefined payload be left out.
      listeners[name]?.(this, payload as WorldHappenings[Name]);
    }
  }

  /** The body travels as it is now. A player who is offline gets nothing. */
  pushTo<R extends PushRoute>(uids: readonly number[], route: R, body: ServerBody<R>): void {
    this.send(Encode(route, body), (link) => uids.includes(link.uid));
  }

  pushToWatchers<R extends PushRoute>(topic: string, route: R, body: ServerBody<R>): void {
    this.send(Encode(route, body), (link) => link.topics.has(topic));
  }

  broadcast<R extends PushRoute>(route: R, body: ServerBody<R>): void {
    this.send(Encode(route, body), () => true);
  }

  /** For what lies outside the store and must not happen when the step is refused. */
  afterCommit(effect: () => void): void {
    this.effects.push(effect);
  }

  /** Stores the step, and returns what is to happen once that is on disk. */
  commit(): readonly (() => void)[] {
    for (const ctx of this.players.values()) ctx.emit('storing');
    for (const [uid, ctx] of this.players) {
      for (const [name, value] of Object.entries(this.glimpsesOf(ctx))) this.collection(name).set(uid, value);
    }
    const changes: Changes = new Map();
    for (const collection of this.collections.values()) collection.collectChanges(changes);
    if (changes.size > 0) {
      this.records('counters').set(LATEST_TIME, this.now);
      this.records('counters').collectChanges(changes);
    }
    this.world.store.commit(changes);
    return this.effects;
  }

  private collection(name: string): Collection<unknown> {
    const known = this.collections.get(name);
    if (known) return known;
    const collection = new Collection(this.world.store, name, (text) => {
      const record: unknown = JSON.parse(text);
      for (const complete of this.world.completions) Reflect.get(complete, name)?.(record);
      return record;
    });
    this.collections.set(name, collection);
    return collection;
  }

  private glimpsesOf(ctx: PlayerStep): Record<string, Glimpses[keyof Glimpses]> {
    const makers = this.world.features.flatMap(({ glimpses = {} }) => Object.entries(glimpses));
    return Object.fromEntries(makers.map(([name, make]) => [name, make(ctx)]));
  }

  private admit(player: Player): PlayerStep {
    const ctx = new PlayerStep(this, player);
    this.players.set(player.uid, ctx);
    for (const feature of this.world.features) fillMissing(player, feature.defaults?.(ctx) ?? {});
    return ctx;
  }

  private sowPlayer(ctx: PlayerStep): PlayerStep {
    for (const { seed } of this.world.features) sow(ctx.player, ctx, seed);
    ctx.emit('loaded');
    return ctx;
  }

  private send(frame: Uint8Array, isMeant: (link: Link) => boolean): void {
    // Not `this`, which would keep all that the step has read until a whole standstill has been caught up with.
    const { world } = this;
    this.afterCommit(() => {
      for (const link of world.links()) if (isMeant(link)) link.send(frame);
    });
  }
}
