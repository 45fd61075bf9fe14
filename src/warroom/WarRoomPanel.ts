import type { Node, RichText } from '@/engine';
import { DungeonStateType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { showTip } from '@/runtime/text';
import { onEvent, whileAlive } from '@/runtime/wiring';
import type { ChatDrawer } from '@/ui/home/HomePlaces';
import { WarRoomScreen } from '@/ui/home/WarRoomScreen';
import { UIManager } from '@/ui/UIManager';
import type { ChapterItemData } from './chapters/ChapterListItem';
import type { WarRoomMapLayer } from './map/WarRoomMapLayer';
import { newsLine } from './news/newsLine';
import type { WarRoomRecordPanel } from './news/WarRoomRecordPanel';
import type { StartFightPanel } from './start/StartFightPanel';
import { WarRoomText } from './WarRoomText';

const model = () => ModelMgr.WarRoomModel;

/** The chapter map, with the start panel and the news lying over it. */
export class WarRoomPanel extends WarRoomScreen {
  WarRoomMapLayer!: WarRoomMapLayer;
  StartFightPanel!: StartFightPanel;
  WarRoomRecordPanel!: WarRoomRecordPanel;
  RTWRRecord!: RichText;
  BtnOpen!: Node;
  BtnClosed!: Node;
  chat!: ChatDrawer;
  protected override readonly refreshOn = [CustomEvents.DungeonTrackList, CustomEvents.PushDungeonTrack];

  protected override onLoad(): void {
    // Also while hidden: the lineup editor and the battle lie over the panel when some of these come.
    whileAlive(
      this,
      onEvent(CustomEvents.SelectedWarRoomMapItem, (dungeonId) => this.showStartFightPanel(dungeonId)),
      onEvent(CustomEvents.ClosedStartFightPanel, () => this.StartFightPanel.closed()),
      onEvent(CustomEvents.SelectedChapterListItem, (chapter) => this.pickChapter(chapter)),
      onEvent(CustomEvents.BattleSceneBackToMain, () => this.onBackFromBattle()),
      onEvent(CustomEvents.ClosedNewChapterPanel, () => this.gotoLastDungeon()),
    );
    this.showWarRoomRecordPanel(false);
  }

  protected override onShow(dungeonId?: number): void {
    if (dungeonId === undefined) this.gotoLastDungeon();
    else this.gotoTheDungeon(dungeonId);
  }

  protected override askServer(): void {
    model().onReqMsgDungeonTrackList();
  }

  /** The ticker. */
  protected override refresh(): void {
    const newest = model().WarRoomRecordData.at(-1);
    if (newest) this.RTWRRecord.text = newsLine(newest);
  }

  override onPanelReDisplay(): void {
    super.onPanelReDisplay();
    this.WarRoomMapLayer.playSceneMusic();
  }

  /** The dungeon of the progress stands in for one that is unknown or not open. */
  gotoTheDungeon(dungeonId: number): void {
    const state = model().getDungeonDataByDungeonID(dungeonId)?.State;
    const isOpen = state === DungeonStateType.Unlock || state === DungeonStateType.Complete;
    const picked = isOpen ? dungeonId : model().getDungeonProgress().Dungeon;
    this.WarRoomMapLayer.gotoTheDungeon(picked);
    this.showStartFightPanel(picked);
  }

  showStartFightPanel(dungeonId: number): void {
    const dungeon = model().getDungeonDataByDungeonID(dungeonId);
    if (!dungeon) return;
    if (dungeon.State === DungeonStateType.Lock) {
      showTip(WarRoomText.DungeonLocked);
      return this.StartFightPanel.closed();
    }
    this.StartFightPanel.show(dungeonId);
    this.WarRoomMapLayer.keepInSight(dungeon, this.StartFightPanel.node);
  }

  showWarRoomRecordPanel(shown: boolean): void {
    if (shown) this.WarRoomRecordPanel.open();
    else this.WarRoomRecordPanel.node.active = false;
    this.BtnClosed.active = shown;
    this.BtnOpen.active = !shown;
  }

  onBtnEventClosed(): void {
    SoundManager.stopSceneMusic();
    this.close();
  }

  onBtnEventOpenRecord(): void {
    this.StartFightPanel.closed();
    this.showWarRoomRecordPanel(true);
  }

  onBtnEventClosedRecord(): void {
    this.showWarRoomRecordPanel(false);
  }

  onBtnEventChat(): void {
    this.StartFightPanel.closed();
    this.chat.showChatPanel(true);
  }

  onBtnEventChapterListPanel(): void {
    this.StartFightPanel.closed();
    UIManager.showHoverPanel(UIPanelType.ChapterListPanel);
  }

  private pickChapter({ Config: { chapter }, Lock }: ChapterItemData): void {
    if (Lock) return model().showChapterLockTips(chapter);
    UIManager.closeHoverPanelByType(UIPanelType.ChapterListPanel);
    this.WarRoomMapLayer.switchChapter(chapter);
  }

  private onBackFromBattle(): void {
    if (model().IsNewChapter) {
      model().IsNewChapter = false;
      return UIManager.CommonTipsManager.showNewChapterPanel();
    }
    // A replay, or a battle that began by itself: the start panel closes for its own.
    if (this.StartFightPanel.node.active) return this.scheduleOnce(() => this.returnToStartPanel());
    this.gotoLastDungeon();
    this.explainHalt();
  }

  private returnToStartPanel(): void {
    this.gotoTheDungeon(this.StartFightPanel.dungeon.Config.dungeonId);
  }

  /** Before a closed chapter no flag rises and nothing lights up, as if the victory had not counted. */
  private explainHalt(): void {
    const { Chapter, Dungeon } = model().getDungeonProgress();
    const isHalted = model().LastBattleDungeonID === Dungeon && model().isCompleteDungeon(Dungeon);
    if (isHalted && ResTableMgr.row(ResTableNames.chapterCfg, Chapter + 1)) model().showChapterLockTips(Chapter + 1);
  }

  private gotoLastDungeon(): void {
    const { IsNewDungeon, LastBattleDungeonID } = model();
    const dungeonId = IsNewDungeon || !LastBattleDungeonID ? model().getDungeonProgress().Dungeon : LastBattleDungeonID;
    this.StartFightPanel.closed();
    this.scheduleOnce(() => this.WarRoomMapLayer.gotoTheDungeon(dungeonId));
  }
}
