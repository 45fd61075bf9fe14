import { Signal } from '../core/Signal';
import { Button } from './Button';
import { ToggleGroup } from './ToggleGroup';

/** A button with a state. Below a `ToggleGroup` it is one choice of several. */
export class Toggle extends Button {
  /** A tap or `check` changed the state. Comes before `onClick`. */
  readonly onToggle = new Signal<[checked: boolean]>();
  /** For the look: every change of the state, the silent ones too, and the first state. */
  readonly onLook = new Signal<[checked: boolean]>();
  private checked = false;

  get isChecked(): boolean {
    return this.checked;
  }

  /** Silent: only the look follows. */
  set isChecked(checked: boolean) {
    if (checked === this.checked) return;
    this.checked = checked;
    this.onLook.emit(checked);
    if (checked) for (const other of this.group?.toggles ?? []) if (other !== this) other.isChecked = false;
  }

  get group(): ToggleGroup | null {
    return this.node.parent?.lineage.map((node) => node.getComponent(ToggleGroup)).find(Boolean) ?? null;
  }

  /** Checks the toggle as a tap would. */
  check(): void {
    this.choose(true);
  }

  protected override onConfigured(): void {
    this.onLook.emit(this.checked);
  }

  protected override click(): void {
    this.choose(!this.checked || this.group?.allowSwitchOff === false);
  }

  private choose(checked: boolean): void {
    if (checked !== this.checked) {
      this.isChecked = checked;
      this.onToggle.emit(checked);
      if (checked) this.group?.onSelect.emit(this.group.selectedIndex);
    }
    super.click();
  }
}
