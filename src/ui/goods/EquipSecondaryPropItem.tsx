import { Component, prefab, Solid } from '@/engine';
import type { EquipProp } from '@/runtime/rules/goods';
import { palette } from '@/ui/kit';
import { PropertyLineView, type PropertyLine } from './PropertyLine';

/** A secondary property of a piece of equipment, as a row of a list: `equipSecondaryPropPrefab.with({ width })`. */
class EquipSecondaryPropItem extends Component {
  line!: PropertyLine;

  set width(width: number) {
    this.node.width = width;
  }

  setData(property: EquipProp): void {
    this.line.setData(property);
  }
}

export const equipSecondaryPropPrefab = prefab(EquipSecondaryPropItem, (item) => (
  <node width={240} height={32}>
    <Solid color={palette.muted} width={7} height={7} angle={45} left={3} />
    <PropertyLineView ref={(line) => (item.line = line)} left={20} right={0} />
  </node>
));
