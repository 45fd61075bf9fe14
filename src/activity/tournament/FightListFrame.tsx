/*
 * Builds the window that the fight panels share: title, scrolling list and a hint for when there
 * is nothing to list. It writes the list and the hint into the panel, which fills and switches
 * them in onShow.
 */
import { caption } from '@/runtime/text';
import { EmptyHint, grid, HoverFrame } from '@/ui/kit';
import { ScrollList, type RowKind } from '@/ui/list';
import type { FightList } from './FightList';
import type { TournamentReportInfo } from './messages';
import { TournamentText } from './TournamentText';

interface FightListProps {
  panel: FightList;
  title: TournamentText;
  row: RowKind<TournamentReportInfo>;
}

/**
 * The hint starts hidden, so it does not show before the panel knows its reports.
 */
export const FightListFrame = ({ panel, title, row }: FightListProps) => (
  <HoverFrame width={960} height={560} title={caption(title)} onClose={() => panel.onBtnEventClosed()}>
    <ScrollList
      ref={(list) => (panel.list = list)}
      row={row}
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={88}
      bottom={grid.margin}
    />
    <EmptyHint ref={(hint) => (panel.nothing = hint)} text={caption(TournamentText.NoRecords)} active={false} />
  </HoverFrame>
);
