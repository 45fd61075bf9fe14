import type { Label, Node } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { fadeContent, popIn } from '@/ui/kit';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ScanLine } from './ScanLine';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The commander's name. */
    [UIPanelType.BindPanelPanel]: string;
  }
}

const CLOSING_SECONDS = 2;
const PICTURE_FADE_SECONDS = 0.4;

/** The identity scan that greets a commander who has just been named. */
export class BindPanelPanel extends UIPanelBase<string> {
  nameDes!: Label;
  readonly lines: ScanLine[] = [];
  /** What each line looks at; a later one covers the one before. */
  readonly pictures: Node[] = [];
  closingLine!: Node;
  btnClose!: Node;

  protected override onShow(name: string): void {
    this.nameDes.text = name;
    this.playStep(0);
  }

  /** A scan that has been seen is not announced again, or the ship would greet its commander twice. */
  override onPanelReDisplay(): void {}

  /** The answer opens the choice of the first hero. */
  closePanel(): void {
    ModelMgr.LoginModel.reqGetActorId();
  }

  private playStep(step: number): void {
    const [line, picture] = [this.lines[step], this.pictures[step]];
    if (picture) fadeContent(picture, PICTURE_FADE_SECONDS);
    if (line) return line.play(() => this.playStep(step + 1));
    this.closingLine.active = true;
    popIn(this.closingLine);
    this.scheduleOnce(() => (this.btnClose.active = true), CLOSING_SECONDS);
  }
}
