import { SoundManager } from '@/runtime/sound/SoundManager';
import type { Outcome } from './outcomes';

/** A fanfare is a piece of its own, in another key: the scene's music gives way to it. */
export function playFanfare({ sound }: Outcome): void {
  SoundManager.stopSceneMusic();
  SoundManager.playEffectByID(sound);
}
