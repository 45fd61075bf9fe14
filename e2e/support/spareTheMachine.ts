/**
 * Runs in the page before the game, and leaves out what a test does not wait for: unpacking a hundred sounds that nobody
 * hears, and preparing the next screens.
 */
export function spareTheMachine(): void {
  let silence: AudioBuffer | undefined;
  BaseAudioContext.prototype.decodeAudioData = async function () {
    return (silence ??= this.createBuffer(1, this.sampleRate, this.sampleRate));
  };
  window.requestIdleCallback = () => 0;
}
