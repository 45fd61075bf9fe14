import type { Animation, Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { popIn } from '@/ui/kit';
import { Overlay } from '@/ui/tips/Overlay';
import type { ChapterListItem } from './ChapterListItem';

/** Announces the chapter that the road has just reached. Only its key closes it. */
export class NewChapterPanel extends Overlay {
  box!: Node;
  item!: ChapterListItem;
  AnimLeft!: Animation;
  AnimRight!: Animation;

  show(): void {
    const Config = ResTableMgr.row(ResTableNames.chapterCfg, ModelMgr.WarRoomModel.getDungeonProgress().Chapter);
    this.node.active = true;
    if (Config) {
      this.item.setData({ Config, Lock: false });
      popIn(this.box);
      this.AnimLeft.play();
      this.AnimRight.play();
    }
    this.notifyPanelShow();
  }

  override hide(): void {
    super.hide();
    this.notifyPanelClosed();
  }

  onBtnEventConfirm(): void {
    EventMgr.emit(CustomEvents.ClosedNewChapterPanel);
    this.hide();
  }
}
