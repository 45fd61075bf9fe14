/*
 * Fights out a war whose time has come and tells the caller who won. Each camp is turned into a
 * party of members or garrison armies, both go to the team battle with their opening buffs and a
 * rule for the spoils, and the outcome is then pushed to the people who fought and mailed as a
 * report. Sides, members and skills are read from the war, so `decide` calls this before it closes
 * the war.
 */
import {
  BattleCamp,
  BattleType,
  MailReportType,
  MapAffiliationType,
  MapItemType,
  ResourceId,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import { UIText } from '@/ui/UIText';
import type { OutBattleSkillInfo } from '@/war/messages';
import { forcesIdOf, garrisonOf } from '@/war/rules/garrisons';
import type { MapItemRow } from '@/world/tables';
import type { Team } from '@server/battle/armies';
import type { OpeningBuff } from '@server/battle/Battle';
import type { Step } from '@server/core';
import type { Spoils } from '@server/features/battle/fightBattle';
import { fightTeamBattle, type Party } from '@server/features/battle/fightTeamBattle';
import { resourceGoods } from '@server/features/player/resources';
import { reportTeamBattle, type Occasion } from '@server/features/social/mail/reports';
import { garrisonAt, isGarrison } from './forces';
import { skillRow } from './skills';
import { bannerOf, leaderOf } from './views';
import { CAMPS, isCampWar, maxMembers, membersOf, rowOfItem, type War } from './wars';

const { LEFT, RIGHT } = BattleCamp;

/**
 * The battle type and the push route for each kind of place. `fightOut` takes the pair apart at
 * once, so a new kind of place needs an entry here.
 */
const BATTLES = {
  [MapItemType.MAP_LODE]: [BattleType.LEGION_LODE, RoutoType.WorldPushLodeBattleReport],
  [MapItemType.MAP_FORTRESS]: [BattleType.FORTRESS_KERNEL, RoutoType.PushFortressKernelBattleReport],
  [MapItemType.MAP_LIGATURES]: [BattleType.CAMP_WAR_LIGATURES, RoutoType.PostWarPushLigaturesBattleReport],
} as const;

/** A victor's, for each ship level of the place's garrison and a few on top. The beaten get their share of it. */
const SPOILS = { heroExp: 100, exploit: 50, ore: 1000, onTop: 4, beaten: 0.4 };

function spoilsAt(row: MapItemRow, won: boolean): Spoils {
  // With a garrison of ship level 6 a victor's worth is 6 + 4 = 10: 1000 hero experience, 500
  // exploit and, at a lode, 10000 ore. The beaten get 10 * 0.4 = 4: 400 and 200, and no ore.
  const worth = (garrisonOf(row).shipLevel + SPOILS.onTop) * (won ? 1 : SPOILS.beaten);
  const times = (amount: number) => Math.round(amount * worth);
  const ore = won && row.type === MapItemType.MAP_LODE ? [resourceGoods(row.resourceId, times(SPOILS.ore))] : [];
  return {
    heroExp: times(SPOILS.heroExp),
    rewards: [resourceGoods(ResourceId.EXPLOIT, times(SPOILS.exploit)), ...ore],
  };
}

function emblemOf(step: Step, war: War, camp: BattleCamp): Pick<Team, 'name' | 'badgeId'> {
  // The attackers of a camp war carry a fixed name and badge, so `bannerOf` is not asked for them.
  if (isCampWar(war) && camp === LEFT)
    return { name: textOf(step.tables, UIText.HumanCamp), badgeId: MapAffiliationType.HUMEN_ACTOR };
  const { name, badgeId } = bannerOf(step, war, camp);
  return { name, badgeId: isCampWar(war) ? MapAffiliationType.MONSTER : badgeId };
}

function partyOf(step: Step, war: War, camp: BattleCamp): Party | Team {
  // A garrison brings ready armies and the others only uids; both are held to the same limit of
  // members.
  const party = { ...emblemOf(step, war, camp), maxMembers: maxMembers(step, war) };
  return isGarrison(war, camp)
    ? { ...party, armies: garrisonAt(step, war.itemId) }
    : { ...party, uids: membersOf(step, war, camp) };
}

function buffsOf(step: Step, war: War, camp: BattleCamp): OpeningBuff[] {
  // Gives a list of one buff or of none, so that a skill not chosen or without a row simply drops
  // out of the spread below.
  const buffOf = (skill?: OutBattleSkillInfo, uid?: number) => {
    const row = skill && skillRow(step, skill);
    return row ? [{ camp, uid, buffId: row.buffId }] : [];
  };
  // The side's own skill goes without a uid, a member's with his.
  return [
    ...buffOf(war.sides[camp].skill),
    ...membersOf(step, war, camp).flatMap((uid) => buffOf(war.skills[uid], uid)),
  ];
}

function occasionOf(step: Step, war: War): Occasion {
  const address = war.itemId;
  if (isCampWar(war)) {
    const sides = { attacker: { uid: leaderOf(step, war) }, defender: { forcesId: forcesIdOf(address) } };
    return { reportType: MailReportType.CAMP_WAR, address, ...sides };
  }
  const sides = { attacker: { legion: bannerOf(step, war, LEFT) }, defender: { legion: bannerOf(step, war, RIGHT) } };
  return { reportType: MailReportType.LEGION_WAR, address, ...sides };
}

/** Every person in it sees it; they and its founder get the report. Tells whether the attackers have won. */
export function fightOut(step: Step, war: War): boolean {
  const row = rowOfItem(step, war.itemId);
  const [battleType, route] = BATTLES[row.type];
  const fought = fightTeamBattle(step, {
    battleType,
    left: partyOf(step, war, LEFT),
    right: partyOf(step, war, RIGHT),
    openingBuffs: CAMPS.flatMap((camp) => buffsOf(step, war, camp)),
    // The row is the place's, so the spoils follow its garrison's level even when a legion defends
    // it.
    spoils: (_ctx, won) => spoilsAt(row, won),
  });
  for (const [uid, record] of fought.recordsByUid) step.pushTo([uid], route, record);
  // The founder is passed on his own, as in a legion war he is not enlisted by founding it.
  reportTeamBattle(step, fought, occasionOf(step, war), war.founderUid);
  // Any other result counts as not won, and the place is not conquered.
  return fought.record.result === WinLevel.LEFT_VICTORY;
}
