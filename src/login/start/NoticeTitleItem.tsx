import { Component, prefab } from '@/engine';
import type { Notice } from '@/login/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { Util } from '@/runtime/Util';
import { SideTab, type Tab } from '@/ui/kit';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    NoticeToggleClick: number;
  }
}

const MAX_TITLE_LENGTH = 7;

class NoticeTitleItem extends Component {
  tab!: Tab;
  private index = 0;

  setData({ title }: Notice, index: number): void {
    this.tab.text = Util.strFormatBigThanNum(title, MAX_TITLE_LENGTH);
    this.index = index;
  }

  onClickItem(): void {
    EventMgr.emit(CustomEvents.NoticeToggleClick, this.index);
  }
}

export const noticeTitleItem = prefab(NoticeTitleItem, (item) => (
  <SideTab ref={(tab) => (item.tab = tab)} width={216} onClick={() => item.onClickItem()} />
));
