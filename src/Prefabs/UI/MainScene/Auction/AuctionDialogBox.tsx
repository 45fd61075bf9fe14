/*
 * Builds one dialog frame that holds both the bid box and the sell box, and hands each, with the
 * title label, to the dialog.
 */
import { prefab } from '@/engine';
import { AuctionDialogBox } from '@/goods/auction/AuctionDialogBox';
import { BidBoxView } from '@/goods/auction/buy/AuctionParchaseBox';
import { SellBoxView } from '@/goods/auction/sell/AuctionSellBox';
import { HoverFrame } from '@/ui/kit';

export default prefab(AuctionDialogBox, (dialog) => (
  <HoverFrame width={640} height={528} titleRef={(label) => (dialog.title = label)} onClose={() => dialog.close()}>
    <BidBoxView ref={(box) => (dialog.bidBox = box)} />
    <SellBoxView ref={(box) => (dialog.sellBox = box)} />
  </HoverFrame>
));
