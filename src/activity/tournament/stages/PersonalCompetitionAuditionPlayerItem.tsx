import { element, prefab } from '@/engine';
import type { TournamentPlayerInfo } from '@/activity/tournament/messages';
import { ModelMgr } from '@/runtime/ModelMgr';
import { FighterCard, FighterFace } from './FighterCard';

/** A fighter of the audition. */
export class PersonalCompetitionAuditionPlayerItem extends FighterCard {
  /** Without a fighter the card is the player's own, or empty if it shall be `blank`. */
  refreshItem(fighter?: TournamentPlayerInfo, blank = false): void {
    const { legionCodeName, militaryRank, name, headId } = ModelMgr.PlayerModel.getBasicInfo();
    const self = { codeName: legionCodeName, militaryRankId: militaryRank, name, headId };
    this.drawWho(fighter ?? (blank ? undefined : self));
  }
}

const cardOn = (side: 'left' | 'right') =>
  element(prefab(PersonalCompetitionAuditionPlayerItem, (card) => <FighterFace card={card} side={side} />));

export const LeftAuditionCard = cardOn('left');
export const RightAuditionCard = cardOn('right');
