import { Animation, component, ease, Mask, NineSlice, prefab, Sprite, trackClip, type Node } from '@/engine';
import { Chosen, palette } from '@/ui/kit';
import { PlanItem, PlanItemFace, type PlanEntry } from './PlanItem';

const DAILY_ROW_HEIGHT = 80;
const HIDE_AFTER = 0.1;

// prettier-ignore
const SWEEP = trackClip('refresh', [
  { target: 'Sweep', property: 'x', keys: [[0, -480], [0.5, 480]], easing: ease.cubicOut },
  { property: 'opacity', keys: [[0, 255], [0.3, 255], [0.5, 0]] },
]);

/** Its frame tells the plan's quality. */
export class DailyTaskItem extends PlanItem {
  frame!: NineSlice;
  chosen!: Node;
  refreshing!: Animation;
  private readonly hideRefreshing = () => (this.refreshing.node.active = false);

  protected override drawGround({ row, isChosen }: PlanEntry): void {
    if ('quality' in row) this.frame.frame = `Task/Task_bg_kuang0${row.quality}`;
    this.chosen.active = isChosen;
  }

  /** Another plan has taken the place. */
  playRefresh(): void {
    this.unschedule(this.hideRefreshing);
    this.refreshing.node.active = true;
    this.refreshing.play(undefined, () => this.scheduleOnce(this.hideRefreshing, HIDE_AFTER));
  }
}

export const dailyTaskItemPrefab = prefab(DailyTaskItem, (item) => (
  <PlanItemFace item={item} height={DAILY_ROW_HEIGHT}>
    <NineSlice ref={(frame) => (item.frame = frame)} fill />
    <Mask
      fill
      active={false}
      with={component(Animation, { clips: [SWEEP], ref: (animation) => (item.refreshing = animation) })}
    >
      <Sprite name="Sweep" frame="Lights/beam" color={palette.light} width={200} height={640} blend="add" />
    </Mask>
    <Chosen ref={({ node }) => (item.chosen = node)} />
  </PlanItemFace>
));
