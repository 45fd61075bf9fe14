import type { TournamentReportInfo } from '@/activity/tournament/messages';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { caption } from '@/runtime/text';
import { grid, HoverFrame } from '@/ui/kit';
import { ScrollList, type RowKind } from '@/ui/list';
import type { FightList } from './FightList';

interface FightListProps {
  panel: FightList;
  title: TournamentText;
  row: RowKind<TournamentReportInfo>;
}

export const FightListFrame = ({ panel, title, row }: FightListProps) => (
  <HoverFrame width={960} height={560} title={caption(title)} onClose={() => panel.onBtnEventClosed()}>
    <ScrollList
      ref={(list) => (panel.list = list)}
      row={row}
      emptyText={caption(TournamentText.NoRecords)}
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={88}
      bottom={grid.margin}
    />
  </HoverFrame>
);
