import { Animation, ease, Prefab, trackClip } from '@/engine';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { caption } from '@/runtime/text';
import { EventTitle, HEAVY_OUTLINE } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';

// prettier-ignore
const LANDING = trackClip('land', [
  { property: 'scale', keys: [[0, 1.5], [0.26, 1]], easing: ease.cubicOut },
  { property: 'opacity', keys: [[0, 0], [0.16, 255]] },
]);

/** The title of a reward popup. */
export default new Prefab(UIEffect.RewardTitle, () =>
  (<EventTitle text={caption(BackpackText.RewardTitle)} outline={HEAVY_OUTLINE} />).addComponent(Animation, {
    clips: [LANDING],
  }),
);
