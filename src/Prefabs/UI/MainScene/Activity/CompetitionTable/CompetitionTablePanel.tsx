/*
 * Builds the full-screen tournament table by creating one TablePlace for each entry of PLACES; the
 * panel gets the table node to reach them.
 */
import { prefab } from '@/engine';
import { TablePlace } from '@/activity/tournament/table/CompetitionTableItem';
import { CompetitionTablePanel } from '@/activity/tournament/table/CompetitionTablePanel';
import { PLACES, TABLE_HEIGHT } from '@/activity/tournament/table/tableFrame';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { caption } from '@/runtime/text';
import { FullFrame } from '@/ui/kit';

/**
 * The places know their own position from the place they are given, so the node's height must stay
 * TABLE_HEIGHT, which comes from the same module as PLACES.
 */
export default prefab(CompetitionTablePanel, (panel) => (
  <FullFrame
    picture="Places/room-tournament"
    title={caption(TournamentText.Table)}
    onBack={() => panel.onBtnEventClosed()}
  >
    <node ref={(table) => (panel.table = table)} left={0} right={0} height={TABLE_HEIGHT}>
      {PLACES.map((place) => (
        <TablePlace place={place} />
      ))}
    </node>
  </FullFrame>
));
