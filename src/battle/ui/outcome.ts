import { BattleText } from '@/battle/BattleText';
import type { AnyBattleRecord, BattleReport, CampInfo } from '@/battle/messages';
import { uidOf } from '@/battle/rules/teams';
import type { TeamBattleReport, TeamCampInfo } from '@/battle/team/messages';
import type { Markup } from '@/engine';
import { BattleCamp, RewardType, WinLevel } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, richCaption } from '@/runtime/text';
import { heroLook } from '@/ui/hero';
import { DEFEAT, DRAW, VICTORY, type Outcome } from '@/ui/result/outcomes';

const OUTCOMES: Partial<Record<WinLevel, { left: Outcome; right: Outcome }>> = {
  [WinLevel.LEFT_VICTORY]: { left: VICTORY, right: DEFEAT },
  [WinLevel.LEFT_FAIL]: { left: DEFEAT, right: VICTORY },
  [WinLevel.DRAW]: { left: DRAW, right: DRAW },
};

const membersOf = (camp: CampInfo | TeamCampInfo) => ('battleMembers' in camp ? camp.battleMembers : [camp]);

function hasFoughtIn(camp: BattleCamp, report: BattleReport | TeamBattleReport): boolean {
  // A member who has left his queue is found only in his camp's results.
  const fought = 'campResults' in report ? Object.keys(report.campResults[camp].memberKills).map(Number) : [];
  const uids = [...membersOf(report.campInfos[camp]).map(uidOf), ...fought];
  return uids.some((uid) => ModelMgr.PlayerModel.isMe(uid));
}

/** The right camp where the player fought there, else the left. */
export const ownCampOf = (report: BattleReport | TeamBattleReport): BattleCamp =>
  hasFoughtIn(BattleCamp.RIGHT, report) ? BattleCamp.RIGHT : BattleCamp.LEFT;

/** Told from the player's own camp. A record may have no result. */
export function outcomeOf(report: BattleReport | TeamBattleReport): Outcome | undefined {
  return OUTCOMES[report.result]?.[ownCampOf(report) === BattleCamp.RIGHT ? 'right' : 'left'];
}

/** The officer whom a first victory has brought aboard. */
export const recruitOf = ({ firstRewards = [] }: AnyBattleRecord): number | undefined =>
  firstRewards.find(({ type }) => type === RewardType.HERO)?.id;

/** Tells in one line how a fight of the player's own has ended, for when its result can't be shown. */
export function endingOf(record: AnyBattleRecord): Markup | undefined {
  const { battleReport, isPlayback } = record;
  const outcome = outcomeOf(battleReport);
  if (isPlayback || !outcome || !hasFoughtIn(ownCampOf(battleReport), battleReport)) return undefined;
  const recruit = recruitOf(record);
  const ending = caption(outcome.title);
  return recruit
    ? richCaption(BattleText.EndedWithRecruit, ending, heroLook(recruit).name)
    : richCaption(BattleText.Ended, ending);
}
