import { Component } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import type { PanelLoader } from './PanelLoader';
import { PanelRecord } from './PanelRecord';

function isSame(argument: unknown, other: unknown): boolean {
  if (Object.is(argument, other)) return true;
  if (typeof argument !== 'object' || typeof other !== 'object' || !argument || !other) return false;
  const [fields, others] = [Object.entries(argument), Object.entries(other)];
  return fields.length === others.length && fields.every(([name, value]) => Object.is(value, Reflect.get(other, name)));
}

/** The layer of the pop-ups: at most one of each type, a later one above the earlier ones. */
export class HoverPanels extends Component {
  loader!: PanelLoader;
  hoverPanelList: readonly PanelRecord[] = [];

  /** Passes over those that a battle has hidden. */
  get top(): PanelRecord | undefined {
    return this.hoverPanelList.findLast((record) => record.Node.active);
  }

  find(type: UIPanelType): PanelRecord | undefined {
    return this.hoverPanelList.find((record) => record.UIPanelType === type);
  }

  show(type: UIPanelType, argument: unknown): void {
    const hidden = this.find(type);
    if (hidden && !hidden.Node.active && isSame(hidden.panel.cachedParms, argument)) return this.bringBack(hidden);
    const path = this.loader.pathOf(type);
    if (!path || !this.makeRoom(type, argument)) return;
    this.loader.fetch(path, 0, (prefab) => {
      if (!prefab || !this.makeRoom(type, argument)) return;
      const record = new PanelRecord(type, prefab);
      this.hoverPanelList = [...this.hoverPanelList, record];
      this.node.addChild(record.Node);
      record.panel.onHoverPanelShow(argument);
    });
  }

  close(record: PanelRecord | undefined): void {
    if (record?.Node.isValid) record.panel.onPanelDestroy(() => this.remove(record));
  }

  clear(): void {
    for (const record of this.removable) this.close(record);
  }

  /** Ends all panels but the main scene's, which a battle hides for good. */
  leaveScene(toMainScene: boolean): void {
    for (const record of this.removable) {
      if (!record.isOfMainScene) this.sweep(record);
      else if (!toMainScene) record.Node.active = false;
    }
  }

  /** With all that the player had chosen and typed. */
  private bringBack(record: PanelRecord): void {
    this.hoverPanelList = [...this.hoverPanelList.filter((other) => other !== record), record];
    record.Node.removeFromParent();
    record.Node.active = true;
    this.node.addChild(record.Node);
    record.panel.onHoverPanelReturn();
  }

  /** Topmost first. */
  private get removable(): PanelRecord[] {
    return this.hoverPanelList.filter(({ panel }) => !panel.staysUntilClosed).reverse();
  }

  /** False where an open panel of the type keeps its place. */
  private makeRoom(type: UIPanelType, argument: unknown): boolean {
    const present = this.find(type);
    if (!present) return true;
    if (present.Node.active && !present.panel.givesWayTo?.(argument)) return false;
    this.sweep(present);
    return true;
  }

  /** A panel that is out of view goes silently. */
  private sweep(record: PanelRecord): void {
    if (record.Node.active) this.close(record);
    else this.remove(record);
  }

  private remove(record: PanelRecord): void {
    this.hoverPanelList = this.hoverPanelList.filter((other) => other !== record);
    record.destroy();
  }
}
