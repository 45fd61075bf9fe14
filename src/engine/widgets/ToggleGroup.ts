import { Component } from '../core/Component';
import { Signal } from '../core/Signal';
import { Toggle } from './Toggle';

/** At most one of the toggles below this node is checked. */
export class ToggleGroup extends Component {
  /** Whether a tap on the checked toggle unchecks it. */
  allowSwitchOff = false;
  /** A tap or `check` chose another toggle. */
  readonly onSelect = new Signal<[index: number]>();

  get toggles(): Toggle[] {
    return this.node.getComponentsInChildren(Toggle).filter((toggle) => toggle.group === this);
  }

  /** -1 for none. Setting it is silent. */
  get selectedIndex(): number {
    return this.toggles.findIndex((toggle) => toggle.isChecked);
  }

  set selectedIndex(selected: number) {
    this.toggles.forEach((toggle, index) => (toggle.isChecked = index === selected));
  }
}
