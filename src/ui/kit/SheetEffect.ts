import { assets, Component, sheetAnimation } from '@/engine';

/** Plays a frame sheet of `Sheets/effects` from its start whenever its node becomes active. */
export class SheetEffect extends Component {
  sheet = '';

  protected override onEnable(): void {
    assets.sheet.load(`Sheets/effects/${this.sheet}`, (_error, sheet) => {
      if (!sheet || !this.isRunning) return;
      const effect = sheetAnimation(sheet);
      this.node.destroyChildren();
      this.node.addChild(effect.node);
      effect.play(undefined, () => effect.node.destroy());
    });
  }
}
