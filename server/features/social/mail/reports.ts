import type { BattleRecord, TroopsResult } from '@/battle/messages';
import { BattleCamp, MailType, ReportBattlerType } from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import type { MailReportInfo, ReportBattler, ReportBattlerInfo } from '@/social/mail/messages';
import type { Step } from '@server/core';
import type { FoughtTeamBattle } from '@server/features/battle/fightTeamBattle';
import { cardOf } from '@server/features/people/people';
import { deliver } from './mailbox';

/** A commander (for a team, its captain), a legion, or insects by their `monsterForcesCfg` or `monsterArmyCfg` id. */
type Side =
  | { uid: number }
  | { legion: { name: string; codeName: string; badgeId: number } }
  | { forcesId: number }
  | { armyId: number };

/** What a battle's record does not tell. */
export interface Occasion extends Pick<MailReportInfo, 'reportType' | 'address' | 'endEventParam'> {
  attacker: Side;
  defender: Side;
}

const { LEFT, RIGHT } = BattleCamp;

/** The battle can be replayed as long as the mail is kept. A bot gets none. */
export function sendReport(step: Step, uid: number, report: MailReportInfo): void {
  deliver(step, uid, { mailType: MailType.BATTLE_REPORT, report });
}

/** To the attacker and the defender, as far as they are people. */
export function reportBattle(step: Step, record: BattleRecord, { attacker, defender, ...occasion }: Occasion): void {
  const report = {
    ...occasion,
    win: record.battleReport.result,
    videoId: record.battleReport.battleUuid,
    atkBasicInfo: battlerInfo(step, attacker, [record.atkTroopsResult], 1),
    defBasicInfo: battlerInfo(step, defender, [record.defTroopsResult], 1),
  };
  const rewards = [...(record.firstRewards ?? []), ...record.rewards];
  if ('uid' in attacker) sendReport(step, attacker.uid, { ...report, attack: true, rewards });
  if ('uid' in defender) sendReport(step, defender.uid, { ...report, attack: false, rewards: [] });
}

/** To every person in either camp, and to the one who has sent the attackers, even if he stayed at home. */
export function reportTeamBattle(
  step: Step,
  fought: FoughtTeamBattle,
  { attacker, defender, ...occasion }: Occasion,
  senderUid?: number,
): void {
  const { result, battleUuid, campInfos, campResults } = fought.record.battleReport;
  const campInfo = (side: Side, camp: BattleCamp) =>
    battlerInfo(step, side, Object.values(campResults[camp].memberKills), campInfos[camp].maxMembers);
  const report = {
    ...occasion,
    win: result,
    videoId: battleUuid,
    atkBasicInfo: campInfo(attacker, LEFT),
    defBasicInfo: campInfo(defender, RIGHT),
  };
  for (const [uid, { firstRewards = [], actorRewards }] of fought.recordsByUid) {
    const rewards = [...firstRewards, ...(actorRewards[uid]?.rewards ?? [])];
    sendReport(step, uid, { ...report, attack: uid in fought.record.actorRewards, rewards });
  }
  if (senderUid !== undefined && !fought.recordsByUid.has(senderUid))
    sendReport(step, senderUid, { ...report, attack: true, rewards: [] });
}

/** The wounded come back, so only the dead are lost. */
const battlerInfo = (step: Step, side: Side, members: readonly TroopsResult[], maxNum: number): ReportBattlerInfo => ({
  ...battlerOf(step, side),
  num: members.length,
  maxNum,
  troops: sumOf(members, (member) => member.totalSoldier),
  loseTroops: sumOf(members, (member) => member.deadSoldier),
});

function battlerOf(step: Step, side: Side): ReportBattler {
  if ('uid' in side) return { reportBattlerType: ReportBattlerType.ACTOR, basicInfo: { ...cardOf(step, side.uid) } };
  if ('forcesId' in side) return { reportBattlerType: ReportBattlerType.MONSTER_ARMY, armyId: side.forcesId };
  if ('armyId' in side) return { reportBattlerType: ReportBattlerType.MONSTER_ARMY_SINGLE, armyId: side.armyId };
  const { name, codeName, badgeId } = side.legion;
  return { reportBattlerType: ReportBattlerType.LEGION, legionBaseInfo: { name, codeName, badgeId } };
}
