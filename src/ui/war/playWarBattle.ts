import type { TeamBattleRecord } from '@/battle/team/messages';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';

/** The waiting is over: the room closes and the battle plays, also in place of one that is being watched. */
export function playWarBattle(data: TeamBattleRecord): void {
  UIManager.closeHoverPanelByType(UIPanelType.LegionPreparePanel);
  SceneMgr.SwitchScene(SceneType.SceneTypeBattleMulti, true, { data });
}
