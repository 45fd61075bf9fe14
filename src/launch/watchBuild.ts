import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { MANIFEST_FILE } from '@/runtime/rules/manifest';
import { GameMgr } from '@/runtime/start/GameMgr';
import { forceToConfirm } from '@/ui/dialog/confirm';
import { UIText } from '@/ui/UIText';

const LONGEST_WAIT_MS = 8000;

/** Names the server's build, also where a service worker answers for what was downloaded: it leaves these requests alone. */
async function serversBuild(): Promise<string | null> {
  const address = import.meta.env.BASE_URL + MANIFEST_FILE;
  const request = { method: 'HEAD', cache: 'no-store', signal: AbortSignal.timeout(LONGEST_WAIT_MS) } as const;
  return fetch(address, request).then(
    ({ ok, headers }) => (ok ? headers.get('ETag') : null),
    () => null,
  );
}

/**
 * Once the server has another build, an open page cannot fetch its further screens any more, and cuts its icons out of
 * pictures that are laid out anew. So it offers a new start as soon as it has a link again.
 */
export async function watchBuild(): Promise<void> {
  let own = await serversBuild();
  const compare = async () => {
    const present = await serversBuild();
    own ??= present;
    if (present && present !== own)
      forceToConfirm({ text: UIText.PageOutdated, onConfirm: () => GameMgr.restartGame() });
  };
  EventMgr.on(CustomEvents.OnSocketOpen, () => void compare());
}
