import { element, prefab, trustMarkup, type Node, type RichText } from '@/engine';
import { ActorCountType } from '@/runtime/config/CommonEnum';
import { CustomEvents, type Payload } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import { goodsLook } from '@/ui/goods';
import { Body, EmptyHint, grid, Heading, palette, Plate, RichBody, Row, SignButton } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';
import { DailyTaskItem, dailyTaskItemPrefab } from './DailyTaskItem';
import { PlanBoard } from './PlanBoard';
import { PlanDetailView } from './PlanDetail';
import { PlanText } from './PlanText';
import { DAILY_PLANS } from './rules/daily';

const COUNTER = ActorCountType.DAILY_PLAN_COMPLETE_COUNT;

/** The day's completions left, and what one more costs; no price when none can be bought. */
function completions() {
  const counter = ModelMgr.PlayerModel.getActorCountInfo(COUNTER);
  const row = ResTableMgr.row(ResTableNames.actorCountCfg, COUNTER);
  if (!counter || !row) return { left: 0, most: 0, purchases: 0 };
  const { count, maxCount: most, buyCount, buyAvailCount } = counter;
  const left = most - count + buyAvailCount;
  const purchases = row.buyLimit - buyCount;
  const prices = paresGameGoods(row.cost);
  const price = left < most && purchases > 0 ? (prices[buyCount] ?? prices.at(-1)) : undefined;
  return { left, most, purchases, price };
}

/** The day's plans, each of which can be swapped for another. */
export class DailyTaskView extends PlanBoard {
  content!: Node;
  allDone!: Node;
  count!: RichText;
  BtnAddCount!: Node;

  protected override readonly wiring = [
    onAnyEvent([CustomEvents.PushActorCountChange, CustomEvents.RefreshArenaCount], () => this.drawCount()),
    onEvent(CustomEvents.DailyPlanRefreshed, (swap) => this.onSwapped(swap)),
  ];

  protected override refresh(): void {
    const plans = Object.values(ModelMgr.TaskModel.dailyPlans ?? {}).sort((a, b) => a.position - b.position);
    this.drawCount();
    this.content.active = plans.length > 0;
    this.allDone.active = plans.length === 0;
    this.showPlans(plans.slice(0, DAILY_PLANS));
  }

  onBtnEventAddCount(): void {
    askToConfirm({
      text: PlanText.AskToBuy,
      values() {
        const { price, purchases } = completions();
        return price && [goodsLook(price).name, price.num, purchases];
      },
      onConfirm: () => ModelMgr.PlayerModel.onReqBuyPlayerCount(COUNTER),
    });
  }

  protected override rowOf(planId: number) {
    return ResTableMgr.row(ResTableNames.dailyPlanCfg, planId);
  }

  private drawCount(): void {
    const { left, most, price } = completions();
    this.count.text = trustMarkup(`<color=${left > 0 ? '#04E53F' : palette.alert}>${left}</c>/${most}`);
    this.BtnAddCount.active = price !== undefined;
  }

  /** The model still holds the old plan; once it has the new one, the whole tab is drawn again. */
  private onSwapped({ removePlanId, next }: Payload<'DailyPlanRefreshed'>): void {
    const index = this.plans.findIndex(({ planId }) => planId === removePlanId);
    if (index < 0 || !next) return;
    this.plans = this.plans.with(index, next);
    // By now he may have chosen another.
    if (this.chosenId === removePlanId) this.chosenId = next.planId;
    this.draw();
    const item = this.items[index];
    if (item instanceof DailyTaskItem) item.playRefresh();
  }
}

const HEAD_HEIGHT = 86;

const Head = ({ view }: { view: DailyTaskView }) => (
  <Plate name="Head" left={0} right={0} top={0} height={HEAD_HEIGHT}>
    <Heading text={caption(UIText.Commander) + caption(PlanText.ForYou)} left={grid.margin} />
    <Row right={12} gap={0}>
      <Body text={caption(PlanText.CompletionsLeft)} tone="soft" />
      <RichBody ref={(text) => (view.count = text)} name="CompletionsLeft" size={26} bold />
      <SignButton
        ref={(button) => (view.BtnAddCount = button.node)}
        name="BtnAddCount"
        sign="add"
        tone="light"
        onClick={() => view.onBtnEventAddCount()}
      />
    </Row>
  </Plate>
);

export const DailyTaskTab = element(
  prefab(DailyTaskView, (view) => (
    <node>
      <node ref={(content) => (view.content = content)} fill>
        <node left={0} right={grid.details + grid.gap} top={0} bottom={0}>
          <Head view={view} />
          <PlainList
            ref={(rows) => (view.rows = rows)}
            name="Plans"
            row={dailyTaskItemPrefab}
            align="stretch"
            left={0}
            right={0}
            top={HEAD_HEIGHT + grid.gap}
          />
        </node>
        <PlanDetailView ref={(detail) => (view.detail = detail)} />
      </node>
      <EmptyHint ref={(hint) => (view.allDone = hint)} text={caption(PlanText.AllDone)} />
    </node>
  )),
);
