import { assets, Component, sheetAnimation, type Animation, type Point } from '@/engine';

/** Plays a ripple wherever a touch ends, and keeps the touch from nobody. */
export class TouchEffectLayer extends Component {
  private AnimTouch: Animation | null = null;

  protected override onLoad(): void {
    this.node.swallowTouches = false;
    this.node.on('touchend', (touch) => this.playAt(this.node.toLocal(touch.location)));
    assets.sheet.load('Sheets/effects/touch', (_error, sheet) => {
      if (!sheet) return;
      this.AnimTouch = sheetAnimation(sheet);
      this.AnimTouch.node.name = 'AnimTouch';
      this.AnimTouch.node.active = false;
      this.node.addChild(this.AnimTouch.node);
    });
  }

  private playAt({ x, y }: Point): void {
    const ripple = this.AnimTouch;
    if (!ripple) return;
    ripple.node.setPosition(x, y);
    ripple.node.active = true;
    ripple.play(undefined, () => (ripple.node.active = false));
  }
}
