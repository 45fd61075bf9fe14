/*
 * Shows one strategy event at a time, beside a list of phases and a list of the chosen phase's
 * events. The choice is held as two ids, phaseId and eventId, and each redraw looks the data up in
 * StrategyModel again, so a server push needs no handling here beyond a refresh. The tabs announce
 * a selection through custom events, which the wiring turns into switchStageTab and
 * switchEventTab. Tabs are drawn before content, and stepping and scrolling find the current event
 * in the list that was last filled.
 */
import { trustMarkup, type Label, type Node, type RichText, type Sprite } from '@/engine';
import {
  EventContributionType,
  EventState,
  EventTargetRewardState,
  FunctionUnlockType,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import { caption, colored, richCaption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { palette, type Key, type RedPoint } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ContributionBar } from './ContributionBar';
import type { StrategyEventInfo, StrategyTarget } from './messages';
import type { StrategyEventTabData } from './StrategyEventTabItem';
import type { StrategyStageTabData } from './StrategyStageTabItem';
import { StrategyText } from './StrategyText';
import type { StrategyEventRow } from './tables';

const BETWEEN_TARGETS = '     ';
const NO_NUMBERS = -1;

/**
 * With value 3 and configValue 10 the words are followed by （3/10）, the 3 in the light colour. A
 * configValue of -1 leaves the words alone.
 */
function targetText(id: number | undefined, { value, configValue }: StrategyTarget): string {
  const words = richCaption(id ?? 0);
  return configValue === NO_NUMBERS ? words : `${words}（${colored(value, palette.light)}/${configValue}）`;
}

/** What the server is fighting for, how far it has come, and what that brings the player. */
export class StrategyPanel extends UIPanelBase {
  phases!: ShortScrollContent<StrategyStageTabData>;
  events!: ShortScrollContent<StrategyEventTabData | null>;
  content!: Node;
  picture!: Sprite;
  LabName!: Label;
  LabOutcome!: Label;
  TimeRow!: Node;
  timeLeft!: CountdownLabel;
  LabDescribe!: Label;
  LabTarget!: RichText;
  LabFunction!: Label;
  LabRewardCount!: Label;
  BtnGet!: Key;
  BtnGetPoint!: RedPoint;
  ImgGet!: Node;
  LabAdded!: Label;
  ImgAddedType!: Sprite;
  bar!: ContributionBar;
  private phaseId = 0;
  /**
   * 0 when the model names no news event for the chosen phase.
   */
  private eventId = 0;
  /**
   * The event that the lists were last scrolled to; it trails eventId until refresh has caught up.
   */
  private eventInSight = 0;

  protected override readonly refreshOn = [
    CustomEvents.StrategyTakeTargetReward,
    CustomEvents.StrategyPushEventReward,
    CustomEvents.StrategyPushContributionChange,
    CustomEvents.StrategyPushEventCommonInfo,
    CustomEvents.StrategyPushStrategyClose,
    CustomEvents.StrategyPushStrategyInfo,
    CustomEvents.StrategyPushEventOpen,
    CustomEvents.StrategypushEventTargetRewardState,
    CustomEvents.PushPassLevelChange,
    CustomEvents.RoleDataTaken,
  ];
  protected override readonly wiring = [
    onEvent(CustomEvents.StrategySelectedStageTab, (phaseId) => this.switchStageTab(phaseId)),
    onEvent(CustomEvents.StrategySelectedEventTab, (eventId) => this.switchEventTab(eventId)),
  ];

  /**
   * Undefined when the model holds no record under the two ids; drawContent then hides the
   * content.
   */
  private get shownEvent(): StrategyEventInfo | undefined {
    return ModelMgr.StrategyModel.getEventData(this.phaseId, this.eventId);
  }

  /**
   * Sets the ids without drawing. If the present phase is the one already held, the event chosen
   * earlier stays.
   */
  protected override onShow(): void {
    this.choosePhase(ModelMgr.StrategyModel.getNowStageID());
  }

  protected override refresh(): void {
    this.drawTabs();
    this.drawContent();
    // Scroll only when another event is chosen. Pushes from the server also lead here, and without
    // this test each would pull the lists back from where the player has moved them.
    if (this.eventId === this.eventInSight) return;
    this.eventInSight = this.eventId;
    this.phases.showToTopIndex(this.phases.getDataList().findIndex(({ data }) => data.IsSelected));
    this.events.showToTopIndex(this.placeOfEvent);
  }

  /**
   * Tapping the phase already shown keeps its event, because choosePhase then changes nothing.
   */
  switchStageTab(phaseId: number): void {
    this.choosePhase(phaseId);
    this.refresh();
  }

  switchEventTab(eventId: number): void {
    this.eventId = eventId;
    this.refresh();
  }

  onBtnEventLast(): void {
    this.step(-1);
  }

  onBtnEventNext(): void {
    this.step(1);
  }

  /**
   * Only sends the request. The button changes when a later refresh finds a new targetRewardState
   * in the model.
   */
  onBtnEventGet(): void {
    if (UIManager.isPanelLocking(FunctionUnlockType.STRATEGY)) return;
    ModelMgr.StrategyModel.onReqMsgStrategyTakeTargetReward(this.eventId);
  }

  onBtnEventAddedRewardHelp(): void {
    const row = ResTableMgr.row(ResTableNames.strategyEventCfg, this.eventId);
    if (row) UIManager.showHelpHoverPanel(row.groupDescribe);
  }

  private choosePhase(phaseId: number): void {
    // Without this return, choosing the same phase again would replace the player's event with the
    // phase's news event.
    if (phaseId === this.phaseId) return;
    this.phaseId = phaseId;
    this.eventId = ModelMgr.StrategyModel.getNewsOf(phaseId)?.eventId ?? 0;
  }

  /**
   * Gives -1 when no tab is selected. The list may end in a null entry, hence the optional access.
   */
  private get placeOfEvent(): number {
    return this.events.getDataList().findIndex(({ data }) => data?.IsSelected);
  }

  /**
   * Both ends of the list stop the step: with tabs A, B and null and B selected, a step of 1 meets
   * the null and does nothing. At A, a step of -1 reads index -1 and finds nothing either.
   */
  private step(way: number): void {
    const neighbour = this.events.getDataList()[this.placeOfEvent + way]?.data;
    if (neighbour) this.switchEventTab(neighbour.Config.eventId);
  }

  private drawTabs(): void {
    const model = ModelMgr.StrategyModel;
    // Ids of the events with something to collect. The two maps are merged by key, so it does not
    // matter which kind of reward waits.
    const waiting = new Set([...model.getAllUnGetCommonRewards().keys(), ...model.getAllUnGetAddedRewards().keys()]);
    const eventsOf = (phaseId: number) => Object.values(model.StrategyData[phaseId]?.events ?? {});
    // Phases come from the table, so one that has not opened still gets a tab, only locked. The
    // events further down come from the server's data, so just those it has sent appear.
    this.phases.fill(
      ResTableMgr.rows(ResTableNames.strategyPhaseCfg).map((Config) => ({
        Config,
        IsLock: !model.StrategyData[Config.phaseId],
        IsSelected: Config.phaseId === this.phaseId,
        IsUnGetReward: eventsOf(Config.phaseId).some(({ eventId }) => waiting.has(eventId)),
      })),
    );
    // flatMap lets an event without a table row drop out by returning an empty array.
    const tabs = eventsOf(this.phaseId).flatMap((ServerData): StrategyEventTabData[] => {
      const { eventId } = ServerData;
      const Config = ResTableMgr.row(ResTableNames.strategyEventCfg, eventId);
      const [IsSelected, IsUnGetReward] = [eventId === this.eventId, waiting.has(eventId)];
      return Config ? [{ ServerData, Config, IsSelected, IsUnGetReward }] : [];
    });
    // The closing null is added while none of the tabs is marked as the end event: three such tabs
    // fill four entries. A phase without tabs gets no null.
    const goesOn = tabs.length > 0 && tabs.every(({ Config }) => !Config.endEvent);
    this.events.fill(goesOn ? [...tabs, null] : tabs);
  }

  private drawContent(): void {
    const event = this.shownEvent;
    const row = ResTableMgr.row(ResTableNames.strategyEventCfg, event?.eventId);
    // Both the server's record and the table row are needed; if either is missing the content is
    // hidden and nothing below is touched.
    this.content.active = event !== undefined && row !== undefined;
    if (!event || !row) return;
    this.picture.picture = ResTableMgr.GetResourceNameByID(row.image);
    this.LabName.text = caption(row.eventName);
    this.drawNews(row, event);
    this.LabFunction.text = caption(row.funcitonDescribe);
    this.LabTarget.text = trustMarkup(
      event.targets.map((target) => targetText(row.targetDescribe[target.targetId], target)).join(BETWEEN_TARGETS),
    );
    this.drawTargetReward(row, event);
    const isLegions = row.contributionType === EventContributionType.LEGION;
    const passLevel = ModelMgr.PlayerModel.getPlayerPassLevel();
    this.LabAdded.text = caption(isLegions ? StrategyText.LegionContribution : StrategyText.PersonalContribution);
    this.ImgAddedType.frame = `Common/${ModelMgr.StrategyModel.getIconByContributionType(row.contributionType, passLevel)}`;
    this.bar.show(row, event);
  }

  /**
   * Two tests cover every state: ON_GOING is running, FAILED_OVER is lost, and whatever else comes
   * counts as won.
   */
  private drawNews(row: Frozen<StrategyEventRow>, { state, endTime }: StrategyEventInfo): void {
    const isLost = state === EventState.FAILED_OVER;
    const isRunning = state === EventState.ON_GOING;
    // A lost event has news of its own: those of the victory would not be true.
    this.LabDescribe.text = caption(isRunning ? row.preDescribe : isLost ? row.failDescribe : row.endDescribe);
    this.LabOutcome.node.active = !isRunning;
    this.LabOutcome.text = caption(isLost ? StrategyText.Lost : StrategyText.Won);
    this.LabOutcome.color = isLost ? palette.enemy : palette.good;

    // An ended event counts to 0, the same value that a running event without a countdown carries.
    this.timeLeft.countTo(isRunning ? endTime : 0);
  }

  private drawTargetReward({ rewardTarget }: Frozen<StrategyEventRow>, { targetRewardState }: StrategyEventInfo): void {
    // Only the first goods of the drop is shown; a num of 50 reads x50.
    const [goods] = ResTableMgr.getDropCfgByID(rewardTarget);
    if (goods) this.LabRewardCount.text = `x${goods.num}`;
    // UNRECEIVED gives an open button with a red point, RECEIVED swaps the button for ImgGet, and
    // any other state leaves the button visible but closed.
    const isWaiting = targetRewardState === EventTargetRewardState.UNRECEIVED;
    this.BtnGet.node.active = targetRewardState !== EventTargetRewardState.RECEIVED;
    this.BtnGet.closed = !isWaiting;
    this.BtnGetPoint.count = Number(isWaiting);
    this.ImgGet.active = targetRewardState === EventTargetRewardState.RECEIVED;
  }
}
