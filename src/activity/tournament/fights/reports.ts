/*
 * Reads a report by sides. leftOf and rightOf turn its flat fields into the same shape, so that
 * rows can swap the fighters freely.
 */
import type { TournamentReportInfo } from '@/activity/tournament/messages';
import { WinLevel } from '@/runtime/config/CommonEnum';

/** A draw goes to the right. */
export const hasLeftWon = ({ winLevel }: TournamentReportInfo): boolean => winLevel === WinLevel.LEFT_VICTORY;

/**
 * The code name is optional in the report, so legionCode may be undefined.
 */
export const leftOf = (report: TournamentReportInfo) => ({
  uid: report.leftId,
  name: report.leftName,
  legionCode: report.leftCodeName,
  headId: report.leftHeadId,
  militaryRankId: report.leftMilitaryRankId,
});

export const rightOf = (report: TournamentReportInfo) => ({
  uid: report.rightId,
  name: report.rightName,
  legionCode: report.rightCodeName,
  headId: report.rightHeadId,
  militaryRankId: report.rightMilitaryRankId,
});
