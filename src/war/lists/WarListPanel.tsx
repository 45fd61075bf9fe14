import type { Node } from '@/engine';
import { CustomEvents, type EventId } from '@/runtime/config/CustomEvents';
import { caption } from '@/runtime/text';
import { askEvery } from '@/runtime/net/askEvery';
import { onAnyEvent, whileEnabled } from '@/runtime/wiring';
import { Caption, EmptyHint, grid, Well } from '@/ui/kit';
import { ScrollList, type RowKind, type ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { askAgainAfterCountdowns } from '@/ui/war/WarPhase';
import { WarText } from '@/war/WarText';
import { SIDE_WIDTH } from './WarSide';

/** Seconds. Who has joined a war hears of its ranks; who only looks on is not told. */
const LOOK_AGAIN = 10;

/** A list of wars. It never moves one on by itself: whenever something may have changed, it asks anew. */
export abstract class WarListPanel<Entry, Argument = undefined> extends UIPanelBase<Argument> {
  list!: ShortScrollContent<Entry>;
  NoThingTips!: Node;

  /** What leaves the list out of date, besides what does so for every kind of war. */
  protected abstract readonly outdatedBy: readonly EventId[];

  protected abstract override askServer(): void;

  protected override onLoad(): void {
    const changes = [CustomEvents.OutBattleSkillLevelUp, ...this.outdatedBy];
    const ask = () => this.askServer();
    whileEnabled(this, onAnyEvent(changes, ask), askAgainAfterCountdowns(this, ask), askEvery(LOOK_AGAIN, ask));
  }

  protected showWars(entries: readonly Entry[]): void {
    this.list.fill(entries);
    this.NoThingTips.active = entries.length === 0;
  }
}

interface WarTableProps<Entry> {
  panel: Pick<WarListPanel<Entry>, 'list' | 'NoThingTips'>;
  row: RowKind<Entry>;
  emptyText: WarText;
  bottom?: number;
}

/** The rows of a war list, under the heads of its two columns. */
export function WarTable<Entry>({ panel, row, emptyText, bottom = grid.margin }: WarTableProps<Entry>) {
  return (
    <node left={grid.padding} right={grid.padding} top={grid.popupHead} bottom={bottom}>
      <Caption text={caption(WarText.Attacker)} tone="light" width={SIDE_WIDTH} left={0} top={0} />
      <Caption text={caption(WarText.Defender)} tone="enemy" width={SIDE_WIDTH} right={0} top={0} />
      <Well left={0} right={0} top={36} bottom={40}>
        <ScrollList ref={(list) => (panel.list = list)} row={row} space={4} left={8} right={8} top={8} bottom={8} />
        <EmptyHint ref={(hint) => (panel.NoThingTips = hint)} text={caption(emptyText)} active={false} />
      </Well>
      <Caption text={caption(WarText.HowToJoin)} left={0} bottom={0} />
    </node>
  );
}
