import { prefab } from '@/engine';
import { FightListFrame } from '@/activity/tournament/FightListFrame';
import { recordItemPrefab } from '@/activity/tournament/PersonalCompetitionRecordItem';
import { PersonalCompetitionRecordPanel } from '@/activity/tournament/PersonalCompetitionRecordPanel';
import { TournamentText } from '@/activity/tournament/TournamentText';

export default prefab(PersonalCompetitionRecordPanel, (panel) => (
  <FightListFrame panel={panel} title={TournamentText.Records} row={recordItemPrefab} />
));
