/*
 * Shows fight records in the shared fight list frame, which takes the panel itself; the row prefab
 * and the title are what set this window apart.
 */
import { prefab } from '@/engine';
import { FightListFrame } from '@/activity/tournament/fights/FightListFrame';
import { recordItemPrefab } from '@/activity/tournament/fights/PersonalCompetitionRecordItem';
import { PersonalCompetitionRecordPanel } from '@/activity/tournament/fights/PersonalCompetitionRecordPanel';
import { TournamentText } from '@/activity/tournament/TournamentText';

export default prefab(PersonalCompetitionRecordPanel, (panel) => (
  <FightListFrame panel={panel} title={TournamentText.Records} row={recordItemPrefab} />
));
