/*
 * Shows a player's military rank and legion position as two small badges side by side. `show` sets
 * both sprites at each call, so a reused row keeps nothing of the player before.
 */
import { Component, element, prefab, Sprite } from '@/engine';
import type { PlayerBrief } from '@/player/messages';
import { Row } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';

const BADGE = { width: 26, height: 26, fit: 'contain' } as const;

/** Somebody's military rank, and his position if he is in a legion. */
export class Badges extends Component {
  rank!: Sprite;
  position!: Sprite;

  show({ militaryRank, legionId, legionPosition }: PlayerBrief): void {
    this.rank.frame = frames.getSpriteFrameOfMilitaryRankBadge(militaryRank).Small;
    // The position counts only with a `legionId` above 0; without a legion its badge is hidden.
    this.position.frame = legionId > 0 ? frames.getSpriteFrameOfLegionPosition(legionPosition) : '';
    this.position.node.active = this.position.frame !== '';
  }
}

export const BadgesView = element(
  prefab(Badges, (badges) => (
    <Row>
      <Sprite ref={(badge) => (badges.rank = badge)} {...BADGE} />
      <Sprite ref={(badge) => (badges.position = badge)} {...BADGE} />
    </Row>
  )),
);
