import { assets, Component, sheetAnimation, Signal } from '@/engine';

/** Plays a frame sheet of `Sheets/effects` from its start whenever its node becomes active. */
export class SheetEffect extends Component {
  sheet = '';
  /** A sheet that doesn't loop has ended, or could not be loaded. */
  readonly onFinished = new Signal();

  protected override onEnable(): void {
    assets.sheet.load(`Sheets/effects/${this.sheet}`, (_error, sheet) => {
      if (!this.isRunning) return;
      if (!sheet) return this.onFinished.emit();
      const effect = sheetAnimation(sheet);
      this.node.destroyChildren();
      this.node.addChild(effect.node);
      effect.play(undefined, () => {
        effect.node.destroy();
        this.onFinished.emit();
      });
    });
  }
}
