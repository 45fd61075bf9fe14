import { Spritesheet, Texture, type SpritesheetData, type TextureSource } from 'pixi.js';

export type SheetData = SpritesheetData & { meta: SheetMeta };

interface SheetMeta {
  /** Frames a second, by the last word of a clip's name. */
  frameRates?: Record<string, number>;
  /** Of an effect: whether its clip starts over. */
  loops?: boolean;
  blendMode?: string;
  /** Of an effect: drawn in white, to be tinted. */
  tinted?: boolean;
}

/** Many frames in one picture: an atlas, or the clips of a figure or an effect. */
export class Sheet {
  readonly meta: SheetMeta;
  readonly animations: Readonly<Record<string, readonly Texture[]>>;
  private readonly frames: ReadonlyMap<string, Texture>;

  constructor(
    readonly source: TextureSource,
    data: SheetData,
  ) {
    const parsed = new Spritesheet(new Texture({ source }), data);
    this.frames = new Map(Object.entries(parsed.parseSync()));
    this.animations = parsed.animations;
    this.meta = data.meta;
  }

  frame(name: string): Texture | null {
    return this.frames.get(name) ?? null;
  }
}
