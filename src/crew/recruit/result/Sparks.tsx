import { Animation, component, Sprite, type Clip, type NodeProps, type Ref } from '@/engine';
import { oneTo } from '@/runtime/rules/lists';

const COUNT = 22;
const FIELD = { width: 860, height: 900 };

/** From 0 up to 1, and evenly spread over the indices, so that the sparks neither clump nor march. */
const spread = (index: number, step: number) => (index * step) % 1;

function rising(index: number): Clip {
  const [duration, lead] = [3 + 3 * spread(index, 0.414), spread(index, 0.755)];
  return {
    name: 'rise',
    duration,
    loop: true,
    sample(time, node) {
      const share = (time / duration + lead) % 1;
      node.y = (share - 0.5) * FIELD.height;
      node.opacity = 255 * Math.sin(Math.PI * share);
    },
  };
}

/** Motes of light that rise without end. `sparkRef` gets each of them, to give it its colour. */
export const Sparks = ({ sparkRef, ...props }: NodeProps & { sparkRef: Ref<Sprite>['ref'] }) => (
  <node {...props}>
    {oneTo(COUNT).map((index) => (
      <Sprite
        ref={sparkRef}
        frame="Lights/spark"
        x={(spread(index, 0.618) - 0.5) * FIELD.width}
        width={20 + 36 * spread(index, 0.322)}
        blend="add"
        with={component(Animation, { clips: [rising(index)], playOnLoad: true })}
      />
    ))}
  </node>
);
