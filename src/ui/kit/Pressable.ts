import { Button, touches } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';

const PRESSED_OPACITY = 170;

/** Anything that can be pressed: it clicks, and dims under the finger. */
export class Pressable extends Button {
  /** `None` where what follows has a sound of its own. */
  sound = EffectType.click;
  private isClosed = false;
  private awaitsRest = false;

  /** Grey and deaf. For a function that says why it is locked, set `node.gray` alone. */
  get closed(): boolean {
    return !this.interactable;
  }

  set closed(closed: boolean) {
    this.isClosed = closed;
    this.drawClosed();
  }

  /** Closed until the finger has rested. Whoever taps on means what lay here before. */
  closeUntilRest(): void {
    this.awaitsRest = true;
    this.drawClosed();
    this.schedule(this.lookForRest, 0);
  }

  /** He has chosen anew, and means what he touches. */
  endRest(): void {
    if (!this.awaitsRest) return;
    this.awaitsRest = false;
    this.unschedule(this.lookForRest);
    this.drawClosed();
  }

  protected override onAttach(): void {
    super.onAttach();
    this.onPressed.add((pressed) => this.drawPressed(pressed));
  }

  protected override onDisable(): void {
    super.onDisable();
    this.endRest();
  }

  protected drawPressed(pressed: boolean): void {
    this.node.opacity = pressed ? PRESSED_OPACITY : 255;
  }

  protected override click(): void {
    SoundManager.playEffectByID(this.sound);
    super.click();
  }

  private drawClosed(): void {
    this.node.gray = this.isClosed || this.awaitsRest;
    this.interactable = !this.node.gray;
  }

  private readonly lookForRest = (): void => {
    if (touches.isResting) this.endRest();
  };
}
