import { Component, prefab, Sprite, type Label } from '@/engine';
import type { LegionStatistics } from '@/fortress/messages';
import { ModelMgr } from '@/runtime/ModelMgr';
import { codeText } from '@/runtime/text';
import { ListRow, Name } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';

/** Shared with the heads above the list. */
export const COLUMNS = {
  rank: { left: 16, width: 72 },
  legion: { left: 120 },
  contribution: { right: 200 },
  plots: { right: 32 },
};

class FortressStatisticsItem extends Component {
  ground!: ListRow;
  medal!: Sprite;
  badge!: Sprite;
  rank!: Label;
  legion!: Label;
  contribution!: Label;
  plots!: Label;

  setData({ legionId, badgeId, codeName, name, contribution, occupyNum }: LegionStatistics, index: number): void {
    const own = ModelMgr.LegionModel.isMyLegion(legionId);
    this.ground.draw(index, { own });
    this.medal.frame = frames.getSpriteFrameOfMedal(index + 1);
    this.badge.frame = frames.getSpriteFrameOfLegionBadge(badgeId);
    this.rank.text = this.medal.frame === '' ? String(index + 1) : '';
    this.legion.text = codeText(codeName) + name;
    this.contribution.text = String(contribution);
    this.plots.text = String(occupyNum);
    for (const label of [this.rank, this.legion, this.contribution, this.plots])
      label.color = own ? '#f5e531' : '#e9f6f9';
  }
}

export const statisticsItemPrefab = prefab(FortressStatisticsItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0}>
    <Sprite ref={(sprite) => (item.medal = sprite)} {...COLUMNS.rank} height={56} fit="contain" />
    <Name ref={(label) => (item.rank = label)} {...COLUMNS.rank} />
    <Sprite ref={(sprite) => (item.badge = sprite)} {...COLUMNS.legion} width={56} height={56} />
    <Name ref={(label) => (item.legion = label)} left={COLUMNS.legion.left + 72} />
    <Name ref={(label) => (item.contribution = label)} {...COLUMNS.contribution} />
    <Name ref={(label) => (item.plots = label)} {...COLUMNS.plots} />
  </ListRow>
));
