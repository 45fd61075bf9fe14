/*
 * Hands the typed code to `GiftCodeModel` and switches a tip on and off. The text goes out
 * untrimmed and unchecked, even when empty, so spaces and letter case are left to the receiving
 * side.
 */
import type { EditBox, Node } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { UIPanelBase } from '@/ui/UIPanelBase';

/** Turns a code into what it was given out for. */
export class GiftcodePanel extends UIPanelBase {
  override isPanelTranparent = true;
  editText!: EditBox;
  tipNode!: Node;

  onclickSure(): void {
    ModelMgr.GiftCodeModel.reqTakeGiftCodeReward({ value: this.editText.text });
  }

  showTips(shown: boolean): void {
    SoundManager.playEffectByID(shown ? EffectType.tips_on : EffectType.tips_off);
    this.tipNode.active = shown;
  }
}
