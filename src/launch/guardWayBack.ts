import { LoginText } from '@/login/LoginText';
import { GameMgr } from '@/runtime/start/GameMgr';
import { CommonDialogBox } from '@/ui/dialog/CommonDialogBox';
import { askToConfirm } from '@/ui/dialog/confirm';
import { UIManager } from '@/ui/UIManager';

const GUARD = 'guard';

/** The uppermost one, be it the guide's own. */
const openDialog = () =>
  UIManager.node.getComponentsInChildren(CommonDialogBox).findLast(({ node }) => node.activeInHierarchy);

function leave(): void {
  GameMgr.endGame();
  history.back();
}

/**
 * A browser's way back, a mere swipe on many phones, would throw the player out of the page: it asks first. A native
 * shell has a way back of its own.
 */
export function guardWayBack(): void {
  if (globalThis.nativeShell) return;
  // A browser passes over an entry that was made without a touch.
  addEventListener('pointerup', () => {
    if (GameMgr.isReady && history.state !== GUARD) history.pushState(GUARD, '');
  });
  addEventListener('popstate', () => {
    if (history.state === GUARD) return;
    // Without a game, or without its link, there is nothing to guard.
    if (!GameMgr.isReady || UIManager.ReconnectManager.handReconnectPart.active) return history.back();
    // A new guard would be made without a touch.
    history.forward();
    const dialog = openDialog();
    if (dialog) dialog.onWayBack();
    else askToConfirm({ text: LoginText.QuitQuestion, onConfirm: leave });
  });
}
