import { expect, test } from 'vitest';
import { assets, director, Node } from '@/engine';
import { startHeadless } from '@/engine/headless';
import { JointComponent } from './JointComponent';

test('a chain covers its length without gaps, and keeps the links that a shorter one does not need', async () => {
  startHeadless();
  const sheet = await assets.sheet.fetch('Sheets/effects/chainBeam');
  const chain = director.root.addChild(new Node()).addComponent(JointComponent, { sheet });
  const linksOver = (length: number) => {
    chain.refreshJoint(length);
    const links = chain.node.children.filter((link) => link.active).sort((a, b) => a.x - b.x);
    return links.map((link) => [link.x, link.width]);
  };
  // prettier-ignore
  expect(linksOver(250)).toEqual([[0, 70], [70, 60], [130, 60], [190, 60]]);
  // prettier-ignore
  expect(linksOver(100)).toEqual([[0, 40], [40, 60]]);
  expect(linksOver(200)).toHaveLength(3);
  expect(chain.node.children).toHaveLength(4);
});
