import type { InspectableCanvas } from '@/engine';

/**
 * From here on marks each touch, the end of each frame and, by its name, each full panel that the frame brought into
 * view. Those that are open now are what the player comes back to, and don't count.
 */
export function markFrames(): void {
  const director = document.querySelector<InspectableCanvas>('canvas')?.engine?.director;
  const panels = director?.root.find('Panels');
  if (!director || !panels) throw new Error('The game has not started');
  const open = panels.children.filter(({ active }) => active);
  let shown = open;
  addEventListener('pointerup', () => performance.mark('touch'), { capture: true });
  const tick = director.tick.bind(director);
  director.tick = (seconds, draw) => {
    tick(seconds, draw);
    // The time was only turned forward.
    if (!draw) return;
    const before = shown;
    shown = panels.children.filter((panel) => panel.active && !open.includes(panel));
    for (const panel of shown) if (!before.includes(panel)) performance.mark(panel.name);
    performance.mark('frame');
  };
}
