/*
 * Provides the common look of the fortress's cells: frame names, styles, the clickable body and a
 * clock. CellBody creates the nodes and stores them in the cell through refs, and dress then
 * paints them in a chosen style. The parts must therefore exist before dress is called.
 */
import { Label, NineSlice, Sprite, type Children, type Props, type Ref } from '@/engine';
import { Amount, Pressable } from '@/ui/kit';
import { Deadline } from './Deadline';

export const PAD = { width: 150, height: 110 };

/**
 * For example, 'ui_di_02' becomes 'Fortress/Fortress_ui_di_02'.
 */
export const fortressFrame = (name: string): string => `Fortress/Fortress_${name}`;

/** A pad, a name's ground and its colour. */
interface CellStyle {
  pad: string;
  bar: string;
  color: string;
}

export const cellStyle = (pad: string, bar: string, color = '#ffffff'): CellStyle => ({
  pad: fortressFrame(`ui_di_${pad}`),
  bar: fortressFrame(`ui_mingzidi${bar}`),
  color,
});

export const RELATIONS = {
  own: cellStyle('02', '01', '#7ef47e'),
  mate: cellStyle('02', '03', '#91fffe'),
  other: cellStyle('02', '02', '#ffad4d'),
  free: cellStyle('05', '07'),
};

/** What the cells of all three areas have. */
interface CellParts {
  pad: Sprite;
  icon: Sprite;
  nameBar: NineSlice;
  nameLabel: Label;
  onclickItem(): void;
}

/**
 * Changes frames and colour only. The name bar starts inactive in CellBody, so the cell has to
 * show it itself.
 */
export function dress({ pad, nameBar, nameLabel }: CellParts, style: CellStyle): void {
  pad.frame = style.pad;
  nameBar.frame = style.bar;
  nameLabel.color = style.color;
}

export const CellBody = ({ cell, children }: { cell: CellParts; children?: Children }) => (
  <Pressable width={160} height={140} onClick={() => cell.onclickItem()}>
    <Sprite ref={(sprite) => (cell.pad = sprite)} {...PAD} />
    <Sprite ref={(sprite) => (cell.icon = sprite)} y={14} width={148} height={112} fit="contain" />
    <NineSlice ref={(bar) => (cell.nameBar = bar)} y={-60} width={180} height={30} active={false}>
      <Amount ref={(label) => (cell.nameLabel = label)} width={176} overflow="shrink" />
    </NineSlice>
    {children}
  </Pressable>
);

/** The time over a cell. It is empty while nothing runs. */
export class CellClock extends Deadline {
  label!: Label;

  /**
   * Writes to the label on every call from follow, so the label must be attached first, as
   * CellTime does.
   */
  countTo(endTime: number): void {
    this.follow(endTime, (left, isOver) => (this.label.text = isOver ? '' : left));
  }
}

/**
 * The ref is taken out of the props because the caller receives the clock, not the label it writes
 * to.
 */
export function CellTime({ ref, ...props }: Omit<Props<Label>, 'ref'> & Ref<CellClock>) {
  const node = <Amount tone="light" {...props} />;
  ref?.(node.attach(new CellClock(), { label: node.requireComponent(Label) }));
  return node;
}
