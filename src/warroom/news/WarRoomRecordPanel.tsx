/*
 * Shows the war-room news in a popup that starts hidden. Each of the two track events leads to
 * refresh, which takes the whole list from the model again and swaps it for a hint when there is
 * none. The close button only emits onClose: the owner has to listen and hide the panel.
 */
import { component, element, prefab, Signal, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { CloseButton, DialogTitle, EmptyHint, grid, popIn, Popup } from '@/ui/kit';
import { ScrollList, type ShortScrollContent } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { HoldsNews } from '@/ui/tips/HoldsNews';
import type { DungeonTrackInfo } from '@/warroom/messages';
import { WarRoomText } from '@/warroom/WarRoomText';
import { warRoomRecordItemPrefab } from './WarRoomRecordItem';

/** Who won and lost where, newest first. */
export class WarRoomRecordPanel extends Piece {
  list!: ShortScrollContent<DungeonTrackInfo>;
  LabNothingTips!: Node;
  /** The war-room panel hides the list, since it also has to bring back the button that opens it. */
  readonly onClose = new Signal();

  protected override readonly refreshOn = [CustomEvents.DungeonTrackList, CustomEvents.PushDungeonTrack];

  /**
   * The node is made active before the list is scrolled to the top and the popup animated. Only
   * opening resets the scroll position; refresh doesn't ask for it.
   */
  open(): void {
    this.node.active = true;
    this.list.scrollView.scrollTo({ y: 0 });
    popIn(this.node);
  }

  protected override refresh(): void {
    const news = ModelMgr.WarRoomModel.WarRoomRecordData;
    this.LabNothingTips.active = news.length === 0;
    this.list.node.active = news.length > 0;
    // The model holds the oldest entry first. toReversed returns a new array, so the model's own
    // order is left alone; reversing in place would flip it at every refresh.
    this.list.fill(news.toReversed());
  }
}

export const WarRoomRecordView = element(
  prefab(WarRoomRecordPanel, (panel) => (
    <Popup width={640} height={480} active={false} with={component(HoldsNews)}>
      <DialogTitle text={caption(WarRoomText.News)} left={grid.padding} top={24} />
      <ScrollList
        ref={(list) => (panel.list = list)}
        row={warRoomRecordItemPrefab}
        space={2}
        left={grid.padding}
        right={grid.padding}
        top={84}
        bottom={grid.margin}
      />
      <EmptyHint ref={(hint) => (panel.LabNothingTips = hint)} text={caption(WarRoomText.NoNews)} />
      <CloseButton onClick={() => panel.onClose.emit()} />
    </Popup>
  )),
);
