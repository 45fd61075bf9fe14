import type { HeroRow } from '@/crew/tables';
import { Component } from '@/engine';

/** The hero detail has its equipment tab once this prefab exists. Its root fills the room beneath the tabs. */
export const HERO_EQUIP_VIEW = './Prefabs/UI/Army/HeroEquipView';

/** What the hero detail asks of that prefab's component, each time it shows one of the player's heroes. */
export abstract class HeroEquipTab extends Component {
  abstract closeEquipInfo(): void;
  abstract refresh(hero: Readonly<HeroRow>): void;
}
