import { startBrowser } from '@/engine';
import { listenForDeveloperKeys } from '@/launch/developerKeys';
import { guardWayBack } from '@/launch/guardWayBack';
import { GAME_PARTS, launch } from '@/launch/launch';
import { loadFonts } from '@/launch/loadFonts';
import { fetchScreenChunks } from '@/launch/screenChunks';
import { watchBuild } from '@/launch/watchBuild';
import { readSettings } from '@/runtime/start/settings';

/** What the page says until the first screen stands. */
const boot = document.getElementById('boot');
await startBrowser(document.body).catch((error: unknown) => {
  boot?.setAttribute('style', 'animation: none');
  boot?.replaceChildren('浏览器没有开启图形加速（WebGL），游戏无法显示。请在设置里开启，或换一个浏览器。');
  throw error;
});
await loadFonts();

launch(readSettings(location.origin), () => location.reload(), {
  ...GAME_PARTS,
  prefabs: fetchScreenChunks(GAME_PARTS.prefabs),
});
boot?.remove();
guardWayBack();
if (import.meta.env.DEV) listenForDeveloperKeys();
else void watchBuild();
