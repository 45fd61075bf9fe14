import { MultiArmyContainer } from '@/battle/team/MultiArmyContainer';
import { NamePlateView } from '@/battle/team/NamePlate';
import { slotOf } from '@/battle/team/stage';
import { prefab } from '@/engine';
import { CELLS } from '@/runtime/rules/cells';

export default prefab(MultiArmyContainer, (squad) => {
  squad.avatarParents = CELLS.map((cell) => <node name={`pos${cell}`} {...slotOf(cell)} />);
  return (
    <node>
      <node ref={(node) => (squad.innerActionNode = node)}>{squad.avatarParents}</node>
      <NamePlateView ref={(plate) => (squad.plate = plate)} active={false} />
    </node>
  );
}).named('MultiArmyContainerPrefab');
