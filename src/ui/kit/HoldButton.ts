import { Pressable } from './Pressable';

const LONG_PRESS_SECONDS = 1.5;

/** Tells a long press from a tap. Both end in `onClick`. */
export class HoldButton extends Pressable {
  /** Whether the present or last touch was held long. */
  isLongPress = false;
  private readonly markLong = () => (this.isLongPress = true);

  protected override onAttach(): void {
    super.onAttach();
    this.onPressed.add((pressed) => {
      if (!pressed) return this.unschedule(this.markLong);
      this.isLongPress = false;
      this.scheduleOnce(this.markLong, LONG_PRESS_SECONDS);
    });
  }
}
