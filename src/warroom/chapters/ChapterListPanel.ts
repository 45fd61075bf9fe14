import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ChapterItemData } from './ChapterListItem';

/** All chapters. What a pick does is for the war-room panel to say. */
export class ChapterListPanel extends UIPanelBase {
  list!: ShortScrollContent<ChapterItemData>;

  protected override refresh(): void {
    const { Chapter } = ModelMgr.WarRoomModel.getDungeonProgress();
    this.list.fill(
      ResTableMgr.rows(ResTableNames.chapterCfg).map((Config) => ({
        Config,
        Lock: Config.chapter > Chapter,
        Current: Config.chapter === Chapter,
      })),
    );
  }

  protected override start(): void {
    this.list.showToIndex(this.list.getDataList().findIndex(({ data }) => data.Current));
  }
}
