import type { Sound, Speaker, Voice } from '../platform';
import { BufferVoice } from './BufferVoice';
import { fetchFile } from './fetchFile';
import { Tracks } from './Tracks';

/** Whoever waits for the end of a track that cannot be had tries again then. */
const MISSING_TRACK_MS = 5000;
/** How long the context may take to wake at the first touch, whose own effects wait for it. */
const WAKING_MS = 500;

/**
 * Sound in a browser: it wakes at the first touch and is silent while the page is hidden. Music is decoded like the
 * effects, not streamed: a phone streams it past the volume and past its own switch for silence.
 */
export class WebSpeaker implements Speaker {
  private readonly context = new AudioContext();
  private readonly musicGain = this.context.createGain();
  private readonly effectGain = this.context.createGain();
  private readonly tracks = new Tracks(this.context);
  private track: BufferVoice | null = null;
  private musicPaused = false;
  private firstTouch = -Infinity;

  constructor() {
    for (const gain of [this.musicGain, this.effectGain]) gain.connect(this.context.destination);
    for (const event of ['pointerup', 'touchend', 'keydown', 'visibilitychange'])
      document.addEventListener(event, () => this.sync());
    // Before the game hears of it, and plays its click.
    const options = { capture: true, once: true };
    document.addEventListener('pointerup', () => (this.firstTouch = performance.now()), options);
  }

  async loadEffect(file: string): Promise<Sound> {
    // They come by the hundred at the start, and must not keep a screen's own requests waiting.
    const response = await fetchFile(file, 'low');
    const buffer = await this.context.decodeAudioData(await response.arrayBuffer());
    return { play: (loop, onEnd) => this.playEffect(buffer, loop, onEnd) };
  }

  playMusic(file: string, loop: boolean, onEnd: () => void): Voice {
    let isStopped = false;
    const stop = () => {
      isStopped = true;
      this.track?.stop();
      this.track = null;
    };
    const loading = this.tracks.load(file, () => !isStopped);
    loading.then(
      (buffer) => {
        if (isStopped || !buffer) return;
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

  private playEffect(buffer: AudioBuffer, loop: boolean, onEnd: () => void): Voice {
    const isWaking = performance.now() - this.firstTouch < WAKING_MS;
    // A context that sleeps, as during a call, would save its effects up and play them all at once on waking.
    if (!loop && !isWaking && this.context.state !== 'running') {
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
