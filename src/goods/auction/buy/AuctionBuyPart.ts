import type { Label, Node, ToggleGroup } from '@/engine';
import { isLeading, ROWS_PER_PAGE, type AuctionGoodsRow } from '@/goods/auction/AuctionModel';
import { askForEnded } from '@/goods/auction/askForEnded';
import { AuctionText } from '@/goods/auction/AuctionText';
import { SERVER_PAGE_SIZE } from '@/goods/auction/rules/house';
import { AuctionSearchType, type EquipType } from '@/runtime/config/CommonEnum';
import { CustomEvents, type Payload } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { isAsked } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { Tab } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { Refreshable } from '@/ui/Refreshable';
import type { PageBar } from './PageBar';
import type { SearchForm } from './SearchForm';

/** Notices often come several at once. */
const NOTICES_SECONDS = 0.5;

const serverPageOf = (page: number) => Math.ceil((page * ROWS_PER_PAGE) / SERVER_PAGE_SIZE);

/** The running auctions, five at a time. The server sends ten such pages at once. */
export class AuctionBuyPart extends Refreshable {
  form!: SearchForm;
  equipTab!: Tab;
  subTypes!: ToggleGroup;
  list!: ShortScrollContent<AuctionGoodsRow>;
  emptyPart!: Node;
  emptyLabel!: Label;
  pageBar!: PageBar;
  protected override readonly wiring = [
    onEvent(CustomEvents.RefreshAuctionBuyPart, (news) => this.onNews(news)),
    onEvent(CustomEvents.RefreshAuctionTips, () => {
      if (this.showsMyBids || ModelMgr.AuctionModel.AllAuctionInfo.some(isLeading))
        this.scheduleOnce(this.askAgain, NOTICES_SECONDS);
    }),
    askForEnded(
      RoutoType.AuctionSearch,
      () => ModelMgr.AuctionModel.AllAuctionInfo,
      () => this.askAgain(),
    ),
  ];
  private searchType = AuctionSearchType.ALL;
  private equipType: EquipType | 0 = 0;
  /** Those of the latest search. What is typed meanwhile belongs to the next one. */
  private terms: SearchForm['terms'] | null = null;
  /** The one on show. */
  private page = 1;
  private pageAskedFor = 1;

  protected override onEnable(): void {
    this.askAgain();
  }

  /** Brings the page on show up to date. */
  private readonly askAgain = (): void => {
    // It may have come while he was elsewhere.
    if (!isAsked(RoutoType.AuctionSearch)) this.page = this.pageAskedFor;
    this.request(this.pageAskedFor);
  };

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
    this.terms = this.form.terms;
    this.request(1);
  }

  /** The number changes together with the rows: until they have come, nobody leafs on. */
  turnTo(page: number): void {
    if (isAsked(RoutoType.AuctionSearch)) return;
    if (serverPageOf(page) !== serverPageOf(this.page)) return this.request(page);
    this.page = this.pageAskedFor = page;
    this.refresh();
  }

  private get showsMyBids(): boolean {
    return this.searchType === AuctionSearchType.MY_BIDDER;
  }

  private request(page: number): void {
    const { searchType, equipType } = this;
    this.terms ??= this.form.terms;
    const search = { ...this.terms, searchType, equipType, materialType: 0, page: serverPageOf(page) };
    this.pageAskedFor = page;
    ModelMgr.AuctionModel.onReqAuctionSearch(search);
  }

  private onNews(news: Payload<'RefreshAuctionBuyPart'>): void {
    if (news === 'outdated') return this.askAgain();
    if (news === 'found') this.page = this.pageAskedFor;
    // The last page may have gone with the lots that have ended.
    const pages = ModelMgr.AuctionModel.getAllAuctionPageLength();
    if (pages > 0 && this.page > pages) return this.turnTo(pages);
    this.refresh();
  }

  protected override refresh(): void {
    const model = ModelMgr.AuctionModel;
    const first = ((this.page - 1) * ROWS_PER_PAGE) % SERVER_PAGE_SIZE;
    const rows = model.AllAuctionInfo.slice(first, first + ROWS_PER_PAGE);
    this.list.fill(rows);
    this.emptyPart.active = rows.length === 0;
    this.emptyLabel.text = caption(this.showsMyBids ? AuctionText.NoBids : AuctionText.NothingFound);
    this.pageBar.show(this.page, model.getAllAuctionPageLength());
  }
}
