import { Component, prefab, type Node } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import {
  CommonDialogBoxType,
  RootPanelType,
  TriggerGuideType,
  type AccurateGuideType,
} from '@/runtime/config/ClientEnum';
import { ActorStaticsType, type LineupType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { groupBy, type Frozen } from '@/runtime/rules/records';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { caption, captionTitle, richCaption } from '@/runtime/text';
import { onEvent, whileEnabled } from '@/runtime/wiring';
import { CommonDialogBox } from '@/ui/dialog/CommonDialogBox';
import { QuietButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase, type AnyPanel, type GuideValue } from '@/ui/UIPanelBase';
import { GetUIPanelDef } from '@/ui/UIPanelDef';
import { GuidePanelView, type GuidePanel } from './GuidePanel';
import { GuideTarget } from './GuideTarget';
import { GuideText } from './GuideText';
import { PrologueView, type Prologue } from './Prologue';
import {
  ClickIncidentType,
  GuideExpressionType,
  GuideSaveType,
  PanelTriggerState,
  SpecialStepType,
} from './rules/guideEnums';
import { checkTriggerPanelValue } from './rules/panelValue';
import type { GuideGroupRow, GuideStepRow } from './tables';

type Group = Frozen<GuideGroupRow>;
type Step = Frozen<GuideStepRow>;

interface PanelEvent {
  Name: string;
  State: PanelTriggerState;
  GuideValue: GuideValue;
}

/** Between a screen's title and the resources; in a battle, beneath the names of the sides. */
const SKIP_PLACES = { usual: { left: 352, top: 18 }, battle: { left: 352, top: 96 } };

const player = () => ModelMgr.PlayerModel;

const screenOf = ({ expressionType, expressionId }: Step) =>
  expressionType === GuideExpressionType.Guide
    ? ResTableMgr.row(ResTableNames.guideApertureCfg, expressionId)
    : undefined;

const touchOf = (step: Step) => screenOf(step)?.clickIncident;

/** What must be there before it is said: its screen, and the very plan or facility that it names, which may come later. */
function placeOf(step: Step): string {
  if (step.triggerTime === PanelTriggerState.Open) return step.trigger;
  return screenOf(step)?.target.replace(/(\/[^/#]+)+$/, '') ?? '';
}

const isLeftToPlayer = (step: Step): boolean => touchOf(step) === ClickIncidentType.Blank;

/**
 * Leads a new player. A group of steps starts when its condition holds and its first step's trigger comes; each further
 * step waits for its own. A step whose screen the player has left shows nothing and holds nothing back: the group goes
 * on where he meets it again, and after any other that has started meanwhile.
 */
export class GuideManager extends Component {
  // Made by `init`.
  private prologue!: Prologue;
  private guidePanel!: GuidePanel;
  private SkipPart!: Node;
  private dialog: CommonDialogBox | null = null;
  private stepsOf: ReadonlyMap<number, readonly Step[]> = new Map();
  private group: Group | null = null;
  /** The number of the step that was started last, from 1. */
  private step = 0;
  /** The screen that it is about, if it names one. */
  private screen: GuideTarget | null = null;
  /** The lineup that was changed since then. */
  private changedLineup: number | null = null;
  /** What has happened in this frame without being awaited. */
  private unmet: PanelEvent | null = null;
  /** Groups that others have interrupted, the latest last, with the number of each one's step. */
  private readonly interrupted = new Map<Group, number>();

  get IsGuiding(): boolean {
    return this.group !== null;
  }

  /** Whether the player is on the screen that the step is about. */
  get isOnScreen(): boolean {
    if (!this.group) return false;
    return this.guidePanel.node.active ? this.guidePanel.isOnScreen : this.screen?.node !== null;
  }

  /** No group starts before this. */
  init(): void {
    this.stepsOf = groupBy(ResTableMgr.rows(ResTableNames.guideContentCfg), (step) => step.guideGroupId);
    const parts = [
      <PrologueView ref={(prologue) => (this.prologue = prologue)} name="Prologue" active={false} />,
      <GuidePanelView ref={(panel) => (this.guidePanel = panel)} name="GuidePanel" active={false} />,
      <node
        ref={(node) => (this.SkipPart = node)}
        name="SkipPart"
        active={false}
        {...SKIP_PLACES.usual}
        width={136}
        height={52}
      >
        <QuietButton name="BtnSkip" text={caption(GuideText.Skip)} fill onClick={() => this.onBtnEventSkip()} />
      </node>,
    ];
    for (const part of parts) this.node.addChild(part);
    this.guidePanel.onAhead.add(() => this.leap());
    this.guidePanel.onAway.add(() => this.finish());
  }

  /** Before the player's data has come, no group counts as finished. */
  checkFinishedGuide(guideGroupId: number): boolean {
    return player().getGuideProgress()?.includes(guideGroupId) ?? false;
  }

  /** A link that was lost and has returned ends whatever was under way. */
  onFinishedGuide(): void {
    this.interrupted.clear();
    this.guidePanel.followed.clear();
    this.finish();
  }

  onBtnEventSkip(): void {
    ResCache.LoadPrefab(GetUIPanelDef(UIPanelType.CommonDialogBox)?.path ?? '', (_error, boxPrefab) => {
      if (!boxPrefab || !this.isValid || !this.IsGuiding || this.dialog) return;
      this.dialog = boxPrefab.instantiate().node.requireComponent(CommonDialogBox);
      this.node.addChild(this.dialog.node);
      this.dialog.onHoverPanelShow({
        Type: CommonDialogBoxType.CommonTips,
        Title: captionTitle(GuideText.SkipQuestion),
        ClosedEvent: () => this.closeDialog(),
        Content: {
          Text: richCaption(GuideText.SkipQuestion),
          ConfirmEvent: () => this.finish(),
          CancelEvent: () => this.closeDialog(),
        },
      });
    });
  }

  override lateUpdate(): void {
    if (!this.group) return;
    const { isOnScreen } = this;
    this.SkipPart.active = isOnScreen && this.group.skip === 1;
    this.SkipPart.insets = SKIP_PLACES[SceneMgr.IsBattleScene() ? 'battle' : 'usual'];
    if (!isOnScreen) this.closeDialog();
  }

  protected override onLoad(): void {
    whileEnabled(
      this,
      onEvent(CustomEvents.PanelShow, (panel) => this.onPanelEvent(panel, PanelTriggerState.Open)),
      onEvent(CustomEvents.PanelClosed, (panel) => this.onPanelEvent(panel, PanelTriggerState.Closed)),
      onEvent(CustomEvents.FinishedGuideOperation, () => this.onCheckGuide(null)),
      onEvent(CustomEvents.AccurateGuide, (type) => this.onRequest(type)),
      onEvent(CustomEvents.PushActorStaticInfo, (statics) => this.onStatistics(statics)),
      onEvent(CustomEvents.LineupInfoChnaged, (lineupId) => this.onLineupChange(lineupId)),
    );
  }

  private onPanelEvent(panel: AnyPanel, State: PanelTriggerState): void {
    // The question whether to skip the guide is no news to it.
    if (panel === this.dialog) return;
    this.onCheckGuide({ Name: panel.node.name, State, GuideValue: panel.getGuideValue() });
  }

  /** The first piece of equipment is explained at once to a player who stands on his ship. */
  private onStatistics(statics: object): void {
    const home = UIManager.getPanelNodeInList(UIPanelType.MainUI)?.getComponent(UIPanelBase);
    const isOnShip = UIManager.isTopPanel(UIPanelType.MainUI) && home?.getGuideValue() === RootPanelType.StarshipPanel;
    if (!home || !isOnShip || !(ActorStaticsType.HAD_GOT_EQUIP in statics)) return;
    this.onPanelEvent(home, PanelTriggerState.Open);
  }

  /** It ends no step that is about something else, which the player has yet to touch. */
  private onLineupChange(lineupId: LineupType): void {
    if (!this.group) return;
    this.changedLineup = lineupId;
    const [current, next] = this.stepsOf.get(this.group.guideGroupId)?.slice(this.step - 1) ?? [];
    const isAwaited = next?.condition === SpecialStepType.ChangeArray || (current && isLeftToPlayer(current));
    if (isAwaited) this.goOn(this.group, null);
    // Whoever arranges his officers by himself needs no more advice on it.
    else if (this.group.advises === 1) this.finish();
  }

  private onRequest(type: AccurateGuideType): void {
    const isWanted = ({ condition, value }: Group) => condition === TriggerGuideType.Accurate && value === type;
    const group = ResTableMgr.rows(ResTableNames.guideCfg).find((row) => isWanted(row) && this.mayStart(row));
    if (group && !this.isOnScreen) this.launchGuide(group, null);
  }

  private onCheckGuide(event: PanelEvent | null): void {
    if (!this.group) return this.startAny(event);
    const { unmet } = this;
    if (this.goOn(this.group, event)) {
      // A screen that opens with another one on it tells of that first.
      if (unmet) this.passOn(unmet);
      return;
    }
    if (!event) {
      this.guidePanel.followed.add(this.guidePanel.step);
      return;
    }
    this.unmet = event;
    // It may be about the very screen that the step waits for, which is drawn by the next frame.
    this.scheduleOnce(() => {
      this.unmet = null;
      if (!this.isOnScreen && !this.passOn(event)) this.startAny(event);
    });
  }

  private startAny(event: PanelEvent | null): void {
    ResTableMgr.rows(ResTableNames.guideCfg).some((group) => this.trigger(group, event));
  }

  /** What the player has done by himself needs no more steps, but for those that left something to him. */
  private passOn(event: PanelEvent): boolean {
    if (!this.group) return false;
    const steps = this.stepsOf.get(this.group.guideGroupId) ?? [];
    const later = steps.findIndex((step, index) => index > this.step && this.isDue(step, event));
    const isFree = later > 0 && !steps.slice(this.step - 1, later).some(isLeftToPlayer);
    return isFree && this.startStep(this.group, later + 1, event);
  }

  private mayStart({ guideGroupId, frontId }: Group): boolean {
    return !this.checkFinishedGuide(guideGroupId) && (frontId === 0 || this.checkFinishedGuide(frontId));
  }

  private trigger(group: Group, event: PanelEvent | null): boolean {
    const { condition, value } = group;
    const isFirst = condition === TriggerGuideType.FirstEventFlag && player().getStatisticalDataByType(value) === 1;
    const isDue = isFirst || condition === TriggerGuideType.None;
    return isDue && !this.isOnScreen && this.mayStart(group) && this.launchGuide(group, event);
  }

  private launchGuide(group: Group, event: PanelEvent | null): boolean {
    if (!this.startStep(group, 1, event)) return false;
    this.saveGuide(GuideSaveType.OnStart);
    return true;
  }

  private goOn(group: Group, event: PanelEvent | null): boolean {
    if (this.step < group.guideNum) return this.startStep(group, this.step + 1, event);
    this.finish();
    return true;
  }

  /** Leaves everything as it is while the step's turn has not come. */
  private startStep(group: Group, number: number, event: PanelEvent | null): boolean {
    const step = this.stepOf(group, number);
    if (!step || !this.isDue(step, event)) return false;
    if (this.group !== group) {
      this.interrupted.delete(group);
      if (this.group) this.interrupted.set(this.group, this.step);
    }
    return this.enter(group, number);
  }

  private enter(group: Group, number: number): boolean {
    this.clearStep();
    this.group = group;
    this.step = number;
    const step = this.stepOf(group, number);
    const ahead = this.stepOf(group, this.handAhead(group, number) ?? 0);
    const show = step && this.viewOf(step, ahead);
    if (!show) {
      this.end();
      this.resume();
      return false;
    }
    const place = placeOf(step);
    this.screen = place ? new GuideTarget(place) : null;
    this.guidePanel.advises = group.advises === 1;
    if (step.time > 0) this.schedule(() => this.goOn(group, null), step.time);
    if (step.delayTime > 0) this.scheduleOnce(show, step.delayTime);
    else show();
    return true;
  }

  /** The number of the step that points at the next key, if only lines lie between and no screen has to come first. */
  private handAhead(group: Group, number: number): number | null {
    const step = this.stepOf(group, number);
    const next = this.stepOf(group, number + 1);
    if (!step || touchOf(step) !== ClickIncidentType.GotoNextStep || !next || !this.isDue(next, null)) return null;
    return touchOf(next) === ClickIncidentType.SwallowTouches ? number + 1 : this.handAhead(group, number + 1);
  }

  /** Passes over the lines before the key that the player has pressed. */
  private leap(): void {
    const number = this.group && this.handAhead(this.group, this.step);
    if (!this.group || !number) return;
    this.enter(this.group, number);
    this.onCheckGuide(null);
  }

  private stepOf({ guideGroupId }: Group, number: number): Step | undefined {
    return this.stepsOf.get(guideGroupId)?.[number - 1];
  }

  private isDue(step: Step, event: PanelEvent | null): boolean {
    if ((event?.State ?? PanelTriggerState.None) !== step.triggerTime) return false;
    if (event && event.Name !== step.trigger) return false;
    if (event && step.parameter !== '') return checkTriggerPanelValue(step.trigger, step.parameter, event.GuideValue);
    if (step.condition === SpecialStepType.None) return true;
    return this.changedLineup !== null && String(this.changedLineup) === step.conditionParameter;
  }

  private viewOf(step: Step, ahead: Step | undefined): (() => void) | null {
    if (step.expressionType === GuideExpressionType.Prologue) {
      const row = ResTableMgr.row(ResTableNames.guideAnimationCfg, step.expressionId);
      return row ? () => this.prologue.show(row) : null;
    }
    const row = screenOf(step);
    const key = (ahead && screenOf(ahead)?.target) ?? '';
    return row ? () => this.guidePanel.show(row, this.screen, key) : null;
  }

  private finish(): void {
    const follower = ResTableMgr.row(ResTableNames.guideCfg, this.group?.followId);
    this.saveGuide(GuideSaveType.OnFinish);
    this.end();
    if (!follower || !this.trigger(follower, null)) this.resume();
  }

  private saveGuide(moment: GuideSaveType): void {
    if (this.group?.saveType === moment) player().onReqMsgActorSaveGuide(this.group.guideGroupId);
  }

  private end(): void {
    this.clearStep();
    this.group = null;
    this.step = 0;
    this.SkipPart.active = false;
    this.closeDialog();
    EventMgr.emit(CustomEvents.FinishedGuide);
  }

  private resume(): void {
    const [last] = [...this.interrupted].slice(-1);
    if (!last) return;
    this.interrupted.delete(last[0]);
    this.enter(...last);
  }

  private clearStep(): void {
    this.unscheduleAll();
    this.changedLineup = this.unmet = null;
    this.prologue.node.active = this.guidePanel.node.active = false;
  }

  private closeDialog(): void {
    const { dialog } = this;
    if (!dialog) return;
    dialog.onPanelDestroy(() => dialog.node.destroy());
    this.dialog = null;
  }
}

export const guideManager = prefab(GuideManager, () => <node fill />);
