import { prefab } from '@/engine';
import { FightListFrame } from '@/activity/tournament/FightListFrame';
import { historyItemPrefab } from '@/activity/tournament/PersonalCompetitionHistoryItem';
import { PersonalCompetitionHistoryPanel } from '@/activity/tournament/PersonalCompetitionHistoryPanel';
import { TournamentText } from '@/activity/tournament/TournamentText';

export default prefab(PersonalCompetitionHistoryPanel, (panel) => (
  <FightListFrame panel={panel} title={TournamentText.History} row={historyItemPrefab} />
));
