import type { Sound, Speaker, Voice } from '../platform';
import { fetchFile } from './fetchFile';

/** Sound in a browser: it wakes at the first touch, streams its music and is silent while the page is hidden. */
export class WebSpeaker implements Speaker {
  private readonly context = new AudioContext();
  private readonly musicGain = this.context.createGain();
  private readonly effectGain = this.context.createGain();
  // One element for all tracks: once a touch has let it play, it may play on its own.
  private readonly player = new Audio();
  private hasTrack = false;
  private musicPaused = false;

  constructor() {
    // Phones ignore an element's own volume.
    this.context.createMediaElementSource(this.player).connect(this.musicGain).connect(this.context.destination);
    this.effectGain.connect(this.context.destination);
    for (const event of ['pointerup', 'touchend', 'keydown', 'visibilitychange'])
      document.addEventListener(event, () => this.sync());
  }

  async loadEffect(file: string): Promise<Sound> {
    // They come by the hundred at the start, and must not keep a screen's own requests waiting.
    const response = await fetchFile(file, 'low');
    const buffer = await this.context.decodeAudioData(await response.arrayBuffer());
    return { play: (loop, onEnd) => this.playBuffer(buffer, loop, onEnd) };
  }

  playMusic(file: string, loop: boolean, onEnd: () => void): Voice {
    const ended = () => {
      this.hasTrack = false;
      onEnd();
    };
    // A track that cannot be had counts as played, so that whoever waits for its end tries again.
    Object.assign(this.player, { src: import.meta.env.BASE_URL + file, loop, onended: ended, onerror: ended });
    this.hasTrack = true;
    this.setMusicPaused(false);
    return {
      stop: () => {
        this.hasTrack = false;
        this.sync();
      },
    };
  }

  setMusicPaused(paused: boolean): void {
    this.musicPaused = paused;
    this.sync();
  }

  setVolumes(music: number, effects: number): void {
    this.musicGain.gain.value = music;
    this.effectGain.gain.value = effects;
  }

  private playBuffer(buffer: AudioBuffer, loop: boolean, onEnd: () => void): Voice {
    // A sleeping context would save its effects up and play them all at once on waking.
    if (!loop && (document.hidden || navigator.userActivation?.hasBeenActive === false)) {
      const timer = setTimeout(onEnd, buffer.duration * 1000);
      return { stop: () => clearTimeout(timer) };
    }
    const source = new AudioBufferSourceNode(this.context, { buffer, loop });
    source.onended = onEnd;
    source.connect(this.effectGain);
    source.start();
    return {
      stop: () => {
        source.onended = null;
        source.stop();
      },
      setPaused: (paused) => (source.playbackRate.value = paused ? 0 : 1),
    };
  }

  private sync(): void {
    // The browser refuses until the first touch, which comes back here.
    const refused = () => {};
    (document.hidden ? this.context.suspend() : this.context.resume()).catch(refused);
    if (this.hasTrack && !this.musicPaused && !document.hidden) this.player.play().catch(refused);
    else this.player.pause();
  }
}
