import { Component, element, prefab, Signal, type Node } from '@/engine';
import type { HeroQuality, SoldierType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import { QUALITIES, SortBarView, type SortBar } from '@/ui/controls';
import { Chosen, QuietButton, Row } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { WidgetText } from '@/ui/WidgetText';
import { SOLDIER_TYPES } from './ChooseArmyView';
import { heroRows } from './heroLook';
import { HeroText } from './HeroText';
import {
  sortLv,
  sortNameIndex,
  sortNameIndexByHeroId,
  sortQuality,
  sortQualityByHeroId,
  type SortableHero,
} from './HeroUtil';

const ORDERS = [
  { text: HeroText.Level, sort: sortLv },
  { text: WidgetText.Quality, sort: sortQuality },
  { text: HeroText.Name, sort: sortNameIndex },
];

const [BY_LEVEL, BY_QUALITY] = [0, 1];

/** The three sort toggles and the filter key above a list of heroes. It keeps the player's choice and applies it. */
export class HeroListBar extends Component {
  sortBar!: SortBar;
  /** Tells that the filter holds some heroes back. */
  choosedFlag!: Node;
  /** The player chose an order or confirmed a filter. */
  readonly onChange = new Signal();
  private soldierTypes = SOLDIER_TYPES;
  private qualities: readonly HeroQuality[] = QUALITIES;

  /** Starts with the order by level, or for heroes without levels with that by quality. */
  offerLevelOrder(offered: boolean): void {
    this.sortBar.setOffered(BY_LEVEL, offered);
    this.sortBar.index = offered ? BY_LEVEL : BY_QUALITY;
  }

  /** The heroes who pass the filter, in the chosen order, as a new list. */
  arrange<Hero extends SortableHero>(heroes: Iterable<Hero>): Hero[] {
    const passed = [...heroes].filter(({ heroId }) => this.passes(heroId));
    ORDERS[this.sortBar.index]?.sort(this.sortBar.direction, passed);
    return passed;
  }

  /** For heroes who are nobody's yet: an order leaves no direction behind. */
  startByQuality(): void {
    this.offerLevelOrder(false);
    this.sortBar.keepsDirections = false;
    this.sortBar.startWith(BY_QUALITY);
  }

  /** As `arrange`, by the heroes' rows alone. */
  arrangeIds(heroIds: readonly number[]): number[] {
    const sort = this.sortBar.index === BY_QUALITY ? sortQualityByHeroId : sortNameIndexByHeroId;
    const passed = heroIds.filter((heroId) => this.passes(heroId));
    return sort(this.sortBar.direction, passed);
  }

  onclickBtnChoose(): void {
    UIManager.showHoverPanel(UIPanelType.ChooseArmyView, {
      choosingSoldierTypes: this.soldierTypes,
      choosingHeroQualitys: this.qualities,
      ensureChooseCb: (soldierTypes, qualities) => this.filterBy(soldierTypes, qualities),
    });
  }

  private filterBy(soldierTypes: SoldierType[], qualities: HeroQuality[]): void {
    this.soldierTypes = soldierTypes;
    this.qualities = qualities;
    this.choosedFlag.active = soldierTypes.length < SOLDIER_TYPES.length || qualities.length < QUALITIES.length;
    this.onChange.emit();
  }

  private passes(heroId: number): boolean {
    const { hero, soldier } = heroRows(heroId);
    return !!hero && !!soldier && this.qualities.includes(hero.quality) && this.soldierTypes.includes(soldier.type);
  }
}

export const HeroListBarView = element(
  prefab(HeroListBar, (bar) => (
    <Row gap={12}>
      <SortBarView
        ref={(sortBar) => (bar.sortBar = sortBar)}
        tabWidth={102}
        orders={ORDERS.map(({ text }) => caption(text))}
        onChange={() => bar.onChange.emit()}
      />
      <QuietButton
        text={caption(WidgetText.Filter)}
        textSize={22}
        width={92}
        height={56}
        onClick={() => bar.onclickBtnChoose()}
      >
        <Chosen ref={(mark) => (bar.choosedFlag = mark.node)} name="FilterMark" active={false} />
      </QuietButton>
    </Row>
  )),
);
