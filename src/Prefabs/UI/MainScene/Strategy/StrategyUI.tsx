/*
 * Lays out a small pressable strategy widget with a sign, one line of text and a red point. It
 * starts inactive, so its class has to switch it on. The news clip does not play on load; the
 * class gets the Animation component and starts it. The clip finds its nodes by the names Flash
 * and Sign.
 */
import { Animation, component, ease, prefab, Solid, trackClip } from '@/engine';
import { caption } from '@/runtime/text';
import { StrategyText } from '@/strategy/StrategyText';
import { StrategyUI } from '@/strategy/StrategyUI';
import { Amount, palette, Pressable, RedPointView, Sign } from '@/ui/kit';

/**
 * Shared by the targets and the season-over label, which take turns in one place. The text ends at
 * 52 + 216 = 268, 8 short of the widget's width.
 */
const TEXT = { left: 52, maxWidth: 216 };

/** News lights up the ground and lets the sign leap. */
// prettier-ignore
const NEWS = trackClip('news', [
  { target: 'Flash', property: 'opacity', keys: [[0, 0], [0.15, 110], [1.4, 0]], easing: ease.cubicOut },
  { target: 'Sign', property: 'scale', keys: [[0, 1], [0.2, 1.5], [0.6, 1]], easing: ease.cubicOut },
]);

/**
 * The flash starts at opacity 0 and the clip ends there as well, with the sign back at scale 1, so
 * it leaves no trace and can be played again.
 */
export default prefab(StrategyUI, (widget) => (
  <Pressable
    width={276}
    height={84}
    active={false}
    with={component(Animation, { ref: (anim) => (widget.anim = anim), clips: [NEWS] })}
    onClick={() => widget.onBtnEventStrategy()}
  >
    <Solid name="Flash" fill color={palette.light} opacity={0} />
    <Sign name="Sign" sign="strategy" size={40} left={4} />
    <Amount
      ref={(label) => (widget.LabTargets = label)}
      tone="soft"
      bold={false}
      align="left"
      overflow="shrink"
      {...TEXT}
    />
    <Amount
      ref={({ node }) => (widget.LabEnd = node)}
      text={caption(StrategyText.SeasonOver)}
      tone="soft"
      bold={false}
      {...TEXT}
    />
    <RedPointView ref={(point) => (widget.ImgRedPoint = point)} left={28} top={-4} />
  </Pressable>
));
