import { Component, component, prefab, Sprite, type RichText } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ONE_LINE } from '@/social/mail/LetterHead';
import { ListRow, Pressable, RichBody } from '@/ui/kit';
import { convertToCommonFrameString } from '@/ui/player';
import type { PlayerEntry } from './pickerRows';

export const tickFrame = (isTicked: boolean): string => (isTicked ? 'Kit/check-on' : 'Kit/check');

/** A player who can be picked as a receiver. */
class EmailSelectedPlayerItemSub extends Component {
  ground!: ListRow;
  nameText!: RichText;
  tick!: Sprite;
  private entry: PlayerEntry | null = null;

  setData(entry: PlayerEntry): void {
    this.entry = entry;
    this.ground.draw(1, { chosen: entry.IsSelected });
    this.nameText.text = convertToCommonFrameString(entry.PlayerData.name, entry.PlayerData.legionCodeName);
    this.tick.frame = tickFrame(entry.IsSelected);
  }

  onBtnEventClick(): void {
    if (this.entry) EventMgr.emit(CustomEvents.EmailSelectedPlayerItem, this.entry);
  }
}

export const playerCellPrefab = prefab(EmailSelectedPlayerItemSub, (cell) => (
  <ListRow
    ref={(ground) => (cell.ground = ground)}
    width={326}
    height={64}
    with={component(Pressable, { onClick: () => cell.onBtnEventClick() })}
  >
    <Sprite ref={(tick) => (cell.tick = tick)} width={28} height={28} left={16} />
    <RichBody ref={(text) => (cell.nameText = text)} {...ONE_LINE} left={56} right={8} />
  </ListRow>
));
