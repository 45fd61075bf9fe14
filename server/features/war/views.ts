/*
 * Builds the messages that describe a war to clients, without changing the war. Banners,
 * headcounts and troops are derived anew from the war's sides and armies at each call. What both
 * sides look like is kept apart from what depends on the receiver, so that a caller with many
 * receivers can work out the sides once and pass them in.
 */
import { BattleCamp, BattleWarType, CampType } from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import type { CampWarInfo, CampWarMemberInfo, LegionWarInfo, MultiBattlePreview, Muster } from '@/war/messages';
import { Member } from '@server/battle/Member';
import { troopsOf } from '@server/battle/armies';
import type { Step } from '@server/core';
import { findLegion } from '@server/features/legion/legions';
import { cardOf } from '@server/features/people/people';
import { bannerOver, mapItem, type Banner } from '@server/features/world/items';
import { armiesOf, isGarrison } from './forces';
import { maxMembers, membersOf, NO_SKILL, sideOf, sideOfLegion, timesOf, type War } from './wars';

const { LEFT, RIGHT } = BattleCamp;

/**
 * Counts armies, not entries on the roll, so the number and the sum of troops describe the same
 * set. A side without armies gives 0 for both.
 */
function musterOf(step: Step, war: War, camp: BattleCamp): Muster {
  const armies = armiesOf(step, war, camp);
  return { joinMemberNum: armies.length, troops: sumOf(armies, troopsOf) };
}

/** Of a side of a legion war, or of any garrison. */
export function bannerOf(step: Step, war: War, camp: BattleCamp): Banner {
  // A garrison has no legion to look up, so it goes under the banner of the place itself. This has
  // to be asked before the lookup below, which demands a legion.
  if (isGarrison(war, camp)) return bannerOver(step, mapItem(step, war.itemId));
  const { legionId, codeName, name, badgeId } = required(findLegion(step, war.sides[camp].legionId), 'a side’s legion');
  return { legionId, codeName, name, badgeId };
}

/** Of a camp war: its founder, or once he has left, the first in the queue. */
export const leaderOf = (step: Step, war: War): number =>
  sideOf(war, war.founderUid) ? war.founderUid : (membersOf(step, war, LEFT)[0] ?? war.founderUid);

/** The same for all receivers. */
export function sidesOf(step: Step, war: War): Pick<LegionWarInfo, 'atkWarMember' | 'defWarMember'> {
  const sideInfo = (camp: BattleCamp) => ({ ...bannerOf(step, war, camp), ...musterOf(step, war, camp) });
  return { atkWarMember: sideInfo(LEFT), defWarMember: sideInfo(RIGHT) };
}

/**
 * skillInfo follows the legion the receiver is in now, and actorSkillInfo his own uid. Either
 * falls back to NO_SKILL, so a receiver of neither legion still gets a complete message.
 */
export function legionWarInfo(step: Step, war: War, receiver: number, sides = sidesOf(step, war)): LegionWarInfo {
  return {
    legionWarId: war.warId,
    battleWarType: BattleWarType.LEGION_WAR,
    ...timesOf(step, war),
    typeValue: { itemId: war.itemId },
    ...sides,
    skillInfo: sideOfLegion(war, cardOf(step, receiver).legionId)?.skill ?? NO_SKILL,
    actorSkillInfo: war.skills[receiver] ?? NO_SKILL,
  };
}

/**
 * The leader is looked up at each call, so the names shown change when the founder leaves the
 * queue.
 */
export function campWarInfo(step: Step, war: War, receiver: number): CampWarInfo {
  const leader = cardOf(step, leaderOf(step, war));
  const maxMemberNum = maxMembers(step, war);
  const humans: CampWarMemberInfo = {
    campType: CampType.HUMEN_ACTOR,
    leaderPositionType: leader.legionPosition,
    leaderCodeName: leader.legionCodeName,
    leaderName: leader.name,
    leaderMilitaryRankId: leader.militaryRank,
    maxMemberNum,
    ...musterOf(step, war, LEFT),
  };
  // The insects have no person to lead them: the rank and position are 0, and the name comes from
  // the banner of the right side. They share the humans' member limit.
  const insects: CampWarMemberInfo = {
    campType: CampType.MONSTER,
    leaderPositionType: 0,
    leaderCodeName: '',
    leaderName: bannerOf(step, war, RIGHT).name,
    leaderMilitaryRankId: 0,
    maxMemberNum,
    ...musterOf(step, war, RIGHT),
  };
  return {
    campWarId: war.warId,
    battleWarType: BattleWarType.CAMP_WAR,
    ...timesOf(step, war),
    typeValue: { ligaturesId: war.itemId },
    atkMemberInfo: humans,
    defMemberInfo: insects,
    actorSkillInfo: war.skills[receiver] ?? NO_SKILL,
  };
}

/**
 * Lists both queues in the order armiesOf gives. Positions start at 1, so the army at index 0 is
 * handed to Member as number 1.
 */
export function previewOf(step: Step, war: War): MultiBattlePreview {
  const waiting = (camp: BattleCamp) => ({
    battleMembers: armiesOf(step, war, camp).map((army, index) => {
      const { uid, name } = army.owner;
      return {
        uid,
        name,
        troops: troopsOf(army),
        battleMember: new Member(army, camp, uid, index + 1).toBattleMember(),
      };
    }),
  });
  return { atkCamp: waiting(LEFT), defCamp: waiting(RIGHT) };
}
