import type { Sheet } from '../assets/Sheet';
import { Node } from '../core/Node';
import { Sprite } from '../widgets/Sprite';
import { Animation } from './Animation';
import { frameClip, type Clip } from './Clip';

const LOOPING_CLIPS = ['stand', 'walk'];
const DEFAULT_RATE = 24;

/** Readies a sprite for a frame sheet, on the first frame of its resting clip, and returns all of the sheet's clips. */
export function sheetClips({ animations, meta }: Sheet, sprite: Sprite): Clip[] {
  const clips = Object.entries(animations).map(([name, frames]) => {
    const kind = name.slice(name.lastIndexOf('_') + 1);
    const loop = meta.loops ?? LOOPING_CLIPS.includes(kind);
    return frameClip(name, sprite, frames, meta.frameRates?.[kind] ?? DEFAULT_RATE, loop);
  });
  (clips.find((clip) => clip.loop) ?? clips[0])?.sample(0, sprite.node);
  const anchor = sprite.texture?.defaultAnchor;
  if (anchor) sprite.node.setAnchor(anchor.x, 1 - anchor.y);
  sprite.blend = meta.blendMode === 'add' ? 'add' : 'normal';
  return clips;
}

/** A node with all clips of a frame sheet. It shows the first frame of its resting clip and plays nothing yet. */
export function sheetAnimation(sheet: Sheet): Animation {
  const node = new Node();
  return node.addComponent(Animation, { clips: sheetClips(sheet, node.addComponent(Sprite)) });
}
