import { NineSlice, prefab } from '@/engine';
import { oneTo } from '@/runtime/rules/lists';
import { ConsoleStateBar } from '@/starship/bars/ConsoleStateBar';
import { StateBarFrame } from '@/ui/home/StateBar';
import { Caption, Row } from '@/ui/kit';

const MOST_SLOTS = 3;

export default prefab(ConsoleStateBar, (bar) => {
  bar.ImgQueueArr = oneTo(MOST_SLOTS).map(() => <NineSlice name="Lamp" frame="Kit/bar-warm" width={16} height={10} />);
  return (
    <StateBarFrame
      bar={bar}
      onClick={() => bar.onBtnEventFacilityBuildQueuePanel()}
      busy={<Caption ref={(label) => (bar.LabBtnText = label)} size={22} tone="soft" />}
      idle={<Row gap={4}>{bar.ImgQueueArr}</Row>}
    />
  );
});
