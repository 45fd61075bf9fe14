/*
 * Fills each side of the HUD from the battle report: an icon, the members in the queue against the
 * most allowed, and the camp's troops. The kind of battle decides where the icon comes from.
 */
import { campTotals } from '@/battle/team/campTotals';
import type { TeamBattleRecord } from '@/battle/team/messages';
import { BattleType, MapAffiliationType, type BattleCamp } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { frames } from '@/ui/tools/frames';
import { UIText } from '@/ui/UIText';
import { TeamHudPanel } from './TeamHudPanel';
import type { TeamSide } from './TeamSide';

const CAMP_ICONS: Record<number, string> = {
  [MapAffiliationType.HUMEN_NPC]: 'WorldMap/WorldMap_icon_renlei01',
  [MapAffiliationType.MONSTER]: 'WorldMap/WorldMap_icon_chongzu01',
  [MapAffiliationType.HUMEN_ACTOR]: 'WorldMap/WorldMap_icon_renlei01',
};

/** One camp decides whether both have icons: in a camp war the right one, else the left. */
function iconOf({ battleType, battleReport: { campResults } }: TeamBattleRecord, camp: BattleCamp): string {
  const { badgeId } = campResults[camp];
  // Against a right badge of 0 the left camp loses its icon too, whatever its own badge. An id
  // that CAMP_ICONS does not list gives an empty frame.
  if (battleType === BattleType.CAMP_WAR_LIGATURES) return campResults[1].badgeId ? (CAMP_ICONS[badgeId] ?? '') : '';
  return campResults[0].badgeId ? frames.getSpriteFrameOfLegionBadge(badgeId) : '';
}

/** The HUD of every team battle but that of two legions. */
export class BattleUITeam extends TeamHudPanel {
  protected drawSide(side: TeamSide, record: TeamBattleRecord, camp: BattleCamp): void {
    const { campInfos, campResults } = record.battleReport;
    side.showIcon(iconOf(record, camp));
    side.showMembers(campInfos[camp].battleMembers.length, campInfos[camp].maxMembers);
    // Summed from the report's results, so this is the camp's total and does not fall with the
    // fighting.
    side.troopsLabel.text = caption(UIText.TotalTroops, campTotals(campResults[camp]).totalSoldier);
  }
}
