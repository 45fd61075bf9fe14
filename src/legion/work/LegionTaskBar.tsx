/*
 * Draws one kind of legion work as a bar with a title, today's points and a list of the ways to
 * earn them. The points come with the LegionTask, the title from the current stage's row, and the
 * ways from the model by task type. The prefabs bind the labels and lists through refs, which
 * setData then fills.
 */
import { Component, prefab, trustMarkup, type Label, type ProgressBar, type RichText } from '@/engine';
import type { LegionTask } from '@/legion/messages';
import type { LegionTaskSourceRow } from '@/legion/tables';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored } from '@/runtime/text';
import { Bar, Body, Caption, Column, grid, Heading, Plate, RichBody, Row } from '@/ui/kit';
import { PlainList, type DataList } from '@/ui/list';
import { currentStageRow } from './currentStageRow';
import { WorkText } from './WorkText';

const POINT_COLORS = { scored: '#f5e631', most: '#ffffff' };

/** One way to score. */
class TaskItem extends Component {
  LabDescribe!: Label;
  LabScore!: Label;

  /**
   * The points are those for doing it once, not what has been scored.
   */
  setData({ tips, integral }: LegionTaskSourceRow): void {
    this.LabDescribe.text = caption(tips);
    this.LabScore.text = `${integral}${caption(WorkText.Points)}`;
  }
}

const taskItemPrefab = prefab(TaskItem, (item) => (
  <node height={32}>
    <Body ref={(label) => (item.LabDescribe = label)} tone="soft" left={0} />
    <Body ref={(label) => (item.LabScore = label)} tone="light" right={0} />
  </node>
));

/** A kind of daily work: what the player has scored by it today, and all the ways to score. */
class LegionTaskBar extends Component {
  LabTitle!: Label;
  RTProgress!: RichText;
  bar!: ProgressBar;
  TaskItemBox!: DataList<LegionTaskSourceRow>;

  /**
   * One call sets the whole bar, so a bar can be given another task without keeping anything of
   * the last one.
   */
  setData({ taskType, integral, maxIntegral }: LegionTask): void {
    this.LabTitle.text = caption(currentStageRow()?.title[taskType]);
    // The markup is built here from two numbers and fixed colours. With 30 of 50 points it reads
    // 30/50, the 30 in yellow and the rest in white, and the bar below stands at 0.6.
    this.RTProgress.text = trustMarkup(
      colored(integral, POINT_COLORS.scored) + colored(`/${maxIntegral}`, POINT_COLORS.most),
    );
    this.bar.progress = integral / maxIntegral;
    this.TaskItemBox.fill(ModelMgr.LegionModel.getLegionTaskCfgByType(taskType));
  }
}

export const legionTaskBarPrefab = prefab(LegionTaskBar, (bar) => (
  <Column align="stretch" gap={4} paddingX={grid.margin} paddingY={14}>
    <Plate fill />
    <node height={40}>
      <Heading ref={(label) => (bar.LabTitle = label)} left={0} />
      <Row right={0} gap={12}>
        <Caption text={caption(WorkText.TodaysPoints)} />
        <Bar ref={(progress) => (bar.bar = progress)} width={200} height={6} />
        <RichBody ref={(text) => (bar.RTProgress = text)} bold width={108} align="right" />
      </Row>
    </node>
    <PlainList ref={(list) => (bar.TaskItemBox = list)} row={taskItemPrefab} gap={0} align="stretch" />
  </Column>
));
