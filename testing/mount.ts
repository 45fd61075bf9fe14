import type { Component, ComponentClass, Node } from '@/engine';
import { UIManager } from '@/ui/UIManager';

/** Puts a widget where a screen would be, and returns its component. */
export function mount<T extends Component>(type: ComponentClass<T>, widget: Node): T {
  return UIManager.uiPanelManager.panelNode.addChild(widget).requireComponent(type);
}
