/*
 * Keeps the latest hero even while there is no view yet: `refresh` stores him, and the callback of
 * the load hands him on once the view is in place.
 */
import type { HeroRow } from '@/crew/tables';
import { Component, type Node } from '@/engine';
import { prefabLibrary } from '@/runtime/assets/prefabLibrary';
import { log } from '@/runtime/log';
import { showTip } from '@/runtime/text';
import { HERO_EQUIP_VIEW, HeroEquipTab } from '@/ui/hero';
import { UIText } from '@/ui/UIText';

/** The place of the equipment view, which belongs to the goods and is fetched when its tab is first opened. */
export class EquipTabHolder extends Component {
  overlay!: Node;
  private view: HeroEquipTab | null = null;
  private hero: Readonly<HeroRow> | null = null;

  refresh(hero: Readonly<HeroRow>): void {
    this.hero = hero;
    this.view?.closeEquipInfo();
    this.view?.show(hero);
  }

  protected override onEnable(): void {
    prefabLibrary.load(HERO_EQUIP_VIEW, (error, source) => {
      // The holder may be gone by now. Each opening of the tab during a load also starts another
      // one, and a second callback must not add a second view.
      if (!this.isValid || this.view) return;
      // `view` stays null here, so the next opening tries again.
      if (!source) {
        log.error(error);
        return showTip(UIText.PanelFailed);
      }
      const view = source.instantiate();
      if (!(view instanceof HeroEquipTab)) throw new Error(`${view.node.name} is no equipment tab`);
      this.view = view;
      this.overlay.addChild(view.overlay);
      this.node.addChild(view.node);
      if (this.hero) this.refresh(this.hero);
    });
  }
}
