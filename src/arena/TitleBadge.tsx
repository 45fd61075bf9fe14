import { Animation, Component, component, element, prefab, Sprite, type Clip, type Label } from '@/engine';
import { caption } from '@/runtime/text';
import { Amount, EventTitle, HEAVY_OUTLINE } from '@/ui/kit';
import type { ArenaRow } from './tables';
import { fullTitleName } from './titles';

export const BADGE_SIZE = 180;

const BREATH_SECONDS = 3;

/** By the number that a badge's clip and its icon share: how bright it burns. */
const GLOWS = { '02': 50, '03': 70, '05': 90, '07': 130 };

/** The title's icon, with a copy of itself that swells into light and dies away. */
function badgeClips(icon: Sprite, glow: Sprite): Clip[] {
  return Object.entries(GLOWS).map(([number, brightest]) => ({
    name: `tianti_xunzhangchenghao_${number}`,
    duration: BREATH_SECONDS,
    loop: true,
    sample(time) {
      const share = time / BREATH_SECONDS;
      const frame = `arena/arena_icon_title${number}`;
      if (icon.frame !== frame) icon.frame = glow.frame = frame;
      glow.node.opacity = brightest * Math.sin(Math.PI * share) ** 2;
      glow.node.scale = 1 + 0.06 * share;
    },
  }));
}

/** A title at its largest: the living badge with its level, and the full name beneath. */
export class TitleBadge extends Component {
  eff!: Animation;
  titleLevel!: Label;
  titleName!: Label;

  show(row: ArenaRow): void {
    if (this.eff.currentClip !== row.animationName) this.eff.play(row.animationName);
    this.titleLevel.text = caption(row.titleUnderName);
    this.titleName.text = fullTitleName(row);
  }
}

export const TitleBadgeView = element(
  prefab(TitleBadge, (badge) => {
    const icon = <Sprite width={BADGE_SIZE} height={BADGE_SIZE} />;
    const glow = <Sprite width={BADGE_SIZE} height={BADGE_SIZE} blend="add" />;
    const clips = badgeClips(icon.requireComponent(Sprite), glow.requireComponent(Sprite));
    return (
      <node with={component(Animation, { clips, ref: (animation) => (badge.eff = animation) })}>
        {icon}
        {glow}
        <Amount ref={(label) => (badge.titleLevel = label)} outline={HEAVY_OUTLINE} size={22} y={-64} />
        <EventTitle ref={(label) => (badge.titleName = label)} outline={HEAVY_OUTLINE} size={44} y={-120} />
      </node>
    );
  }),
);
