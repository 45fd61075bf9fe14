/*
 * Lays out the window shared by the fight panels and ties it to its panel: the list goes into
 * panel.list, closing calls the panel back, and the caller chooses the title and the kind of row.
 */
import type { TournamentReportInfo } from '@/activity/tournament/messages';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { caption } from '@/runtime/text';
import { ListFrame, type RowKind } from '@/ui/list';
import type { FightList } from './FightList';

interface FightListProps {
  panel: FightList;
  title: TournamentText;
  row: RowKind<TournamentReportInfo>;
}

export const FightListFrame = ({ panel, title, row }: FightListProps) => (
  <ListFrame
    width={960}
    height={560}
    title={caption(title)}
    onClose={() => panel.onBtnEventClosed()}
    ref={(list) => (panel.list = list)}
    row={row}
    emptyText={caption(TournamentText.NoRecords)}
  />
);
