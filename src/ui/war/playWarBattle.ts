import type { TeamBattleRecord } from '@/battle/team/messages';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { playTeamBattle } from '@/runtime/scenes/playBattle';
import { UIManager } from '@/ui/UIManager';

/** The waiting is over: the room closes and the battle plays. */
export function playWarBattle(data: TeamBattleRecord): void {
  UIManager.closeHoverPanelByType(UIPanelType.LegionPreparePanel);
  playTeamBattle(data);
}
