import { Animation, call, delay, director, tween, type Node, type Prefab, type Unsubscribe } from '@/engine';
import { log } from '@/runtime/log';
import { ResCache } from '@/runtime/ResCache';

/** The scan that plays before a piece is identified. It keeps its own time, so the screen may close meanwhile. */
export class IdentifyEffect {
  private prefab: Prefab | null = null;
  private readonly scans = new Map<number, Unsubscribe>();

  load(): void {
    if (this.prefab) return;
    ResCache.LoadPrefab('./Prefabs/UIEffect/beibao_jiexi', (error, prefab) => {
      if (error) log.error(error);
      this.prefab ??= prefab ?? null;
    });
  }

  /** Goes on at once where nothing can be played. A piece that is being scanned is not taken a second time. */
  play(host: Node | null, equipUuid: number, onScanned: () => void): void {
    if (this.scans.has(equipUuid)) return;
    if (!host || !this.prefab) return onScanned();
    const { node } = this.prefab.instantiate();
    const animation = node.requireComponent(Animation);
    host.addChild(node);
    animation.play();
    const finish = () => {
      this.scans.delete(equipUuid);
      node.destroy();
      onScanned();
    };
    const seconds = (animation.clips[0]?.duration ?? 0) / animation.speed;
    this.scans.set(equipUuid, tween(director.root, delay(seconds), call(finish)));
  }

  cancel(): void {
    for (const stop of this.scans.values()) stop();
  }
}
