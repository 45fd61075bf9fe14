import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { MANIFEST_FILE } from '@/runtime/rules/manifest';
import { GameMgr } from '@/runtime/start/GameMgr';
import { forceToConfirm } from '@/ui/dialog/confirm';
import { UIText } from '@/ui/UIText';

/** Names the server's build, also where a service worker answers for what was downloaded: it leaves these requests alone. */
async function serversBuild(): Promise<string | null> {
  const address = import.meta.env.BASE_URL + MANIFEST_FILE;
  const { ok, headers } = await fetch(address, { method: 'HEAD', cache: 'no-store' });
  return ok ? headers.get('ETag') : null;
}

/**
 * Once the server has another build, an open page cannot fetch its further screens any more, and cuts its icons out of
 * pictures that are laid out anew. So it offers a new start as soon as the player is back in the game.
 */
export async function watchBuild(): Promise<void> {
  const own = await serversBuild().catch(() => null);
  if (!own) return;
  const compare = async () => {
    const present = await serversBuild().catch(() => null);
    if (present && present !== own)
      forceToConfirm({ text: UIText.PageOutdated, onConfirm: () => GameMgr.restartGame() });
  };
  EventMgr.on(CustomEvents.RoleDataTaken, () => void compare());
}
