import { Component, prefab, type Label } from '@/engine';
import { Caption, DialogTitle, Divider } from '@/ui/kit';
import { HelpContentItemType, titleOf, type HelpRow } from './helpRows';

const { FirTab, SecTab } = HelpContentItemType;

export const TITLE_HEIGHTS = { [FirTab]: 64, [SecTab]: 48 };

/** The title of a class in the help's content. */
class HelpTitleItem extends Component {
  label!: Label;

  setData({ type, id }: HelpRow): void {
    this.label.text = titleOf(type, id);
  }
}

export const helpInfoTitleItem = prefab(HelpTitleItem, (item) => (
  <node left={0} right={0} height={TITLE_HEIGHTS[FirTab]}>
    <DialogTitle ref={(label) => (item.label = label)} left={24} bottom={4} />
  </node>
));

export const helpInfoSubTitleItem = prefab(HelpTitleItem, (item) => (
  <node left={0} right={0} height={TITLE_HEIGHTS[SecTab]}>
    <Caption ref={(label) => (item.label = label)} left={24} bottom={10} />
    <Divider left={24} right={24} bottom={0} />
  </node>
));
