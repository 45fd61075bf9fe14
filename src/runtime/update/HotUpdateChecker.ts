import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { log } from '@/runtime/log';
import { RuntimeText } from '@/runtime/RuntimeText';
import { setup } from '@/runtime/start/setup';
import { richCaption } from '@/runtime/text';
import { AssetUpdater, type Update } from './AssetUpdater';
import { DownloadStore } from './DownloadStore';

export interface HotUpdateProcessData {
  loadedByte: number;
  totalByte: number;
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    HotUpdateProcessChanged: HotUpdateProcessData;
  }
}

type UpdateAnswer = (hasUpdate: boolean, version?: string, totalByte?: number) => void;

/** The dev server serves the sources, which have no version. */
const IS_UNBUILT = import.meta.env.MODE === 'development';

/** Asks whether a newer version exists, and downloads it. */
class UpdateChecker {
  /** The running version, once a check has compared it. */
  curVersion?: string;
  private readonly updater = new AssetUpdater(new DownloadStore());
  private updating = false;
  private found?: Update;

  /** Whatever keeps the check from a result counts as "no update": the player goes on to log in. */
  checkUpdata(answer: UpdateAnswer): void {
    if (this.updating || IS_UNBUILT || !DownloadStore.isAvailable()) return answer(false, this.curVersion);
    this.updating = true;
    void this.findUpdate().then((update) => {
      this.found = update;
      this.updating = false;
      answer(update !== undefined, this.curVersion, update?.totalByte ?? 0);
    });
  }

  /** Downloads the update that the check found. It ends in a restart or in the failure dialog. */
  hotUpdate(): void {
    if (this.updating) return;
    if (!this.found) return this.fail('no update was found');
    const { totalByte } = this.found;
    this.updating = true;
    void this.updater
      .install(this.found, (loadedByte) =>
        EventMgr.emit(CustomEvents.HotUpdateProcessChanged, { loadedByte, totalByte }),
      )
      .finally(() => (this.updating = false))
      .then(
        () => setup.game?.restartGame(),
        (error: unknown) => this.fail(error),
      );
  }

  private async findUpdate(): Promise<Update | undefined> {
    try {
      const { version, update } = await this.updater.check();
      this.curVersion = version;
      return update;
    } catch (error) {
      log.info('No update check:', error);
      return undefined;
    }
  }

  private fail(reason: unknown): void {
    log.warn('The update failed:', reason);
    setup.hosts?.UIManager?.showHoverPanel(UIPanelType.CommonDialogBox, {
      Type: CommonDialogBoxType.CommonTips,
      HideBtnClosed: true,
      ShowBtnExitGame: true,
      Content: {
        Text: richCaption(RuntimeText.UpdateFailed),
        HideBtnCancel: true,
        ConfirmEvent: () => setup.game?.restartGame(),
      },
    });
  }
}

export const HotUpdateChecker = new UpdateChecker();
