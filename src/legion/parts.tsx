import { Sprite, type Props } from '@/engine';
import { grid } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';

export const ROOM = 'Places/room-legion';
/** From the content's foot to what stands above its keys. */
export const ABOVE_KEYS = grid.keyHeight + grid.gap;
/** A key inside a row of a list. */
export const ROW_KEY = { height: 56, textSize: 22 };

export class LegionBadge extends Sprite {
  set badgeId(badgeId: number) {
    this.frame = frames.getSpriteFrameOfLegionBadge(badgeId);
  }
}

export const Badge = ({ size, ...props }: Props<LegionBadge> & { size: number }) => (
  <LegionBadge name="Badge" width={size} height={size} {...props} />
);
