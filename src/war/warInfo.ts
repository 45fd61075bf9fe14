/*
 * Fills in optional parts of sent war messages and answers questions about a war that may be a
 * legion war or a camp war. isLegionWar decides the kind from battleWarType, and the id helpers
 * and hasJoined branch on it.
 */
import { BattleWarType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, levelText } from '@/runtime/text';
import type {
  CampWarInfo,
  LegionWarInfo,
  MultiBattlePreviewMember,
  OutBattleSkillInfo,
  SentCampWar,
  SentLegionWar,
  WarInfo,
} from './messages';

const noSkill = (): OutBattleSkillInfo => ({ skillId: 0, level: 0 });

/**
 * The sent war is spread last, so its own skills replace the level 0 defaults.
 */
export const wholeLegionWar = (war: SentLegionWar): LegionWarInfo => ({
  skillInfo: noSkill(),
  actorSkillInfo: noSkill(),
  ...war,
});

export const wholeCampWar = (war: SentCampWar): CampWarInfo => ({ actorSkillInfo: noSkill(), ...war });

export const isLegionWar = (war: WarInfo): war is LegionWarInfo => war.battleWarType === BattleWarType.LEGION_WAR;

export const warIdOf = (war: WarInfo): number => (isLegionWar(war) ? war.legionWarId : war.campWarId);

export const itemIdOf = (war: WarInfo): number => (isLegionWar(war) ? war.typeValue.itemId : war.typeValue.ligaturesId);

export const isReady = (war: WarInfo): boolean => war.countDownEndTime > 0;

/**
 * Ids are compared within one kind: legion war 7 is not joined because campWarId is 7.
 */
export function hasJoined(war: WarInfo): boolean {
  const { legionWarId, campWarId } = ModelMgr.PlayerModel.getBattleIdInfo();
  return warIdOf(war) === (isLegionWar(war) ? legionWarId : campWarId);
}

/**
 * Falls back to the defenders even when the player is on neither side.
 */
export const ownSide = (attackers: MultiBattlePreviewMember[], defenders: MultiBattlePreviewMember[]) =>
  attackers.some(({ uid }) => ModelMgr.PlayerModel.isMe(uid)) ? attackers : defenders;

export const placeTitle = ({ name, level }: { name: number; level: number }): string =>
  caption(name) + levelText(level);
