import { Component, prefab, type Label, type Node } from '@/engine';
import type { LegionPositionType } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { Body, Caption, ListRow, palette, Pressable, Row, Sign } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { PositionTagView, type PositionTag } from './PositionTag';

export interface Designation {
  Type: LegionPositionType;
  /** Its holders, and how many there may be. */
  Num: number;
  NumMax: number;
  HasAuth: boolean;
  IsCurPositionID: boolean;
  isSelected: boolean;
  select(): void;
}

const ROOM_LEFT = '#6abdca';

/** A position that a member could be given. */
class DesignationItem extends Component {
  ground!: ListRow;
  key!: Pressable;
  position!: PositionTag;
  count!: Label;
  current!: Node;
  lock!: Node;
  tick!: Node;
  designation: Designation | null = null;

  setData(designation: Designation, index: number): void {
    const { Type, Num, NumMax, HasAuth, IsCurPositionID, isSelected } = designation;
    const isFull = Num >= NumMax;
    this.designation = designation;
    this.ground.draw(index, { chosen: isSelected });
    this.ground.node.gray = isFull;
    this.position.shown = Type;
    this.count.text = NumMax === Infinity ? `(${Num})` : `(${Num}/${NumMax})`;
    this.count.color = isFull ? palette.alert : ROOM_LEFT;
    this.current.active = IsCurPositionID;
    this.key.interactable = HasAuth && !isFull && !IsCurPositionID;
    this.lock.active = !this.key.interactable;
    this.tick.active = isSelected;
  }
}

export const designationItemPrefab = prefab(DesignationItem, (item) => (
  <Pressable
    ref={(key) => (item.key = key)}
    width={384}
    height={64}
    sound={EffectType.switch}
    onClick={() => item.designation?.select()}
  >
    <ListRow ref={(ground) => (item.ground = ground)} fill />
    <Row left={16} gap={12}>
      <PositionTagView ref={(tag) => (item.position = tag)} />
      <Body ref={(label) => (item.count = label)} />
      <Caption ref={(label) => (item.current = label.node)} text={caption(UIText.Current)} tone="warm" />
    </Row>
    <Sign ref={(sign) => (item.lock = sign.node)} name="Lock" sign="lock" size={28} tone="muted" right={16} />
    <Sign ref={(sign) => (item.tick = sign.node)} name="Tick" sign="check" tone="light" right={16} />
  </Pressable>
));
