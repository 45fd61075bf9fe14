import { assets, Component, sheetAnimation, Signal, type Animation } from '@/engine';

/** Plays a frame sheet of `Sheets/effects` from its start whenever its node becomes active. */
export class SheetEffect extends Component {
  sheet = '';
  /** A sheet that doesn't loop has ended, or could not be loaded. */
  readonly onFinished = new Signal();
  /** A loop never ends, and is kept for the next time. */
  private playing: { sheet: string; effect: Animation } | null = null;

  protected override onEnable(): void {
    if (this.playing?.sheet === this.sheet && this.playing.effect.clips[0]?.loop) return this.playing.effect.play();
    assets.sheet.load(`Sheets/effects/${this.sheet}`, (_error, sheet) => {
      if (!this.isRunning) return;
      if (!sheet) return this.onFinished.emit();
      const effect = sheetAnimation(sheet);
      this.playing = { sheet: this.sheet, effect };
      this.node.destroyChildren();
      this.node.addChild(effect.node);
      effect.play(undefined, () => {
        effect.node.destroy();
        this.onFinished.emit();
      });
    });
  }
}
