import { Animation, ease, Prefab, Solid, trackClip } from '@/engine';
import { REWARD_BOX_WIDTH } from '@/ui/goods/RewardPopup';
import { palette, Popup } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';

// prettier-ignore
const OPENING = trackClip('open', [
  { property: 'opacity', keys: [[0, 0], [0.12, 255]] },
  { target: 'Edge', property: 'width', keys: [[0, 0], [0.5, REWARD_BOX_WIDTH]], easing: ease.cubicOut },
]);

/** The ground of a reward popup: it fills its host, and a light runs along its upper edge. */
export default new Prefab(UIEffect.RewardGround, () =>
  (
    <Popup fill>
      <Solid name="Edge" color={palette.warm} width={0} top={0} height={3} />
    </Popup>
  ).addComponent(Animation, { clips: [OPENING] }),
);
