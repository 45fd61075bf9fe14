import { component, Component } from '@/engine';
import { grid } from './palette';
import { Row, type BoxProps } from './surfaces';

/** The last key's width against that of each other. */
const MAIN_SHARE = 1.4;
const WIDEST = 328;

class SharedWidth extends Component {
  widest = WIDEST;

  protected override onAttach(): void {
    this.node.on('childrenchange', () => this.share());
    this.node.on('resize', () => this.share());
  }

  private share(): void {
    const keys = this.node.children.filter((key) => key.active);
    const others = keys.length - 1;
    const width = Math.min((this.node.width - others * grid.gap) / (others + MAIN_SHARE), this.widest / MAIN_SHARE);
    for (const key of keys) key.width = Math.max(0, Math.round(key === keys.at(-1) ? width * MAIN_SHARE : width));
  }
}

/** The foot of a hover panel. The keys that are shown share its width; the main key goes last and is wider. */
export const KeyLine = ({ widest, ...props }: BoxProps & { widest?: number }) => (
  <Row
    left={grid.padding}
    right={grid.padding}
    bottom={grid.margin}
    height={grid.keyHeight}
    gap={grid.gap}
    justify="center"
    with={component(SharedWidth, { widest })}
    {...props}
  />
);
