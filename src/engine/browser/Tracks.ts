import { fetchFile } from './fetchFile';

/** Whoever looks into another room soon comes back, so the track before the latest stays too. Each takes 30 MB. */
const KEPT = 2;

/** The music's tracks, decoded. */
export class Tracks {
  /** The latest stands last. */
  private readonly kept = new Map<string, Promise<AudioBuffer>>();

  constructor(private readonly context: BaseAudioContext) {}

  /** Decodes nothing for somebody who has turned away by the time the file is here. */
  async load(file: string, isWanted: () => boolean): Promise<AudioBuffer | null> {
    let track = this.kept.get(file);
    if (!track) {
      const response = await fetchFile(file, 'low');
      const bytes = await response.arrayBuffer();
      if (!isWanted()) return null;
      track = this.context.decodeAudioData(bytes);
      track.catch(() => this.kept.delete(file));
    }
    this.kept.delete(file);
    this.kept.set(file, track);
    for (const oldest of this.kept.keys()) if (this.kept.size > KEPT) this.kept.delete(oldest);
    return track;
  }
}
