import { component, prefab, TouchArea } from '@/engine';
import { FortressText } from '@/fortress/FortressText';
import { shipFixItemPrefab } from '@/fortress/houses/FortressShipFixItem';
import { FortressShipFixPanel } from '@/fortress/houses/FortressShipFixPanel';
import { caption } from '@/runtime/text';
import { CloseButton, DialogTitle, Entrance, grid, Popup } from '@/ui/kit';
import { PlainList } from '@/ui/list';

// No veil: the ship beside it stays in full light.
export default prefab(FortressShipFixPanel, (panel) => (
  <node fill>
    <TouchArea ref={({ node }) => (panel.TouchLayer = node)} fill />
    <Popup
      ref={(node) => (panel.box = panel.CutscenesNode = node)}
      width={620}
      height={452}
      with={component(Entrance, { kind: 'pop' })}
    >
      <DialogTitle text={caption(FortressText.RepairTitle)} left={grid.padding} top={24} />
      <PlainList ref={(list) => (panel.kits = list)} row={shipFixItemPrefab} gap={2} top={88} />
      <CloseButton onClick={() => panel.close()} />
    </Popup>
  </node>
));
