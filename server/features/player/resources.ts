import type { PlayerData, ResourceInfo, Some } from '@/player/messages';
import { ENGINE_LOAD_CAP, TROOPS_CAP } from '@/player/rules/economy';
import { resourceYield } from '@/player/rules/resourceYield';
import { InteriorType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { enumValues } from '@/runtime/rules/enums';
import { MINUTE } from '@/runtime/rules/time';
import { feature, GeneralError, refuse, type PlayerStep } from '@server/core';
import { itemName, type Goods } from './goods';
import { PlayerError } from './PlayerError';

type Props = PlayerData['props'];

declare module '@server/core/registries' {
  interface Player {
    resources: PlayerData['resources'];
  }
  interface Dues {
    resourceRecovers: ResourceId;
  }
}

interface Rule {
  /** What a new player has. */
  start?: number | 'full';
  /** Recovery stops at the cap; gifts and purchases may pass it. */
  cap?: (props: Props) => number;
  recovery?: (props: Props) => { amount: number; minutes: number };
  /** The status of a shortage, where the client offers a purchase on it. */
  shortage?: PlayerError;
}

const NO_CAP = 999_999_999;

const prop = (id: InteriorType) => (props: Props) => props[id] ?? 0;
const oneEvery = (minutes: InteriorType) => (props: Props) => ({ amount: 1, minutes: prop(minutes)(props) });
const produced = (id: ResourceId): Rule => ({
  start: 2000,
  cap: prop(InteriorType.CAPACITY),
  recovery: (props) => ({ amount: resourceYield(props, id), minutes: 60 }),
});

const RULES: Record<ResourceId, Rule> = {
  [ResourceId.RED_GEM]: { start: 100 },
  [ResourceId.BLUE_GEM]: { start: 1000, shortage: PlayerError.NotEnoughGems },
  [ResourceId.TROOPS]: { start: 'full', cap: () => TROOPS_CAP },
  [ResourceId.MILITARY_ORDERS]: {
    start: 'full',
    cap: prop(InteriorType.MILITARY_ORDER_MAX),
    recovery: oneEvery(InteriorType.MILITARY_RECOVERY_NEED_MINUTE),
    shortage: PlayerError.NotEnoughOrders,
  },
  [ResourceId.ENERGY]: produced(ResourceId.ENERGY),
  [ResourceId.ALLOY]: produced(ResourceId.ALLOY),
  [ResourceId.PARTICLE]: {},
  [ResourceId.ENGINE_LOAD]: { cap: () => ENGINE_LOAD_CAP },
  [ResourceId.DRONE]: {},
  [ResourceId.EXPLOIT]: {},
  [ResourceId.ACTOR_CONTRIBUTION]: {},
  [ResourceId.PHYSICAL]: {
    start: 'full',
    cap: prop(InteriorType.PHYSICAL_MAX),
    recovery: oneEvery(InteriorType.PHYSICAL_RECOVERY_NEED_MINUTE),
    shortage: PlayerError.NotEnoughStrength,
  },
};

const ALL = enumValues(ResourceId);

export const resourceGoods = (id: ResourceId, num: number): Goods => ({ type: RewardType.RESOURCE, id, num });

const resourceId = ({ id }: Goods): ResourceId => (id in RULES ? id : refuse(GeneralError.NotFound));

/** Brings cap, lock and recovery of these resources in line with their amounts, and pushes them. */
function settle(ctx: PlayerStep, ids: readonly ResourceId[]): void {
  const { resources, props } = ctx.player;
  const changed: Some<ResourceId, ResourceInfo> = {};
  for (const id of ids) {
    const resource = (changed[id] = resources[id]);
    const recovery = RULES[id].recovery?.(props);
    resource.max = RULES[id].cap?.(props) ?? NO_CAP;
    if (id === ResourceId.ENGINE_LOAD) resource.lock = resource.cur >= resource.max;

    if (!recovery || resource.cur >= resource.max) ctx.cancel('resourceRecovers', id);
    else if (!ctx.dueTime('resourceRecovers', id)) {
      ctx.schedule(ctx.now + recovery.minutes * MINUTE * 1000, 'resourceRecovers', id);
    }
    resource.recoveryTime = ctx.dueTime('resourceRecovers', id) ?? 0;
  }
  ctx.push(RoutoType.PushResourceChange, changed);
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
  on: { created: fillStores, propsChanged: (ctx) => settle(ctx, ALL) },
  due: {
    resourceRecovers(ctx, id) {
      const { resources, props } = ctx.player;
      const resource = resources[id];
      resource.cur = Math.min(resource.max, resource.cur + (RULES[id].recovery?.(props).amount ?? 0));
      settle(ctx, [id]);
    },
  },
});
