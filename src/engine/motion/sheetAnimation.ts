import type { Sheet } from '../assets/Sheet';
import { Node } from '../core/Node';
import { Sprite } from '../widgets/Sprite';
import { Animation } from './Animation';
import { frameClip } from './Clip';

const LOOPING_CLIPS = ['stand', 'walk'];
const DEFAULT_RATE = 24;

/** A node with all clips of a frame sheet. It shows the first frame of its resting clip and plays nothing yet. */
export function sheetAnimation({ animations, meta }: Sheet): Animation {
  const node = new Node();
  const sprite = node.addComponent(Sprite, { blend: meta.blendMode === 'add' ? 'add' : 'normal' });
  const clips = Object.entries(animations).map(([name, frames]) => {
    const kind = name.slice(name.lastIndexOf('_') + 1);
    const loop = meta.loops ?? LOOPING_CLIPS.includes(kind);
    return frameClip(name, sprite, frames, meta.frameRates?.[kind] ?? DEFAULT_RATE, loop);
  });
  (clips.find((clip) => clip.loop) ?? clips[0])?.sample(0, node);
  const anchor = sprite.texture?.defaultAnchor;
  if (anchor) node.setAnchor(anchor.x, 1 - anchor.y);
  return node.addComponent(Animation, { clips });
}
