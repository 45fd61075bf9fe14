import { centreOf, director, Node, RichText, TextView, touches, type Markup } from '@/engine';

/** A node's name, the text written on it (whole, or matching a pattern), or the node itself. */
export type Target = string | RegExp | Node;

const isShown = (node: Node) => node.activeInHierarchy && node.lineage.every((above) => above.visible);

const textOf = (node: Node) => node.getComponent(TextView)?.plainText ?? '';

function matches(node: Node, target: Target): boolean {
  if (target instanceof Node) return node === target;
  return typeof target === 'string' ? node.name === target || textOf(node) === target : target.test(textOf(node));
}

/** The shown nodes that match, in the order of drawing. */
export const findAll = (target: Target, within = director.root): Node[] =>
  within.findAll((node) => node.activeInHierarchy && matches(node, target) && isShown(node));

/** All that can be read, in the order of drawing. */
export const shownTexts = (within = director.root): string[] => findAll(/\S/, within).map(textOf);

export const plainText = (markup: Markup): string => new Node().addComponent(RichText, { text: markup }).plainText;

/** Whether a finger on the node's middle lands on it, on something in it, or on the button that it is part of. */
export function isReachable(node: Node): boolean {
  const hits = touches.targetsAt(centreOf(node.worldBox));
  const keeper = hits.findIndex((hit) => hit.swallowTouches);
  return hits
    .slice(0, keeper < 0 ? undefined : keeper + 1)
    .some((hit) => hit.lineage.includes(node) || node.lineage.includes(hit));
}

export const describeTarget = (target: Target): string => `"${target instanceof Node ? target.name : target}"`;
