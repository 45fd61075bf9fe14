import type { OutBattleSkillRow } from '@/player/tables';
import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { UIManager } from '@/ui/UIManager';

/** Choosing a skill is raising it to its first level. */
export function askToRaise(warId: number, wanted: Readonly<OutBattleSkillRow>): void {
  UIManager.showHoverPanel(UIPanelType.CommonDialogBox, {
    Type: CommonDialogBoxType.CommonSkillActiveTips,
    Content: {
      OutBattleSkillCfg: wanted,
      ConfirmEvent: () => ModelMgr.LegionModel.onReqOutBattleSkillLevelUp(wanted.id, wanted.type, warId),
    },
  });
}
