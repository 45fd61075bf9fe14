import { Button } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';

const PRESSED_OPACITY = 170;
const DOUBLE_TAP_SECONDS = 0.5;

/** Anything that can be pressed: it clicks, and dims under the finger. */
export class Pressable extends Button {
  /** `None` where what follows has a sound of its own. */
  sound = EffectType.click;
  private isClosed = false;

  /** Grey and deaf. For a function that says why it is locked, set `node.gray` alone. */
  get closed(): boolean {
    return !this.interactable;
  }

  set closed(closed: boolean) {
    this.isClosed = closed;
    this.interactable = !closed;
    this.node.gray = closed;
  }

  /** Deaf for as long as a double tap takes. For one that is hidden, the time runs from when it appears. */
  sitOutDoubleTap(): void {
    this.interactable = false;
    this.scheduleOnce(() => (this.interactable = !this.isClosed), DOUBLE_TAP_SECONDS);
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
