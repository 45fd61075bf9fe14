import { Animation, Component, component, ease, element, prefab, Sprite, trackClip, type Node } from '@/engine';
import { STAR_FRAMES, StarArc, type StarArcs, type StarLevelShow } from '@/ui/controls';
import { SheetEffect } from '@/ui/kit';
import type { ArenaPlayerInfo } from './messages';
import { BADGE_SIZE, TitleBadgeView, type TitleBadge } from './TitleBadge';
import { titleRow } from './titles';

// prettier-ignore
const ARCS: StarArcs = {
  starSize: 36,
  arcs: {
    1: [[-20, 75]],
    3: [[-70, 60], [0, 79], [70, 60]],
    4: [[-70, 60], [-25, 75], [25, 75], [70, 60]],
    5: [[-70, 60], [-39, 70], [0, 79], [39, 70], [70, 60]],
  },
};

/** A star waits for the eye to find the badge, and then falls into its slot. */
// prettier-ignore
const STAR_LIGHTS = trackClip('light', [
  { property: 'opacity', keys: [[0.35, 0], [0.5, 255], [0.9, 255]] },
  { property: 'scale', keys: [[0.35, 4], [0.7, 1]], easing: ease.cubicOut },
  { property: 'angle', keys: [[0.35, 144], [0.7, 0]], easing: ease.cubicOut },
]);

/** The old badge burns white. */
// prettier-ignore
const BADGE_CHANGES = trackClip('change', [
  { property: 'opacity', keys: [[0, 0], [0.5, 255]] },
  { property: 'scale', keys: [[0, 1], [0.5, 1.18]] },
]);
const BURNING_COPIES = 4;

/** A promotion as a little play: the old title's missing stars light one by one, and the badge turns into the new. */
export class StarLevelShow_new extends Component {
  stars!: StarLevelShow;
  badge!: TitleBadge;
  starAnim!: Animation;
  iconChangeAnim!: Animation;
  burst!: Node;

  dealStarShow(info: ArenaPlayerInfo, onFinished: () => void): void {
    const { titleId, star, prevStar } = info;
    const old = titleRow(titleId - 1);
    if (!old) return onFinished();
    this.badge.show(old);
    for (const copy of this.iconChangeAnim.node.getComponentsInChildren(Sprite)) copy.frame = `arena/${old.titleIcon}`;
    this.lightFrom(prevStar, old.nextTitleStar, () => {
      onFinished();
      this.showTitle(titleId, star);
    });
  }

  private lightFrom(lit: number, slots: number, onChanged: () => void): void {
    const { stars, starAnim } = this;
    stars.arrange(slots, lit, ARCS);
    if (lit >= slots) return playOnce(this.iconChangeAnim, onChanged);
    const { x, y } = stars.starList[slots > stars.starList.length ? 0 : lit] ?? stars.node;
    starAnim.node.setPosition(x, y);
    playOnce(starAnim, () => this.lightFrom(lit + 1, slots, onChanged));
  }

  private showTitle(titleId: number, star: number): void {
    const row = titleRow(titleId);
    if (!row) return;
    this.badge.show(row);
    this.stars.arrange(row.nextTitleStar, star, ARCS);
    this.burst.active = true;
  }
}

function playOnce(effect: Animation, onFinished: () => void): void {
  effect.node.active = true;
  effect.play(undefined, () => {
    effect.node.active = false;
    onFinished();
  });
}

export const PromotionView = element(
  prefab(StarLevelShow_new, (show) => (
    <node>
      <TitleBadgeView ref={(badge) => (show.badge = badge)} />
      <node
        active={false}
        with={component(Animation, { clips: [BADGE_CHANGES], ref: (effect) => (show.iconChangeAnim = effect) })}
      >
        {Array.from({ length: BURNING_COPIES }, () => (
          <Sprite width={BADGE_SIZE} height={BADGE_SIZE} blend="add" />
        ))}
      </node>
      <node y={16} scale={1.4}>
        <StarArc ref={(stars) => (show.stars = stars)} countPrefix="X" />
        <Sprite
          frame={STAR_FRAMES.lit}
          width={ARCS.starSize}
          height={ARCS.starSize}
          active={false}
          with={component(Animation, { clips: [STAR_LIGHTS], ref: (effect) => (show.starAnim = effect) })}
        />
      </node>
      <SheetEffect ref={({ node }) => (show.burst = node)} sheet="badgeBurst" scale={2.4} active={false} />
    </node>
  )),
);
