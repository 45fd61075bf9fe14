import { escapeMarkup, type Markup } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { IModel } from '@/runtime/Models';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { richCaption } from '@/runtime/text';
import { onRoute } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import type { MarqueeInfo } from './messages';
import { sideNoticeText } from './sideNoticeText';

declare module '@/runtime/Models' {
  interface Models {
    BroastMessageModel: BroastMessageModel;
  }
}

/** What gathers in a tab that stays hidden all night would scroll for minutes. The system's channel keeps it all. */
const MOST_NEWS = 5;

/** The news that waits for the banner, and the player's own notices that wait for the home screen. */
export class BroastMessageModel implements IModel {
  readonly wiring = [
    onRoute(RoutoType.PushMarquee, (news) => this.takeMarquee(news)),
    onRoute(
      RoutoType.PushLeftSystemMsg,
      (notice) => void this.sideNotices.push(sideNoticeText(notice)),
      CustomEvents.RefreshAuctionTips,
    ),
  ];

  private readonly marquee: Markup[] = [];
  private readonly sideNotices: Markup[] = [];
  private mayShow = true;

  /** While the banner is off, the news only queues. */
  setBroastMessageState(mayShow: boolean): void {
    this.mayShow = mayShow;
    UIManager.CommonTipsManager.isShowBroastMessagePanel(mayShow);
  }

  addMessageData(text: Markup): void {
    this.marquee.push(text);
    if (this.marquee.length > MOST_NEWS) this.marquee.shift();
    if (this.mayShow) this.setBroastMessageState(true);
  }

  popMessageData(): Markup | undefined {
    return this.marquee.shift();
  }

  get hasMessageTips(): boolean {
    return this.sideNotices.length > 0;
  }

  /** Empty when none waits. */
  popMessageTips(): Markup {
    return this.sideNotices.shift() ?? escapeMarkup('');
  }

  private takeMarquee({ type, values }: MarqueeInfo): void {
    const template = ResTableMgr.row(ResTableNames.marqueeTemplateCfg, type);
    if (template) this.addMessageData(richCaption(template.textId, values));
  }
}
