/*
 * Draws one row of a receiver picker, which holds either a group's title with its count and tick,
 * or some of its players side by side. setData shows one part and clears or hides the other, so a
 * row can change from one kind to the other. A tap on the title only emits the group; the picking
 * itself is up to the listener.
 */
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { caption } from '@/runtime/text';
import { Body, Caption, Pressable, Row } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { playerCellPrefab, tickFrame } from './EmailSelectedPlayerItemSub';
import { isAllPicked, type PickerRow, type PlayerEntry, type PlayerGroup } from './pickerRows';

/**
 * setData applies this height, so a title row shrinks from the prefab's 64 to 50.
 */
export const heightOf = ({ IsPlayerData }: PickerRow): number => (IsPlayerData ? 64 : 50);

/** A row of a receiver picker. */
class EmailSelectedPlayerItem extends Component {
  pair!: TemplateList<PlayerEntry>;
  titlePart!: Node;
  title!: Label;
  count!: Label;
  tick!: Sprite;
  /**
   * Keeps the last group while the row shows players; the title part is inactive then, so it takes
   * no tap.
   */
  private group: PlayerGroup | null = null;

  setData(row: PickerRow): void {
    this.node.height = heightOf(row);
    this.titlePart.active = !row.IsPlayerData;
    // A title row gets an empty list, which removes players left from an earlier use.
    this.pair.fill(row.IsPlayerData ? row.Group : []);
    if (row.IsPlayerData) return;
    this.group = row.Content;
    this.title.text = caption(this.group.Title);
    this.count.text = String(this.group.Players.length);
    // Worked out only at this moment, so a change in the picks shows after the next setData.
    this.tick.frame = tickFrame(isAllPicked(this.group));
  }

  onBtnEventTitle(): void {
    if (this.group) EventMgr.emit(CustomEvents.EmailSelectedAllPlayerItem, this.group);
  }
}

export const pickerRowPrefab = prefab(EmailSelectedPlayerItem, (item) => (
  <node left={0} right={0} height={64}>
    <PlainList ref={(list) => (item.pair = list)} row={playerCellPrefab} direction="row" gap={4} left={0} />
    <Pressable ref={(part) => (item.titlePart = part.node)} fill onClick={() => item.onBtnEventTitle()}>
      <Row left={16} gap={12}>
        <Sprite ref={(tick) => (item.tick = tick)} width={28} height={28} />
        <Body ref={(label) => (item.title = label)} bold />
        <Caption ref={(label) => (item.count = label)} />
      </Row>
    </Pressable>
  </node>
));
