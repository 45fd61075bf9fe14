/*
 * Runs the home screen as one of two views, ship or world. A change of view goes through
 * switchRootPanel, which stores it, announces it by event, picks the resources shown, enters or
 * leaves the world and starts the matching music. Showing the screen begins on the ship; coming
 * back from under another panel repeats the switch for the stored view. Each switch also schedules
 * a look for a pending unlock, which is announced only over the ship view.
 */
import type { Node } from '@/engine';
import { RootPanelType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { SceneMusicType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { onAnyEvent, onEvent, whileAlive } from '@/runtime/wiring';
import type { ChatDrawer, SharedMessage, WorldView } from '@/ui/home/HomePlaces';
import type { PropertyUI } from '@/ui/resources/PropertyUI';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { HomePoint } from './HomePoint';
import type { MainUITaskPart } from './MainUITaskPart';
import type { OptionsList } from './OptionsList';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    MainuiRootPanelTypeChanged: RootPanelType;
    GotoTheMapItem: number;
    ShareGameMessage: SharedMessage;
  }
}

/** The home screen: the ship or the world, and around it the way to every feature. */
export class MainUI extends UIPanelBase {
  world!: WorldView;
  resources!: PropertyUI;
  options!: OptionsList;
  mainPlanPart!: MainUITaskPart;
  BtnWorld!: Node;
  FortressResBtn!: Node;
  /**
   * Null where there is no chat drawer. Both uses then skip it, so opening the chat or sharing a
   * message does nothing there.
   */
  chat: ChatDrawer | null = null;

  protected override readonly refreshOn = [CustomEvents.RoleDataTaken, CustomEvents.UpdateFunctionUnlock];
  protected override readonly wiring = [
    onAnyEvent([CustomEvents.PushFunctionUnlock, CustomEvents.FinishedGuide], () => this.offerPendingUnlock()),
  ];
  /**
   * None until onShow makes the first switch.
   */
  private view = RootPanelType.None;
  /**
   * Remembers a plan change until the screen is displayed again, however many arrive in between;
   * the animation then plays once. A change that comes while the screen is on top also waits here
   * for the next return.
   */
  private hasPlanChanged = false;
  private isInFortress = false;

  protected override onLoad(): void {
    // The screens that cover this one send some of these.
    whileAlive(
      this,
      onEvent(CustomEvents.SuggestMainPlanRefreshed, () => (this.hasPlanChanged = true)),
      onEvent(CustomEvents.GotoTheMapItem, (mapItemId) => this.goToMapItem(mapItemId)),
      onEvent(CustomEvents.FortressPanelStateChanged, ({ state }) => {
        this.isInFortress = state;
        this.chooseResources();
      }),
      onEvent(CustomEvents.ShareGameMessage, (share) => this.shareInChat(share)),
    );
    UIManager.CommonTipsManager.createOnTeamTips();
  }

  protected override onShow(): void {
    this.switchRootPanel(RootPanelType.StarshipPanel);
  }

  protected override refresh(): void {
    for (const point of this.node.getComponentsInChildren(HomePoint)) point.refresh();
    this.BtnWorld.active = ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.WORLD);
    this.FortressResBtn.active = ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.RESOURCE_COLLECT);
  }

  override onPanelCover(): void {
    SoundManager.stopSceneMusic();
  }

  override onPanelReDisplay(): void {
    super.onPanelReDisplay();
    // Covering the screen stopped the music, so the switch is run again for the same view to start
    // it. It also folds the options and looks for the next unlock.
    this.switchRootPanel(this.view);
    if (this.hasPlanChanged) this.mainPlanPart.playAnim();
    this.hasPlanChanged = false;
  }

  getRootPanelType(): RootPanelType {
    return this.view;
  }

  /** Runs in full also for the view that is already shown. */
  switchRootPanel(view: RootPanelType): void {
    const isWorld = view === RootPanelType.WorldPanel;
    this.setGuideValue(view);
    this.notifyPanelShow();
    this.options.fold();
    // Stored before the event goes out, so a listener that asks getRootPanelType gets the new
    // view. chooseResources below reads it too.
    this.view = view;
    EventMgr.emit(CustomEvents.MainuiRootPanelTypeChanged, view);
    this.chooseResources();
    if (isWorld) this.world.entryPanel();
    else this.world.exitPanel();
    SoundManager.playSceneMusicByID(isWorld ? SceneMusicType.WorldPanel : SceneMusicType.MainUI);
    // In the next frame, when the panel manager has finished showing this screen and the view is final.
    this.scheduleOnce(() => this.offerPendingUnlock());
  }

  onBtnEventChat(): void {
    this.chat?.showChatPanel(true);
  }

  /** Closing an announcement brings this screen back on top, which offers the next one. */
  private offerPendingUnlock(): void {
    const id = ModelMgr.UnlockModel.getCacheUnlockData();
    const isOnTop =
      this.isRunning && UIManager.isTopPanel(UIPanelType.MainUI) && !UIManager.uiPanelManager.full.loadingPanelType;
    const isGuiding = UIManager.GuideManager.isOnScreen;
    // A call that ends here schedules no retry. The next switch, a finished guide or a newly
    // pushed unlock asks again.
    if (id === null || isGuiding || !isOnTop || this.view !== RootPanelType.StarshipPanel) return;
    UIManager.showPanel(UIPanelType.FunctionUnlockPanel, id);
  }

  /** Fights in a fortress take orders, also when it was entered from the ship. */
  private chooseResources(): void {
    // Entered from the ship, view stays StarshipPanel while WorldPanel is passed here. When the
    // state turns false, the same call passes StarshipPanel again.
    this.resources.refreshItemShow('MainUI', this.isInFortress ? RootPanelType.WorldPanel : this.view);
  }

  private goToMapItem(mapItemId: number): void {
    UIManager.toHomePanel();
    // Must come before the scroll: it calls entryPanel, so the world is already entered when it is
    // told which item to go to.
    this.switchRootPanel(RootPanelType.WorldPanel);
    this.world.scrollToTheMapItem(mapItemId);
  }

  private shareInChat(share: SharedMessage): void {
    UIManager.toHomePanel();
    this.chat?.showShareMessage(share);
  }
}
