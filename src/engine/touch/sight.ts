import type { Node } from '../core/Node';
import { TextView } from '../text/TextView';

/** What lies under a finger, topmost first, as far as it tells the player what a tap there will do. */
export type Sight = readonly { node: Node; dataId: number | null; streak: string; words: string }[];

function wordsOn(node: Node): string {
  if (!node.active || !node.visible) return '';
  return [node.getComponent(TextView)?.plainText ?? '', ...node.children.map(wordsOn)].filter(Boolean).join(' ');
}

/** The keys of a row act on what the row shows. */
const recordOf = (node: Node) => node.lineage.find(({ dataId }) => dataId !== null)?.dataId ?? null;

export const sightOf = (nodes: readonly Node[]): Sight =>
  nodes.map((node) => ({ node, dataId: recordOf(node), streak: node.streak, words: wordsOn(node) }));

const withoutFigures = (words: string) => words.replaceAll(/\d/g, '');

/** `exactly` tells different numbers apart too: a price, but also a clock that runs. */
export function isAlike(sight: Sight, other: Sight, exactly: boolean): boolean {
  const isSame = (words: string, others = '') =>
    exactly ? words === others : withoutFigures(words) === withoutFigures(others);
  return (
    sight.length === other.length &&
    sight.every(({ node, dataId, streak, words }, index) => {
      const before = other[index];
      if (streak) return streak === before?.streak;
      return node === before?.node && dataId === before.dataId && isSame(words, before.words);
    })
  );
}
