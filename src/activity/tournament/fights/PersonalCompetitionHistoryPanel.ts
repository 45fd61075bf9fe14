import { FightList } from './FightList';

/** The player's own fights in the audition. */
export class PersonalCompetitionHistoryPanel extends FightList {}
