import { Component, NineSlice, prefab, type Label } from '@/engine';
import { strFormatBigThanNum } from '@/runtime/rules/numbers';
import { Body } from '@/ui/kit';

const NAME_LENGTH = 7;

/** A receiver who was picked. */
class PlayerNameItem extends Component {
  label!: Label;

  setData(name: string): void {
    this.label.text = strFormatBigThanNum(name, NAME_LENGTH);
  }
}

export const playerNameItemPrefab = prefab(PlayerNameItem, (item) => (
  <NineSlice frame="Kit/row-even" width={156} height={44}>
    <Body ref={(label) => (item.label = label)} size={20} />
  </NineSlice>
));
