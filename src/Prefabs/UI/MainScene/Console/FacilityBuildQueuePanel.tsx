import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { buildSlotPrefab } from '@/starship/queue/FacilityBuildQueueItem';
import { FacilityBuildQueuePanel } from '@/starship/queue/FacilityBuildQueuePanel';
import { StarshipText } from '@/starship/StarshipText';
import { HoverFrame } from '@/ui/kit';
import { PlainList } from '@/ui/list';

export default prefab(FacilityBuildQueuePanel, (panel) => (
  <HoverFrame width={960} height={484} title={caption(StarshipText.Console)} onClose={() => panel.close()}>
    <PlainList ref={(list) => (panel.list = list)} row={buildSlotPrefab} gap={12} top={92} />
  </HoverFrame>
));
