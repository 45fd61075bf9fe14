/*
 * Shows the player's past fights by giving the shared fight list frame a title and a row prefab;
 * the frame receives the panel itself and connects to it.
 */
import { prefab } from '@/engine';
import { FightListFrame } from '@/activity/tournament/fights/FightListFrame';
import { historyItemPrefab } from '@/activity/tournament/fights/PersonalCompetitionHistoryItem';
import { PersonalCompetitionHistoryPanel } from '@/activity/tournament/fights/PersonalCompetitionHistoryPanel';
import { TournamentText } from '@/activity/tournament/TournamentText';

export default prefab(PersonalCompetitionHistoryPanel, (panel) => (
  <FightListFrame panel={panel} title={TournamentText.History} row={historyItemPrefab} />
));
