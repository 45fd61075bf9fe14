/*
 * Sends a gift code to the server and answers the reply with a sound, for success or failure. The
 * sound hangs on the message through `wiring`, so the method that sends the code does not deal
 * with the outcome.
 */
import { EffectType } from '@/runtime/config/SoundEnum';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { onMessage } from '@/runtime/wiring';
import type { GiftCode } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    GiftCodeModel: GiftCodeModel;
  }
}

export class GiftCodeModel implements IModel {
  readonly wiring = [
    onMessage(RoutoType.TakeGiftCodeReward, ({ ok }) =>
      SoundManager.playEffectByID(ok ? EffectType.success_tip : EffectType.fail_tip),
    ),
  ];

  reqTakeGiftCodeReward(code: GiftCode): void {
    askOnce(RoutoType.TakeGiftCodeReward, code);
  }
}
