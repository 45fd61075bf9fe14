/** What a frame can spare where the browser doesn't tell its idle moments. */
const SPARE_MS = 8;

export type Idle = Pick<IdleDeadline, 'timeRemaining'>;

export function whenIdle(work: (idle: Idle) => void): void {
  if ('requestIdleCallback' in globalThis) return void requestIdleCallback(work);
  // Right after a frame, when the next is furthest away.
  requestAnimationFrame(() =>
    setTimeout(() => {
      const end = performance.now() + SPARE_MS;
      work({ timeRemaining: () => Math.max(0, end - performance.now()) });
    }),
  );
}
