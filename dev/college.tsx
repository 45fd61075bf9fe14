import { UIPanelType } from '@/runtime/config/UIPanelType';
import { CollegeTab } from '@/ui/home/CollegeTab';
import { UIManager } from '@/ui/UIManager';
import { startDevClient } from './startDevClient';

const materials = [101, 102, 103, 104, 105, 114].map((id) => `give equip_material ${id} 400`);
const resources = [5, 6].map((id) => `give resource ${id} 9000000`);

// Half of the crew is ready for a breakthrough; the others have much to learn.
await startDevClient({
  player: ['level 60', 'facility 202 60', 'crew 8', 'exp 1000000', 'crew 8', ...materials, ...resources],
});
UIManager.showPanel(UIPanelType.MilitaryCcollegePanel, CollegeTab.Breach);
