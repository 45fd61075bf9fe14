import { NineSlice } from '@/engine';
import { grid } from './palette';

/** The ground of a row in a list. */
export class ListRow extends NineSlice {
  /** The player's own row stays amber, also when it is chosen. */
  draw(index: number, { chosen = false, own = false } = {}): void {
    const kind = own ? 'own' : chosen ? 'on' : index % 2 === 0 ? 'odd' : 'even';
    this.frame = `Kit/row-${kind}`;
  }

  protected override onAttach(): void {
    super.onAttach();
    if (!this.node.hasGivenHeight) this.node.height = grid.rowHeight;
    this.draw(0);
  }
}
