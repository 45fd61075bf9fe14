import type { Label, Node } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { popIn } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ScanLine } from './ScanLine';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The commander's name. */
    [UIPanelType.BindPanelPanel]: string;
  }
}

const CLOSING_SECONDS = 2;

/** The identity scan that greets a commander who has just been named. */
export class BindPanelPanel extends UIPanelBase<string> {
  nameDes!: Label;
  readonly lines: ScanLine[] = [];
  closingLine!: Node;
  btnClose!: Node;

  protected override onShow(name: string): void {
    this.nameDes.text = name;
    this.playStep(0);
  }

  /** The answer opens the choice of the first hero. */
  closePanel(): void {
    ModelMgr.LoginModel.reqGetActorId();
  }

  private playStep(step: number): void {
    const line = this.lines[step];
    if (line) return line.play(() => this.playStep(step + 1));
    this.closingLine.active = true;
    popIn(this.closingLine);
    this.scheduleOnce(() => (this.btnClose.active = true), CLOSING_SECONDS);
  }
}
