/*
 * Builds the detail window for attacking a monster on top of the shared detail frame. The panel
 * receives the title, icon, grade badge, description, forces, cost and rewards through refs and
 * fills them in, and the attack key calls back into it.
 */
import { prefab } from '@/engine';
import { CostLine, DetailFrame } from '@/fortress/details';
import { ForcesView } from '@/fortress/Forces';
import { FortressAttackMonsterPanel } from '@/fortress/hunt/FortressAttackMonsterPanel';
import { GradeBadgeView } from '@/fortress/hunt/grades';
import { caption } from '@/runtime/text';
import { GoodsRowView } from '@/ui/goods';
import { Caption, Column, grid, Paragraph, PrimaryButton } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/**
 * The rewards go in the frame's below slot at a fixed top of 316, not after the children, so a
 * longer description does not push them down; the 568 height leaves 252 for them and the key.
 */
export default prefab(FortressAttackMonsterPanel, (panel) => (
  <DetailFrame
    panel={panel}
    height={568}
    titleRef={(label) => (panel.title = label)}
    iconRef={(icon) => (panel.icon = icon)}
    badges={<GradeBadgeView ref={(badge) => (panel.badge = badge)} left={8} top={8} />}
    below={
      <Column left={grid.padding} top={316} align="start">
        <Caption text={caption(UIText.Rewards)} />
        <GoodsRowView ref={(row) => (panel.rewards = row)} name="Rewards" />
      </Column>
    }
    keys={<PrimaryButton text={caption(UIText.Attack)} onClick={() => panel.onclickBtnAttack()} />}
  >
    <Paragraph ref={(label) => (panel.description = label)} width={384} />
    <ForcesView ref={(forces) => (panel.forces = forces)} />
    <CostLine textRef={(text) => (panel.cost = text)} />
  </DetailFrame>
));
