import type { PlayerState, ResourceInfo } from '@/player/messages';
import { ENGINE_LOAD_CAP, ENGINE_LOAD_SHED_PER_MINUTE } from '@/player/rules/economy';
import { resourceYield } from '@/player/rules/resourceYield';
import { InteriorType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { enumValues } from '@/runtime/rules/enums';
import type { Some } from '@/runtime/rules/records';
import { HOUR_MS, MINUTE_MS } from '@/runtime/rules/time';
import { feature, GeneralError, refuse, type PlayerStep } from '@server/core';
import { itemName, type Goods } from './goods';
import { PlayerError } from './PlayerError';

type Props = PlayerState['props'];

declare module '@server/core/registries' {
  interface Player {
    resources: PlayerState['resources'];
  }
  interface Dues {
    resourceRecovers: ResourceId;
    /** Only while he is in the game, so that he sees it. What the absent have earned is counted when they are loaded. */
    shipProduces: undefined;
    engineCools: undefined;
  }
}

interface Rule {
  /** What a new player has. */
  start?: number | 'full';
  /** Recovery stops at the cap; gifts and purchases may pass it. */
  cap?: (props: Props) => number;
  recovery?: (props: Props) => { amount: number; minutes: number };
  /** Every minute brings its share of what the ship produces in an hour. */
  isProduced?: boolean;
  /** The status of a shortage, where the client offers a purchase on it. */
  shortage?: PlayerError;
}

const NO_CAP = 999_999_999;

const prop = (id: InteriorType) => (props: Props) => props[id] ?? 0;
const oneEvery = (minutes: InteriorType) => (props: Props) => ({ amount: 1, minutes: prop(minutes)(props) });
const PRODUCED: Rule = { start: 2000, cap: prop(InteriorType.CAPACITY), isProduced: true };

const RULES: Record<ResourceId, Rule> = {
  [ResourceId.RED_GEM]: { start: 100 },
  [ResourceId.BLUE_GEM]: { start: 1000, shortage: PlayerError.NotEnoughGems },
  [ResourceId.TROOPS]: { start: 'full', cap: prop(InteriorType.TRAIN_GROSS) },
  [ResourceId.MILITARY_ORDERS]: {
    start: 'full',
    cap: prop(InteriorType.MILITARY_ORDER_MAX),
    recovery: oneEvery(InteriorType.MILITARY_RECOVERY_NEED_MINUTE),
    shortage: PlayerError.NotEnoughOrders,
  },
  [ResourceId.ENERGY]: PRODUCED,
  [ResourceId.ALLOY]: PRODUCED,
  [ResourceId.PARTICLE]: {
    start: 'full',
    cap: prop(InteriorType.PARTICLE_MAX),
    recovery: (props) => ({ amount: 1, minutes: 60 / prop(InteriorType.PARTICLE_RECOVERY_SPEED)(props) }),
  },
  [ResourceId.ENGINE_LOAD]: { cap: () => ENGINE_LOAD_CAP },
  [ResourceId.DRONE]: { cap: prop(InteriorType.DRONE_NUMBER_MAX) },
  [ResourceId.EXPLOIT]: {},
  [ResourceId.ACTOR_CONTRIBUTION]: {},
  [ResourceId.PHYSICAL]: {
    start: 'full',
    cap: prop(InteriorType.PHYSICAL_MAX),
    recovery: oneEvery(InteriorType.PHYSICAL_RECOVERY_NEED_MINUTE),
    shortage: PlayerError.NotEnoughStamina,
  },
};

const ALL = enumValues(ResourceId);
const MADE_ABOARD = ALL.filter((id) => RULES[id].isProduced);

export const resourceGoods = (id: ResourceId, num: number): Goods => ({ type: RewardType.RESOURCE, id, num });

const resourceId = ({ id }: Goods): ResourceId => (id in RULES ? id : refuse(GeneralError.NotFound));

/** Brings cap, lock and recovery of these resources in line with their amounts, and pushes them. */
function settle(ctx: PlayerStep, ids: readonly ResourceId[]): void {
  const { resources, props } = ctx.player;
  const changed: Some<ResourceId, ResourceInfo> = {};
  for (const id of ids) {
    const resource = (changed[id] = resources[id]);
    resource.max = RULES[id].cap?.(props) ?? NO_CAP;
    if (id === ResourceId.ENGINE_LOAD) coolEngine(ctx, resource);
    else if (RULES[id].isProduced) awaitShare(ctx, resource);
    else awaitRecovery(ctx, id, resource);
  }
  ctx.push(RoutoType.PushResourceChange, changed);
}

/** `recoveryTime` is when the next minute is over; 0 while there is no room. */
function awaitShare(ctx: PlayerStep, resource: ResourceInfo): void {
  resource.recoveryTime = resource.cur < resource.max ? resource.recoveryTime || ctx.now + MINUTE_MS : 0;
  awaitProduction(ctx);
}

function awaitProduction(ctx: PlayerStep): void {
  const next = Math.min(...MADE_ABOARD.map((id) => ctx.player.resources[id].recoveryTime || Infinity));
  if (next < Infinity && ctx.step.isInGame(ctx.player.uid))
    // Time that is being caught up with passes in one stride.
    ctx.schedule(Math.max(next, ctx.step.horizon), 'shipProduces');
  else ctx.cancel('shipProduces');
}

/** Counts the minutes that have passed. Their shares differ by 1 at most, and make up the hour's yield exactly. */
function produce(ctx: PlayerStep): void {
  const { resources, props } = ctx.player;
  const due = MADE_ABOARD.filter((id) => resources[id].recoveryTime > 0 && resources[id].recoveryTime <= ctx.now);
  for (const id of due) {
    const resource = resources[id];
    const minutes = 1 + Math.floor((ctx.now - resource.recoveryTime) / MINUTE_MS);
    const first = Math.floor(resource.recoveryTime / MINUTE_MS);
    const madeBy = (minute: number) => Math.floor((resourceYield(props, id) * minute) / 60);
    resource.cur = Math.min(resource.max, resource.cur + madeBy(first + minutes) - madeBy(first));
    resource.recoveryTime += minutes * MINUTE_MS;
  }
  if (due.length > 0) settle(ctx, due);
}

/**
 * What an hour brought once came at its end, for which those stored then still wait. All its minutes count, also when it
 * has ended since. A newcomer waits for a minute only.
 */
function payByTheMinute({ player, now }: PlayerStep): void {
  if (player.createTime === now) return;
  for (const resource of MADE_ABOARD.map((id) => player.resources[id]))
    if (resource.recoveryTime > 0) resource.recoveryTime -= HOUR_MS - MINUTE_MS;
}

function awaitRecovery(ctx: PlayerStep, id: ResourceId, resource: ResourceInfo): void {
  const recovery = RULES[id].recovery?.(ctx.player.props);
  if (!recovery || resource.cur >= resource.max) ctx.cancel('resourceRecovers', id);
  else if (!ctx.dueTime('resourceRecovers', id)) {
    ctx.schedule(ctx.now + recovery.minutes * MINUTE_MS, 'resourceRecovers', id);
  }
  resource.recoveryTime = ctx.dueTime('resourceRecovers', id) ?? 0;
}

/** The load drains minute by minute. An engine that has reached the cap stays locked until all of it is gone. */
function coolEngine(ctx: PlayerStep, load: ResourceInfo): void {
  load.lock = load.cur >= load.max || (load.lock && load.cur > 0);
  if (load.cur === 0) {
    load.recoveryTime = 0;
    return ctx.cancel('engineCools');
  }
  const next = ctx.dueTime('engineCools') ?? ctx.now + MINUTE_MS;
  ctx.schedule(next, 'engineCools');
  load.recoveryTime = next + (Math.ceil(load.cur / ENGINE_LOAD_SHED_PER_MINUTE) - 1) * MINUTE_MS;
}

/** After a standstill one due entry stands for all its turns until something else befalls the player. */
function turnsDue(ctx: PlayerStep, everyMs: number): number {
  const until = Math.min(ctx.step.horizon, ctx.nextDueBeside('resourceRecovers', 'engineCools', 'shipProduces') - 1);
  return 1 + Math.floor(Math.max(0, until - ctx.now) / everyMs);
}

function recover(ctx: PlayerStep, id: ResourceId): void {
  const resource = ctx.player.resources[id];
  const recovery = RULES[id].recovery?.(ctx.player.props);
  if (!recovery) return;
  const everyMs = Math.ceil(recovery.minutes * MINUTE_MS);
  const turns = turnsDue(ctx, everyMs);
  resource.cur = Math.min(resource.max, resource.cur + turns * recovery.amount);
  ctx.schedule(ctx.now + turns * everyMs, 'resourceRecovers', id);
  settle(ctx, [id]);
}

function shedLoad(ctx: PlayerStep): void {
  const load = ctx.player.resources[ResourceId.ENGINE_LOAD];
  const turns = turnsDue(ctx, MINUTE_MS);
  load.cur = Math.max(0, load.cur - turns * ENGINE_LOAD_SHED_PER_MINUTE);
  ctx.schedule(ctx.now + turns * MINUTE_MS, 'engineCools');
  settle(ctx, [ResourceId.ENGINE_LOAD]);
}

function give(ctx: PlayerStep, goods: readonly Goods[]): void {
  for (const entry of goods) ctx.player.resources[resourceId(entry)].cur += entry.num;
  settle(ctx, goods.map(resourceId));
}

function take(ctx: PlayerStep, goods: readonly Goods[]): void {
  for (const entry of goods) {
    const id = resourceId(entry);
    const resource = ctx.player.resources[id];
    // The engine load's lock stops battles, not the shedding of load.
    if (resource.lock && id !== ResourceId.ENGINE_LOAD) refuse(PlayerError.ResourceLocked, itemName(ctx, id));
    if (resource.cur < entry.num) refuse(RULES[id].shortage ?? PlayerError.NotEnough, itemName(ctx, id));
    resource.cur -= entry.num;
  }
  settle(ctx, goods.map(resourceId));
}

function fillStores(ctx: PlayerStep): void {
  const { resources, props } = ctx.player;
  for (const id of ALL) {
    const { start = 0, cap } = RULES[id];
    resources[id].cur = start === 'full' ? (cap?.(props) ?? 0) : start;
  }
  settle(ctx, ALL);
}

export default feature({
  defaults: () => ({
    resources: Object.assign({}, ...ALL.map((id) => ({ [id]: { cur: 0, max: 0, lock: false, recoveryTime: 0 } }))),
  }),
  loginData: ({ player }) => ({ resources: player.resources }),
  goods: { [RewardType.RESOURCE]: { give, take } },
  seed: { payByTheMinute },
  on: {
    created: fillStores,
    loaded: produce,
    propsChanged: (ctx) => settle(ctx, ALL),
    login: awaitProduction,
    left: awaitProduction,
  },
  // He has been loaded for it, which is all it takes.
  due: { resourceRecovers: recover, engineCools: shedLoad, shipProduces: awaitProduction },
});
