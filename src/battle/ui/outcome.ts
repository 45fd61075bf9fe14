import type { BattleReport, CampInfo } from '@/battle/messages';
import { uidOf } from '@/battle/rules/teams';
import type { TeamBattleReport, TeamCampInfo } from '@/battle/team/messages';
import { BattleCamp, WinLevel } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { DEFEAT, DRAW, VICTORY, type Outcome } from '@/ui/result/outcomes';

const OUTCOMES: Partial<Record<WinLevel, { left: Outcome; right: Outcome }>> = {
  [WinLevel.LEFT_VICTORY]: { left: VICTORY, right: DEFEAT },
  [WinLevel.LEFT_FAIL]: { left: DEFEAT, right: VICTORY },
  [WinLevel.DRAW]: { left: DRAW, right: DRAW },
};

const membersOf = (camp: CampInfo | TeamCampInfo) => ('battleMembers' in camp ? camp.battleMembers : [camp]);

/** The right camp where the player fought there, else the left. */
export function ownCampOf(report: BattleReport | TeamBattleReport): BattleCamp {
  // A member who has left his queue is found only in his camp's results.
  const fought = 'campResults' in report ? Object.keys(report.campResults[1].memberKills).map(Number) : [];
  const uids = [...membersOf(report.campInfos[1]).map(uidOf), ...fought];
  return uids.some((uid) => ModelMgr.PlayerModel.isMe(uid)) ? BattleCamp.RIGHT : BattleCamp.LEFT;
}

/** Told from the player's own camp. A record may have no result. */
export function outcomeOf(report: BattleReport | TeamBattleReport): Outcome | undefined {
  return OUTCOMES[report.result]?.[ownCampOf(report) === BattleCamp.RIGHT ? 'right' : 'left'];
}
