declare global {
  interface Window {
    /** Whether draw calls reach the graphics card. */
    isDrawing?: boolean;
  }
}

/**
 * Runs in the page before the game. Every frame still passes through the whole renderer, but its pixels, which a test
 * machine computes in software and nobody sees, are made for pictures only.
 */
export function drawOnRequest(): void {
  const gl = WebGL2RenderingContext.prototype;
  for (const name of ['clear', 'drawElements', 'drawArrays', 'copyTexSubImage2D', 'blitFramebuffer'] as const) {
    const apply = (call: (typeof gl)[typeof name], context: unknown, args: unknown[]) =>
      window.isDrawing && Reflect.apply(call, context, args);
    Reflect.set(gl, name, new Proxy(gl[name], { apply }));
  }
}
