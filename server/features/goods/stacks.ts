/*
 * Keeps a player's stackable goods as stacks in `itemInfos`, keyed by their uuid, none filled
 * above its row's `pile`. The goods registry reaches it through two keepers, one for items and one
 * for materials. Both look up the row of each entry, let `add` or `remove` change the stacks, and
 * push all changed stacks in a single message. `unitsHeld` and `shrinkStack` serve callers who
 * count or use up a stack directly.
 */
import type { ItemInfo } from '@/goods/messages';
import type { ItemRow } from '@/goods/tables';
import type { PlayerData } from '@/player/messages';
import { ItemType, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import { feature, GeneralError, refuse, type PlayerStep } from '@server/core';
import { itemName, type Goods, type GoodsKeeper } from '@server/features/player/goods';
import { PlayerError } from '@server/features/player/PlayerError';

declare module '@server/core/registries' {
  interface Player extends Required<Pick<PlayerData, 'itemInfos'>> {}
}

/** Returns the stacks that it changed. */
type Change = (ctx: PlayerStep, row: ItemRow, num: number) => ItemInfo[];

const stacksOf = ({ player }: PlayerStep, { itemId }: ItemRow) =>
  Object.values(player.itemInfos).filter((stack) => stack.itemId === itemId);

export const unitsHeld = ({ player }: PlayerStep, itemId: number): number =>
  sumOf(Object.values(player.itemInfos), (stack) => (stack.itemId === itemId ? stack.num : 0));

/** Pushes nothing: the caller sends the stack, which has `num` 0 once it is gone. */
export function shrinkStack({ player }: PlayerStep, stack: ItemInfo, num: number): void {
  // `num` must not exceed what the stack holds: only an exact 0 deletes the entry.
  stack.num -= num;
  if (stack.num === 0) delete player.itemInfos[stack.uuid];
}

function newStack({ player, step }: PlayerStep, { itemId }: ItemRow): ItemInfo {
  const uuid = step.nextId('stacks');
  return (player.itemInfos[uuid] = { uuid, itemId, num: 0 });
}

/**
 * Fills the open stacks first and starts new ones for the rest. With a pile of 10 and one stack of
 * 7, giving 5 adds 3 to that stack and puts 2 in a new one.
 */
const add: Change = (ctx, row, num) => {
  const withRoom = stacksOf(ctx, row).filter((stack) => stack.num < row.pile);
  const changed: ItemInfo[] = [];
  for (let rest = num; rest > 0;) {
    const stack = withRoom.shift() ?? newStack(ctx, row);
    const added = Math.min(rest, row.pile - stack.num);
    stack.num += added;
    rest -= added;
    changed.push(stack);
  }
  return changed;
};

/**
 * Empties the smallest stacks first, which frees the most entries. From stacks of 7 and 2, taking
 * 4 removes the 2 and leaves 5 of the 7.
 */
const remove: Change = (ctx, row, num) => {
  const smallestFirst = stacksOf(ctx, row).sort((a, b) => a.num - b.num);
  const changed: ItemInfo[] = [];
  for (let rest = num; rest > 0;) {
    const stack = smallestFirst.shift() ?? refuse(PlayerError.NotEnough, itemName(ctx, row.itemId));
    const taken = Math.min(rest, stack.num);
    shrinkStack(ctx, stack, taken);
    rest -= taken;
    changed.push(stack);
  }
  return changed;
};

function keeperOf(type: ItemType): GoodsKeeper {
  const pushing = (change: Change) => (ctx: PlayerStep, goods: readonly Goods[]) => {
    const changed = goods.flatMap(({ id, num }) => {
      // An id must belong to the keeper's own type, so a material given as an item is refused like
      // an unknown id.
      const row = ctx.tables.itemCfg[id];
      return row?.type === type ? change(ctx, row, num) : refuse(GeneralError.NotFound);
    });
    // A stack changed twice in one call appears once, with its final count, since both entries are
    // the same object under the same uuid.
    ctx.push(RoutoType.PushItems, Object.fromEntries(changed.map((stack) => [stack.uuid, stack])));
  };
  return { give: pushing(add), take: pushing(remove) };
}

export default feature({
  defaults: () => ({ itemInfos: {} }),
  loginData: ({ player }) => ({ itemInfos: player.itemInfos }),
  goods: { [RewardType.ITEM]: keeperOf(ItemType.ITEM), [RewardType.EQUIP_MATERIAL]: keeperOf(ItemType.MATERIAL) },
});
