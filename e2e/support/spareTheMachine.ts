declare global {
  interface Window {
    /** Whether the page may use its idle moments. */
    hasLeisure?: boolean;
  }
}

/**
 * Runs in the page before the game, and leaves out what a test does not wait for: unpacking a hundred sounds that nobody
 * hears, and preparing the next screens.
 */
export function spareTheMachine(): void {
  let silence: AudioBuffer | undefined;
  BaseAudioContext.prototype.decodeAudioData = async function () {
    return (silence ??= this.createBuffer(1, this.sampleRate, this.sampleRate));
  };
  const whenIdle = window.requestIdleCallback;
  window.requestIdleCallback = (work, options) => (window.hasLeisure ? whenIdle(work, options) : 0);
}
