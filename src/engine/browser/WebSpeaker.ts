import type { Sound, Speaker, Voice } from '../platform';
import { BufferVoice } from './BufferVoice';
import { fetchFile } from './fetchFile';

/** Whoever waits for the end of a track that cannot be had tries again then. */
const MISSING_TRACK_MS = 5000;

/**
 * Sound in a browser: it wakes at the first touch and is silent while the page is hidden. Music is decoded like the
 * effects, one track at a time: a phone streams it past the volume and past its own switch for silence.
 */
export class WebSpeaker implements Speaker {
  private readonly context = new AudioContext();
  private readonly musicGain = this.context.createGain();
  private readonly effectGain = this.context.createGain();
  private track: BufferVoice | null = null;
  private musicPaused = false;

  constructor() {
    for (const gain of [this.musicGain, this.effectGain]) gain.connect(this.context.destination);
    for (const event of ['pointerup', 'touchend', 'keydown', 'visibilitychange'])
      document.addEventListener(event, () => this.sync());
  }

  async loadEffect(file: string): Promise<Sound> {
    const buffer = await this.decode(file);
    return { play: (loop, onEnd) => this.playEffect(buffer, loop, onEnd) };
  }

  playMusic(file: string, loop: boolean, onEnd: () => void): Voice {
    let isStopped = false;
    const stop = () => {
      isStopped = true;
      this.track?.stop();
      this.track = null;
    };
    this.decode(file).then(
      (buffer) => {
        if (isStopped) return;
        this.track = new BufferVoice(buffer, loop, this.musicGain, onEnd);
        this.track.setPaused(this.musicPaused);
      },
      () => setTimeout(() => isStopped || onEnd(), MISSING_TRACK_MS),
    );
    return { stop };
  }

  setMusicPaused(paused: boolean): void {
    this.musicPaused = paused;
    this.track?.setPaused(paused);
  }

  setVolumes(music: number, effects: number): void {
    this.musicGain.gain.value = music;
    this.effectGain.gain.value = effects;
  }

  private async decode(file: string): Promise<AudioBuffer> {
    // They come by the hundred at the start, and must not keep a screen's own requests waiting.
    const response = await fetchFile(file, 'low');
    return this.context.decodeAudioData(await response.arrayBuffer());
  }

  private playEffect(buffer: AudioBuffer, loop: boolean, onEnd: () => void): Voice {
    // A sleeping context would save its effects up and play them all at once on waking.
    if (!loop && (document.hidden || navigator.userActivation?.hasBeenActive === false)) {
      const timer = setTimeout(onEnd, buffer.duration * 1000);
      return { stop: () => clearTimeout(timer) };
    }
    return new BufferVoice(buffer, loop, this.effectGain, onEnd);
  }

  private sync(): void {
    // The browser refuses until the first touch, which comes back here.
    (document.hidden ? this.context.suspend() : this.context.resume()).catch(() => {});
  }
}
