import type { Voice } from '../platform';

/** A decoded sound while it plays. A pause ends the source and keeps the place: some browsers take a speed of 0 for 1. */
export class BufferVoice implements Voice {
  private source: AudioBufferSourceNode | null = null;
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
    this.silence();
  }

  setPaused(paused: boolean): void {
    if (this.isOver || paused === (this.source === null)) return;
    const { context } = this.output;
    if (paused) {
      this.from = (this.from + context.currentTime - this.startedAt) % this.buffer.duration;
      return this.silence();
    }
    this.source = new AudioBufferSourceNode(context, { buffer: this.buffer, loop: this.loop });
    this.source.onended = () => {
      this.isOver = true;
      this.onEnd();
    };
    this.source.connect(this.output);
    this.source.start(0, this.from);
    this.startedAt = context.currentTime;
  }

  private silence(): void {
    if (!this.source) return;
    this.source.onended = null;
    this.source.stop();
    this.source = null;
  }
}
