/*
 * Builds the auction screen with side tabs for buying, selling and records. The three parts are
 * stacked in one node given to the panel as parts, and a chosen tab goes to panel.switchTab. One
 * filter popup is created up front and shared by the buy and sell parts.
 */
import { prefab } from '@/engine';
import { AuctionPanel, AuctionTab } from '@/goods/auction/AuctionPanel';
import { AuctionText } from '@/goods/auction/AuctionText';
import { BuyPartView } from '@/goods/auction/buy/BuyPartView';
import { RecordPartView } from '@/goods/auction/record/AuctionRecordPart';
import { SellPartView } from '@/goods/auction/sell/AuctionSellPart';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { caption } from '@/runtime/text';
import { FilterPopup, FilterView } from '@/ui/controls';
import { FullFrame, HelpButtonView, SideTab, Tabs } from '@/ui/kit';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { UIText } from '@/ui/UIText';

export default prefab(AuctionPanel, (panel) => {
  // Created before the frame because the parts below need its component, and mounted through the
  // overlay prop. Mounting a second FilterView instead would leave the parts driving a popup that
  // is not on screen.
  const overlay = <FilterView />;
  const filter = overlay.requireComponent(FilterPopup);
  // Tab indexes are offset by AuctionTab.Buy, so the first tab gives Buy and the second Buy + 1.
  return (
    <FullFrame
      picture="Places/room-trade"
      title={caption(AuctionText.Title)}
      onBack={() => panel.onClickClose()}
      besideTitle={<HelpButtonView jumpId={1201} />}
      head={<ResourceBar screen="AuctionPanel" />}
      overlay={overlay}
    >
      <Tabs ref={(tabs) => (panel.tabs = tabs)} side onSelect={(index) => panel.switchTab(AuctionTab.Buy + index)}>
        {[BackpackText.Buy, AuctionText.Sell, UIText.Records].map((text) => (
          <SideTab text={caption(text)} />
        ))}
      </Tabs>
      <node ref={(node) => (panel.parts = node)} fill>
        <BuyPartView filter={filter} />
        <SellPartView filter={filter} />
        <RecordPartView />
      </node>
    </FullFrame>
  );
});
