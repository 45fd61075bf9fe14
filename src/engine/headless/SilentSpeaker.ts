import type { Sound, Speaker, Voice } from '../platform';

interface Play {
  file: string;
  loop: boolean;
  isPlaying: boolean;
  /** Lets the sound reach its end. */
  finish(): void;
}

/** Keeps a list of what would have been heard. */
export class SilentSpeaker implements Speaker {
  readonly plays: Play[] = [];
  musicPaused = false;
  volumes = { music: 1, effects: 1 };

  constructor(private readonly locate: (file: string) => Promise<unknown>) {}

  async loadEffect(file: string): Promise<Sound> {
    await this.locate(file);
    return { play: (loop, onEnd) => this.play(file, loop, onEnd) };
  }

  playMusic(file: string, loop: boolean, onEnd: () => void): Voice {
    this.musicPaused = false;
    return this.play(file, loop, onEnd);
  }

  setMusicPaused(paused: boolean): void {
    this.musicPaused = paused;
  }

  setVolumes(music: number, effects: number): void {
    this.volumes = { music, effects };
  }

  private play(file: string, loop: boolean, onEnd: () => void): Voice {
    const stop = () => void (play.isPlaying = false);
    const finish = () => {
      if (!play.isPlaying) return;
      stop();
      onEnd();
    };
    const play: Play = { file, loop, isPlaying: true, finish };
    this.plays.push(play);
    return { stop, setPaused: (paused) => (play.isPlaying = !paused) };
  }
}
