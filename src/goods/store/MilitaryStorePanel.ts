import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import type { ShortScrollContent } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { RandomStoreInfo, RandomStoreItem } from './messages';
import { supplyOf, type Supply } from './rules/supplies';
import { StoreText } from './StoreText';

/** The server's clock may be a little behind ours. */
const RENEWAL_DELAY_SECONDS = 1;

/** Today's offer of supplies, and the time until the next. */
export class MilitaryStorePanel extends UIPanelBase {
  list!: ShortScrollContent<Supply>;
  timeLeft!: CountdownLabel;

  protected override readonly refreshOn = [CustomEvents.UpdateProperty];
  protected override readonly wiring = [
    onEvent(CustomEvents.MilitaryStoreGetRandomStore, (offer) => this.onOffer(offer)),
    onEvent(CustomEvents.MilitaryStoreBuySupplies, (entry) => this.onBought(entry)),
  ];

  private entries: readonly RandomStoreItem[] = [];
  private endOfOffer = 0;

  protected override readonly askServer = (): void => ModelMgr.MilitaryStoreModel.onReqMsgMilitaryStoreGetRandomStore();

  protected override refresh(): void {
    this.list.fill(
      this.entries.flatMap(
        (entry) => supplyOf(entry, ResTableMgr.row(ResTableNames.suppliesShopCfg, entry.itemId)) ?? [],
      ),
    );
  }

  onOfferEnded(): void {
    this.closeChooser();
    this.scheduleOnce(this.askServer, RENEWAL_DELAY_SECONDS);
  }

  private onOffer({ nextTime, list }: RandomStoreInfo): void {
    if (nextTime !== this.endOfOffer) this.closeChooser();
    this.endOfOffer = nextTime;
    this.entries = list;
    this.refresh();
    this.timeLeft.countTo(nextTime);
    if (nextTime / 1000 <= TimeMgr.now()) this.scheduleOnce(this.askServer, RENEWAL_DELAY_SECONDS);
  }

  /** Nobody pays another price than the one that he sees. */
  private closeChooser(): void {
    if (!UIManager.getHoverPanelIsInList(UIPanelType.ItemUseOrRecoveyPanel)) return;
    UIManager.closeHoverPanelByType(UIPanelType.ItemUseOrRecoveyPanel);
    showTip(StoreText.OfferRenewed);
  }

  private onBought(bought: RandomStoreItem): void {
    this.entries = this.entries.map((entry) => (entry.itemId === bought.itemId ? bought : entry));
    this.refresh();
  }
}
