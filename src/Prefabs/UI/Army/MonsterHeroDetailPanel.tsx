import { MonsterHeroDetailPanel } from '@/crew/detail/MonsterHeroDetailPanel';
import { SkillPlateView } from '@/crew/detail/SkillPlate';
import { prefab } from '@/engine';
import { grid, HoverFrame } from '@/ui/kit';

const SIDES = { left: grid.margin, right: grid.margin };

export default prefab(MonsterHeroDetailPanel, (panel) => (
  <HoverFrame
    ref={(box) => (panel.CutscenesNode = box)}
    veilRef={(veil) => (panel.TouchLayer = veil)}
    titleRef={(label) => (panel.nameLine = label)}
    width={640}
    height={396}
    onClose={() => panel.close()}
  >
    <SkillPlateView ref={(plate) => (panel.soldier = plate)} {...SIDES} top={grid.popupHead} />
    <SkillPlateView ref={(plate) => (panel.skill = plate)} {...SIDES} bottom={grid.margin} />
  </HoverFrame>
));
