/*
 * Drains a pool of three past its end, then returns one item twice to see that it becomes free
 * only once and, when popped again, stands last among the items that are out.
 */
import { expect, it } from 'vitest';
import { Component, prefab } from '@/engine';
import { ItemPool } from './ItemPool';

class Item extends Component {
  recoveries = 0;

  recovery(): void {
    this.recoveries++;
  }
}

it('hands out its items and no more, and takes each back once', () => {
  const pool = new ItemPool<Item>();
  const parent = <node />;
  pool.init({ Size: 3, ItemPrefab: prefab(Item, () => <node />), ItemParent: parent });
  const [first, second, third, none] = [pool.Pop(), pool.Pop(), pool.Pop(), pool.Pop()];
  if (!second) throw new Error('The pool ran out early');
  expect([none, parent.children.length]).toEqual([null, 3]);

  second.node.active = true;
  pool.RecoverySingle(second);
  expect([second.node.active, second.recoveries]).toEqual([false, 1]);
  // The item is already free, so the count stays 1 rather than rising to 2.
  pool.RecoverySingle(second);
  expect([pool.Length, pool.Pop() === second]).toEqual([1, true]);
  expect(pool.GetOutsideList().map((item) => [first, second, third].indexOf(item))).toEqual([0, 2, 1]);
});
