import type { Sound, Speaker, Voice } from '../platform';

/** For a browser without sound. It fetches nothing; an effect is over at once, and a track plays on until it is stopped. */
export class MuteSpeaker implements Speaker {
  async loadEffect(): Promise<Sound> {
    return {
      play(loop, onEnd) {
        const timer = loop ? undefined : setTimeout(onEnd);
        return { stop: () => clearTimeout(timer) };
      },
    };
  }

  playMusic(): Voice {
    return { stop() {} };
  }

  setMusicPaused(): void {}

  setVolumes(): void {}
}
