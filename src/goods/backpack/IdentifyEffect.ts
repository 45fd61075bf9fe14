import { call, delay, director, tween, type Node, type Prefab, type Unsubscribe } from '@/engine';
import { addEffect, loadEffect, UIEffect } from '@/ui/UIEffect';

/** The scan that plays before a piece is identified. It keeps its own time, so the screen may close meanwhile. */
export class IdentifyEffect {
  private prefab: Prefab | null = null;
  private readonly scans = new Map<number, Unsubscribe>();

  load(): void {
    if (!this.prefab) loadEffect(UIEffect.Identify, (prefab) => (this.prefab ??= prefab ?? null));
  }

  /** Goes on at once where nothing can be played. A piece that is being scanned is not taken a second time. */
  play(host: Node | null, equipUuid: number, onScanned: () => void): void {
    if (this.scans.has(equipUuid)) return;
    if (!host || !this.prefab) return onScanned();
    const animation = addEffect(this.prefab, host);
    animation.play();
    const finish = () => {
      this.scans.delete(equipUuid);
      animation.node.destroy();
      onScanned();
    };
    const seconds = (animation.clips[0]?.duration ?? 0) / animation.speed;
    this.scans.set(equipUuid, tween(director.root, delay(seconds), call(finish)));
  }

  cancel(): void {
    for (const stop of this.scans.values()) stop();
  }
}
