import { Animation, ease, Prefab, trackClip } from '@/engine';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { caption } from '@/runtime/text';
import { EventTitle, palette } from '@/ui/kit';

// prettier-ignore
const LANDING = trackClip('land', [
  { property: 'scale', keys: [[0, 1.5], [0.26, 1]], easing: ease.cubicOut },
  { property: 'opacity', keys: [[0, 0], [0.16, 255]] },
]);

const OUTLINE = { color: palette.night, width: 3 };

/** The title of a reward popup. */
export default new Prefab('gongxihuode_zi', () =>
  (<EventTitle text={caption(BackpackText.RewardTitle)} outline={OUTLINE} />).addComponent(Animation, {
    clips: [LANDING],
  }),
);
