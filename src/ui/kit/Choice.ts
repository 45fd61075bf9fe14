/*
 * Plays the sound in `sound`, which can be replaced per toggle, before the toggle handles its
 * click.
 */
import { Toggle } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';

/** A toggle that is heard. */
export class Choice extends Toggle {
  sound = EffectType.switch;

  protected override click(): void {
    SoundManager.playEffectByID(this.sound);
    super.click();
  }
}
