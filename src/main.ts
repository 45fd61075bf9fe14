import { startBrowser } from '@/engine';
import { listenForDeveloperKeys } from '@/launch/developerKeys';
import { guardWayBack } from '@/launch/guardWayBack';
import { GAME_PARTS, launch } from '@/launch/launch';
import { loadFonts } from '@/launch/loadFonts';
import { fetchScreenChunks } from '@/launch/screenChunks';
import { readSettings } from '@/runtime/start/settings';

await startBrowser(document.body);
await loadFonts();

launch(readSettings(location.origin), () => location.reload(), {
  ...GAME_PARTS,
  prefabs: fetchScreenChunks(GAME_PARTS.prefabs),
});
guardWayBack();
if (import.meta.env.DEV) listenForDeveloperKeys();
