import { fonts, startBrowser } from '@/engine';
import { listenForDeveloperKeys } from '@/launch/developerKeys';
import { GAME_PARTS, launch } from '@/launch/launch';
import { fetchScreenChunks } from '@/launch/screenChunks';
import { readSettings } from '@/runtime/settings';

await startBrowser(document.body);
// Any letter brings the file with all characters of the game's own texts; the title face comes in many small ones.
void fonts.preload('A');
for (const face of document.fonts) if (face.family.includes('Smiley')) face.load().catch(() => {});

launch(readSettings(location.origin), () => location.reload(), {
  ...GAME_PARTS,
  prefabs: fetchScreenChunks(GAME_PARTS.prefabs),
});
if (import.meta.env.DEV) listenForDeveloperKeys();
