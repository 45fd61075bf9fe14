import { MultiWaitingArmy } from '@/battle/team/MultiWaitingArmy';
import { WaitingPlate } from '@/battle/team/NamePlate';
import { prefab } from '@/engine';

export default prefab(MultiWaitingArmy, (figure) => (
  <node>
    <node name="troopNode" ref={(node) => (figure.troopNode = node)} />
    <WaitingPlate ref={(plate) => (figure.plate = plate)} x={30} y={50} />
  </node>
)).named('PlayerWaitingPrefab');
