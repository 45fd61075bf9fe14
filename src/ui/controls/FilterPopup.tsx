import { Component, element, prefab, Signal, Sprite, type Node } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { getHeroNameColor, getHeroQualitText } from '@/runtime/looks';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import {
  Body,
  Caption,
  Check,
  Column,
  DialogTitle,
  Grid,
  grid,
  Popup,
  popIn,
  PrimaryButton,
  QuietButton,
  Row,
  Veil,
} from '@/ui/kit';
import { WidgetText } from '@/ui/WidgetText';

const OPTION = { width: 208, height: 64 };
const WIDTH = 4 * OPTION.width;

export interface FilterOption {
  value: number;
  text: string;
  frame?: string;
  color?: string;
}

export interface FilterGroup {
  title: string;
  options: readonly FilterOption[];
  /** A chosen value without an option stays chosen. */
  chosen: readonly number[];
}

/** Of heroes and of goods alike. */
export const QUALITIES: readonly number[] = [1, 2, 3, 4];

export const qualityFilter = (chosen: readonly number[]): FilterGroup => ({
  title: caption(WidgetText.Quality),
  options: QUALITIES.map((value) => ({
    value,
    text: caption(getHeroQualitText(value)),
    color: getHeroNameColor(value),
  })),
  chosen,
});

const GroupView = ({ title, options, ticked }: Omit<FilterGroup, 'chosen'> & { ticked: Set<number> }) => (
  <Column align="start" gap={0}>
    <Caption text={title} />
    <Grid width={WIDTH} gap={0}>
      {options.map(({ value, text, frame, color }) => (
        <Check
          {...OPTION}
          sound={EffectType.click}
          isChecked={ticked.has(value)}
          onToggle={(on) => (on ? ticked.add(value) : ticked.delete(value))}
        >
          {frame !== undefined && <Sprite frame={frame} width={28} height={28} fit="contain" />}
          <Body text={text} color={color} />
        </Check>
      ))}
    </Grid>
  </Column>
);

/** Groups of checks over the whole screen. It edits copies: only its confirm key tells the owner anything. */
export class FilterPopup extends Component {
  box!: Node;
  groups!: Node;
  /** It has hidden itself, confirmed or not. */
  readonly onClosed = new Signal();
  private apply: (() => void) | null = null;

  /** `onConfirm` gets one new list for each group. */
  open(groups: readonly FilterGroup[], onConfirm: (...chosen: number[][]) => void): void {
    const drafts = groups.map((group) => ({ ...group, ticked: new Set(group.chosen) }));
    this.apply = () => onConfirm(...drafts.map(({ ticked }) => [...ticked]));
    this.groups.destroyChildren();
    for (const draft of drafts) this.groups.addChild(<GroupView {...draft} />);
    this.node.active = true;
    popIn(this.box);
  }

  confirm(): void {
    this.apply?.();
    this.close();
  }

  close(): void {
    this.node.active = false;
    SoundManager.playEffectByID(EffectType.close_2);
    this.onClosed.emit();
  }
}

/** Hidden until it is opened; its place is the `overlay` of a full panel. */
export const FilterView = element(
  prefab(FilterPopup, (filter) => (
    <node fill active={false}>
      <Veil />
      <Column
        ref={(box) => (filter.box = box)}
        align="start"
        gap={grid.margin}
        paddingX={grid.padding}
        paddingY={grid.margin}
      >
        <Popup fill />
        <DialogTitle text={caption(WidgetText.Filter)} />
        <Column ref={(groups) => (filter.groups = groups)} gap={grid.gap} />
        <Row width={WIDTH} justify="end" gap={grid.gap}>
          <QuietButton text={caption(WidgetText.FilterCancel)} sound={EffectType.None} onClick={() => filter.close()} />
          <PrimaryButton
            text={caption(WidgetText.FilterConfirm)}
            width={240}
            sound={EffectType.None}
            onClick={() => filter.confirm()}
          />
        </Row>
      </Column>
    </node>
  )),
);
