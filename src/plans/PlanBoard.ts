import { PlanStatusType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import type { TemplateList } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { UIManager } from '@/ui/UIManager';
import type { PlanInfo } from './messages';
import type { PlanDetail } from './PlanDetail';
import { PlanItem, type PlanEntry } from './PlanItem';

/** By then a reward's popup is there, and the ticks wait until it has closed. */
const TICK_AFTER = 0.2;

/** Rows of plans, of which one is shown in detail. */
export abstract class PlanBoard extends Piece {
  rows!: TemplateList<PlanEntry>;
  detail!: PlanDetail;
  protected override readonly refreshOn = [CustomEvents.TaskDataChanged];
  protected plans: readonly PlanInfo[] = [];
  protected chosenId = 0;
  /** As of the last draw. */
  private statuses = new Map<number, PlanStatusType>();
  /** Their rewards were taken since the rows were last in full view. */
  private readonly unticked = new Set<number>();

  protected abstract rowOf(planId: number): PlanEntry['row'] | undefined;

  protected showPlans(plans: readonly PlanInfo[]): void {
    for (const { planId, planStatus } of plans) {
      const wasOpen = (this.statuses.get(planId) ?? PlanStatusType.QUEST_COMPLETE) !== PlanStatusType.QUEST_COMPLETE;
      if (wasOpen && planStatus === PlanStatusType.QUEST_COMPLETE) this.unticked.add(planId);
    }
    this.statuses = new Map(plans.map(({ planId, planStatus }) => [planId, planStatus]));
    this.plans = plans;
    this.draw();
    this.scheduleOnce(this.tick, TICK_AFTER);
  }

  /** While the chosen plan is not listed, the first is. */
  protected draw(): void {
    if (!this.plans.some(({ planId }) => planId === this.chosenId)) this.chosenId = this.plans[0]?.planId ?? 0;
    const entries = this.plans.flatMap((plan) => this.entryOf(plan) ?? []);
    this.rows.fill(entries);
    const chosen = entries.find(({ isChosen }) => isChosen);
    if (chosen) this.detail.show(chosen);
  }

  protected get items(): PlanItem[] {
    return this.rows.node.getComponentsInChildren(PlanItem);
  }

  private entryOf(plan: PlanInfo): PlanEntry | undefined {
    const { planId, planStatus } = plan;
    const row = this.rowOf(planId);
    const choose = () => {
      this.detail.endRest();
      this.chosenId = planId;
      this.draw();
    };
    const isTicked = planStatus === PlanStatusType.QUEST_COMPLETE && !this.unticked.has(planId);
    return row && { plan, row, isChosen: planId === this.chosenId, isTicked, choose };
  }

  /** Each plan's tick, and the stamp on its detail, come once. */
  readonly tick = (): void => {
    if (this.unticked.size === 0 || !UIManager.isTopPanel(UIPanelType.TaskPanel)) return;
    this.plans.forEach(({ planId }, index) => this.unticked.has(planId) && this.items[index]?.playTick());
    if (this.unticked.has(this.chosenId)) this.detail.playStamp();
    this.unticked.clear();
  };
}
