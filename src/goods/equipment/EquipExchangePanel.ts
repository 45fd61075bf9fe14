/*
 * Lets the player choose a second hero and asks for the outfits of the two to be exchanged. The
 * source is fixed on opening; the target comes from the list, and every choice runs through
 * `choose`, which redraws cells and outfits together. An id of 0 means that no hero is chosen.
 */
import type { HeroInfo } from '@/player/messages';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { HeroListBar } from '@/ui/hero';
import type { Key } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { EquipExchangeItemData } from './EquipExchangeItem';
import type { Outfit } from './Outfit';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The hero whose tab asks. */
    [UIPanelType.EquipExchangePanel]: number | undefined;
  }
}

/** Swaps all that one hero wears with all that another wears. */
export class EquipExchangePanel extends UIPanelBase<number | undefined> {
  bar!: HeroListBar;
  list!: ShortScrollContent<EquipExchangeItemData>;
  sourceOutfit!: Outfit;
  targetOutfit!: Outfit;
  btnExchange!: Key;
  private sourceId = 0;
  private targetId = 0;

  protected override onShow(sourceId = 0): void {
    this.sourceId = sourceId;
    this.bar.sortBar.isReversible = false;
  }

  protected override refresh(): void {
    const others = Object.values(ModelMgr.PlayerModel.getHeroData()).filter(({ heroId }) => heroId !== this.sourceId);
    const heroes = this.bar.arrange(others);
    // Keeps a choice already made and fills in the first hero only when it is 0. An empty list
    // leaves it at 0.
    this.targetId ||= heroes[0]?.heroId ?? 0;
    this.list.fill(heroes.map((hero) => this.cellOf(hero)));
    this.btnExchange.closed = heroes.length === 0;
    this.sourceOutfit.show(this.sourceId);
    this.targetOutfit.show(this.targetId);
  }

  /** A new order or filter chooses the first of its list. */
  onListChanged(): void {
    // Emptying the list first brings it back to the top, where the newly chosen hero stands.
    this.list.fill([], { toTop: true });
    this.choose(0);
  }

  onclickBtnExchange(): void {
    this.close();
    ModelMgr.PlayerModel.reqExchangeHeroEquips(this.sourceId, this.targetId);
  }

  private cellOf(hero: HeroInfo): EquipExchangeItemData {
    return { hero, isChecked: hero.heroId === this.targetId, checkedItemCb: () => this.choose(hero.heroId) };
  }

  /**
   * Passing 0 lets `refresh` pick the first hero.
   */
  private choose(heroId: number): void {
    this.targetId = heroId;
    this.refresh();
  }
}
