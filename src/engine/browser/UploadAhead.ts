import type { GlTexture, TextureSource, WebGLRenderer } from 'pixi.js';
import { bytesOf, pictureMemory } from '../assets/pictureMemory';
import { sendStrip, STRIP_BYTES } from './strips';
import { whenIdle, type Idle } from './whenIdle';

/** An idle moment shorter than this is left alone. */
const STEP_MS = 4;

/**
 * Brings pictures to the graphics card before anything shows them, a step in each idle moment: the room for one, then
 * its strips, then its smaller copies. So none waits for the step before it. A picture that is wanted earlier goes
 * whole, with the frame that shows it.
 */
export class UploadAhead {
  private readonly waiting = new Set<TextureSource>();
  /** Of the first that waits, once it has been begun. */
  private texture: GlTexture | null = null;
  /** Those that it has, or none before there is room for them. */
  private rows: number | null = null;

  constructor(private readonly renderer: WebGLRenderer) {
    // WebGL 1 takes no strips.
    if (renderer.context.webGLVersion === 1) return;
    pictureMemory.arrived.add((source) => {
      if (this.waiting.add(source).size === 1) whenIdle(this.work);
    });
  }

  /** Before each frame: nothing may be shown that is only half there. */
  completeShown(): void {
    const [source] = this.waiting;
    if (!source || !this.texture || !pictureMemory.isShown(source)) return;
    source.update();
    this.texture = null;
  }

  private readonly work = (idle: Idle): void => {
    for (const source of this.waiting) {
      const isShown = pictureMemory.isShown(source);
      if (pictureMemory.isAway(source) || (isShown && !this.texture)) {
        this.end(source);
        continue;
      }
      // The next frame completes what is begun and shown.
      if (!isShown && idle.timeRemaining() > STEP_MS) this.advance(source);
      break;
    }
    if (this.waiting.size > 0) whenIdle(this.work);
  };

  private end(source: TextureSource): void {
    this.waiting.delete(source);
    this.texture = null;
  }

  private advance(source: TextureSource): void {
    const texture = this.textureOf(source);
    // Something has shown it for a moment.
    if (texture.width === source.pixelWidth) return this.end(source);
    // After a lost context there is a new one.
    if (texture !== this.texture) this.rows = null;
    this.texture = texture;

    const { gl } = this.renderer;
    const bound = gl.getParameter(gl.TEXTURE_BINDING_2D);
    gl.bindTexture(gl.TEXTURE_2D, texture.texture);
    do this.takeStep(source, texture);
    while (this.texture && bytesOf(source) < STRIP_BYTES);
    gl.bindTexture(gl.TEXTURE_2D, bound);
  }

  private takeStep(source: TextureSource, texture: GlTexture): void {
    const { gl } = this.renderer;
    const { internalFormat, format, type } = texture;
    const { pixelWidth: width, pixelHeight: height } = source;
    if (this.rows === null) {
      gl.texImage2D(gl.TEXTURE_2D, 0, internalFormat, width, height, 0, format, type, null);
      this.rows = 0;
    } else if (this.rows < height) {
      this.rows += sendStrip(gl, texture, source, this.rows);
    } else {
      gl.generateMipmap(gl.TEXTURE_2D);
      Object.assign(texture, { width, height });
      this.end(source);
    }
  }

  private textureOf(source: TextureSource): GlTexture {
    const { uploadMethodId, pixelWidth, pixelHeight } = source;
    // PixiJS leaves a texture empty when it knows no way to fill it, but clears all of it, down to the smallest copy.
    Object.assign(source, { uploadMethodId: '', pixelWidth: 1, pixelHeight: 1 });
    const texture = this.renderer.texture.getGlSource(source);
    Object.assign(source, { uploadMethodId, pixelWidth, pixelHeight });
    return texture;
  }
}
