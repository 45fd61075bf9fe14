import type { HeroRow } from '@/crew/tables';
import type { Node } from '@/engine';
import { Piece } from '@/ui/Piece';

/** Its root fills the room beneath the hero detail's tabs. */
export const HERO_EQUIP_VIEW = './Prefabs/UI/Army/HeroEquipView';

/** What the hero detail asks of that prefab's component, each time it shows one of the player's heroes. */
export abstract class HeroEquipTab extends Piece {
  /** What needs the whole screen. The hero detail lays it over everything. */
  overlay!: Node;
  abstract closeEquipInfo(): void;
  abstract show(hero: Readonly<HeroRow>): void;
}
