import type { GlTexture, TextureSource, WebGLRenderer } from 'pixi.js';
import { pictureMemory } from '../assets/pictureMemory';
import { whenIdle, type Idle } from './whenIdle';

/** Browsers hand over a little less than a megabyte at once. For more, the page waits until the card has taken the rest. */
const STRIP_BYTES = 900_000;
/** An idle moment shorter than this is left alone. */
const STRIP_MS = 4;

/**
 * Brings pictures to the graphics card before anything shows them. Each idle moment sends one strip, so that none waits
 * for the one before it. A picture that is wanted earlier goes whole, with the frame that shows it.
 */
export class UploadAhead {
  private readonly waiting = new Set<TextureSource>();
  /** Of the first that waits, with the rows that it has. */
  private texture?: GlTexture;
  private rows = 0;

  constructor(private readonly renderer: WebGLRenderer) {
    pictureMemory.arrived.add((source) => {
      if (this.waiting.add(source).size === 1) whenIdle(this.work);
    });
  }

  /** Before each frame: nothing may be shown that is only half there. */
  completeShown(): void {
    const [source] = this.waiting;
    if (!source || this.rows === 0 || !pictureMemory.isShown(source)) return;
    source.update();
    this.end(source);
  }

  private readonly work = (idle: Idle): void => {
    for (const source of this.waiting) {
      if (this.isNeeded(source)) {
        if (idle.timeRemaining() > STRIP_MS) this.sendStrip(source);
        break;
      }
      this.end(source);
    }
    if (this.waiting.size > 0) whenIdle(this.work);
  };

  private end(source: TextureSource): void {
    this.waiting.delete(source);
    this.rows = 0;
  }

  private isNeeded(source: TextureSource): boolean {
    if (pictureMemory.isShown(source) || pictureMemory.isAway(source)) return false;
    return this.textureOf(source).width !== source.pixelWidth;
  }

  private sendStrip(source: TextureSource): void {
    const texture = this.textureOf(source);
    const { pixelWidth: width, pixelHeight: height } = source;
    // After a lost context there is a new one.
    if (texture !== this.texture) this.rows = 0;
    this.texture = texture;

    const { gl } = this.renderer;
    const bound = gl.getParameter(gl.TEXTURE_BINDING_2D);
    const rows = Math.min(Math.ceil(STRIP_BYTES / width / 4), height - this.rows);
    gl.bindTexture(gl.TEXTURE_2D, texture.texture);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, this.rows);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, this.rows, width, rows, texture.format, texture.type, source.resource);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    this.rows += rows;
    if (this.rows === height) {
      gl.generateMipmap(gl.TEXTURE_2D);
      Object.assign(texture, { width, height });
      this.end(source);
    }
    gl.bindTexture(gl.TEXTURE_2D, bound);
  }

  private textureOf(source: TextureSource): GlTexture {
    const { uploadMethodId } = source;
    // PixiJS leaves a texture empty when it knows no way to fill it.
    source.uploadMethodId = 'strips';
    const texture = this.renderer.texture.getGlSource(source);
    source.uploadMethodId = uploadMethodId;
    return texture;
  }
}
