import { Component, prefab, type Label } from '@/engine';
import { caption } from '@/runtime/text';
import { ChangeView, type Change } from '@/ui/controls';
import { Body } from '@/ui/kit';
import { DETAIL_WIDTH } from './measures';

export interface EffectChange {
  name: string;
  now: string;
  /** Nothing at the top level. */
  next?: string;
}

interface LevelRow {
  /** The text id of an effect's name → its value. */
  basicProperty: Readonly<Record<string, string | number>>;
}

/** Pairs the effects of two levels by their place. There is no `current` at level 0, and no `next` at the top. */
export function effectChanges(current: LevelRow | undefined, next: LevelRow | undefined): EffectChange[] {
  const [nowValues, nextValues] = [current, next].map((row) => Object.values(row?.basicProperty ?? {}));
  return Object.keys((current ?? next)?.basicProperty ?? {}).map((nameId, place) => ({
    name: caption(Number(nameId)),
    now: String(nowValues?.[place] ?? 0),
    next: nextValues?.[place]?.toString(),
  }));
}

/** One effect, now and at the next level. */
class EffectRow extends Component {
  title!: Label;
  change!: Change;

  setData({ name, now, next }: EffectChange): void {
    this.title.text = name;
    this.change.show(now, next);
  }
}

export const effectRowPrefab = prefab(EffectRow, (row) => (
  <node width={DETAIL_WIDTH} height={34}>
    <Body ref={(label) => (row.title = label)} left={0} tone="soft" size={20} />
    <ChangeView ref={(change) => (row.change = change)} right={0} />
  </node>
));
