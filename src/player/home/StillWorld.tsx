import { prefab, Sprite } from '@/engine';
import { WorldView } from '@/ui/home/HomePlaces';
import { Backdrop, Night } from '@/ui/kit';

// prettier-ignore
const SIGHTS: readonly [picture: string, x: number, y: number, size: number][] = [
  ['fortress-human', -250, 10, 320],
  ['fortress-moon', 70, 170, 170],
  ['fortress-infested', 400, 60, 240],
  ['post-human', 10, -70, 150],
  ['post-infested', 220, -130, 130],
  ['lode-alloy', -450, -110, 110],
  ['lode-energy', -110, 205, 90],
];

/** The world from afar, for as long as no feature brings a map. */
class StillWorld extends WorldView {
  entryPanel(): void {
    this.node.active = true;
  }

  exitPanel(): void {
    this.node.active = false;
  }

  /** A picture knows no map items. */
  scrollToTheMapItem(): void {}
}

export const stillWorldPrefab = prefab(StillWorld, () => (
  <node fill active={false}>
    <Backdrop picture="Places/map-ground" />
    <Night share={0.25} />
    {SIGHTS.map(([picture, x, y, size]) => (
      <Sprite picture={`Places/map-${picture}`} x={x} y={y} width={size} height={size} />
    ))}
  </node>
));
