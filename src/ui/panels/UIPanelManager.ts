import { Component, type Node } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import type { FullPanels } from './FullPanels';
import type { HoverPanels } from './HoverPanels';
import type { PanelRecord } from './PanelRecord';

/** The two layers of panels, and the rules that concern both. */
export class UIPanelManager extends Component {
  full!: FullPanels;
  hover!: HoverPanels;
  commonMaskNode!: Node;
  /** For each who holds the mask, his way to lift it. */
  readonly maskHolders = new Set<() => void>();

  get panelNode(): Node {
    return this.full.node;
  }

  get hoverPanelNode(): Node {
    return this.hover.node;
  }

  getPanelInList(type: UIPanelType): Node | null {
    return this.full.find(type)?.Node ?? null;
  }

  isInPanelStack(type: UIPanelType): boolean {
    return this.full.panelStack.includes(type);
  }

  /** Of the full panels it answers for the one loaded last, which need not be the top of the stack. */
  isTopPanel(type: UIPanelType): boolean {
    return (this.hover.top ?? this.full.panelList.at(-1))?.UIPanelType === type;
  }

  /** The pop-up or else the screen that the player looks at. */
  get foremost(): PanelRecord | undefined {
    return this.hover.top ?? this.full.find(this.full.top);
  }

  toHomePanel(): void {
    if (this.full.loadingPanelType === UIPanelType.MainUI) return;
    this.closeAllPanels();
    this.full.push(UIPanelType.MainUI);
  }

  closeAllPanels(): void {
    this.hover.clear();
    this.full.clear();
  }

  cleanUpNotMainScenePanel(newScene: SceneType): void {
    const toMainScene = newScene === SceneType.SceneTypeMain;
    this.full.leaveScene(toMainScene);
    this.hover.leaveScene(toMainScene);
    if (toMainScene) this.full.redisplay();
  }
}
