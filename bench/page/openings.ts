import type { InspectableCanvas } from '@/engine';

/**
 * From here on, notes the milliseconds from the touch that first opens a full panel to the end of the first frame that
 * draws it. Returns them by the panel's name.
 */
export function timeOpenings(): Record<string, number> {
  const director = document.querySelector<InspectableCanvas>('canvas')?.engine?.director;
  const panels = director?.root.find('Panels');
  if (!director || !panels) throw new Error('The game has not started');
  const shown = () => panels.children.filter(({ active }) => active).map(({ name }) => name);
  const seen = new Set(shown());
  const times: Record<string, number> = {};
  let touched = 0;
  addEventListener('pointerup', ({ timeStamp }) => (touched = timeStamp), { capture: true });
  const tick = director.tick.bind(director);
  director.tick = (seconds, draw) => {
    tick(seconds, draw);
    for (const name of shown().filter((name) => !seen.has(name))) {
      seen.add(name);
      times[name] = performance.now() - touched;
    }
  };
  return times;
}
