import { Component } from '../core/Component';
import { scheduler } from '../core/scheduler';
import { Signal } from '../core/Signal';
import { TIME_TOLERANCE } from '../core/Timer';
import type { Clip } from './Clip';

interface Playing {
  clip: Clip;
  time: number;
  startedInFrame: number;
  onFinished?: () => void;
}

/** Plays named clips, one at a time. It rests while its node is inactive and goes on afterwards. */
export class Animation extends Component {
  clips: readonly Clip[] = [];
  speed = 1;
  /** Starts the first clip on load. */
  playOnLoad = false;
  /** A clip that does not loop has reached its end. */
  readonly finished = new Signal<[clipName: string]>();
  private playing: Playing | null = null;

  get currentClip(): string | null {
    return this.playing?.clip.name ?? null;
  }

  clip(name: string): Clip | null {
    return this.clips.find((clip) => clip.name === name) ?? null;
  }

  /**
   * Plays a clip from its start, by default the first. An unknown clip finishes in the next frame, so that nobody
   * waits for ever. A clip that is stopped or replaced does not finish.
   */
  play(name = this.clips[0]?.name ?? '', onFinished?: () => void): void {
    const clip = this.clip(name) ?? { name, duration: 0, loop: false, sample: () => {} };
    this.playing = { clip, time: 0, startedInFrame: scheduler.frame, onFinished };
    clip.sample(0, this.node);
  }

  stop(): void {
    this.playing = null;
  }

  protected override onLoad(): void {
    if (this.playOnLoad && !this.playing) this.play();
  }

  override update(dt: number): void {
    const { playing } = this;
    if (!playing || playing.startedInFrame === scheduler.frame) return;
    const { clip } = playing;
    playing.time += dt * this.speed;
    if (clip.loop) return clip.sample(playing.time % clip.duration || 0, this.node);
    if (playing.time + TIME_TOLERANCE < clip.duration) return clip.sample(playing.time, this.node);
    this.playing = null;
    clip.sample(clip.duration, this.node);
    playing.onFinished?.();
    this.finished.emit(clip.name);
  }
}
