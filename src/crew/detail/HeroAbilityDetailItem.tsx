/*
 * Draws one name and value of a list of abilities, with a stripe behind every other row.
 */
import { Component, prefab, type Label, type Node } from '@/engine';
import { Body, ListRow } from '@/ui/kit';

export interface Ability {
  name: string;
  value: string;
}

class HeroAbilityDetailItem extends Component {
  stripe!: Node;
  nameLabel!: Label;
  valueLabel!: Label;

  setData({ name, value }: Ability, index: number): void {
    // The index counts from 0: row 0 stays plain, row 1 has the stripe, row 2 is plain again.
    this.stripe.active = index % 2 === 1;
    this.nameLabel.text = name;
    this.valueLabel.text = value;
  }
}

export const abilityItemPrefab = prefab(HeroAbilityDetailItem, (item) => (
  <node width={280} height={44}>
    <ListRow ref={(stripe) => (item.stripe = stripe.node)} frame="Kit/row-even" fill />
    <Body ref={(label) => (item.nameLabel = label)} tone="soft" left={12} />
    <Body ref={(label) => (item.valueLabel = label)} bold right={12} />
  </node>
));
