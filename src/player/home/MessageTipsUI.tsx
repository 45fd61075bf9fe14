/*
 * Empties the queue of notices into two lines that are used in turn. With five waiting, all five
 * are taken in one refresh and the last two remain on screen.
 */
import { element, prefab } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Column } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { MainUIMessageTips, TickerLine } from './MainUIMessageTips';

const LINE_SECONDS = 60;

/** The two latest side notices, oldest first. Those that come while the home screen is out of view wait for it. */
class MessageTipsUI extends Piece {
  protected override readonly refreshOn = [CustomEvents.RefreshAuctionTips];

  protected override refresh(): void {
    while (ModelMgr.BroastMessageModel.hasMessageTips) this.takeNotice();
  }

  private takeNotice(): void {
    const text = ModelMgr.BroastMessageModel.popMessageTips();
    const lines = this.node.getComponentsInChildren(MainUIMessageTips);
    // A hidden line is used first; with both showing, the first child gives way, as it holds the
    // older notice.
    const line = lines.find(({ node }) => !node.active) ?? lines[0];
    if (!text || !line) return;
    // Taking the line out and adding it again puts it last, which keeps the children in order of
    // age for the choice above.
    line.node.removeFromParent();
    this.node.addChild(line.node);
    line.dealTextShow(text, LINE_SECONDS);
  }
}

export const Ticker = element(
  prefab(MessageTipsUI, () => (
    <Column gap={4} align="start">
      <TickerLine />
      <TickerLine />
    </Column>
  )),
);
