import type { SettingsForm } from '@/legion/founding/SettingsForm';
import { ModelMgr } from '@/runtime/ModelMgr';
import { UIPanelBase } from '@/ui/UIPanelBase';

export class LegionSettingPanel extends UIPanelBase {
  form!: SettingsForm;

  protected override onShow(): void {
    const legion = ModelMgr.LegionModel.MyLegionData;
    if (legion) this.form.settings = legion;
  }

  onBtnEventSave(): void {
    const { badgeId, declaration, joinType } = this.form.settings;
    ModelMgr.LegionModel.onReqMsgLegionModifyLegionInfo(badgeId, declaration, joinType);
    this.close();
  }
}
