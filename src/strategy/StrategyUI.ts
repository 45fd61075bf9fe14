import { Component, type Animation, type Label, type Node } from '@/engine';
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
import { UIManager } from '@/ui/UIManager';
import type { StrategyEventInfo } from './messages';

const isOver = (event?: StrategyEventInfo) => event !== undefined && event.state !== EventState.ON_GOING;

/** What the server is fighting for, on the home screen's world view. */
export class StrategyUI extends Component {
  LabTargets!: Label;
  LabEnd!: Node;
  ImgRedPoint!: RedPoint;
  anim!: Animation;
  private view = RootPanelType.None;

  protected override onConfigured(): void {
    const { StrategyPushStrategyInfo, StrategyPushEventOpen, StrategyPushStrategyClose } = CustomEvents;
    whileAlive(
      this,
      onAnyEvent(
        [CustomEvents.StrategyRefreshRedPoint, CustomEvents.PushPassLevelChange, CustomEvents.RoleDataTaken],
        () => this.refresh(),
      ),
      onEvent(CustomEvents.StrategyPushEventCommonInfo, () => this.onProgress()),
      onAnyEvent([StrategyPushStrategyInfo, StrategyPushEventOpen, StrategyPushStrategyClose], () => this.ring()),
      onAnyEvent([StrategyPushStrategyInfo, StrategyPushEventOpen], () => this.anim.play()),
      onAnyEvent([StrategyPushEventOpen, CustomEvents.UpdateFunctionUnlock], () => this.showIn(this.view)),
      onEvent(CustomEvents.MainuiRootPanelTypeChanged, (view) => this.showIn(view)),
    );
    this.refresh();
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
    this.refresh();
  }

  private refresh(): void {
    const isSeasonOver = this.isSeasonOver();
    const event = this.shownEvent();
    const words = ResTableMgr.row(ResTableNames.strategyEventCfg, event?.eventId)?.targetDescribe;
    const lines = event?.targets.map(({ targetId }) => caption(words?.[targetId])) ?? [];
    this.LabTargets.text = isSeasonOver ? '' : lines.join('\n');
    this.LabEnd.active = isSeasonOver;
    this.ImgRedPoint.count = isSeasonOver ? 0 : ModelMgr.StrategyModel.getTotalRedPoint();
  }

  private shownEvent(): StrategyEventInfo | undefined {
    return ModelMgr.StrategyModel.getNewsOf(ModelMgr.StrategyModel.getNowStageID());
  }

  private isSeasonOver(): boolean {
    const lastPhase = Math.max(...ResTableMgr.rows(ResTableNames.strategyPhaseCfg).map(({ phaseId }) => phaseId));
    const last = ResTableMgr.rows(ResTableNames.strategyEventCfg).find(
      ({ phaseId, endEvent }) => phaseId === lastPhase && endEvent === 1,
    );
    return last !== undefined && isOver(ModelMgr.StrategyModel.getEventData(lastPhase, last.eventId));
  }
}
