import { Component, component, element, prefab } from '@/engine';
import type { PlayerBrief } from '@/player/messages';
import { ListRow, Pressable } from '@/ui/kit';
import { PlayerLineView, type PlayerLine } from '@/ui/player';

export interface ReceiverRow {
  Selected: boolean;
  PlayerInfo: PlayerBrief;
  onTap: (player: PlayerBrief) => void;
}

const HEAD_SCALE = 0.8;

/** A player who can be given a word. */
export class CollectWordReceiverItem extends Component {
  ground!: ListRow;
  line!: PlayerLine;
  private row: ReceiverRow | null = null;

  protected override onAttach(): void {
    this.line.head.setHeadScale(HEAD_SCALE);
  }

  setData(row: ReceiverRow): void {
    this.row = row;
    this.line.showBrief(row.PlayerInfo);
    this.ground.draw(1, { chosen: row.Selected });
  }

  onBtnEventClick(): void {
    this.row?.onTap(this.row.PlayerInfo);
  }
}

export const receiverPrefab = prefab(CollectWordReceiverItem, (item) => (
  <ListRow
    ref={(ground) => (item.ground = ground)}
    width={444}
    height={104}
    with={component(Pressable, { onClick: () => item.onBtnEventClick() })}
  >
    <PlayerLineView ref={(line) => (item.line = line)} nameWidth={184} left={12} />
  </ListRow>
));

export const ReceiverView = element(receiverPrefab);
