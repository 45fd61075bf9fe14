import type { OutBattleSkillRow } from '@/player/tables';
import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { UIManager } from '@/ui/UIManager';

/** Choosing a skill is raising it to its first level. If it has risen since he was asked, he is asked about the next. */
export function askToRaise(warId: number, nextLevel: () => Readonly<OutBattleSkillRow> | null): void {
  const wanted = nextLevel();
  if (!wanted) return;
  UIManager.showHoverPanel(UIPanelType.CommonDialogBox, {
    Type: CommonDialogBoxType.CommonSkillActiveTips,
    Content: {
      OutBattleSkillCfg: wanted,
      ConfirmEvent() {
        if (nextLevel() !== wanted) askToRaise(warId, nextLevel);
        else ModelMgr.LegionModel.onReqOutBattleSkillLevelUp(wanted.id, wanted.type, warId);
      },
    },
  });
}
