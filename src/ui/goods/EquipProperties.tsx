import { Component, element, prefab, trustMarkup, type Label, type Node, type Props, type RichText } from '@/engine';
import type { EquipRow } from '@/goods/tables';
import { EquipStatus } from '@/runtime/config/CommonEnum';
import { listOf } from '@/runtime/rules/bodies';
import { strengthenBonus, type EquipDetails, type EquipProp } from '@/runtime/rules/goods';
import { colored } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { Body, Caption, Column, Divider, RichBody } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { equipSecondaryPropPrefab } from './EquipSecondaryPropItem';
import { propertyText } from './PropertyLine';

const COLORS = { base: '#6ff7ff', bonus: '#42f430' };

/** The main property of a piece with its strengthening bonus, and its secondary ones or how many it may get. */
export class EquipProperties extends Component {
  mainPropName!: Label;
  mainPropValue!: RichText;
  secondaryProps!: TemplateList<EquipProp>;
  lockedTip!: Label;

  /** A piece that nobody owns yet has no details but `base`, the main property of its kind. */
  show(row: EquipRow, base: EquipProp, details: Partial<EquipDetails>): void {
    const { mainProp = base, strengthenLevel = 0, secondaryProps, status } = details;
    const { name, value } = propertyText(base);
    const ratio = Util.getStrengthenRatio(row.equipTypeID, strengthenLevel);
    const bonus = propertyText({ ...base, propValue: strengthenBonus(mainProp.propValue, ratio) });
    const bonusMark = strengthenLevel > 0 ? colored(`（+${bonus.value}）`, COLORS.bonus) : '';
    this.mainPropName.text = name;
    this.mainPropValue.text = trustMarkup(colored(value, COLORS.base) + bonusMark);

    const secondary = listOf(secondaryProps);
    this.secondaryProps.fill(secondary);
    this.secondaryProps.node.active = secondary.length > 0;
    this.lockedTip.node.active = secondary.length === 0 && status !== EquipStatus.UNLOCK && row.evaluate === 1;
    this.lockedTip.text = Util.getEquipSecondaryPropCountStr(row);
  }
}

export function EquipPropertiesView(props: Props<EquipProperties> & { width: number }): Node {
  const { width } = props;
  const layout = prefab(EquipProperties, (block) => (
    <Column gap={6}>
      <Divider width={width} />
      <node width={width} height={36}>
        <Body ref={(label) => (block.mainPropName = label)} left={0} />
        <RichBody ref={(text) => (block.mainPropValue = text)} bold right={0} />
      </node>
      <PlainList ref={(list) => (block.secondaryProps = list)} row={equipSecondaryPropPrefab.with({ width })} gap={2} />
      <Caption ref={(label) => (block.lockedTip = label)} width={width} align="left" />
    </Column>
  ));
  return element(layout)(props);
}
