/*
 * Builds the popup that shows a legion task's rewards in two wells, one for the legion and one for
 * each member. The markup holds no goods itself: refs hand the title label and both goods rows to
 * the panel, which has to fill them.
 */
import { prefab } from '@/engine';
import { LegionTaskRewardPanel } from '@/legion/work/LegionTaskRewardPanel';
import { WorkText } from '@/legion/work/WorkText';
import { caption } from '@/runtime/text';
import { GoodsRowView, type GoodsRow } from '@/ui/goods';
import { Caption, grid, HoverFrame, Name, Well } from '@/ui/kit';

/**
 * The caller's goodsRef goes straight to the goods row, so the panel gets the row and not the well
 * around it.
 */
const Share = ({ title, top, goodsRef }: { title: WorkText; top: number; goodsRef: (row: GoodsRow) => void }) => (
  <Well left={grid.padding} right={grid.padding} top={top} height={128}>
    <Name text={caption(title)} left={grid.margin} />
    <GoodsRowView ref={goodsRef} size={96} left={236} />
  </Well>
);

/**
 * The first well ends at 92 + 128 = 220 and the second starts at 232, so a taller well needs a new
 * second top.
 */
export default prefab(LegionTaskRewardPanel, (panel) => (
  <HoverFrame
    width={640}
    height={440}
    titleRef={(label) => (panel.LabPanelTitle = label)}
    onClose={() => panel.close()}
  >
    <Share title={WorkText.ForTheLegion} top={92} goodsRef={(row) => (panel.forLegion = row)} />
    <Share title={WorkText.ForEachMember} top={232} goodsRef={(row) => (panel.forMember = row)} />
    <Caption text={caption(WorkText.RewardTips)} left={grid.padding} bottom={28} />
  </HoverFrame>
));
