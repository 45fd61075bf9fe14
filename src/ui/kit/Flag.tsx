import { Component, element, NineSlice, prefab, type Label, type Node, type Props } from '@/engine';
import { palette } from './palette';
import { Body } from './texts';

const KINDS = {
  light: { frame: 'Kit/flag', color: palette.night },
  alert: { frame: 'Kit/flag-alert', color: palette.text },
  dark: { frame: 'Kit/flag-dark', color: palette.text },
};

/** A word in the upper left corner of a card or cell. Without a word it is hidden. */
export class Flag extends Component {
  ground!: NineSlice;
  label!: Label;

  set kind(kind: keyof typeof KINDS) {
    this.ground.frame = KINDS[kind].frame;
    this.label.color = KINDS[kind].color;
  }

  set text(text: string) {
    this.label.text = text;
    this.node.active = text !== '';
    this.node.width = Math.max(40, this.label.node.width + 18);
  }
}

export const FlagView = element(
  prefab(Flag, (flag) => (
    <NineSlice
      ref={(ground) => (flag.ground = ground)}
      frame={KINDS.light.frame}
      height={28}
      left={0}
      top={0}
      active={false}
    >
      <Body ref={(label) => (flag.label = label)} x={-1} size={18} bold color={KINDS.light.color} />
    </NineSlice>
  )),
);

/** A flag that stands in a line instead of a corner. */
export function InlineFlag(props: Props<Flag>): Node {
  const flag = <FlagView {...props} />;
  flag.insets = null;
  return flag;
}
