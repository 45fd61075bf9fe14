import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { FlagView, Name, Night, Pressable, Shade, Sign, Well, type Flag } from '@/ui/kit';
import type { ChapterRow } from '@/warroom/tables';
import { WarRoomText } from '@/warroom/WarRoomText';

export interface ChapterItemData {
  Config: ChapterRow;
  /** The chapter lies beyond the progress. */
  Lock: boolean;
  /** The road has come to it. */
  Current?: boolean;
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    SelectedChapterListItem: ChapterItemData;
  }
}

/** A chapter's picture and name. */
export class ChapterListItem extends Component {
  button!: Pressable;
  ImgView!: Sprite;
  ImgLock!: Node;
  LabTitle!: Label;
  flag!: Flag;
  private data: ChapterItemData | null = null;

  set IsClickEnable(enabled: boolean) {
    this.button.interactable = enabled;
  }

  setData(data: ChapterItemData): void {
    this.data = data;
    this.ImgView.picture = ResTableMgr.GetResourceNameByID(data.Config.icon);
    this.LabTitle.text = caption(data.Config.name);
    this.flag.text = data.Current ? caption(WarRoomText.CurrentChapter) : '';
    this.node.gray = this.ImgLock.active = data.Lock;
  }

  onBtnEventSelected(): void {
    if (this.data) EventMgr.emit(CustomEvents.SelectedChapterListItem, this.data);
  }
}

export const chapterItemPrefab = (width: number, Text = Name) =>
  prefab(ChapterListItem, (item) => (
    <Pressable
      ref={(button) => (item.button = button)}
      width={width}
      height={width / 2}
      onClick={() => item.onBtnEventSelected()}
    >
      <Well fill />
      <Sprite ref={(view) => (item.ImgView = view)} fill />
      <Shade side="bottom" left={0} right={0} bottom={0} height={width / 5} />
      <node ref={(lock) => (item.ImgLock = lock)} name="ImgLock" fill>
        <Night share={0.4} />
        <Sign sign="lock" size={44} y={16} />
      </node>
      <Text ref={(label) => (item.LabTitle = label)} left={width / 20} bottom={width / 32} />
      <FlagView ref={(flag) => (item.flag = flag)} />
    </Pressable>
  ));
