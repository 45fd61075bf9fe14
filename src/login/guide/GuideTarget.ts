import { touches, type Node } from '@/engine';
import { UIManager } from '@/ui/UIManager';

const fits = (clue: string) => {
  const [name, id] = clue.split('#');
  return (node: Node) =>
    node.name === name && node.activeInHierarchy && (id === undefined || node.dataId === Number(id));
};

/** What a step points at: "WarRoomPanel/WarRoomMapItem#101". It may come late, and be made anew. */
export class GuideTarget {
  private readonly clues: ReturnType<typeof fits>[];
  private found: Node | null = null;

  constructor(path: string) {
    this.clues = path.split('/').map(fits);
  }

  /** The shown node to which the names lead, each within the one before. */
  get node(): Node | null {
    if (!this.found || !this.clues.at(-1)?.(this.found)) {
      const { node: panels } = UIManager.uiPanelManager;
      this.found = this.clues.reduce<Node | null>((within, clue) => within?.find(clue) ?? null, panels);
    }
    return this.found;
  }

  /** Whether a finger would reach it, were it not for the guide. */
  get isOpen(): boolean {
    return this.node !== null && touches.reaches(this.node, UIManager.uiPanelManager.node);
  }
}
