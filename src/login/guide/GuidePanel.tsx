import {
  boundsOf,
  centreOf,
  Component,
  component,
  contains,
  DESIGN_SIZE,
  director,
  element,
  prefab,
  QUICK_MS,
  Signal,
  TouchArea,
  steadyTime,
  touches,
  type Node,
  type Rect,
  type Sprite,
  type Touch,
} from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import { Backdrop, Night } from '@/ui/kit';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { HoldsNews } from '@/ui/tips/HoldsNews';
import { UIManager } from '@/ui/UIManager';
import { SEEN_SECONDS, UIPanelBase } from '@/ui/UIPanelBase';
import { Darkness, FocusFrameView, type FocusFrame } from './FocusFrame';
import { GuideTarget, keyAt } from './GuideTarget';
import { isDialogOpen } from './isDialogOpen';
import { ApertureType, ClickIncidentType, DialogueType } from './rules/guideEnums';
import { wayClear } from './rules/wayClear';
import { BodyBoxView, HeadBoxView, type SpeechBox } from './SpeechBox';
import type { GuideApertureRow } from './tables';

const BLACK = -1;
/** Between a target and the light around it. */
const MARGIN = 8;
/** The resources, and the key that skips the guide. */
const HEAD = 76;

/** Moments of reward, which nothing may darken. */
const BRIGHT = [
  UIPanelType.SettlePanel,
  UIPanelType.MutilSettlePanel,
  UIPanelType.RewardInfoPanel,
  UIPanelType.RechargeRewardPanel,
  UIPanelType.RecruitGetCrewPanel,
  UIPanelType.RecruitHeroShowPanel,
];

/** What a touch does, settled when it begins. */
enum Purpose {
  /** It is for the screen beneath alone. */
  Screen,
  /** It presses what is lit, which ends the step. */
  Target,
  /** It presses what the next hand will point at, which passes over the lines before that. */
  Ahead,
  /** It presses something else than the guide advises, which ends the group. */
  Away,
  /** It completes the line, and does nothing once that is complete. */
  Line,
  /** It leads on. */
  Step,
}

const KEPT_FROM_SCREEN = [Purpose.Line, Purpose.Step];

/** A step of the guide: what is said, what is lit, and which touches reach the screen beneath. */
export class GuidePanel extends Component {
  BlackBg!: Node;
  Bg!: Sprite;
  /** All that makes way for what comes to lie over the step's screen. */
  content!: Node;
  hush!: HoldsNews;
  /** The player has pressed what the next hand would have pointed at. */
  readonly onAhead = new Signal();
  /** He has pressed something else than what it only advises. */
  readonly onAway = new Signal();
  advises = false;
  /** Steps that the player has done as he was told, though the next one had yet to come. */
  readonly followed = new Set<typeof this.step>();
  readonly frames = new Map<ApertureType, FocusFrame>();
  /** Over the whole screen, where a line is about nothing in it. */
  darkness!: Node;
  DialogPart1!: SpeechBox;
  DialogPart2!: SpeechBox;
  step: Frozen<GuideApertureRow> | null = null;
  private frame: FocusFrame | null = null;
  private box: SpeechBox | null = null;
  private target: GuideTarget | null = null;
  /** Where the target is to be dragged. */
  private goal: GuideTarget | null = null;
  private ahead: GuideTarget | null = null;
  private touch: { touch: Touch; purpose: Purpose; key: Node | undefined } | null = null;
  /** When the step first came into view. */
  private shownAt = 0;
  private screen: GuideTarget | null = null;
  private isOfBattle = false;
  /** The player has followed the step and has left its screen since, so it doesn't come back. */
  private isOver = false;

  /**
   * `screen`: the one that it speaks of, if it points at nothing there. `ahead`: what the next hand will point at, if
   * only lines lie between.
   */
  show(step: Frozen<GuideApertureRow>, screen: GuideTarget | null, ahead: string): void {
    for (const { node } of [...this.frames.values(), this.DialogPart1, this.DialogPart2]) node.active = false;
    this.step = step;
    this.screen = screen;
    this.shownAt = Infinity;
    this.isOfBattle = SceneMgr.isInBattle;
    this.isOver = this.followed.has(step);
    this.unscheduleAll();
    this.touch = null;
    this.target = step.target ? new GuideTarget(step.target) : null;
    this.goal = step.dragTo ? new GuideTarget(step.dragTo) : null;
    this.ahead = ahead ? new GuideTarget(ahead) : null;
    this.node.active = true;
    this.BlackBg.active = step.guideBgId === BLACK;
    this.Bg.picture = ResTableMgr.GetResourceNameByID(step.guideBgId);
    this.frame = this.frames.get(step.apertureType) ?? null;
    this.frame?.show(step);

    const line = ResTableMgr.row(ResTableNames.guideDialogue, step.guideDialogueId);
    this.box = line ? this.boxOf(line.type) : null;
    const goesOn = step.clickIncident === ClickIncidentType.GotoNextStep;
    if (line) this.box?.say(line, goesOn);
    this.darkness.active = goesOn && !this.frame && step.guideBgId === 0;
    this.lateUpdate();
  }

  /** Whether the player is where the step has something to show, though a popup may cover it. */
  get isOnScreen(): boolean {
    const isEmpty = this.step?.clickIncident === ClickIncidentType.Blank && !this.box && !this.target;
    const hasBattleBegun = SceneMgr.isInBattle && !this.isOfBattle;
    return !isEmpty && !hasBattleBegun && !this.isOver && this.place?.node !== null;
  }

  /** What a step points at scrolls, slides in, and moves with the window's width. */
  override lateUpdate(): void {
    const { box } = this;
    this.isOver ||= this.followed.has(this.step) && this.place?.node === null;
    const frame = this.target?.node === null ? null : this.frame;
    const here = (area: Rect) => ({ ...area, ...this.node.toLocal(area) });
    const screen = here(director.clearBox);
    this.hush.enabled = this.content.visible = !this.isOvertaken();
    if (this.content.visible && this.shownAt === Infinity) this.onSeen();
    UIManager.setSwallowTouches(this.node, this.content.visible && !this.advises && !this.isLeftToPlayer);
    const { foremost } = UIManager.uiPanelManager;
    const isBright = this.advises || (foremost !== undefined && BRIGHT.includes(foremost.UIPanelType));
    this.darkness.visible = !isBright;
    if (this.frame) {
      this.frame.node.visible = frame !== null;
      this.frame.shade.visible = !isBright;
    }
    const lit = frame?.surround(this.litBox(), screen, () => {
      const { neighbours = [], words = null } = this.target ?? {};
      return { others: neighbours.map(({ worldBox }) => here(worldBox)), words: words && here(words.worldBox) };
    });
    if (this.goal?.node) frame?.pointTo(centreOf(this.goal.node.worldBox));
    if (!box) return;
    // Rows are written for the design's height; a taller window has its keys further down.
    box.node.y = centreOf(screen).y + (box.home * screen.height) / DESIGN_SIZE.height;
    if (!lit) return;
    const beneathHead = { ...screen, height: screen.height - HEAD };
    box.node.y += wayClear(box.node.boundingBox, lit, beneathHead) || wayClear(box.node.boundingBox, lit, screen);
  }

  onTouchStart(touch: Touch): void {
    const purpose = this.purposeOf(touch);
    this.touch = { touch, purpose, key: keyAt(touch) };
    UIManager.setSwallowTouches(this.node, KEPT_FROM_SCREEN.includes(purpose));
  }

  /** Before the button beneath hears of it, so that the panel which that opens meets the next step. */
  onTouchEnd(touch: Touch): void {
    if (this.touch?.touch !== touch) return;
    const { purpose, key } = this.touch;
    const isPressed = key ? touch.isInside(key) : this.isLit(touch);
    if (purpose === Purpose.Line) this.box?.RtContent.finish();
    if (purpose === Purpose.Step || (isPressed && purpose === Purpose.Target)) {
      EventMgr.emit(CustomEvents.FinishedGuideOperation);
    }
    if (isPressed && purpose === Purpose.Ahead) this.onAhead.emit();
    if (isPressed && purpose === Purpose.Away) this.onAway.emit();
  }

  private onSeen(): void {
    this.shownAt = steadyTime();
    if (this.step?.clickIncident !== ClickIncidentType.GotoNextStep) return;
    // For whoever has tapped on since before.
    this.scheduleOnce(() => this.content.visible && touches.beginSeries(this.node), SEEN_SECONDS);
  }

  private boxOf(type: DialogueType): SpeechBox | null {
    if (type === DialogueType.Head) return this.DialogPart1;
    return type === DialogueType.Body ? this.DialogPart2 : null;
  }

  private get isLeftToPlayer(): boolean {
    return this.step?.clickIncident === ClickIncidentType.Blank && !this.box?.RtContent.isTyping;
  }

  private purposeOf(touch: Touch): Purpose {
    if (this.isLeftToPlayer || this.isOvertaken()) return Purpose.Screen;
    // The second half of a double tap was not meant for a line that nobody has read, however short it is.
    if (steadyTime() - this.shownAt < QUICK_MS) return Purpose.Line;
    const { clickIncident } = this.step ?? {};
    const isOnWords = this.box !== null && touch.isInside(this.box.node);
    const key = keyAt(touch);
    // Whoever has tapped on since before can't mean a key that has come with the line, but the line itself.
    const tapsOn = clickIncident === ClickIncidentType.GotoNextStep && key !== undefined && !touch.canMean(key);
    // Whoever presses what he may press need not hear the line out.
    if (!isOnWords && !tapsOn) {
      const isLeft = clickIncident === ClickIncidentType.Blank;
      if (isLeft && (key || this.isInFrame(touch))) return Purpose.Screen;
      if (this.isLit(touch)) return Purpose.Target;
      if (this.ahead?.isPressedBy(touch)) return Purpose.Ahead;
      if (this.advises && this.isAway(key)) return Purpose.Away;
    }
    if (this.box?.RtContent.isTyping) return Purpose.Line;
    if (clickIncident === ClickIncidentType.GotoNextStep) return Purpose.Step;
    return this.advises && !isOnWords ? Purpose.Screen : Purpose.Line;
  }

  /** While a line may be led on by any touch, only the keys of the panel that it is about mean something else. */
  private isAway(key: Node | undefined): boolean {
    const panel = this.place?.node?.lineage.find((above) => above.getComponent(UIPanelBase));
    const isTold = this.step?.clickIncident === ClickIncidentType.GotoNextStep;
    return key !== undefined && (!isTold || !panel || key.lineage.includes(panel));
  }

  /** What the player must have before him. What is said of a part that its screen lacks still leads on. */
  private get place(): GuideTarget | null {
    const isOnlySaid = this.step?.clickIncident === ClickIncidentType.GotoNextStep && this.target?.node === null;
    return isOnlySaid ? this.screen : (this.target ?? this.screen);
  }

  /** The player must be able to answer a dialog, and to leave a screen that hides what the step points at. */
  private isOvertaken(): boolean {
    const { place } = this;
    if (!this.isOnScreen) return true;
    return place ? !place.isOpen : isDialogOpen();
  }

  private isLit(touch: Touch): boolean {
    return this.target ? this.target.isPressedBy(touch) : this.isInFrame(touch);
  }

  private isInFrame({ location }: Touch): boolean {
    return this.frame !== null && contains(this.frame.node.worldBox, location);
  }

  /**
   * In the space of this panel, whose design size has its origin at the lower left. A place without a size is as large as
   * its keys.
   */
  private litBox(): Rect {
    const { node, keys = [] } = this.target ?? {};
    if (node) {
      const isHand = this.step?.clickIncident === ClickIncidentType.SwallowTouches;
      const parts = (isHand || node.width === 0) && keys.length > 0 ? keys : [node];
      const { x, y, width, height } = parts.map((part) => part.worldBox).reduce(boundsOf);
      const corner = this.node.toLocal({ x: x - MARGIN, y: y - MARGIN });
      return { ...corner, width: width + 2 * MARGIN, height: height + 2 * MARGIN };
    }
    const { aperture = [], apertureSize = [] } = this.step ?? {};
    const [x = 0, y = 0] = aperture.map(Number);
    const [width = 0, height = 0] = apertureSize.map(Number);
    return { x: x - (DESIGN_SIZE.width + width) / 2, y: y - (DESIGN_SIZE.height + height) / 2, width, height };
  }
}

export const GuidePanelView = element(
  prefab(GuidePanel, (panel) => {
    const Focus = (props: { type: ApertureType; name: string }) => (
      <FocusFrameView ref={(frame) => panel.frames.set(props.type, frame)} {...props} />
    );
    return (
      <TouchArea
        fill
        streak="lines"
        onTouchStart={(touch) => panel.onTouchStart(touch)}
        onTouchEnd={(touch) => panel.onTouchEnd(touch)}
      >
        <node
          ref={(node) => (panel.content = node)}
          fill
          with={component(HoldsNews, { ref: (hush) => (panel.hush = hush) })}
        >
          <Night ref={({ node }) => (panel.BlackBg = node)} />
          <Backdrop ref={(picture) => (panel.Bg = picture)} />
          <Darkness ref={({ node }) => (panel.darkness = node)} fill />
          <Focus type={ApertureType.Ellipse} name="FocusEllipse" />
          <Focus type={ApertureType.Rect} name="FocusRect" />
          <Focus type={ApertureType.Rect2} name="FocusRect2" />
          <Focus type={ApertureType.Rect3} name="FocusRect3" />
          <Focus type={ApertureType.Rect4} name="FocusRect4" />
          <HeadBoxView ref={(box) => (panel.DialogPart1 = box)} name="DialogPart1" />
          <BodyBoxView ref={(box) => (panel.DialogPart2 = box)} name="DialogPart2" />
        </node>
      </TouchArea>
    );
  }),
);
