import { fonts } from '@/engine';

/** On a link that is slower than this the game starts in the system's font, and changes over when its own comes. */
const LONGEST_WAIT_MS = 5000;

/** Resolves when the characters of the game's own texts are in, so that the first screen is drawn once. */
export async function loadFonts(): Promise<void> {
  // Any letter brings the file with all characters of the game's own texts; the title face comes in many small ones.
  const titleFaces = [...document.fonts].filter((face) => face.family.includes('Smiley'));
  const loaded = Promise.allSettled([fonts.preload('A'), ...titleFaces.map((face) => face.load())]);
  await Promise.race([loaded, new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT_MS))]);
}
