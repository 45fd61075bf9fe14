import type { Voice } from '../platform';

/** Cut off at once, a sound would break off in mid-note. */
const FADE_SECONDS = 0.4;

/** A decoded sound while it plays. A pause ends the source and keeps the place: some browsers take a speed of 0 for 1. */
export class BufferVoice implements Voice {
  private playing: { source: AudioBufferSourceNode; volume: AudioParam } | null = null;
  private isOver = false;
  /** Where in the sound it began last, in seconds, and when. */
  private from = 0;
  private startedAt = 0;

  constructor(
    private readonly buffer: AudioBuffer,
    private readonly loop: boolean,
    private readonly output: AudioNode,
    private readonly onEnd: () => void,
  ) {
    this.setPaused(false);
  }

  stop(): void {
    this.isOver = true;
    this.fadeOut();
  }

  setPaused(paused: boolean): void {
    if (this.isOver || paused === (this.playing === null)) return;
    const { context } = this.output;
    if (paused) {
      this.from = (this.from + context.currentTime - this.startedAt) % this.buffer.duration;
      return this.fadeOut();
    }
    const source = new AudioBufferSourceNode(context, { buffer: this.buffer, loop: this.loop });
    source.onended = () => {
      this.isOver = true;
      this.onEnd();
    };
    const fader = new GainNode(context);
    source.connect(fader).connect(this.output);
    source.start(0, this.from);
    this.startedAt = context.currentTime;
    this.playing = { source, volume: fader.gain };
  }

  private fadeOut(): void {
    if (!this.playing) return;
    const { source, volume } = this.playing;
    this.playing = null;
    const now = this.output.context.currentTime;
    // Never longer than it was heard.
    const end = now + Math.min(FADE_SECONDS, now - this.startedAt);
    volume.setValueAtTime(1, now).linearRampToValueAtTime(0, end);
    source.onended = null;
    source.stop(end);
  }
}
