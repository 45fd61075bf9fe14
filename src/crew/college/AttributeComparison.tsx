import { Component, prefab, trustMarkup, type Label, type ProgressBar, type RichText, type Sprite } from '@/engine';
import { caption, colored } from '@/runtime/text';
import { Bar, Body, Caption, Name, RichBody, Row, Sign } from '@/ui/kit';

/** From the left of a line to its present and its new value. */
export const COMPARISON_COLUMNS = { present: 112, next: 424 };

const CHANGE_COLORS = { higher: '#05d135', same: '#ffffff', lower: '#eb1d3f' };

export interface Comparison {
  nameId: number;
  /** The science without genes. */
  defaultValue: number;
  curAddValue: number;
  /** Missing while no group waits. */
  newAddValue?: number;
  maxAddValue: number;
}

/** A science as it is, how far genes could take it, and what the waiting group would make of it. */
class AttributeComparison extends Component {
  nameLabel!: Label;
  valueLabel!: Label;
  capLabel!: Label;
  bar!: ProgressBar;
  newText!: RichText;
  arrow!: Sprite;

  setData({ nameId, defaultValue, curAddValue, newAddValue, maxAddValue }: Comparison): void {
    const present = defaultValue + curAddValue;
    const change = (newAddValue ?? curAddValue) - curAddValue;
    const color = CHANGE_COLORS[change > 0 ? 'higher' : change < 0 ? 'lower' : 'same'];
    this.nameLabel.text = caption(nameId);
    this.valueLabel.text = String(present);
    this.capLabel.text = `/${defaultValue + maxAddValue}`;
    this.bar.progress = present / (defaultValue + maxAddValue);
    this.newText.node.active = newAddValue !== undefined;
    this.newText.text = trustMarkup(`${present}${colored(change < 0 ? change : `+${change}`, color)}`);
    this.arrow.node.active = change !== 0;
    this.arrow.node.angle = change > 0 ? 180 : 0;
    this.arrow.color = color;
  }
}

export const attributeComparisonPrefab = prefab(AttributeComparison, (line) => (
  <node width={608} height={44}>
    <Body ref={(label) => (line.nameLabel = label)} tone="soft" left={0} />
    <Row left={COMPARISON_COLUMNS.present} gap={2}>
      <Name ref={(label) => (line.valueLabel = label)} size={26} bold />
      <Caption ref={(label) => (line.capLabel = label)} />
    </Row>
    <Bar ref={(bar) => (line.bar = bar)} left={224} width={160} height={6} />
    <RichBody ref={(text) => (line.newText = text)} size={26} bold left={COMPARISON_COLUMNS.next} />
    <Sign ref={(arrow) => (line.arrow = arrow)} sign="down" size={44} right={0} />
  </node>
));
