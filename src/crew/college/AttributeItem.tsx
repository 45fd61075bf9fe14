import { Component, escapeMarkup, prefab, type Label, type Markup, type RichText } from '@/engine';
import { caption } from '@/runtime/text';
import { Body, RichBody } from '@/ui/kit';

export const ATTRIBUTE_WIDTH = 248;

export interface Attribute {
  /** The caption's text id. */
  nameId: number;
  value: number | Markup;
}

/** A caption at the left and its value at the right. */
class AttributeItem extends Component {
  nameLabel!: Label;
  valueText!: RichText;

  setData({ nameId, value }: Attribute): void {
    this.nameLabel.text = caption(nameId);
    this.valueText.text = typeof value === 'number' ? escapeMarkup(value) : value;
  }
}

export const attributeItemPrefab = prefab(AttributeItem, (item) => (
  <node width={ATTRIBUTE_WIDTH} height={36}>
    <Body ref={(label) => (item.nameLabel = label)} tone="soft" left={0} />
    <RichBody ref={(text) => (item.valueText = text)} size={24} bold right={0} />
  </node>
));
