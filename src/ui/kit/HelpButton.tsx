import { element, prefab } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Pressable } from './Pressable';
import { Sign } from './Sign';

/** Opens the help at the entry behind a row of `helpJumpCfg`. */
export class HelpButton extends Pressable {
  jumpId = 0;

  protected override click(): void {
    super.click();
    ModelMgr.SettingModel.openGameHelpPanel(this.jumpId);
  }
}

/** Stands right after a screen's title. */
export const HelpButtonView = element(
  prefab(HelpButton, () => (
    <node width={64} height={64}>
      <Sign sign="help" tone="soft" />
    </node>
  )),
);
