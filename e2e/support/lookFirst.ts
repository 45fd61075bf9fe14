/** Runs in the page: its player takes a second to look before each touch, and the test need not wait for it. */
export function lookFirst(): void {
  let lead = 0;
  const now = performance.now.bind(performance);
  performance.now = () => now() + lead;
  for (const type of ['pointerdown', 'pointerup']) {
    const stamp = (event: Event) => {
      if (type === 'pointerdown') lead += 1000;
      Object.defineProperty(event, 'timeStamp', { value: event.timeStamp + lead });
    };
    addEventListener(type, stamp, true);
  }
}
