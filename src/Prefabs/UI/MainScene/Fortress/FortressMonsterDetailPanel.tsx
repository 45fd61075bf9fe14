/*
 * Builds the detail window for an insect in the houses view, using the shared detail frame. Refs
 * hand the panel its badges, name and legion lines, forces, protection and cost to fill, and the
 * attack key calls the panel's handler.
 */
import { prefab } from '@/engine';
import { CostLine, DetailFrame, FactLine, LevelMark, ProtectionView } from '@/fortress/details';
import { ForcesView } from '@/fortress/Forces';
import { FortressText } from '@/fortress/FortressText';
import { EvolveBadge } from '@/fortress/houses/EvolveBadge';
import { FortressMonsterDetailPanel } from '@/fortress/houses/FortressMonsterDetailPanel';
import { caption } from '@/runtime/text';
import { PrimaryButton } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/**
 * The title is a fixed caption, so the particular name belongs in nameLine. The badges are passed
 * as a list: the evolve badge is placed explicitly at the corner, while the level mark keeps its
 * own default place.
 */
export default prefab(FortressMonsterDetailPanel, (panel) => (
  <DetailFrame
    panel={panel}
    title={caption(FortressText.InsectTitle)}
    iconRef={(icon) => (panel.icon = icon)}
    badges={[
      <EvolveBadge labelRef={(label) => (panel.evolveLabel = label)} left={8} top={8} />,
      <LevelMark ref={(label) => (panel.level = label)} />,
    ]}
    keys={<PrimaryButton text={caption(UIText.Attack)} onClick={() => panel.onclickBtnAttack()} />}
  >
    <FactLine ref={(text) => (panel.nameLine = text)} />
    <FactLine ref={(text) => (panel.legionLine = text)} />
    <ForcesView ref={(forces) => (panel.forces = forces)} />
    <ProtectionView ref={(line) => (panel.protection = line)} />
    <CostLine textRef={(text) => (panel.cost = text)} />
  </DetailFrame>
));
