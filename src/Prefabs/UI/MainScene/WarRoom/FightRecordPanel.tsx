/*
 * Builds the fight record popup: a line of column headings, a scrolling list, a block for spread
 * records and an empty hint. Refs give the panel these parts and the frame itself.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { HeroText } from '@/ui/hero/HeroText';
import { Caption, EmptyHint, grid, HoverFrame } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIText } from '@/ui/UIText';
import { COLUMNS, fightRecordItemPrefab } from '@/warroom/records/FightRecordItem';
import { AROUND_ROWS, FightRecordPanel } from '@/warroom/records/FightRecordPanel';
import { FightSpreadRecordView } from '@/warroom/records/FightSpreadRecordPanel';
import { WarRoomText } from '@/warroom/WarRoomText';

/**
 * Used by both the headings and the list. The heading offsets come from COLUMNS, exported beside
 * the row prefab, so they match the rows only while both share these side margins.
 */
const SIDES = { left: grid.padding, right: grid.padding };

/**
 * The list's top and bottom insets add up to AROUND_ROWS, so it gets exactly the height added
 * beyond that, here three row steps.
 */
export default prefab(FightRecordPanel, (panel) => (
  <HoverFrame
    ref={(box) => (panel.box = box)}
    width={960}
    height={AROUND_ROWS + 3 * grid.rowStep}
    title={caption(WarRoomText.RecordsTitle)}
    onClose={() => panel.close()}
  >
    <node {...SIDES} top={84} height={36}>
      <Caption text={caption(UIText.Place)} left={COLUMNS.place} />
      <Caption text={caption(WarRoomText.Player)} left={COLUMNS.player} />
      <Caption text={caption(HeroText.Level)} left={COLUMNS.level} />
      <Caption text={caption(UIText.BattleReport)} left={COLUMNS.report} />
    </node>
    <ScrollList
      ref={(list) => (panel.list = list)}
      row={fightRecordItemPrefab}
      space={2}
      {...SIDES}
      top={AROUND_ROWS - grid.margin}
      bottom={grid.margin}
    />
    <FightSpreadRecordView ref={(block) => (panel.spread = block)} left={0} right={0} />
    <EmptyHint ref={(hint) => (panel.emptyTip = hint)} text={caption(WarRoomText.NoRecords)} />
  </HoverFrame>
));
