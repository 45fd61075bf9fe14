import type { Label, ScrollView, ToggleGroup } from '@/engine';
import type { Notice } from '@/login/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import { fadeContent } from '@/ui/kit';
import type { DataList } from '@/ui/list';
import { PanelShowType, UIPanelBase } from '@/ui/UIPanelBase';

interface NoticeArgs {
  noticeDatas: readonly Notice[];
  closeCb?: () => void;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.NoticePanel]: NoticeArgs;
  }
}

export class NoticePanel extends UIPanelBase<NoticeArgs> {
  titleParent!: ToggleGroup;
  tabs!: DataList<Notice>;
  page!: ScrollView;
  title!: Label;
  content!: Label;
  labTime!: Label;
  labSender!: Label;
  override PanelShowType = PanelShowType.Window;
  protected override readonly wiring = [onEvent(CustomEvents.NoticeToggleClick, (index) => this.showNotice(index))];

  protected override onShow({ noticeDatas }: NoticeArgs): void {
    this.tabs.fill(noticeDatas);
    this.titleParent.selectedIndex = 0;
    this.showNotice(0);
  }

  onBtnClose(): void {
    this.close();
    this.cachedParms.closeCb?.();
  }

  private showNotice(index: number): void {
    const notice = this.cachedParms.noticeDatas[index];
    if (!notice) return;
    this.title.text = notice.title;
    this.content.text = notice.text;
    this.labTime.text = notice.startTime ? TimeMgr.formatDate(new Date(notice.startTime), 'yyyy-MM-dd') : '';
    this.labSender.text = notice.author ?? '';
    this.page.scrollTo({ y: 0 });
    fadeContent(this.page.node);
  }
}
