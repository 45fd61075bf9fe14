import { element, prefab, type Label, type Node, type RichText } from '@/engine';
import { PlanStatusType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { GoodsRowView, type GoodsRow } from '@/ui/goods';
import {
  Caption,
  EmptyHint,
  grid,
  Heading,
  Plate,
  PrimaryButton,
  RedPointView,
  RichBody,
  SecondaryButton,
  type Key,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';
import { mainTaskItemPrefab } from './MainTaskItem';
import type { PlanInfo } from './messages';
import { PlanBoard } from './PlanBoard';
import { PlanDetailView } from './PlanDetail';
import { progressLine } from './planLines';
import { PlanText } from './PlanText';

const MOST_PLANS = 6;

const rowOf = (planId: number) => ResTableMgr.row(ResTableNames.mainPlanCfg, planId);

/** A chapter of the main plans, and what it pays as a whole. */
export class MainTaskView extends PlanBoard {
  content!: Node;
  allDone!: Node;
  chapterTitle!: Label;
  chapterProgress!: RichText;
  chapterRewards!: GoodsRow;
  BtnGetChapter!: Key;
  BtnChapterClosed!: Key;
  private chapterPlan: PlanInfo | null = null;

  protected override readonly rowOf = rowOf;

  protected override refresh(): void {
    const plans = Object.values(ModelMgr.TaskModel.mainPlans ?? {}).sort((a, b) => a.planId - b.planId);
    this.chapterPlan = plans.find(({ planId }) => rowOf(planId)?.isGroupRewardPlan === 1) ?? null;
    this.content.active = this.chapterPlan !== null;
    this.allDone.active = !this.content.active;
    if (this.chapterPlan) this.drawChapter(this.chapterPlan);
    this.showPlans(plans.filter((plan) => plan !== this.chapterPlan).slice(0, MOST_PLANS));
  }

  onBtnEventGetChapter(): void {
    if (this.chapterPlan) ModelMgr.TaskModel.reqMainPlanReward(this.chapterPlan.planId);
  }

  private drawChapter(plan: PlanInfo): void {
    const row = rowOf(plan.planId);
    if (!row) return;
    const isClaimable = plan.planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD;
    this.chapterTitle.text = caption(row.planGroupName);
    this.chapterProgress.node.active = row.isShowProcess === 1;
    this.chapterProgress.text = progressLine(plan);
    this.chapterRewards.showDrop(row.dropId);
    this.BtnGetChapter.node.dataId = plan.planId;
    this.BtnGetChapter.node.active = isClaimable;
    this.BtnChapterClosed.node.active = !isClaimable;
  }
}

const CHAPTER_HEIGHT = 164;
const KEY = { width: 136, height: 64, right: 20, bottom: 20 };

const Chapter = ({ view }: { view: MainTaskView }) => (
  <Plate name="Chapter" left={0} right={0} top={0} height={CHAPTER_HEIGHT}>
    <Heading ref={(label) => (view.chapterTitle = label)} left={grid.margin} top={16} />
    <RichBody ref={(text) => (view.chapterProgress = text)} right={grid.margin} top={18} />
    <Caption text={caption(PlanText.ChapterRewards)} tone="soft" left={grid.margin} bottom={56} />
    <Caption text={caption(PlanText.ChapterHint)} left={grid.margin} bottom={24} />
    <GoodsRowView
      ref={(row) => (view.chapterRewards = row)}
      name="ChapterRewards"
      size={72}
      gap={8}
      right={176}
      bottom={16}
    />
    <PrimaryButton
      ref={(key) => (view.BtnGetChapter = key)}
      name="BtnGetChapter"
      text={caption(UIText.Claim)}
      {...KEY}
      onClick={() => view.onBtnEventGetChapter()}
    >
      <RedPointView plain active />
    </PrimaryButton>
    <SecondaryButton
      ref={(key) => (view.BtnChapterClosed = key)}
      name="BtnChapterClosed"
      text={caption(UIText.Claim)}
      closed
      {...KEY}
    />
  </Plate>
);

export const MainTaskTab = element(
  prefab(MainTaskView, (view) => (
    <node>
      <node ref={(content) => (view.content = content)} fill>
        <node left={0} right={grid.details + grid.gap} top={0} bottom={0}>
          <Chapter view={view} />
          <PlainList
            ref={(rows) => (view.rows = rows)}
            name="Plans"
            row={mainTaskItemPrefab}
            gap={grid.rowStep - grid.rowHeight}
            align="stretch"
            left={0}
            right={0}
            top={CHAPTER_HEIGHT + grid.gap}
          />
        </node>
        <PlanDetailView ref={(detail) => (view.detail = detail)} />
      </node>
      <EmptyHint ref={(hint) => (view.allDone = hint)} text={caption(PlanText.AllDone)} />
    </node>
  )),
);
