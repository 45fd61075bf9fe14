import type { Node, RichText } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { richCaption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { MapTagInfo } from '@/world/messages';
import { WorldText } from '@/world/WorldText';

/** The places that the player has marked. */
export class WorldMarkPanel extends UIPanelBase {
  count!: RichText;
  list!: ShortScrollContent<MapTagInfo>;
  noMarks!: Node;

  protected override readonly refreshOn = [CustomEvents.WorldAddMapTag, CustomEvents.WorldRemoveMapTag];
  protected override readonly wiring = [onEvent(CustomEvents.GotoTheMapItem, () => this.close())];

  protected override refresh(): void {
    const marks = ModelMgr.WorldModel.MapItemMarkList;
    this.count.text = richCaption(WorldText.MarkCount, marks.length, ResTableMgr.GetConstValueByKey('SignNumMax'));
    this.list.fill(marks);
    this.noMarks.active = marks.length === 0;
  }
}
