import { MultiWaitingArmy } from '@/battle/team/MultiWaitingArmy';
import { NamePlateView } from '@/battle/team/NamePlate';
import { prefab } from '@/engine';

export default prefab(MultiWaitingArmy, (figure) => (
  <node>
    <node name="troopNode" ref={(node) => (figure.troopNode = node)} />
    <NamePlateView ref={(plate) => (figure.plate = plate)} x={30} y={50} />
  </node>
)).named('PlayerWaitingPrefab');
