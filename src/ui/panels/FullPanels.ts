import { Component, type Prefab } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import type { PanelLoader } from './PanelLoader';
import { PanelRecord } from './PanelRecord';

/** Lets the touch that asked for a panel be drawn before the panel is built. */
const LOAD_WAIT = 0.01;

/** The layer of the screens. They lie on a stack, and the top one hides the others unless it is transparent. */
export class FullPanels extends Component {
  loader!: PanelLoader;
  /** Bottom first. A type may stand in it twice, and stands in it while it loads. */
  panelStack: readonly UIPanelType[] = [];
  /** One record for each loaded type, in the order of their arrival. */
  panelList: readonly PanelRecord[] = [];
  loadingPanelType = UIPanelType.None;

  find(type: UIPanelType | undefined): PanelRecord | undefined {
    return this.panelList.find((record) => record.UIPanelType === type);
  }

  push(type: UIPanelType, argument?: unknown, replaceTop = false): void {
    if (type === this.top) return;
    const path = this.loader.pathOf(type);
    if (!path) return;
    const replaced = replaceTop ? this.top : undefined;
    this.panelStack = [...(replaceTop ? this.panelStack.slice(0, -1) : this.panelStack), type];

    const loaded = this.find(type);
    if (loaded) return this.present(loaded, argument, replaced);
    this.loadingPanelType = type;
    this.loader.fetch(path, LOAD_WAIT, (prefab) => {
      if (this.loadingPanelType === type) this.loadingPanelType = UIPanelType.None;
      if (!prefab) this.withdraw(type, replaced);
      else if (!this.panelStack.includes(type)) ResCache.ReleasePrefab(prefab);
      else this.present(this.find(type) ?? this.make(type, prefab), argument, replaced);
    });
  }

  pop(type: UIPanelType): void {
    if (this.panelStack.length === 0) return;
    if (type === this.top) this.panelStack = this.panelStack.slice(0, -1);
    this.dismiss(type);
  }

  /** Closes these wherever they lie in the stack. */
  discard(types: readonly UIPanelType[]): void {
    const { top } = this;
    this.panelStack = this.panelStack.filter((type) => !types.includes(type));
    for (const record of this.panelList) if (types.includes(record.UIPanelType)) this.sweep(record);
    if (this.top !== top && SceneMgr.IsMainScene()) this.uncover();
  }

  /** Empties the stack. The home screen alone stays loaded. */
  clear(): void {
    this.panelStack = [];
    for (const record of this.panelList) if (record.UIPanelType !== UIPanelType.MainUI) this.sweep(record);
  }

  /** Ends the loads and all panels but the main scene's, which a battle only hides. */
  leaveScene(toMainScene: boolean): void {
    this.loadingPanelType = UIPanelType.None;
    this.panelStack = this.panelStack.filter((type) => this.find(type)?.isOfMainScene);
    for (const record of this.panelList.toReversed()) {
      if (!record.isOfMainScene) this.sweep(record);
      else if (!toMainScene) record.Node.active = false;
    }
  }

  /** Brings back the top panel, and what shows through it. */
  redisplay(): void {
    for (const type of this.panelStack.toReversed()) {
      const record = this.find(type);
      if (!record) return;
      this.bringIntoView(record);
      record.panel.onPanelReDisplay();
      if (!record.panel.isPanelTranparent) return;
    }
  }

  get top(): UIPanelType | undefined {
    return this.panelStack.at(-1);
  }

  private make(type: UIPanelType, prefab: Prefab): PanelRecord {
    const record = new PanelRecord(type, prefab);
    this.panelList = [...this.panelList, record];
    this.node.addChild(record.Node);
    return record;
  }

  private present(record: PanelRecord, argument: unknown, replaced?: UIPanelType): void {
    this.bringIntoView(record);
    record.panel.onPanelCreate(argument);
    if (record.UIPanelType !== this.top) record.Node.active = false;
    else if (!replaced && !record.panel.isPanelTranparent) this.coverAllBut(record);
    if (replaced) this.dismiss(replaced);
  }

  private bringIntoView({ Node, UIPanelType }: PanelRecord): void {
    Node.zIndex = this.panelStack.lastIndexOf(UIPanelType) + 1;
    Node.active = true;
  }

  private coverAllBut(shown: PanelRecord): void {
    for (const { Node, panel } of this.panelList) {
      if (Node === shown.Node || !Node.active) continue;
      Node.active = false;
      panel.onPanelCover();
    }
  }

  /** Takes back a push whose load failed. */
  private withdraw(type: UIPanelType, replaced?: UIPanelType): void {
    const index = this.panelStack.lastIndexOf(type);
    if (index < 0) return;
    this.panelStack = this.panelStack.toSpliced(index, 1, ...(replaced && this.find(replaced) ? [replaced] : []));
    // While this one loaded, the panel that was on top may have closed, or one asked for earlier may have come.
    const top = this.find(this.top);
    if (top?.Node.active === false) {
      if (!top.panel.isPanelTranparent) this.coverAllBut(top);
      this.redisplay();
    }
    this.fillEmptyStack();
  }

  /** A type that still has an entry is only hidden. */
  private dismiss(type: UIPanelType): void {
    const record = this.find(type);
    if (!record) return;
    if (this.panelStack.includes(type)) {
      record.Node.active = false;
      return this.uncover();
    }
    record.panel.onPanelDestroy(() => {
      this.remove(record);
      this.uncover();
    });
  }

  private uncover(): void {
    if (this.panelStack.length > 0) this.redisplay();
    else this.fillEmptyStack();
  }

  private fillEmptyStack(): void {
    if (this.top === undefined && SceneMgr.IsMainScene()) this.push(UIPanelType.MainUI);
  }

  /** A panel that is out of view goes silently. */
  private sweep(record: PanelRecord): void {
    if (record.Node.active) record.panel.onPanelDestroy();
    this.remove(record);
  }

  private remove(record: PanelRecord): void {
    record.Node.active = false;
    if (record.panel.isCachePanel) return;
    this.panelList = this.panelList.filter((other) => other !== record);
    record.destroy();
  }
}
