import { Component, type Node } from '@/engine';
import { MapCampType } from '@/runtime/config/CommonEnum';

/** Lies over an open area, in the colour of the camp that has it. */
export class WorldAreaItem extends Component {
  Humen!: Node;
  Monster!: Node;

  show(camp: number | null | undefined): void {
    this.Humen.active = camp === MapCampType.HUMEN;
    this.Monster.active = camp === MapCampType.MONSTE;
  }
}
