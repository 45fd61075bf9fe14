import { Animation, ease, Prefab, Solid, trackClip } from '@/engine';
import { palette, Popup } from '@/ui/kit';

const easing = ease.cubicOut;

// prettier-ignore
const OPENING = trackClip('open', [
  { property: 'scaleY', keys: [[0, 0.05], [0.22, 1]], easing },
  { property: 'opacity', keys: [[0, 0], [0.12, 255]] },
  { target: 'Edge', property: 'scaleX', keys: [[0, 0], [0.5, 1]], easing },
]);

/** The ground of a reward popup: it fills its host, and opens from a line. */
export default new Prefab('gongxihuode_huodekuang', () =>
  (
    <Popup fill>
      <Solid name="Edge" color={palette.warm} left={0} right={0} top={0} height={3} />
    </Popup>
  ).addComponent(Animation, { clips: [OPENING] }),
);
