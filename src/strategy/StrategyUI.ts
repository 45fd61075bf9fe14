/*
 * Shows the targets of the present phase's event on the home screen and opens the strategy panel
 * on request. Two paths run side by side: the events in refreshOn redraw the texts and the red
 * point, while the handlers set up in onConfigured see to sound, animation and visibility.
 * Visibility depends on the current view and on the function being unlocked, so the view is
 * remembered and tested again when the unlocking may have changed.
 */
import type { Animation, Label, Node } from '@/engine';
import { RootPanelType } from '@/runtime/config/ClientEnum';
import { EventState, FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { onAnyEvent, onEvent, whileAlive } from '@/runtime/wiring';
import type { RedPoint } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { UIManager } from '@/ui/UIManager';
import type { StrategyEventInfo } from './messages';

/**
 * These ring whatever they contain. A progress push is not among them, since onProgress has to
 * look at the event's state first.
 */
const NEWS = [
  CustomEvents.StrategyPushStrategyInfo,
  CustomEvents.StrategyPushEventOpen,
  CustomEvents.StrategyPushStrategyClose,
];

/**
 * An event that the model does not hold is not over, so a final event still to open cannot end the
 * season.
 */
const isOver = (event?: StrategyEventInfo) => event !== undefined && event.state !== EventState.ON_GOING;

/** What the server is fighting for, on the home screen's world view. */
export class StrategyUI extends Piece {
  LabTargets!: Label;
  LabEnd!: Node;
  ImgRedPoint!: RedPoint;
  anim!: Animation;
  protected override readonly refreshOn = [
    CustomEvents.StrategyRefreshRedPoint,
    CustomEvents.PushPassLevelChange,
    CustomEvents.RoleDataTaken,
    ...NEWS,
  ];
  /**
   * Kept so that showIn can be repeated without a change of view. Until the first view is
   * announced it is None, which keeps the piece hidden.
   */
  private view = RootPanelType.None;

  /** In the other views it is hidden, and rings all the same. */
  protected override onConfigured(): void {
    const { StrategyPushStrategyInfo, StrategyPushEventOpen } = CustomEvents;
    // An opening event sets off three of these: the ring, the animation and a new test of
    // visibility. A close only rings.
    whileAlive(
      this,
      onEvent(CustomEvents.StrategyPushEventCommonInfo, () => this.onProgress()),
      onAnyEvent(NEWS, () => this.ring()),
      onAnyEvent([StrategyPushStrategyInfo, StrategyPushEventOpen], () => this.anim.play()),
      onAnyEvent([StrategyPushEventOpen, CustomEvents.UpdateFunctionUnlock], () => this.showIn(this.view)),
      onEvent(CustomEvents.MainuiRootPanelTypeChanged, (view) => this.showIn(view)),
    );
  }

  onBtnEventStrategy(): void {
    UIManager.showPanel(UIPanelType.StrategyPanel);
  }

  private showIn(view: RootPanelType): void {
    this.view = view;
    const isOpen = ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.STRATEGY);
    this.node.active = isOpen && view === RootPanelType.WorldPanel;
  }

  /** Targets move with everybody's victories; only their end is worth a sound. */
  private onProgress(): void {
    if (isOver(this.shownEvent())) this.ring();
  }

  /** Once for all the news that comes together. */
  private ring(): void {
    SoundManager.playEffectByID(EffectType.complete_tip, true);
  }

  protected override refresh(): void {
    const isSeasonOver = this.isSeasonOver();
    const event = this.shownEvent();
    const words = ResTableMgr.row(ResTableNames.strategyEventCfg, event?.eventId)?.targetDescribe;
    const lines = event?.targets.map(({ targetId }) => caption(words?.[targetId])) ?? [];
    // At the season's end LabEnd takes the place of the targets and the red point is held at 0.
    this.LabTargets.text = isSeasonOver ? '' : lines.join('\n');
    this.LabEnd.active = isSeasonOver;
    this.ImgRedPoint.count = isSeasonOver ? 0 : ModelMgr.StrategyModel.getTotalRedPoint();
  }

  /**
   * The same choice that the panel makes when it turns to the present phase.
   */
  private shownEvent(): StrategyEventInfo | undefined {
    return ModelMgr.StrategyModel.getNewsOf(ModelMgr.StrategyModel.getNowStageID());
  }

  /**
   * True once the end event of the highest phase id is won or lost; with phases 1 to 4, finishing
   * phase 3 changes nothing. An empty phase table makes the maximum -Infinity, which matches no
   * row and gives false.
   */
  private isSeasonOver(): boolean {
    const lastPhase = Math.max(...ResTableMgr.rows(ResTableNames.strategyPhaseCfg).map(({ phaseId }) => phaseId));
    const last = ResTableMgr.rows(ResTableNames.strategyEventCfg).find(
      ({ phaseId, endEvent }) => phaseId === lastPhase && endEvent === 1,
    );
    return last !== undefined && isOver(ModelMgr.StrategyModel.getEventData(lastPhase, last.eventId));
  }
}
