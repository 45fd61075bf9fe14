import { Component, NineSlice, prefab, Signal, type Label, type Sprite } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { Body, Name, palette, Pressable, Sign } from '@/ui/kit';
import { HelpContentItemType, titleOf, type HelpRow } from './helpRows';

const LOOKS = {
  [HelpContentItemType.FirTab]: { Text: Name, indent: 24, ground: 'Kit/side-tab', selected: 'Kit/side-tab-on' },
  [HelpContentItemType.SecTab]: { Text: Body, indent: 36, ground: 'Kit/row-odd', selected: 'Kit/row-even' },
  [HelpContentItemType.ThiTab]: { Text: Body, indent: 52, ground: 'Kit/well', selected: 'Kit/row-on' },
};

/** A button of the help's tree, or a search result. */
class HelpBtnItem extends Component {
  ground!: NineSlice;
  label!: Label;
  arrow!: Sprite;
  readonly onChoose = new Signal<[row: HelpRow]>();
  private row: HelpRow | null = null;

  setData(row: HelpRow): void {
    const { type, id, selected } = (this.row = row);
    this.ground.frame = selected ? LOOKS[type].selected : LOOKS[type].ground;
    this.label.text = titleOf(type, id);
    this.label.color = selected ? palette.text : palette.soft;
    this.label.bold = selected;
    this.arrow.node.angle = selected ? 0 : 90;
  }

  onClickItem(): void {
    if (this.row) this.onChoose.emit(this.row);
  }
}

function buttonOf(type: HelpContentItemType) {
  const { Text, indent } = LOOKS[type];
  return prefab(HelpBtnItem, (item) => (
    <Pressable left={0} right={0} height={64} sound={EffectType.None} onClick={() => item.onClickItem()}>
      <NineSlice ref={(ground) => (item.ground = ground)} fill />
      <Text ref={(label) => (item.label = label)} left={indent} maxWidth={204} overflow="shrink" />
      <node right={16} width={32} height={32} active={type !== HelpContentItemType.ThiTab}>
        <Sign ref={(arrow) => (item.arrow = arrow)} sign="down" tone="soft" />
      </node>
    </Pressable>
  ));
}

export const helpFirBtnItem = buttonOf(HelpContentItemType.FirTab);
export const helpSecBtnItem = buttonOf(HelpContentItemType.SecTab);
export const helpThrBtnItem = buttonOf(HelpContentItemType.ThiTab);
