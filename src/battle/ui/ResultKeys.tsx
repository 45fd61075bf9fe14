/*
 * Lays out the replay and return keys in the bottom right corner of a result panel and hands their
 * clicks to the panel it is given, whichever kind of battle record that panel shows.
 */
import type { AnyBattleRecord } from '@/battle/messages';
import { caption } from '@/runtime/text';
import { grid, PrimaryButton, Row, SecondaryButton } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import type { BattleResultPanel } from './BattleResultPanel';

export const ResultKeys = <R extends AnyBattleRecord>({ panel }: { panel: BattleResultPanel<R> }) => (
  <Row right={grid.margin} bottom={grid.margin} gap={grid.gap}>
    <SecondaryButton
      name="BtnPlayback"
      text={caption(UIText.Replay)}
      sign="play"
      onClick={() => panel.onclickPlayback()}
    />
    <PrimaryButton name="BtnBack" text={caption(UIText.Return)} width={220} onClick={() => panel.onclickBack()} />
  </Row>
);
