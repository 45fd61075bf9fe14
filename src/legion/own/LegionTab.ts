import { Component } from '@/engine';

/** A page of the own legion's panel. It listens only while it is in view, and draws all anew whenever it comes there. */
export abstract class LegionTab extends Component {
  /** Its tab has been chosen. */
  show(): void {
    this.refresh();
  }

  abstract refresh(): void;
}
