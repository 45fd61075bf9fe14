import { Signal } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { Pressable } from '@/ui/kit';

const LONG_PRESS_SECONDS = 0.5;

/** A cell that answers a long press while the finger is still down. That press is no click; a scroll is neither. */
export class PiecePress extends Pressable {
  override sound = EffectType.None;
  readonly onLongPress = new Signal();
  private wasLong = false;

  private readonly becomeLong = () => {
    this.wasLong = true;
    this.onLongPress.emit();
  };

  protected override onAttach(): void {
    super.onAttach();
    this.node.on('touchstart', () => (this.wasLong = false));
    this.onPressed.add((pressed) => {
      if (pressed && !this.wasLong) this.scheduleOnce(this.becomeLong, LONG_PRESS_SECONDS);
      else this.unschedule(this.becomeLong);
    });
  }

  protected override click(): void {
    if (!this.wasLong) super.click();
  }
}
