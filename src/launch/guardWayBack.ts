import { LoginText } from '@/login/LoginText';
import { GameMgr } from '@/runtime/start/GameMgr';
import { askToConfirm } from '@/ui/dialog/confirm';

const GUARD = 'guard';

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
    if (!GameMgr.isReady) return;
    const leave = () => {
      GameMgr.endGame();
      history.back();
    };
    askToConfirm({ text: LoginText.QuitQuestion, onConfirm: leave });
  });
}
