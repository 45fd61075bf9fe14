import { Animation, Component, component, ease, trackClip, type Children, type Label, type RichText } from '@/engine';
import { PlanStatusType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { grid, Name, Pressable, RedPointView, RichBody, Sign, type RedPoint } from '@/ui/kit';
import type { PlanInfo } from './messages';
import { targetLine } from './planLines';
import type { DailyPlanRow, MainPlanRow } from './tables';

export interface PlanEntry {
  plan: PlanInfo;
  row: MainPlanRow | DailyPlanRow;
  isChosen: boolean;
  /** False while the tick is still to be played. */
  isTicked: boolean;
  choose(): void;
}

// prettier-ignore
const TICK = trackClip('jihuajiemian_zhuangtai_duigou', [
  { property: 'scale', keys: [[0, 2.4], [0.22, 0.85], [0.34, 1]], easing: ease.cubicOut },
  { property: 'opacity', keys: [[0, 0], [0.1, 255]] },
]);

/** A row that stands for one plan, and leads to its detail. */
export abstract class PlanItem extends Component {
  labName!: Label;
  target!: RichText;
  finished!: Animation;
  redPoint!: RedPoint;
  private entry: PlanEntry | null = null;

  protected abstract drawGround(entry: PlanEntry, index: number): void;

  setData(entry: PlanEntry, index: number): void {
    const { plan, row, isTicked } = entry;
    this.entry = entry;
    this.node.dataId = plan.planId;
    this.labName.text = caption(row.name);
    this.target.text = targetLine(plan, caption(row.targetStr), row.isShowProcess === 1);
    this.finished.node.active = isTicked;
    this.redPoint.count = Number(plan.planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD);
    this.drawGround(entry, index);
  }

  playTick(): void {
    this.finished.node.active = true;
    this.finished.play();
  }

  choose(): void {
    this.entry?.choose();
  }
}

/** Its ground comes as its children. */
export const PlanItemFace = ({ item, height, children }: { item: PlanItem; height: number; children: Children }) => (
  <Pressable height={height} onClick={() => item.choose()}>
    {children}
    <Name ref={(label) => (item.labName = label)} bold left={grid.margin} />
    <RichBody ref={(text) => (item.target = text)} size={20} align="right" right={72} />
    <Sign
      sign="check"
      size={36}
      tone="good"
      right={20}
      with={component(Animation, { clips: [TICK], ref: (finished) => (item.finished = finished) })}
    />
    <RedPointView ref={(point) => (item.redPoint = point)} plain right={-4} top={-4} />
  </Pressable>
);
