import { Piece } from '@/ui/Piece';

/** A page of the own legion's panel. */
export abstract class LegionTab extends Piece {
  /** Its tab has been chosen, and it is about to come into view: nothing stays of how it was left. */
  begin?(): void;
}
