import { ExtensionType, glUploadImageResource, type GlTexture, type TextureSource } from 'pixi.js';

const { userAgent = '' } = globalThis.navigator ?? {};

/**
 * Browsers hand over a little less than a megabyte at once. For more, the page waits until the card has taken the rest.
 * Only Firefox takes any picture at once, and would copy all of it for each strip.
 */
export const STRIP_BYTES = userAgent.includes('Firefox') ? Infinity : 900_000;

/** Sends the next rows of a picture to the bound texture, and returns how many. */
export function sendStrip(gl: WebGL2RenderingContext, texture: GlTexture, source: TextureSource, from: number): number {
  const { pixelWidth: width, pixelHeight: height } = source;
  const rows = Math.min(Math.ceil(STRIP_BYTES / width / 4), height - from);
  gl.pixelStorei(gl.UNPACK_SKIP_ROWS, from);
  gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, from, width, rows, texture.format, texture.type, source.resource);
  gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
  return rows;
}

/** For PixiJS, which sends what a frame shows before it is there: all of it with that frame, but in strips. */
export const stripUploader = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'strips' },
  id: 'strips',
  upload(source: TextureSource, texture: GlTexture, gl: WebGL2RenderingContext, webGLVersion: number): void {
    // WebGL 1, all that some older phones have, takes a picture only whole.
    if (webGLVersion === 1) return glUploadImageResource.upload(source, texture, gl, webGLVersion);
    const { pixelWidth: width, pixelHeight: height } = source;
    gl.texImage2D(gl.TEXTURE_2D, 0, texture.internalFormat, width, height, 0, texture.format, texture.type, null);
    for (let rows = 0; rows < height;) rows += sendStrip(gl, texture, source, rows);
    Object.assign(texture, { width, height });
  },
};

/** Strips take Chromium a fraction of the time that a whole picture does. WebKit is faster with the whole. */
export const uploadMethodId = userAgent.includes('Chrome') ? stripUploader.id : 'image';
