declare global {
  interface Window {
    /** The milliseconds by which the page's clock is ahead. */
    lead: number;
  }
}

/** Runs in the page: its player takes a second to look before each touch, and the test need not wait for it. */
export function lookFirst(): void {
  window.lead = 0;
  const now = performance.now.bind(performance);
  performance.now = () => now() + window.lead;
  for (const type of ['pointerdown', 'pointerup']) {
    const stamp = (event: Event) => {
      if (type === 'pointerdown') window.lead += 1000;
      Object.defineProperty(event, 'timeStamp', { value: event.timeStamp + window.lead });
    };
    addEventListener(type, stamp, true);
  }
}
