import { prefab } from '@/engine';
import { FilterView } from '@/ui/controls';
import { ChooseArmyView } from '@/ui/hero/ChooseArmyView';

export default prefab(ChooseArmyView, (view) => (
  <node fill>
    <FilterView ref={(popup) => (view.popup = popup)} onClosed={() => view.close()} />
  </node>
));
