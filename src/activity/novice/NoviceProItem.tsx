import { Component, prefab, type Label, type Node } from '@/engine';
import { Divider, Lead, Name } from '@/ui/kit';

export interface NoviceBonus {
  name: string;
  /** With the privilege, and without. */
  data1: string;
  data2: string;
  isLast: boolean;
}

/** Where the columns stand, from the left and from the right. */
export const COLUMNS = { name: 0, asNovice: 168, afterwards: 0 };

/** What a privilege makes of a property. */
class NoviceProItem extends Component {
  effName!: Label;
  effData1!: Label;
  effData2!: Label;
  line!: Node;

  setData({ name, data1, data2, isLast }: NoviceBonus): void {
    this.effName.text = name;
    this.effData1.text = data1;
    this.effData2.text = data2;
    this.line.active = !isLast;
  }
}

export const noviceBonusPrefab = prefab(NoviceProItem, (item) => (
  <node height={76}>
    <Name ref={(label) => (item.effName = label)} left={COLUMNS.name} />
    <Lead ref={(label) => (item.effData1 = label)} tone="light" bold right={COLUMNS.asNovice} />
    <Name ref={(label) => (item.effData2 = label)} tone="muted" right={COLUMNS.afterwards} />
    <Divider ref={({ node }) => (item.line = node)} left={0} right={0} bottom={0} />
  </node>
));
