/*
 * Draws the progress of one event and sets its reward boxes along the bar. A call of show takes
 * the row for the look and the reward group, and the event for the points, then lays out
 * everything from the bar's present width. It remembers its arguments so that a resize can repeat
 * the same layout. Box markers are made on demand and reused by later calls.
 */
import { Component, element, NineSlice, prefab, ProgressBar, Sprite, type Label, type Node } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import { Amount } from '@/ui/kit';
import { boxMarkerPrefab, type AddedlRewardItem } from './AddedlRewardItem';
import type { StrategyEventInfo } from './messages';
import type { StrategyEventRow } from './tables';

/** Between two boxes that open at the same point. */
const SIDE_STEP = 60;

/** How much the player, or his legion, has contributed to an event, with the boxes on the way. */
export class ContributionBar extends Component {
  bar!: ProgressBar;
  track!: NineSlice;
  fill!: NineSlice;
  tip!: Node;
  flag!: Sprite;
  LabPoints!: Label;
  boxes!: Node;
  /**
   * Grows to the largest group shown so far; markers that are not needed stay in it, inactive.
   */
  private readonly markers: AddedlRewardItem[] = [];
  /**
   * The last arguments of show, or null before the first call, when a resize has nothing to lay
   * out.
   */
  private shown: Parameters<ContributionBar['show']> | null = null;

  protected override onConfigured(): void {
    // The tip and the boxes are placed by numbers taken from the width, so they would stay at
    // their old places if the bar changed size.
    this.bar.node.on('resize', () => this.shown && this.show(...this.shown));
  }

  show(row: Frozen<StrategyEventRow>, event: StrategyEventInfo): void {
    this.shown = [row, event];
    const { contributionType, rewardGroup } = row;
    const { StrategyModel: model, PlayerModel } = ModelMgr;
    const passLevel = PlayerModel.getPlayerPassLevel();
    const most = Number(ResTableMgr.GetConstValueByKey('EventContributionMax'));
    const progress = event.contribution / most;
    const { width } = this.bar.node;
    this.track.frame = `Strategy/${model.getProgressBgByContributionType(contributionType, passLevel)}`;
    this.fill.frame = `Strategy/${model.getProgressBarByContributionType(contributionType, passLevel)}`;
    this.flag.frame = `Strategy/${model.getFlagByContributionType(contributionType, passLevel)}`;
    this.bar.progress = progress;
    // With a width of 514 and half the maximum reached, the tip stands at 4 + 500 * 0.5 = 254.
    this.tip.x = 4 + (width - 14) * progress;
    this.LabPoints.text = String(event.contribution);

    const boxes = model.getRewardGroupByKey(rewardGroup);
    // Hides the markers of the previous event first: after a group of four boxes, a group of three
    // must not leave the fourth standing.
    for (const marker of this.markers) marker.node.active = false;
    boxes.forEach((box, index) => {
      const marker = (this.markers[index] ??= boxMarkerPrefab.instantiate());
      // Counts only the earlier boxes with the same point, so the first keeps its exact place.
      const before = boxes.slice(0, index).filter(({ openPoint }) => openPoint === box.openPoint).length;
      this.boxes.addChild(marker.node).active = true;
      // With a width of 510, a maximum of 100 and two boxes at 60, the first stands at 300 and the
      // second at 360.
      marker.node.x = ((width - 10) * box.openPoint) / most + before * SIDE_STEP;
      marker.setData({
        Type: contributionType,
        RewardConfig: box,
        EventData: event,
        IsLock: event.contribution < box.openPoint,
      });
    });
  }
}

export const ContributionBarView = element(
  prefab(ContributionBar, (view) => {
    // Made once and used twice below, as the bar that the progress moves and as a child that is
    // drawn over the track.
    const fill = <NineSlice ref={(slice) => (view.fill = slice)} top={0} bottom={0} />;
    return (
      <node height={160}>
        <ProgressBar ref={(bar) => (view.bar = bar)} bar={fill} left={0} right={0} height={12} y={-38} anchorX={0}>
          <NineSlice ref={(track) => (view.track = track)} fill />
          {fill}
          <node ref={(node) => (view.boxes = node)} y={8} />
          <node ref={(node) => (view.tip = node)} y={-22}>
            <Sprite ref={(flag) => (view.flag = flag)} width={40} height={34} scaleY={-1} />
            <Amount ref={(label) => (view.LabPoints = label)} y={-4} />
          </node>
        </ProgressBar>
      </node>
    );
  }),
);
