import { Component, type Label, type Node, type ToggleGroup } from '@/engine';
import { ROWS_PER_PAGE, type AuctionGoodsRow } from '@/goods/auction/AuctionModel';
import { AuctionText } from '@/goods/auction/AuctionText';
import { SERVER_PAGE_SIZE } from '@/goods/auction/rules/house';
import { AuctionSearchType, type EquipType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onEvent, whileAlive, whileEnabled } from '@/runtime/wiring';
import type { Tab } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import type { PageBar } from './PageBar';
import type { SearchForm } from './SearchForm';

const serverPageOf = (page: number) => Math.ceil((page * ROWS_PER_PAGE) / SERVER_PAGE_SIZE);

/** The running auctions, five at a time. The server sends ten such pages at once. */
export class AuctionBuyPart extends Component {
  form!: SearchForm;
  equipTab!: Tab;
  subTypes!: ToggleGroup;
  list!: ShortScrollContent<AuctionGoodsRow>;
  emptyPart!: Node;
  emptyLabel!: Label;
  pageBar!: PageBar;
  private searchType = AuctionSearchType.ALL;
  private equipType: EquipType | 0 = 0;
  private page = 1;

  protected override onLoad(): void {
    whileAlive(
      this,
      onEvent(CustomEvents.RefreshAuctionBuyPart, (isStale) => (isStale ? this.request() : this.draw())),
    );
    whileEnabled(
      this,
      onEvent(CustomEvents.RefreshAuctionTips, () => this.showsMyBids && this.request()),
    );
    this.request();
  }

  /** A second touch on the equipment's tab folds or unfolds its sub-types. */
  onClickCategory(searchType: AuctionSearchType): void {
    const isUnfolded = searchType === AuctionSearchType.EQUIP && !this.subTypes.node.active;
    this.subTypes.node.active = isUnfolded;
    this.equipTab.direction = isUnfolded ? 'up' : 'down';
    if (searchType === this.searchType) return;
    this.searchType = searchType;
    this.subTypes.selectedIndex = -1;
    this.onClickSubType(0);
  }

  onClickSubType(equipType: EquipType | 0): void {
    this.equipType = equipType;
    this.search();
  }

  search(): void {
    this.page = 1;
    this.request();
  }

  turnTo(page: number): void {
    const isHere = serverPageOf(page) === serverPageOf(this.page);
    this.page = page;
    if (isHere) this.draw();
    else this.request();
  }

  private get showsMyBids(): boolean {
    return this.searchType === AuctionSearchType.MY_BIDDER;
  }

  private request(): void {
    const { searchType, equipType } = this;
    const page = serverPageOf(this.page);
    ModelMgr.AuctionModel.onReqAuctionSearch({ ...this.form.terms, searchType, equipType, materialType: 0, page });
  }

  private draw(): void {
    const model = ModelMgr.AuctionModel;
    const first = ((this.page - 1) * ROWS_PER_PAGE) % SERVER_PAGE_SIZE;
    const rows = model.AllAuctionInfo.slice(first, first + ROWS_PER_PAGE);
    this.list.fill(rows);
    this.emptyPart.active = rows.length === 0;
    this.emptyLabel.text = caption(this.showsMyBids ? AuctionText.NoBids : AuctionText.NothingFound);
    this.pageBar.show(this.page, model.getAllAuctionPageLength());
  }
}
