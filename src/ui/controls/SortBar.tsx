import { Component, element, prefab, Signal } from '@/engine';
import type { SortDirection } from '@/ui/hero/HeroUtil';
import { Tab, Tabs, TopTab } from '@/ui/kit';

/** The orders of a list. Each keeps its own direction, which a second touch turns round. */
export class SortBar extends Component {
  /** The player chose an order or turned it. */
  readonly onChange = new Signal<[index: number, direction: SortDirection]>();
  /** Set it before `orders`. */
  tabWidth = 132;
  isReversible = true;
  /** Off, an order that is chosen again starts unturned. */
  keepsDirections = true;
  private current = 0;
  private readonly reversed = new Set<number>();

  /** The captions of the orders. */
  set orders(texts: readonly string[]) {
    this.node.destroyChildren();
    texts.forEach((text, index) =>
      this.node.addChild(<TopTab text={text} width={this.tabWidth} onClick={() => this.choose(index)} />),
    );
    this.index = 0;
  }

  get index(): number {
    return this.current;
  }

  /** Silent. */
  set index(current: number) {
    this.current = current;
    this.tabs.forEach((tab, index) => {
      tab.isChecked = index === current;
      tab.direction = index !== current ? null : this.direction === 1 ? 'down' : 'up';
    });
  }

  get direction(): SortDirection {
    return this.reversed.has(this.current) ? -1 : 1;
  }

  /** Silent. */
  startWith(index: number): void {
    this.reversed.clear();
    this.index = index;
  }

  setOffered(index: number, offered: boolean): void {
    const tab = this.tabs[index];
    if (tab) tab.node.active = offered;
  }

  private get tabs(): Tab[] {
    return this.node.getComponentsInChildren(Tab);
  }

  private choose(index: number): void {
    if (this.isReversible && index === this.current && !this.reversed.delete(index)) this.reversed.add(index);
    if (index !== this.current && !this.keepsDirections) this.reversed.clear();
    this.index = index;
    this.onChange.emit(index, this.direction);
  }
}

export const SortBarView = element(prefab(SortBar, () => <Tabs />));
