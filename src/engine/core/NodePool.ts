import type { Node } from './Node';

/** A stack of detached nodes that wait to be used again. */
export class NodePool {
  private readonly nodes: Node[] = [];

  put(node: Node): void {
    node.removeFromParent();
    if (node.isValid && !this.nodes.includes(node)) this.nodes.push(node);
  }

  take(): Node | null {
    return this.nodes.pop() ?? null;
  }

  clear(): void {
    for (const node of this.nodes.splice(0)) node.destroy();
  }
}
