import { clamp, type Node, type RichText } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { richCaption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { grid } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { MapTagInfo } from '@/world/messages';
import { WorldText } from '@/world/WorldText';

export const MARK_LIST = { top: 88, bottom: grid.margin, space: 2 };
/** Half a row tells that there are more. */
const ROWS = { least: 2, most: 6.5 };

/** The places that the player has marked. */
export class WorldMarkPanel extends UIPanelBase {
  box!: Node;
  count!: RichText;
  list!: ShortScrollContent<MapTagInfo>;

  protected override readonly refreshOn = [CustomEvents.WorldAddMapTag, CustomEvents.WorldRemoveMapTag];
  protected override readonly wiring = [onEvent(CustomEvents.GotoTheMapItem, () => this.close())];

  /** The box fits its rows as it comes into view, and stands still while marks are deleted. */
  protected override onEnable(): void {
    const rows = clamp(ModelMgr.WorldModel.MapItemMarkList.length, ROWS.least, ROWS.most);
    this.box.height = MARK_LIST.top + rows * (grid.rowHeight + MARK_LIST.space) + MARK_LIST.bottom;
  }

  protected override refresh(): void {
    const marks = ModelMgr.WorldModel.MapItemMarkList;
    this.count.text = richCaption(WorldText.MarkCount, marks.length, ResTableMgr.GetConstValueByKey('SignNumMax'));
    this.list.fill(marks);
  }
}
