/*
 * Shows the promotion screen: a new rank badge drops into place between rays and a burst, with a
 * key to close.
 */
import { Animation, component, ease, prefab, trackClip } from '@/engine';
import { MilitaryRankLevelupPanel } from '@/rank/MilitaryRankLevelupPanel';
import { MilitaryRankText } from '@/rank/MilitaryRankText';
import { RankBadgeView } from '@/rank/RankBadge';
import { caption } from '@/runtime/text';
import { Entrance, EventTitle, Night, PrimaryButton, SheetEffect, Veil } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/**
 * Height of both effects. The badge view itself sits at 8, so the effects are centred 36 above its
 * origin.
 */
const BADGE_CENTRE = 44;

// prettier-ignore
const PINNING = trackClip('pin', [
  { property: 'scale', keys: [[0, 2], [0.36, 1]], easing: ease.cubicOut },
  { property: 'opacity', keys: [[0, 0], [0.2, 255]] },
]);

/**
 * The clip starts on load: the badge shrinks from double size in 0.36 seconds and is opaque after
 * 0.2, before it lands.
 */
export default prefab(MilitaryRankLevelupPanel, (panel) => (
  <Veil with={component(Entrance)}>
    <Night share={0.7} />
    <SheetEffect sheet="rewardRays" y={BADGE_CENTRE} scale={2.6} />
    <EventTitle text={caption(MilitaryRankText.Promoted)} y={232} />
    <RankBadgeView
      ref={(badge) => (panel.badge = badge)}
      y={8}
      with={component(Animation, { clips: [PINNING], playOnLoad: true })}
    />
    <SheetEffect sheet="badgeBurst" y={BADGE_CENTRE} scale={2.4} />
    <PrimaryButton text={caption(UIText.Done)} width={280} y={-224} onClick={() => panel.close()} />
  </Veil>
));
