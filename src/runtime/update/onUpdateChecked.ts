import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RuntimeText } from '@/runtime/RuntimeText';
import { setup } from '@/runtime/start/setup';
import { caption, richCaption, showTip } from '@/runtime/text';

declare global {
  interface Navigator {
    readonly connection?: { readonly type?: string };
  }
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The version that the update check reported. */
    [UIPanelType.UpdatingPanel]: string | undefined;
  }
}

const MEGABYTE = 1024 * 1024;

/** Where the browser doesn't tell, the download may cost the player money. */
const isLocalNetwork = () => ['wifi', 'ethernet'].includes(navigator.connection?.type ?? '');

/** The last step of the start: on to the update screen, or to the notices and the login. */
export function onUpdateChecked(hasUpdate: boolean, version?: string, totalBytes = 0): void {
  const { UIManager, LoginPanel } = setup.hosts ?? {};
  if (UIManager) UIManager.node.active = true;
  if (hasUpdate) return offerUpdate(version, Math.max(0.1, totalBytes / MEGABYTE).toFixed(1));
  const start = () => {
    LoginPanel?.Init(version);
    UIManager?.GuideManager.init();
  };
  if (LoginPanel) LoginPanel.showNotices(start);
  else start();
}

function offerUpdate(version: string | undefined, megabytes: string): void {
  showTip(RuntimeText.UpdateFound, megabytes);
  const update = () => setup.hosts?.UIManager?.showPanel(UIPanelType.UpdatingPanel, version);
  if (isLocalNetwork()) return update();
  setup.hosts?.UIManager?.showHoverPanel(UIPanelType.CommonDialogBox, {
    Type: CommonDialogBoxType.CommonTips,
    HideBtnClosed: true,
    Content: {
      Text: richCaption(RuntimeText.UpdateFound, megabytes),
      HideBtnCancel: true,
      BtnConfirmName: caption(RuntimeText.UpdateNow),
      ConfirmEvent: update,
    },
  });
}
