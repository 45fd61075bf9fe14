/*
 * Keeps the list of pass levels whose back rewards were taken, and asks the server for more. Role
 * data replaces the list when it carries one, and a successful answer adds to it. The answer does
 * not say which level it is for, so the model remembers that from the request.
 */
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { onEvent, onMessage } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';

declare module '@/runtime/Models' {
  interface Models {
    PassCheckModel: PassCheckModel;
  }
}

/** Whose back rewards the player has taken. The pass itself belongs to the player's model. */
export class PassCheckModel implements IModel {
  readonly wiring = [
    onEvent(
      CustomEvents.GetRoleData,
      ({ redDotHide }) => void (this.passCheckState = redDotHide ?? this.passCheckState),
    ),
    onMessage(RoutoType.GetUnReceivePassLevelReward, ({ ok }) => this.onAnswer(ok)),
  ];

  private passCheckState: number[] = [];
  private asked = 1;

  /** The pass levels, less 1. */
  get PassCheckState(): readonly number[] {
    return this.passCheckState;
  }

  reqGetUnReceivePassLevelReward(body: { value: number }): void {
    // Stored only if askOnce returns true, so a refused request does not overwrite the level still
    // awaiting its answer. Asking for level 3 stores 2.
    if (askOnce(RoutoType.GetUnReceivePassLevelReward, body)) this.asked = body.value - 1;
  }

  private onAnswer(ok: boolean): void {
    SoundManager.playEffectByID(ok ? EffectType.cash_use : EffectType.fail_tip);
    if (!ok) return;
    // Added before the event goes out, so that its listeners already find the level in the list.
    this.passCheckState.push(this.asked);
    EventMgr.emit(CustomEvents.PassLevelAwardGot);
    UIManager.closeHoverPanelByType(UIPanelType.PassCheckRewardPanel);
  }
}
