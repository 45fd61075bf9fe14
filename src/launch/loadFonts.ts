import { fonts } from '@/engine';

/** Asks for the game's type faces before the first text needs them. */
export function loadFonts(): void {
  // Any letter brings the file with all characters of the game's own texts; the title face comes in many small ones.
  void fonts.preload('A');
  for (const face of document.fonts) if (face.family.includes('Smiley')) face.load().catch(() => {});
}
