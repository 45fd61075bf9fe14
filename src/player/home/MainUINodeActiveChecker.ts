/*
 * Switches its node on or off each time the home screen announces a view; until then the node
 * keeps the state it was built with.
 */
import { Component } from '@/engine';
import { RootPanelType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { onEvent, whileAlive } from '@/runtime/wiring';

/** Shows its node in one view of the home screen only. */
export class MainUINodeActiveChecker extends Component {
  activeType = RootPanelType.StarshipPanel;

  protected override onAttach(): void {
    // For WorldPanel, a node set to StarshipPanel hides, while one set to Both stays.
    const check = (view: RootPanelType) => (this.node.active = [view, RootPanelType.Both].includes(this.activeType));
    whileAlive(this, onEvent(CustomEvents.MainuiRootPanelTypeChanged, check));
  }
}
