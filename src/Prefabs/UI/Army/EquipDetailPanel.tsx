import { component, prefab } from '@/engine';
import { EquipCardView } from '@/goods/equipment/EquipCard';
import { EquipDetailPanel } from '@/goods/equipment/EquipDetailPanel';
import { Entrance, Veil } from '@/ui/kit';

export default prefab(EquipDetailPanel, (panel) => (
  <node fill>
    <Veil />
    <EquipCardView
      ref={(card) => (panel.card = card)}
      height={460}
      with={component(Entrance, { kind: 'pop' })}
      onClose={() => panel.close()}
    />
  </node>
));
