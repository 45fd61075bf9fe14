/*
 * Shows the history tab: titles, a scrolling list of ended auctions and a note at the foot.
 * Loading calls the model for the history, and refresh passes the rows that the model holds to the
 * list, so this part keeps no copy that could grow old.
 */
import { element, prefab } from '@/engine';
import type { AuctionHistoryRow } from '@/goods/auction/AuctionModel';
import { AuctionText } from '@/goods/auction/AuctionText';
import { ColumnTitles, HEADER_HEIGHT } from '@/goods/auction/lotViews';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Caption, grid } from '@/ui/kit';
import { ScrollList, type ShortScrollContent } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { auctionRecordItemPrefab, RECORD_COLUMNS } from './AuctionRecordItem';

/** The player's trade history, the latest first. */
class AuctionRecordPart extends Piece {
  list!: ShortScrollContent<AuctionHistoryRow>;
  protected override readonly refreshOn = [CustomEvents.RefreshAuctionRecordPart];

  /**
   * Nothing is drawn from here, as the call's result is not used; the rows reach the list through
   * refresh.
   */
  protected override onLoad(): void {
    ModelMgr.AuctionModel.onRespGetAuctionHistory();
  }

  /**
   * The rows go in as the model orders them, without sorting here.
   */
  protected override refresh(): void {
    this.list.fill(ModelMgr.AuctionModel.RecordAuctionInfo);
  }
}

export const RecordPartView = element(
  prefab(AuctionRecordPart, (part) => (
    <node left={grid.besideTabs} right={0} top={0} bottom={0} active={false}>
      <ColumnTitles columns={RECORD_COLUMNS} top={0} />
      <ScrollList<AuctionHistoryRow>
        ref={(list) => (part.list = list)}
        name="History"
        row={auctionRecordItemPrefab}
        emptyText={caption(AuctionText.NoHistory)}
        left={0}
        right={0}
        top={HEADER_HEIGHT}
        bottom={40}
        space={2}
      />
      <Caption text={caption(AuctionText.HistoryNote)} left={grid.gap} bottom={0} />
    </node>
  )),
);
