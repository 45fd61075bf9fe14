/*
 * Lists each word of the item table with the number held, and builds the list anew whenever the
 * held words change.
 */
import { ActivityItemType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { WordLook } from './WordItem';

/** All words there are: those held, then the others. */
export class CollectWordMyWordPanel extends UIPanelBase {
  list!: ShortScrollContent<WordLook>;

  protected override readonly refreshOn = [CustomEvents.CollectWordPushActivityItems];

  protected override refresh(): void {
    const words = ResTableMgr.rows(ResTableNames.activityItemCfg)
      .filter(({ type }) => type === ActivityItemType.WORD_COLLECT_ITEM)
      .map(({ id }) => ({ id, num: ModelMgr.ActivityCollectWordModel.getWordItemNumByItemID(id) }));
    // Both filters keep the table's order within their group. With words 1, 2 and 3 of which only
    // 2 is held, the list reads 2, 1, 3, and the last two are marked as missing.
    const [held, missing] = [words.filter(({ num }) => num > 0), words.filter(({ num }) => num === 0)];
    this.list.fill([...held, ...missing.map((word) => ({ ...word, isMissing: true, isUnGet: true }))]);
  }
}
