/*
 * Lays out a full-screen ranking: side tabs pick a board, a heading line and a scroll list show
 * its places, and a fixed strip at the bottom holds the player's own row. The tabs are mapped from
 * BOARDS in order, so the index passed to onBtnToggles is an index into that array. Heading labels
 * are pushed in column order, so panel.headings has to exist before the layout is built.
 */
import { element, prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { RankingText } from '@/social/ranking/RankingText';
import { COLUMNS, rankListItemPrefab } from '@/social/ranking/RankListItem';
import { BOARDS, RankPanel } from '@/social/ranking/RankPanel';
import { Caption, FullFrame, grid, HelpButtonView, ListRow, Name, SideTab, Tabs } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { UIText } from '@/ui/UIText';

/**
 * The height also sets the list's insets, so the list begins right under the headings and stops
 * above the line with the own label and the tip.
 */
const LINE = { left: 0, right: 0, height: 44 };

/**
 * Matched to COLUMNS by position, so adding or moving a column there needs the same change here.
 */
const ALIGNS = ['center', 'left', 'left', 'right'] as const;

/**
 * Built from the list's own row prefab, so the own row keeps the same columns as the places above
 * it.
 */
const MyRankListItem = element(rankListItemPrefab);

/**
 * The own row and the row with the NoLegion text share the bottom strip and neither starts
 * inactive, so which of them shows is up to the panel.
 */
export default prefab(RankPanel, (panel) => (
  <FullFrame
    picture="Places/room-legion"
    title={caption(UIText.RankingList)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={901} />}
    head={<ResourceBar screen="RankPanel" />}
  >
    <Tabs ref={(tabs) => (panel.tabs = tabs)} side onSelect={(index) => panel.onBtnToggles(index)}>
      {BOARDS.map(({ name }) => (
        <SideTab text={caption(name)} />
      ))}
    </Tabs>
    <node left={grid.besideTabs} right={0} top={0} bottom={0}>
      <node name="Headings" {...LINE} top={0}>
        {COLUMNS.map((box, column) => (
          <Caption ref={(label) => panel.headings.push(label)} {...box} tone="soft" align={ALIGNS[column]} />
        ))}
      </node>
      <ScrollList
        ref={(list) => (panel.list = list)}
        name="Places"
        row={rankListItemPrefab}
        needShowNum={8}
        space={2}
        left={0}
        right={0}
        top={LINE.height}
        bottom={grid.rowHeight + LINE.height}
      />
      <node {...LINE} bottom={grid.rowHeight}>
        <Caption ref={(label) => (panel.ownLabel = label)} tone="warm" left={16} />
        <Caption ref={(label) => (panel.tip = label)} tone="soft" right={grid.margin} />
      </node>
      <MyRankListItem ref={(row) => (panel.ownRow = row)} name="OwnRow" left={0} right={0} bottom={0} />
      <ListRow ref={(part) => (panel.noInformation = part.node)} left={0} right={0} bottom={0}>
        <Name text={caption(RankingText.NoLegion)} tone="muted" />
      </ListRow>
    </node>
  </FullFrame>
));
