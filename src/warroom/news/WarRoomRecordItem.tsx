/*
 * Draws one line of war-room news; setData sets both the ground, by the row's index, and the text,
 * so a row can be filled again with another entry.
 */
import { Component, prefab, type RichText } from '@/engine';
import { ListRow, RichBody } from '@/ui/kit';
import type { DungeonTrackInfo } from '@/warroom/messages';
import { newsLine } from './newsLine';

class WarRoomRecordItem extends Component {
  ground!: ListRow;
  RTContent!: RichText;

  setData(entry: DungeonTrackInfo, index: number): void {
    this.ground.draw(index);
    this.RTContent.text = newsLine(entry);
  }
}

export const warRoomRecordItemPrefab = prefab(WarRoomRecordItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={56}>
    <RichBody ref={(text) => (item.RTContent = text)} left={16} right={16} align="left" />
  </ListRow>
));
