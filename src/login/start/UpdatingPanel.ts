import type { Label, ProgressBar } from '@/engine';
import { LoginText } from '@/login/LoginText';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { HotUpdateChecker, type HotUpdateProcessData } from '@/runtime/update/HotUpdateChecker';
import { Util } from '@/runtime/Util';
import { onEvent } from '@/runtime/wiring';
import { UIPanelBase } from '@/ui/UIPanelBase';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The running version. */
    [UIPanelType.UpdatingPanel]: string | undefined;
  }
}

const TIP_SECONDS = 5;

/** Downloads the update. It stays until the client restarts. */
export class UpdatingPanel extends UIPanelBase<string | undefined> {
  processBar!: ProgressBar;
  processLael!: Label;
  tipsLabel!: Label;
  curVersion!: Label;
  override opensQuietly = true;
  protected override readonly wiring = [
    onEvent(CustomEvents.HotUpdateProcessChanged, (progress) => this.onProgress(progress)),
  ];

  protected override onLoad(): void {
    this.showShare(0);
    this.changeTip();
    this.schedule(() => this.changeTip(), TIP_SECONDS);
    HotUpdateChecker.hotUpdate();
  }

  protected override onShow(version?: string): void {
    this.curVersion.text = caption(LoginText.Version, version ?? '');
  }

  private onProgress({ loadedByte, totalByte }: HotUpdateProcessData): void {
    if (loadedByte && totalByte) this.showShare(loadedByte / totalByte);
  }

  private showShare(share: number): void {
    this.processLael.text = `${Math.floor(share * 100)}%`;
    this.processBar.progress = share;
  }

  private changeTip(): void {
    const ids = ResTableMgr.row(ResTableNames.constValueCfg, 'RandomTips')?.value.split('|') ?? [];
    const others = ids.map((id) => caption(Number(id))).filter((tip) => tip !== this.tipsLabel.text);
    this.tipsLabel.text = others[Util.getRandomInt(0, others.length - 1)] ?? this.tipsLabel.text;
  }
}
