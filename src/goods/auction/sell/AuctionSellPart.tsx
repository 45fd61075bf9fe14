/*
 * Shows the selling tab, with the goods that can be put up at the left and the player's running
 * listings at the right. Loading asks for the listings, and refresh redraws both lists from the
 * models. A touch on a cell goes through pick, which remembers the cell's key, redraws the marks
 * and opens the dialog where the count is chosen. The filter popup replaces the filter in shown,
 * which drawGoods reads on its next run.
 */
import { element, prefab, type Label, type Node } from '@/engine';
import type { AuctionGoodsRow } from '@/goods/auction/AuctionModel';
import { askForEnded } from '@/goods/auction/askForEnded';
import { AuctionText } from '@/goods/auction/AuctionText';
import { HEADER_HEIGHT } from '@/goods/auction/lotViews';
import { backpackItemPrefab, CELL_WIDTH, type BackpackItemData } from '@/goods/backpack/BackpackItem';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { keyOf, type BackpackEntry } from '@/goods/backpack/entries';
import { FilterKey } from '@/goods/backpack/listFoot';
import { InteriorType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { QUALITIES, qualityFilter, type FilterPopup } from '@/ui/controls';
import { Body, Caption, Details, Fact, grid, Heading } from '@/ui/kit';
import { ScrollList, type ShortScrollContent } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { UIManager } from '@/ui/UIManager';
import { SELL_KINDS, sellableGoods, type SellFilter } from './sellable';
import { shopItemPrefab } from './ShopItem';

/** What the player may put up, beside what he has put up. The limit of listings is only shown. */
class AuctionSellPart extends Piece {
  filter!: FilterPopup;
  filterMark!: Node;
  goodsList!: ShortScrollContent<BackpackItemData>;
  listings!: ShortScrollContent<AuctionGoodsRow>;
  listingCount!: Label;
  /**
   * The goods depend on the backpack and the equipment, and the number after the slash is read
   * from the player's properties, so changes of those are listed beside the tab's own event.
   */
  protected override readonly refreshOn = [
    CustomEvents.RefreshAuctionSellPart,
    CustomEvents.PushActorPropInfo,
    CustomEvents.BackpackChnaged,
    CustomEvents.EquipChnaged,
  ];
  /**
   * The listings are passed as a function, so they are read when needed; an array taken here could
   * be out of date by then.
   */
  protected override readonly wiring = [
    askForEnded(
      RoutoType.GetAuctionList,
      () => ModelMgr.AuctionModel.MyAuctionInfo,
      () => ModelMgr.AuctionModel.onReqGetAuctionList(),
    ),
  ];
  private shown: SellFilter = { kinds: SELL_KINDS.map(({ value }) => value), qualities: QUALITIES };
  /**
   * A key and not the entry itself, so the mark survives a redraw with new entry objects. Nothing
   * here clears it when the dialog closes.
   */
  private pickedKey: string | null = null;

  protected override onLoad(): void {
    ModelMgr.AuctionModel.onReqGetAuctionList();
  }

  protected override refresh(): void {
    this.drawGoods();
    const rows = ModelMgr.AuctionModel.MyAuctionInfo;
    this.listings.fill(rows);
    this.listingCount.text = `${rows.length}/${ModelMgr.PlayerModel.getPropByID(InteriorType.AUCTION_NUM_MAX)}`;
  }

  onClickFilter(): void {
    SoundManager.playEffectByID(EffectType.open_2);
    const kindFilter = {
      title: caption(BackpackText.EquipType),
      options: SELL_KINDS.map(({ value, name }) => ({ value, text: caption(name) })),
      chosen: this.shown.kinds,
    };
    // The callback receives the choices in the order of the filters in the array, kinds before
    // qualities. Change both orders together.
    this.filter.open([kindFilter, qualityFilter(this.shown.qualities)], (kinds, qualities) => {
      this.shown = { kinds, qualities };
      // Comparing lengths is enough as long as the choices are distinct values from the full
      // lists: 2 of the 3 kinds light the mark, and all kinds with all qualities put it out.
      this.filterMark.active = kinds.length < SELL_KINDS.length || qualities.length < QUALITIES.length;
      // A new filter starts the list from its top. The other callers leave toTop false, so a
      // refresh or a pick does not ask for a jump.
      this.drawGoods(true);
    });
  }

  /**
   * The key is stored before the redraw that compares against it; in the other order the mark
   * would stay on the cell chosen before.
   */
  private pick(entry: BackpackEntry): void {
    this.pickedKey = keyOf(entry);
    this.drawGoods();
    UIManager.showHoverPanel(UIPanelType.AuctionDialogBox, { type: 'sell', datas: entry });
  }

  /**
   * The marks are worked out anew on each run, because the cells keep no choice of their own. If
   * the picked entry is no longer sellable, no cell is marked.
   */
  private drawGoods(toTop = false): void {
    const cells = sellableGoods(this.shown).map((entry) => ({
      itemOrEquipDatas: entry,
      isChecked: keyOf(entry) === this.pickedKey,
      itemSelectCb: () => this.pick(entry),
    }));
    this.goodsList.fill(cells, { toTop });
  }
}

const CELL_GAP = 12;
const PADDING = 20;

/**
 * The goods cells are made with picksAgain because pickedKey outlives the dialog. Without it
 * BackpackItem would ignore a touch on the marked cell, and the player could not reopen the dialog
 * for the same goods without picking others first.
 */
export const SellPartView = element(
  prefab(AuctionSellPart, (part) => (
    <node fill active={false}>
      <FilterKey markRef={(mark) => (part.filterMark = mark)} onClick={() => part.onClickFilter()} />
      <node left={grid.besideTabs} right={grid.details + grid.margin} top={0} bottom={0}>
        <Caption text={caption(AuctionText.Sellable)} left={0} top={0} />
        <ScrollList<BackpackItemData>
          ref={(list) => (part.goodsList = list)}
          name="Sellable"
          row={backpackItemPrefab.with({ picksAgain: true })}
          emptyText={caption(AuctionText.NothingToSell)}
          left={0}
          right={0}
          top={HEADER_HEIGHT}
          bottom={0}
          multiLine="fit"
          stretchFrom={CELL_WIDTH}
          multiLineSpace={CELL_GAP}
          space={CELL_GAP}
        />
      </node>
      <Details>
        <node left={PADDING} right={PADDING} top={0} height={72}>
          <Heading text={caption(AuctionText.Listings)} left={0} />
          <Fact text={caption(AuctionText.ListingCount)} right={0}>
            <Body ref={(label) => (part.listingCount = label)} name="ListingCount" tone="light" bold />
          </Fact>
        </node>
        <ScrollList<AuctionGoodsRow>
          ref={(list) => (part.listings = list)}
          name="Listings"
          row={shopItemPrefab}
          emptyText={caption(AuctionText.NoListings)}
          left={PADDING}
          right={PADDING}
          top={72}
          bottom={PADDING}
          space={8}
        />
      </Details>
    </node>
  )),
);
