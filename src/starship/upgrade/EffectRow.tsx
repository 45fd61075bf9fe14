import { Component, prefab, type Label } from '@/engine';
import { caption } from '@/runtime/text';
import { Body, Row, Sign } from '@/ui/kit';
import { DETAIL_WIDTH } from './measures';

export interface EffectChange {
  name: string;
  now: string;
  next: string;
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
    next: String(nextValues?.[place] ?? '--'),
  }));
}

/** One effect, now and at the next level. */
class EffectRow extends Component {
  title!: Label;
  now!: Label;
  next!: Label;

  setData({ name, now, next }: EffectChange): void {
    this.title.text = name;
    this.now.text = now;
    this.next.text = next;
  }
}

export const effectRowPrefab = prefab(EffectRow, (row) => (
  <node width={DETAIL_WIDTH} height={34}>
    <Body ref={(label) => (row.title = label)} left={0} tone="soft" size={20} />
    <Row right={0} gap={2}>
      <Body ref={(label) => (row.now = label)} />
      <Sign sign="next" size={24} tone="muted" />
      <Body ref={(label) => (row.next = label)} tone="light" bold />
    </Row>
  </node>
));
