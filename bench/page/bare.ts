/*
 * Sets up a plain PixiJS renderer for callers that bring their own size, and times a bare start
 * that loads pictures as sprites and renders them once.
 */
import 'pixi.js/filters';
import 'pixi.js/text';
import { Container, ImageSource, Sprite, Texture, WebGLRenderer, type WebGLOptions } from 'pixi.js';

export async function bareRenderer(options: Partial<WebGLOptions>): Promise<WebGLRenderer> {
  const renderer = new WebGLRenderer();
  // With skipExtensionImports the renderer fetches no extensions by itself, so the two imports for
  // side effects above register filters and text. The caller's options come last and win.
  await renderer.init({ background: '#04101a', antialias: false, skipExtensionImports: true, ...options });
  return renderer;
}

async function loadSprite(address: string): Promise<Sprite> {
  const resource = await createImageBitmap(await (await fetch(address)).blob());
  return new Sprite(new Texture({ source: new ImageSource({ resource, autoGenerateMipmaps: true }) }));
}

/** The least that a start is: a renderer, the pictures and a first frame. Returns the page's age by then. */
export async function startBare(pictures: string[]): Promise<number> {
  const [renderer, children] = await Promise.all([
    bareRenderer({ width: innerWidth, height: innerHeight }),
    Promise.all(pictures.map(loadSprite)),
  ]);
  document.body.append(renderer.canvas);
  await new Promise(requestAnimationFrame);
  renderer.render(new Container({ children }));
  return performance.now();
}
