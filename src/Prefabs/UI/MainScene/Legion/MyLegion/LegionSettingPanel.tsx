/*
 * Binds the legion settings popup to its panel, which reads the shared form through its ref when
 * Save is pressed.
 */
import { prefab } from '@/engine';
import { SettingsFormView } from '@/legion/founding/SettingsForm';
import { LegionText } from '@/legion/LegionText';
import { LegionSettingPanel } from '@/legion/manage/LegionSettingPanel';
import { caption } from '@/runtime/text';
import { HoverFrame, KeyLine, PrimaryButton } from '@/ui/kit';

/**
 * The form gets no extra fields here, unlike when founding a legion, so code and name cannot be
 * edited.
 */
export default prefab(LegionSettingPanel, (panel) => (
  <HoverFrame width={960} height={416} title={caption(LegionText.Settings)} onClose={() => panel.close()}>
    <SettingsFormView ref={(form) => (panel.form = form)} />
    <KeyLine>
      <PrimaryButton text={caption(LegionText.Save)} onClick={() => panel.onBtnEventSave()} />
    </KeyLine>
  </HoverFrame>
));
