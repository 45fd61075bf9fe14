/*
 * Shows the fixed offers as a scrolling list with a large hero figure at their right.
 * `RecruitPanel` calls `refresh` with the entries already sorted, and both the rows and the figure
 * follow from that one array.
 */
import { HeroFigureView, type HeroFigure } from '@/ui/hero/HeroFigure';
import type { FixedRecruitEntry } from '@/crew/recruit/RecruitModel';
import { RecruitText } from '@/crew/recruit/RecruitText';
import { Component, element, prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { Body, grid, Ribbon } from '@/ui/kit';
import { ScrollList, type DataList } from '@/ui/list';
import { fixedItemPrefab } from './FixedRecruitIListtem';

/** The fixed tab: the offers, beside the hero who heads them. */
export class FixedRecruitment extends Component {
  list!: DataList<FixedRecruitEntry>;
  figure!: HeroFigure;

  /**
   * The figure is the hero of the first entry, so it changes when an offer is taken and moves down
   * the list. With no entries it is given `undefined` in place of a hero, and the list is filled
   * with nothing.
   */
  refresh(entries: readonly FixedRecruitEntry[]): void {
    this.list.fill(entries);
    this.figure.show(entries[0]?.HeroCfg.heroId);
  }
}

export const FixedTab = element(
  prefab(FixedRecruitment, (view) => (
    <node>
      <HeroFigureView
        ref={(figure) => (view.figure = figure)}
        width={grid.details}
        right={0}
        top={-40}
        bottom={-grid.margin}
      />
      <Ribbon left={0} right={grid.details - 120} top={0}>
        <Body text={caption(RecruitText.AboutFixed)} left={grid.margin} />
      </Ribbon>
      <ScrollList
        ref={(list) => (view.list = list)}
        name="FixedOffers"
        row={fixedItemPrefab}
        left={0}
        right={grid.details + grid.gap}
        top={64}
        bottom={-grid.margin}
        space={12}
        behind={grid.margin}
      />
    </node>
  )),
);
