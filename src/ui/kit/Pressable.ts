import { Button } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';

const PRESSED_OPACITY = 170;

/** Anything that can be pressed: it clicks, and dims under the finger. */
export class Pressable extends Button {
  /** `None` where what follows has a sound of its own. */
  sound = EffectType.click;

  /** Grey and deaf. For a function that says why it is locked, set `node.gray` alone. */
  get closed(): boolean {
    return !this.interactable;
  }

  set closed(closed: boolean) {
    this.interactable = !closed;
    this.node.gray = closed;
  }

  protected override onAttach(): void {
    super.onAttach();
    this.onPressed.add((pressed) => this.drawPressed(pressed));
  }

  protected drawPressed(pressed: boolean): void {
    this.node.opacity = pressed ? PRESSED_OPACITY : 255;
  }

  protected override click(): void {
    SoundManager.playEffectByID(this.sound);
    super.click();
  }
}
