import { platform, type Sound, type Voice } from './platform';

/** Plays effects and one track of music. Each play has an id; `onEnd` follows a natural end only. */
class AudioEngine {
  private lastId = 0;
  private readonly effects = new Map<number, Voice>();
  private music: { id: number; voice: Voice } | null = null;
  private readonly volumes = { music: 1, effects: 1 };

  playEffect(sound: Sound, loop = false, onEnd?: (id: number) => void): number {
    const id = ++this.lastId;
    const voice = sound.play(loop, () => this.effects.delete(id) && onEnd?.(id));
    this.effects.set(id, voice);
    return id;
  }

  /** A track is fetched when it is played. */
  playMusic(path: string, loop = true, onEnd?: (id: number) => void): number {
    this.stopMusic();
    const id = ++this.lastId;
    const voice = platform().speaker.playMusic(`${path}.webm`, loop, () => {
      if (this.music?.id !== id) return;
      this.music = null;
      onEnd?.(id);
    });
    this.music = { id, voice };
    return id;
  }

  stop(id: number): void {
    if (this.music?.id === id) this.stopMusic();
    this.effects.get(id)?.stop();
    this.effects.delete(id);
  }

  setEffectPaused(id: number, paused: boolean): void {
    this.effects.get(id)?.setPaused?.(paused);
  }

  stopEffects(): void {
    for (const id of this.effects.keys()) this.stop(id);
  }

  stopMusic(): void {
    this.music?.voice.stop();
    this.music = null;
  }

  stopAll(): void {
    this.stopEffects();
    this.stopMusic();
  }

  pauseMusic(): void {
    platform().speaker.setMusicPaused(true);
  }

  resumeMusic(): void {
    platform().speaker.setMusicPaused(false);
  }

  /** 0 to 1. */
  setVolume(channel: 'music' | 'effects', volume: number): void {
    this.volumes[channel] = volume;
    platform().speaker.setVolumes(this.volumes.music, this.volumes.effects);
  }
}

export const audio = new AudioEngine();
