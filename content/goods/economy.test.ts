/*
 * Checks on the loaded tables that every item, material and piece of equipment can be obtained and
 * has some use, and that strengthening adds no more to a sale price than the step costs. Goods are
 * compared by the keys of keyOf. boxes and mentioned gather where goods come from and obtainable
 * follows them, while taken gathers what prices ask for. These lists are built once, and the tests
 * only read them.
 */
import { expect, test } from 'vitest';
import { isWearable } from '@/goods/rules/equipment';
import { ItemEffectType, ItemType, ItemUseType, RewardType } from '@/runtime/config/CommonEnum';
import { paresGameGoods, parseDropList } from '@/runtime/rules/goods';
import { oneTo } from '@/runtime/rules/lists';
import { loadContent } from '@content/load';
import type { Goods } from '@server/features/player/goods';

const tables = await loadContent();
const { itemCfg, equipCfg, dropCfg, equipPriceCfg, equipStrengthenCfg } = tables;

/** Items and materials share their ids. */
const keyOf = ({ type, id }: Pick<Goods, 'type' | 'id'>) =>
  `${type === RewardType.EQUIP_MATERIAL ? RewardType.ITEM : type} ${id}`;

const inDrop = (dropId: number) =>
  dropCfg.filter((row) => row.dropId === dropId).map(({ itemType, itemId }) => keyOf({ type: itemType, id: itemId }));

/**
 * Every item gets an entry, and one that is no box simply holds nothing. A choice box names its
 * goods directly, while the other two kinds point to drops.
 */
const boxes = Object.values(itemCfg).map(({ itemId, effectType, effectValue }) => {
  const { REWARD_BOX, RANDOM_REWARD_BOX, SELECT_REWARD_BOX } = ItemEffectType;
  const dropIds =
    effectType === REWARD_BOX
      ? [Number(effectValue)]
      : effectType === RANDOM_REWARD_BOX
        ? parseDropList(effectValue).map(([dropId]) => dropId)
        : [];
  const choices = effectType === SELECT_REWARD_BOX ? paresGameGoods(effectValue).map(keyOf) : [];
  return {
    key: keyOf({ type: RewardType.ITEM, id: itemId }),
    dropIds,
    holds: [...choices, ...dropIds.flatMap(inDrop)],
  };
});

/** The goods texts of all other tables. What a field gives or takes shows in its name. */
const mentioned = Object.entries(tables)
  .filter(([table]) => !['itemCfg', 'equipPriceCfg'].includes(table))
  .flatMap(([, rows]) => Object.values(rows).flatMap((row: object) => Object.entries(row)))
  .filter((entry): entry is [string, string] => typeof entry[1] === 'string' && /^\[\[?\d+,\d+,\d+\]/.test(entry[1]))
  .map(([field, text]) => ({ isPrice: /cost|price/i.test(field), keys: paresGameGoods(text).map(keyOf) }));

/**
 * equipPriceCfg is left out of mentioned because its price fields tell what a sale gives; here
 * they would pass for costs.
 */
const taken = new Set(mentioned.filter(({ isPrice }) => isPrice).flatMap(({ keys }) => keys));

/** All that comes from anywhere but a box, and then all that is in the boxes among it. */
function obtainable(): Set<string> {
  // Drops that belong to a box count only once the box itself is found, so a box that nobody can
  // get does not vouch for its contents.
  const boxed = new Set(boxes.flatMap(({ dropIds }) => dropIds));
  const free = dropCfg.filter(({ dropId }) => !boxed.has(dropId));
  const found = new Set([
    ...mentioned.filter(({ isPrice }) => !isPrice).flatMap(({ keys }) => keys),
    ...free.map(({ itemType, itemId }) => keyOf({ type: itemType, id: itemId })),
  ]);
  // A set's loop also visits what is added meanwhile.
  for (const key of found) for (const held of boxes.find((box) => box.key === key)?.holds ?? []) found.add(held);
  return found;
}

/**
 * Rows of other types, such as balances counted outside the backpack, need neither a source nor a
 * use here.
 */
const items = Object.values(itemCfg).filter(({ type }) => type === ItemType.ITEM || type === ItemType.MATERIAL);

test('all that the backpack can hold comes from somewhere', () => {
  const found = obtainable();
  const goods = [
    ...items.map(({ itemId, name }) => ({ type: RewardType.ITEM, id: itemId, name })),
    ...Object.values(equipCfg).map(({ equipId, name }) => ({ type: RewardType.EQUIP, id: equipId, name })),
  ];
  const lost = goods.filter((each) => !found.has(keyOf(each)));
  expect(lost.map(({ name }) => tables.textCfg[name]?.text)).toEqual([]);
});

test('all of it is good for something', () => {
  // An item is idle only if all three ways fail: it cannot be used, recycles into nothing and
  // appears in no price.
  const idle = items.filter(
    ({ itemId, ifUse, recoveryRewards }) =>
      ifUse === ItemUseType.CAN_NOT_USE && !recoveryRewards && !taken.has(keyOf({ type: RewardType.ITEM, id: itemId })),
  );
  expect(idle.map(({ name }) => tables.textCfg[name]?.text)).toEqual([]);
  expect(Object.values(equipCfg).filter(({ equipType }) => !isWearable(equipType))).toEqual([]);
});

test('strengthening a piece never adds more to its price than it takes', () => {
  const numIn = (text: string | undefined, id: number) =>
    paresGameGoods(text).find((goods) => goods.id === id)?.num ?? 0;
  const gains = Object.values(equipCfg).flatMap(({ equipId, equipTypeID, strengthenLimit }) =>
    oneTo(strengthenLimit).filter((level) => {
      // Reaching a level is paid by the row of that same level. At tier 1, level 2 costs 800 alloy
      // and lifts the price by 400, from price1 to price2. Protection is not counted as a cost.
      const step = equipStrengthenCfg.find((row) => row.equipTypeID === equipTypeID && row.strengthenLevel === level);
      const [before, after] = [
        equipPriceCfg[equipId]?.[`price${level - 1}`],
        equipPriceCfg[equipId]?.[`price${level}`],
      ];
      return paresGameGoods(after).some(({ id, num }) => num - numIn(before, id) > numIn(step?.cost, id));
    }),
  );
  expect(gains).toEqual([]);
});
