/*
 * Opens with the report of an exploration, hands its rounds to the report view and adds up the
 * rewards of all rounds into one row of goods. The row is filled before its entries are revealed
 * in turn.
 */
import { EffectType } from '@/runtime/config/SoundEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { getCommonGoodsInfo } from '@/runtime/rules/goods';
import { groupBy } from '@/runtime/rules/records';
import { sumOf } from '@/runtime/rules/lists';
import { SoundManager } from '@/runtime/sound/SoundManager';
import type { GoodsRow } from '@/ui/goods';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ExpeditionReport } from './messages';
import type { RelicExplorationReport } from './RelicExplorationReport';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.ExplorationReportPanel]: ExpeditionReport;
  }
}

/** What an exploration has met, and all that it has found. */
export class ExplorationReportPanel extends UIPanelBase<ExpeditionReport> {
  report!: RelicExplorationReport;
  finds!: GoodsRow;

  protected override onShow(report: ExpeditionReport): void {
    const finds = report.rounds.flatMap(({ rewards = [] }) => rewards);
    // The blank in the key keeps different goods apart: without it, type 1 with id 23 and type 12
    // with id 3 would both be 123.
    const sorts = groupBy(finds, ({ type, id }) => `${type} ${id}`);
    // Each sort becomes one entry: finds of 3 and 2 of the same goods show as 5. The slice takes
    // the first find just for its type and id, which the whole sort shares.
    this.finds.fill(
      [...sorts.values()].flatMap((sort) =>
        sort.slice(0, 1).map(({ type, id }) =>
          getCommonGoodsInfo(
            type,
            id,
            sumOf(sort, ({ num }) => num),
          ),
        ),
      ),
    );
    this.report.load(report);
    this.finds.revealInTurn();
    SoundManager.playEffectByID(EffectType.reward);
  }
}
