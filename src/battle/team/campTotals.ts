/*
 * Reads out of a team battle's record what is said of a camp as a whole: four troop counts, summed
 * over its members' entries, and the name to show.
 */
import { BattleCamp, BattleType } from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import { caption } from '@/runtime/text';
import { UIText } from '@/ui/UIText';
import type { CampResult, MemberKillInfo, TeamBattleRecord } from './messages';

type Count = 'totalSoldier' | 'hurtSoldier' | 'deadSoldier' | 'actualDeadSoldier';

/** The troops of all the members of a camp. */
export function campTotals({ memberKills }: CampResult): Pick<MemberKillInfo, Count> {
  const sum = (count: Count) => sumOf(Object.values(memberKills), (member) => member[count]);
  return {
    totalSoldier: sum('totalSoldier'),
    hurtSoldier: sum('hurtSoldier'),
    deadSoldier: sum('deadSoldier'),
    actualDeadSoldier: sum('actualDeadSoldier'),
  };
}

export function campName({ battleType, battleLegions, battleReport }: TeamBattleRecord, camp: BattleCamp): string {
  if (battleType === BattleType.CAMP_WAR_LIGATURES && camp === BattleCamp.LEFT) return caption(UIText.HumanCamp);
  // Only a legion battle looks at `battleLegions`. Without a legion's name the report's team name
  // follows, and last an empty string, so that callers get text in every case.
  const legion = battleType === BattleType.LEGION ? battleLegions?.[camp] : undefined;
  return legion?.legionName ?? battleReport.campResults[camp].teamName ?? '';
}
