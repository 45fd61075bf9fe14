import { FightList } from './FightList';

/** The fights of somebody's bout, the first one first. */
export class PersonalCompetitionRecordPanel extends FightList {}
