import type { FortressStatistics, LegionStatistics } from '@/fortress/messages';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FortressStatisticsPanel]: FortressStatistics;
  }
}

/** The legions that fight the insects of a fortress. */
export class FortressStatisticsPanel extends UIPanelBase<FortressStatistics> {
  legions!: ShortScrollContent<LegionStatistics>;

  protected override refresh(): void {
    const { statisticsInfos } = this.cachedParms;
    this.legions.fill(statisticsInfos);
  }
}
