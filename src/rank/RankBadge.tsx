/*
 * Pairs a component that paints a rank's picture and name with the prefab that builds its two
 * parts. The refs in `RankBadgeView` fill `ImgRank` and `LabRank`, so `show` needs the built view.
 */
import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { Column, EventTitle, OUTLINE } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';

const LAST_RANK = { name: '#fffdf4', shadow: '#f1ac18' };
const OTHER_RANKS = { name: '#f2fbff', shadow: '#12759e' };

/** A rank's big badge over its name. */
export class RankBadge extends Component {
  ImgRank!: Sprite;
  LabRank!: Label;

  show(rankId: number): void {
    // Compares with the id of the table's last row, so a rank added at the end takes over the
    // special colours. An empty table has no last rank.
    const isLast = rankId === ResTableMgr.rows(ResTableNames.militaryRankCfg).at(-1)?.id;
    const { name, shadow } = isLast ? LAST_RANK : OTHER_RANKS;
    this.ImgRank.frame = frames.getSpriteFrameOfMilitaryRankBadge(rankId).Big;
    this.LabRank.text = ModelMgr.MilitaryRankModel.getMilitaryRankName(rankId);
    this.LabRank.color = name;
    // A copy, so that the shared `OUTLINE` keeps its own colour.
    this.LabRank.outline = { ...OUTLINE, color: shadow };
  }
}

export const RankBadgeView = element(
  prefab(RankBadge, (badge) => (
    <Column gap={4}>
      <Sprite ref={(sprite) => (badge.ImgRank = sprite)} width={208} height={208} fit="contain" />
      <EventTitle ref={(label) => (badge.LabRank = label)} size={56} />
    </Column>
  )),
);
