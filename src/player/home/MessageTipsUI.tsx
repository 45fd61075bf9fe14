import { Component, element, prefab } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { Column } from '@/ui/kit';
import { MainUIMessageTips, TickerLine } from './MainUIMessageTips';

const LINE_SECONDS = 60;

/** The two latest side notices, oldest first. */
class MessageTipsUI extends Component {
  protected override onAttach(): void {
    whileAlive(
      this,
      onEvent(CustomEvents.RefreshAuctionTips, () => this.takeNotice()),
    );
  }

  /** Those that came before the home screen stood, or each new one would bring up an older one. */
  protected override onLoad(): void {
    while (ModelMgr.BroastMessageModel.hasMessageTips) this.takeNotice();
  }

  private takeNotice(): void {
    const text = ModelMgr.BroastMessageModel.popMessageTips();
    const lines = this.node.getComponentsInChildren(MainUIMessageTips);
    const line = lines.find(({ node }) => !node.active) ?? lines[0];
    if (!text || !line) return;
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
