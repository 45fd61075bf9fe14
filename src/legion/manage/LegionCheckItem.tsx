import { prefab } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import type { LegionApplicantInfo } from '@/legion/messages';
import { ROW_KEY } from '@/legion/parts';
import { LegionProcessType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { QuietButton, SecondaryButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { CommanderRow, CommanderRowFrame } from './CommanderRow';

class LegionCheckItem extends CommanderRow {
  setData({ basicInfo }: LegionApplicantInfo, index: number): void {
    this.draw(basicInfo, index);
  }

  answer(processType: LegionProcessType): void {
    if (this.commander) ModelMgr.LegionModel.onReqMsgLegionProcessApply(this.commander.uid, processType);
  }

  onBtnEventDetail(): void {
    if (this.commander) UIManager.showHoverPanel(UIPanelType.PlayerInfoPanel, this.commander);
  }
}

export const legionCheckItemPrefab = prefab(LegionCheckItem, (item) => (
  <CommanderRowFrame item={item}>
    <QuietButton
      text={caption(LegionText.Refuse)}
      {...ROW_KEY}
      width={108}
      onClick={() => item.answer(LegionProcessType.REFUSE)}
    />
    <SecondaryButton
      text={caption(LegionText.Agree)}
      {...ROW_KEY}
      width={108}
      onClick={() => item.answer(LegionProcessType.AGREE)}
    />
  </CommanderRowFrame>
));
