import { Animation, Prefab, Solid, Sprite, type Node } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { log } from '@/runtime/log';
import { palette } from '@/ui/kit';

/** Needs no asset. */
const plainFigure = new Prefab('PlainFigure', () => {
  const figure = (
    <node>
      <node name="shadowParent" />
      <Solid color={palette.muted} width={16} height={26} y={13} />
      <Solid color={palette.soft} width={10} height={10} y={33} />
    </node>
  );
  return figure.addComponent(Animation);
});

/** A plain figure stands in where the model's own cannot be had. */
export function loadFigure(model: string, onLoaded?: (prefab: Prefab) => void): void {
  ResCache.LoadPrefab(`./Prefabs/ActionPrefab/${model}`, (error, prefab) => {
    if (error) log.warn(error.message);
    onLoaded?.(prefab ?? plainFigure);
  });
}

/** The dark under a figure's feet: the more figures make a unit, the smaller. */
export function addFootShadow(figure: Node, scale: number): void {
  (figure.find('shadowParent') ?? figure).addChild(<Sprite frame="Kit/shadow" width={130} height={44} scale={scale} />);
}

/** Stays where a unit has fallen. */
export const scorchedGround = (): Node => (
  <Sprite name="scorch" picture="Atlas/BigTextures/Battle/scorch" width={210} height={126} opacity={170} />
);

/** The speed of a figure's resting clip, so that a unit's figures don't breathe in step. */
export const restingPaceOf = (index: number): number => 0.85 + ((index * 3) % 7) / 20;
