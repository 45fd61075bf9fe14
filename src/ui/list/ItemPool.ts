import type { Component, Node, Prefab } from '@/engine';

type Poolable = Component & { recovery?: () => void };

/** A fixed number of a prefab's instances. It makes none after `init`. */
export class ItemPool<T extends Poolable> {
  private size = 0;
  private readonly free: T[] = [];
  private readonly outside = new Set<T>();

  get Size(): number {
    return this.size;
  }

  /** How many items are free. */
  get Length(): number {
    return this.free.length;
  }

  get IsEmpty(): boolean {
    return this.free.length === 0;
  }

  init({ Size, ItemPrefab, ItemParent }: { Size: number; ItemPrefab: Prefab<T>; ItemParent?: Node }): void {
    this.size = Size;
    for (let made = 0; made < Size; made++) {
      const item = ItemPrefab.instantiate();
      item.node.active = false;
      ItemParent?.addChild(item.node);
      this.Push(item);
    }
  }

  /** The item that came back last, still inactive; nothing while all are out. */
  Pop(): T | null {
    const item = this.free.pop() ?? null;
    if (item) this.outside.add(item);
    return item;
  }

  Push(item: T): void {
    if (this.free.length < this.size && !this.free.includes(item)) this.free.push(item);
  }

  RecoverySingle(item: T): void {
    item.node.active = false;
    item.recovery?.();
    this.Push(item);
    this.outside.delete(item);
  }

  /** The items that are out, oldest first. */
  GetOutsideList(): T[] {
    return [...this.outside];
  }
}
