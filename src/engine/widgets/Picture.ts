import { Texture, type NineSliceSprite, type Sprite, type TextureSource } from 'pixi.js';
import { assets, loadFrame } from '../assets/assets';
import { pictureMemory, type Viewer } from '../assets/pictureMemory';
import { Component } from '../core/Component';
import type { Size } from '../core/geometry';

interface Source {
  frame: string;
  picture: string;
}

const NO_SOURCE: Source = { frame: '', picture: '' };

/** What sprites and nine-slices share. The latest of `frame`, `picture` and `texture` wins, whichever arrives last. */
export abstract class Picture extends Component implements Viewer {
  protected abstract readonly drawing: Sprite | NineSliceSprite;
  private shown: Texture | null = null;
  private wanted = NO_SOURCE;
  private viewed: TextureSource | null = null;
  private cameEmpty = false;
  private tint = '#ffffff';

  /** Fits the drawing to the node's box. */
  protected abstract place(texture: Texture): void;

  protected override onAttach(): void {
    this.drawing.visible = false;
    this.node.addDrawing(this.drawing);
    this.node.on('resize', () => this.refit());
  }

  /** What was lost while the server was away comes when its screen is back in view. */
  protected override onEnable(): void {
    if (this.cameEmpty) this.load(this.wanted);
    this.view(this.shown?.source ?? null);
  }

  protected override onDisable(): void {
    this.view(null);
  }

  onPixelsBack(): void {
    this.drawing.visible = true;
  }

  /** A frame of an atlas, such as "Kit/plate". An empty or unknown name draws nothing. */
  get frame(): string {
    return this.wanted.frame;
  }

  set frame(frame: string) {
    if (frame === '' || frame !== this.frame || !this.shown) this.load({ frame, picture: '' });
  }

  /** The path of a picture of its own, such as "Places/login". */
  get picture(): string {
    return this.wanted.picture;
  }

  set picture(picture: string) {
    if (picture === '' || picture !== this.picture || !this.shown) this.load({ frame: '', picture });
  }

  get texture(): Texture | null {
    return this.shown;
  }

  set texture(texture: Texture | null) {
    this.wanted = NO_SOURCE;
    this.cameEmpty = false;
    this.display(texture);
  }

  /** Multiplies the picture's colours. */
  get color(): string {
    return this.tint;
  }

  set color(color: string) {
    this.drawing.tint = this.tint = color;
  }

  get blend(): 'normal' | 'add' {
    return this.drawing.blendMode === 'add' ? 'add' : 'normal';
  }

  set blend(blend: 'normal' | 'add') {
    this.drawing.blendMode = blend;
  }

  /** The size that the node takes on the axes that were given none. */
  protected naturalSize(texture: Texture): Size {
    return texture;
  }

  protected refit(): void {
    if (!this.shown) return;
    const { width, height } = this.naturalSize(this.shown);
    this.node.fitContent(width, height);
    this.place(this.shown);
  }

  private load(source: Source): void {
    this.texture = null;
    this.wanted = source;
    const deliver = (texture: Texture | null) => {
      if (this.wanted !== source || !this.isValid) return;
      this.cameEmpty = texture === null;
      this.display(texture);
    };
    if (source.frame) loadFrame(source.frame, deliver);
    else if (source.picture) assets.picture.load(source.picture, (_error, texture) => deliver(texture ?? null));
  }

  private display(texture: Texture | null): void {
    if (texture === this.shown) return;
    this.shown = texture;
    this.drawing.texture = texture ?? Texture.EMPTY;
    this.view(this.isRunning ? (texture?.source ?? null) : null);
    this.refit();
  }

  private view(source: TextureSource | null): void {
    pictureMemory.turn(this, this.viewed, source);
    this.viewed = source;
    this.drawing.visible = this.shown !== null && !pictureMemory.isAway(this.shown.source);
  }
}
