import type { EditBox } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';

export class SetNamePanel extends UIPanelBase {
  playerName!: EditBox;
  protected override readonly wiring = [
    onEvent(CustomEvents.GotRandomNickname, (name) => this.isTyped || (this.playerName.text = name)),
  ];
  /** Since a random name was last asked for. */
  private isTyped = false;

  protected override onLoad(): void {
    this.onclickBtnRandomName();
  }

  onNameTyped(): void {
    this.isTyped = true;
  }

  onclickBtnRandomName(): void {
    this.isTyped = false;
    ModelMgr.PlayerModel.reqRandomNickname();
  }

  onclickBtnEnsure(): void {
    const name = this.playerName.text;
    if (name) ModelMgr.LoginModel.createRole(name, () => UIManager.showPanel(UIPanelType.BindPanelPanel, name));
  }
}
