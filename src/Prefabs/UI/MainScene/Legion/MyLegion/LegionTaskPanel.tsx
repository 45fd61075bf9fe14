/*
 * Builds the legion task page. The left column shows a reward chest above a plate with the stage,
 * progress and own points; the right side scrolls through the task bars. The panel holds the
 * labels, the progress bar, the chest sprite and the task list and fills them, while pressing the
 * chest opens the reward popup through UIManager without passing through the panel.
 */
import { prefab, Sprite } from '@/engine';
import { LegionTopBar } from '@/legion/LegionTopInfoBar';
import { legionTaskBarPrefab } from '@/legion/work/LegionTaskBar';
import { LegionTaskPanel } from '@/legion/work/LegionTaskPanel';
import { WorkText } from '@/legion/work/WorkText';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import { AboutButton } from '@/ui/AboutButton';
import {
  Amount,
  Bar,
  Caption,
  Divider,
  Fact,
  FullFrame,
  grid,
  Name,
  palette,
  Paragraph,
  Plate,
  Pressable,
  ScrollArea,
  sway,
  Value,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';

/**
 * Width of the left column; the task list starts at this plus grid.gap, so changing it moves both.
 */
const STAGE_WIDTH = 400;
/**
 * Insets inside the plate, not the page: its bar, text and divider are STAGE_WIDTH less two
 * margins wide.
 */
const SIDES = { left: grid.margin, right: grid.margin };

/**
 * The chest area stops 296 above the bottom and the plate is 288 high, leaving a gap of 8. The
 * press area, 220 by 240, is larger than the 168 chest because it also holds the caption and
 * leaves room for the sway. The PlainList does not scroll by itself, so it is placed in a
 * ScrollArea.
 */
export default prefab(LegionTaskPanel, (panel) => (
  <FullFrame
    picture="Places/room-legion"
    title={caption(WorkText.Tasks)}
    onBack={() => panel.close()}
    besideTitle={<AboutButton text={WorkText.AboutTasks} />}
    head={<LegionTopBar />}
  >
    <node left={0} top={0} bottom={0} width={STAGE_WIDTH}>
      <node left={0} right={0} top={0} bottom={296}>
        <Sprite frame="Lights/glow" color={palette.light} width={380} height={380} with={sway('opacity', 4, 60, 120)} />
        <Pressable
          name="BtnReward"
          width={220}
          height={240}
          onClick={() => UIManager.showHoverPanel(UIPanelType.LegionTaskRewardPanel)}
        >
          <Sprite ref={(chest) => (panel.chest = chest)} width={168} height={168} with={sway('y', 4, 14, 24)} />
          <Amount text={caption(WorkText.SeeRewards)} tone="light" size={22} bottom={8} />
        </Pressable>
      </node>
      <Plate left={0} right={0} bottom={0} height={288}>
        <Fact text={caption(WorkText.Stage)} left={grid.margin} top={20}>
          <Value ref={(label) => (panel.LabStage = label)} />
        </Fact>
        <Name ref={(label) => (panel.LabProgress = label)} tone="light" bold right={grid.margin} top={28} />
        <Bar ref={(bar) => (panel.ProgressBar = bar)} {...SIDES} top={76} />
        <Paragraph text={caption(WorkText.TaskTips)} {...SIDES} top={108} />
        <Divider {...SIDES} bottom={88} />
        <Caption text={caption(WorkText.OwnPoints)} left={grid.margin} bottom={32} />
        <Value ref={(label) => (panel.LabScore = label)} name="LabScore" tone="warm" right={grid.margin} bottom={24} />
      </Plate>
    </node>
    <ScrollArea name="Tasks" left={STAGE_WIDTH + grid.gap} right={0} top={0} bottom={0}>
      <PlainList
        ref={(list) => (panel.bars = list)}
        row={legionTaskBarPrefab}
        gap={12}
        align="stretch"
        left={0}
        right={0}
      />
    </ScrollArea>
  </FullFrame>
));
