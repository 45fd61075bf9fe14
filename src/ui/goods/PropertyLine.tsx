import { Component, element, prefab, type Label } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { EquipProp } from '@/runtime/rules/goods';
import { getPropShowValue } from '@/runtime/rules/numbers';
import { caption } from '@/runtime/text';
import { Body } from '@/ui/kit';

/** A property's name, and its value in that property's format: a number or a percentage. */
export function propertyText({ propType, propValue }: EquipProp): { name: string; value: string } {
  const row = ResTableMgr.row(ResTableNames.propTypeCfg, propType);
  return row
    ? { name: caption(row.name), value: getPropShowValue(propValue, row.format) }
    : { name: '', value: String(propValue) };
}

/** A property's name at the left and its value at the right. */
export class PropertyLine extends Component {
  nameLabel!: Label;
  valueLabel!: Label;
  /** Stands before the value, such as "+" for a bonus. */
  prefix = '';

  setData(property: EquipProp): void {
    const { name, value } = propertyText(property);
    this.nameLabel.text = name;
    this.valueLabel.text = this.prefix + value;
  }
}

export const propertyLinePrefab = prefab(PropertyLine, (line) => (
  <node width={240} height={32}>
    <Body ref={(label) => (line.nameLabel = label)} tone="soft" left={0} />
    <Body ref={(label) => (line.valueLabel = label)} bold right={0} />
  </node>
));

export const PropertyLineView = element(propertyLinePrefab);
