/*
 * Lays out a popup with two tabs, one for heroes and one for goods, each with its own scroll list.
 * A tab press reaches panel.switchTab as 0 or 1, and a change in the hero bar makes the panel list
 * the heroes again. The bar and the hero cards share the wrapper heroPart, so the panel can show
 * or hide them together.
 */
import { RandomRecruitBrowsePanel } from '@/crew/recruit/RandomRecruitBrowsePanel';
import { RecruitText } from '@/crew/recruit/RecruitText';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { commonGoodsPrefab } from '@/ui/goods';
import { armyItemPrefab, HeroListBarView, HeroText } from '@/ui/hero';
import { grid, HoverFrame, Shade, Tabs, TopTab } from '@/ui/kit';
import { ScrollList, type RowKind } from '@/ui/list';

/**
 * Both lists take the same box, so one can replace the other without anything moving.
 */
const LIST = { left: grid.padding, right: grid.padding, top: 156, bottom: 2, multiLine: 'fit' } as const;

/**
 * Adapts the shared hero card to a list of plain hero ids. Drawing is left to the panel, so the
 * card prefab needs to know nothing of this popup.
 */
const cardsOf = (panel: RandomRecruitBrowsePanel): RowKind<number> => ({
  instantiate() {
    const card = armyItemPrefab.instantiate();
    // The closure keeps its card, so a row that gets another id redraws the same card. drawCard
    // therefore has to overwrite whatever the previous hero left on it.
    return { node: card.node, setData: (heroId) => panel.drawCard(card, heroId) };
  },
});

/**
 * Only the first tab starts checked, while neither list starts inactive, so the choice of the
 * visible list is left to the panel.
 */
export default prefab(RandomRecruitBrowsePanel, (panel) => (
  <HoverFrame
    ref={(box) => (panel.CutscenesNode = box)}
    veilRef={(veil) => (panel.TouchLayer = veil)}
    title={caption(RecruitText.PoolTitle)}
    width={960}
    height={700}
    onClose={() => panel.close()}
  >
    <Tabs left={grid.padding} top={grid.popupHead} onSelect={(index) => panel.switchTab(index)}>
      <TopTab text={caption(RecruitText.PoolHeroes)} isChecked />
      <TopTab text={caption(RecruitText.PoolGoods)} />
    </Tabs>
    <node ref={(part) => (panel.heroPart = part)} fill>
      <HeroListBarView
        ref={(bar) => (panel.bar = bar)}
        right={grid.padding}
        top={grid.popupHead}
        onChange={() => panel.listHeroes()}
      />
      <ScrollList
        ref={(list) => (panel.heroList = list)}
        name="Cards"
        row={cardsOf(panel)}
        emptyText={caption(HeroText.NoHeroes)}
        {...LIST}
        multiLineFront={8}
        multiLineSpace={24}
        front={8}
        space={grid.gap}
        behind={grid.padding}
      />
    </node>
    <ScrollList
      ref={(list) => (panel.goodsList = list)}
      name="Goods"
      row={commonGoodsPrefab.with({ size: 112, showName: true })}
      {...LIST}
      multiLineFront={12}
      multiLineSpace={38}
      front={grid.gap}
      space={56}
      behind={56}
    />
    <Shade side="bottom" left={2} right={2} bottom={2} height={40} />
  </HoverFrame>
));
