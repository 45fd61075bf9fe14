import { UIPanelBase } from '@/ui/UIPanelBase';

/** The records of two overlays, which their features fill by declaration merging. This layer hands them on unread. */
export interface ShareMessagePanelData {}
export interface InteractivePanelData {}

/** A feature's window above all panels. It is made once, hidden, and shows itself on request. */
export abstract class Overlay<Data = void> extends UIPanelBase {
  abstract show(data: Data): void;

  hide(): void {
    this.node.active = false;
  }
}
