import { Button, centreOf, contains, liesOver, TextView, touches, type Node, type Touch } from '@/engine';
import { Key } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';

const fits = (clue: string) => {
  const [name, id] = clue.split('#');
  return (node: Node) =>
    node.name === name && node.activeInHierarchy && (id === undefined || node.dataId === Number(id));
};

/** Not scrolled out of its list, to where nobody can see or touch it. */
function isInSight(node: Node): boolean {
  const centre = centreOf(node.worldBox);
  return !node.lineage.some((above) => above.clipsTouches && !contains(above.worldBox, centre));
}

const isKey = (node: Node) => node.activeInHierarchy && node.getComponent(Button) !== null;

const isWordOrKey = (node: Node) => Boolean(node.getComponent(TextView)?.plainText ?? node.getComponent(Button));

/** The key that would get the touch, were it not for the guide. */
export function keyAt({ location }: Touch): Node | undefined {
  const keeper = touches.keeperAt(location, UIManager.uiPanelManager.node);
  return keeper && isKey(keeper) ? keeper : undefined;
}

const ANY = '/*';

/**
 * What a step points at: "WarRoomPanel/WarRoomMapItem#101", or a place in which any key will do, such as
 * "HeroDetailPanel/Spares/*". It may come late, and be made anew.
 */
export class GuideTarget {
  private readonly clues: ReturnType<typeof fits>[];
  private readonly isAny: boolean;
  private found: Node | null = null;

  constructor(path: string) {
    this.isAny = path.endsWith(ANY);
    this.clues = path.replace(ANY, '').split('/').map(fits);
  }

  /** The shown node to which the names lead, each within the one before. */
  get node(): Node | null {
    if (!this.found || !this.clues.at(-1)?.(this.found)) {
      const { node: panels } = UIManager.uiPanelManager;
      this.found = this.clues.reduce<Node | null>((within, clue) => within?.find(clue) ?? null, panels);
    }
    return this.found;
  }

  /** What can be pressed of it: a key and those that hang on it, such as a room and its name, or the one in it. */
  get keys(): Node[] {
    return this.node?.findAll(isKey) ?? [];
  }

  /** Whether the touch falls on it as a key, or on the only key in it. Of several that fit, each will do. */
  isPressedBy(touch: Touch): boolean {
    const lineage = keyAt(touch)?.lineage ?? [];
    const named = lineage.find((node) => this.clues.at(-1)?.(node));
    const isMeant = named && (this.isAny || isKey(named) || named.findAll(isKey).length === 1);
    return Boolean(isMeant) && this.clues.every((clue) => lineage.some(clue));
  }

  /** What is written on a key. */
  get words(): Node | null {
    return this.node?.getComponent(Key)?.line ?? null;
  }

  /** The words and keys around it, on the same screen. */
  get neighbours(): Node[] {
    const { node } = this;
    const screen = node?.lineage.findLast((above) => above.getComponent(UIPanelBase));
    if (!node || !screen) return [];
    const isApart = (other: Node) => !node.lineage.includes(other) && !other.lineage.includes(node);
    const ground = touches.targetsAt(centreOf(node.worldBox), screen).find((hit) => !hit.lineage.includes(node));
    const isHidden = (other: Node) =>
      ground && contains(ground.worldBox, centreOf(other.worldBox)) && liesOver(ground, other);
    return screen.findAll(
      (other) =>
        other.activeInHierarchy && isWordOrKey(other) && isApart(other) && isInSight(other) && !isHidden(other),
    );
  }

  /** In sight, and a finger would reach it, were it not for the guide. */
  get isOpen(): boolean {
    const { node } = this;
    return node !== null && isInSight(node) && !touches.isCovered(node, UIManager.uiPanelManager.node);
  }
}
