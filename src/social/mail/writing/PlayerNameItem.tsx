import { Component, prefab, type Label } from '@/engine';
import { strFormatBigThanNum } from '@/runtime/rules/numbers';
import { Body, Tag } from '@/ui/kit';

const NAME_LENGTH = 7;

/** A receiver who was picked. */
export class PlayerNameItem extends Component {
  label!: Label;

  setData(name: string): void {
    this.label.text = strFormatBigThanNum(name, NAME_LENGTH);
  }
}

export const playerNameItemPrefab = prefab(PlayerNameItem, (item) => (
  <Tag width={176} height={44}>
    <Body ref={(label) => (item.label = label)} size={20} />
  </Tag>
));
