import { CampColoured } from '@/battle/effect/CampColoured';
import { JointComponent } from '@/battle/effect/JointComponent';
import { assets, Node, Prefab, sheetAnimation } from '@/engine';

/** Each of the two damage smokes serves its three levels by size. */
const SMOKE = /^Eff_(Organism|Machine)DamageBuff(\d)$/;

function artOf(name: string): { sheetName: string; size: number } {
  const [, life, level] = SMOKE.exec(name) ?? [];
  return life
    ? { sheetName: `${life.toLowerCase()}Smoke`, size: 0.5 + 0.3 * Number(level) }
    : { sheetName: name, size: 1 };
}

/** An effect of `Sheets/effects/`. A sheet that has a head makes a chain. */
export default async function effectPrefab(name: string): Promise<Prefab> {
  const { sheetName, size } = artOf(name);
  const sheet = await assets.sheet.fetch(`Sheets/effects/${sheetName}`);
  if (sheet.animations[`${name}_head`])
    return new Prefab(name, () => new Node().addComponent(JointComponent, { sheet }));
  return new Prefab(name, () => {
    const animation = sheetAnimation(sheet);
    const { node } = animation;
    // With both sides given, a beam keeps its thickness when it is stretched.
    node.setSize(node.width * size, node.height * size);
    if (sheet.meta.tinted) node.addComponent(CampColoured);
    return animation;
  });
}
