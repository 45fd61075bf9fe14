import { assets, Component, sheetAnimation, Signal, type Animation, type Sheet } from '@/engine';

/** Plays a frame sheet of `Sheets/effects` from its start whenever its node becomes active. */
export class SheetEffect extends Component {
  sheet = '';
  /** A sheet that doesn't loop has ended, or could not be loaded. */
  readonly onFinished = new Signal();
  /** A loop never ends, and is kept for the next time. */
  private playing: { sheet: string; effect: Animation } | null = null;

  /** Makes a loop's picture ahead of time, for an effect that will appear while every frame counts. */
  prepare(): void {
    this.load((sheet) => {
      if (sheet && this.isValid && !this.playing) this.hold(sheet);
    });
  }

  protected override onEnable(): void {
    if (this.playing?.sheet === this.sheet && this.playing.effect.clips[0]?.loop) return this.playing.effect.play();
    this.load((sheet) => {
      if (!this.isRunning) return;
      if (!sheet) return this.onFinished.emit();
      const effect = this.hold(sheet);
      effect.play(undefined, () => {
        effect.node.destroy();
        this.onFinished.emit();
      });
    });
  }

  private load(onLoaded: (sheet?: Sheet) => void): void {
    assets.sheet.load(`Sheets/effects/${this.sheet}`, (_error, sheet) => onLoaded(sheet));
  }

  private hold(sheet: Sheet): Animation {
    const effect = sheetAnimation(sheet);
    this.playing = { sheet: this.sheet, effect };
    this.node.destroyChildren();
    this.node.addChild(effect.node);
    return effect;
  }
}
