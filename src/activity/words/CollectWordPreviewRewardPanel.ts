import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import type { TemplateList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { WordCollectRewardRow } from './tables';

/** What each task of a day pays. */
export class CollectWordPreviewRewardPanel extends UIPanelBase {
  stages!: TemplateList<Frozen<WordCollectRewardRow>>;

  protected override onShow(): void {
    this.stages.fill(ResTableMgr.rows(ResTableNames.wordCollectRewardCfg));
  }
}
