import { prefab, Sprite } from '@/engine';
import { FUNCTION_OF_BUTTON } from '@/player/home/homeButtons';
import { StarshipPanel } from '@/starship/bars/StarshipPanel';
import type { HomeRoom } from '@/ui/home/HomePlaces';

const LOCKABLE: HomeRoom[] = ['Barracks', 'TrainingRoom', 'ResearchRoom', 'AuctionRoom', 'EquipmentRoom'];

export default prefab(StarshipPanel, (panel) => (
  <node fill>
    {LOCKABLE.map((room) => {
      // Each frame is as large as the ship's picture, and clear but for its room.
      const mask = <Sprite name={`${room}Mask`} frame={`ShipMasks/${room}`} fill />;
      const id = FUNCTION_OF_BUTTON[room];
      if (id) panel.masks.set(id, mask);
      return mask;
    })}
  </node>
));
