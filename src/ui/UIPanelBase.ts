import { ease, moveBy, stopTweens, touches, tween, type Insets, type Node, type Touch } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { Refreshable } from './Refreshable';
import { UIManager } from './UIManager';

export enum PanelShowType {
  None = 0,
  Full = 1,
  Window = 2,
}

export type AnyPanel = UIPanelBase<unknown>;

/** What the guide knows a panel's state by. */
export type GuideValue = number | object | null;

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    PanelShow: AnyPanel;
    PanelClosed: AnyPanel;
  }
}

const SOUNDS = {
  [PanelShowType.None]: null,
  [PanelShowType.Full]: { open: EffectType.open_1, close: EffectType.close_1 },
  [PanelShowType.Window]: { open: EffectType.open_2, close: EffectType.close_2 },
};

const SLIDE_SECONDS = 0.5;
/** For how long something new has to be in sight before it hears whoever taps on. */
export const SEEN_SECONDS = 0.8;

/**
 * A screen, full or hover as its caller chooses. It takes what it needs from its argument in `onShow`, asks the server
 * for the rest in `askServer`, draws itself in `refresh`, and names what it listens to in `refreshOn` and `wiring`.
 */
export abstract class UIPanelBase<Argument = undefined> extends Refreshable {
  /** Closing only hides it. */
  isCachePanel = false;
  /** The full panels beneath it stay in view. */
  isPanelTranparent = false;
  /** Where the banner runs, on a screen whose head fills its usual place. */
  bannerPlace: Insets | null = null;
  /** Opens without sound, slide-in and `PanelShow`, so the guide doesn't notice it. */
  opensQuietly = false;
  /** Of a hover panel: neither the way home nor a scene switch takes it away. */
  staysUntilClosed = false;
  /** Slides `CutscenesNode` in at every show. */
  isPlayAnimation = false;
  /** The box of the content. */
  CutscenesNode: Node | null = null;
  /** A touch on this node that ends outside `CutscenesNode` closes the panel. */
  TouchLayer: Node | null = null;
  /** Picks the sounds. By default `Full` for a panel that covers the others, else `Window`. */
  PanelShowType: PanelShowType | null = null;

  private panelType = UIPanelType.None;
  private guideValue: GuideValue = null;
  private lastShow: { argument: Argument; isHover: boolean } | null = null;
  private hasAsked = false;

  /** At every show, before the panel is announced and drawn: the place to choose a tab and set the guide value. */
  protected onShow?(argument: Argument): void;

  /** Requests what it shows and no model holds: at every show, and whenever it comes back into view. */
  protected askServer?(): void;

  /** Whether this open hover panel is made afresh for a further request, which is otherwise dropped. */
  givesWayTo?(argument: Argument): boolean;

  /** The argument of the last show. */
  get cachedParms(): Argument {
    if (!this.lastShow) throw new Error(`${this.node.name} has no argument before it is shown`);
    return this.lastShow.argument;
  }

  getGuideValue(): GuideValue {
    return this.guideValue;
  }

  setGuideValue(value: GuideValue): void {
    this.guideValue = value;
  }

  getPanelType(): UIPanelType {
    return this.panelType;
  }

  setPanelType(type: UIPanelType): void {
    this.panelType = type;
  }

  /** Does nothing for a panel that is a part of another screen. */
  close(): void {
    if (this.node.parent === UIManager.uiPanelManager.panelNode) UIManager.closePanel(this);
    else UIManager.closeHoverPanel(this.node);
  }

  /** From the moment when its keys have been in sight for long enough, for whoever has tapped on since before. */
  protected hearTapsOnceSeen(): void {
    this.scheduleOnce(() => touches.beginSeries(), SEEN_SECONDS);
  }

  notifyPanelShow(): void {
    EventMgr.emit(CustomEvents.PanelShow, this);
  }

  notifyPanelClosed(): void {
    EventMgr.emit(CustomEvents.PanelClosed, this);
  }

  // The panel manager's hooks

  onPanelCreate(argument: Argument): void {
    this.open(argument, false);
  }

  onHoverPanelShow(argument: Argument): void {
    this.open(argument, true);
  }

  onPanelCover(): void {}

  onPanelReDisplay(): void {
    if (UIManager.isTopPanel(this.panelType)) this.notifyPanelShow();
    this.bringUpToDate();
  }

  /** A battle had hidden it. */
  onHoverPanelReturn(): void {
    this.announce();
    this.bringUpToDate();
  }

  onPanelDestroy(remove?: () => void): void {
    remove?.();
    this.playSound('close');
    this.notifyPanelClosed();
  }

  protected override onAttach(): void {
    super.onAttach();
    this.keep('enabled', () => () => (this.hasAsked = false));
    this.TouchLayer?.on('touchend', (touch) => this.onTouchLayerEnd(touch));
  }

  protected override redraw(): void {
    if (this.lastShow) super.redraw();
  }

  protected onTouchLayerEnd(touch: Touch): void {
    if (this.CutscenesNode && !touch.isInside(this.CutscenesNode)) this.close();
  }

  private open(argument: Argument, isHover: boolean): void {
    this.lastShow = { argument, isHover };
    this.onShow?.(argument);
    this.announce();
    this.bringUpToDate();
  }

  private announce(): void {
    if (!this.isValid || this.opensQuietly) return;
    this.playSound('open');
    this.notifyPanelShow();
    if (this.isPlayAnimation && this.CutscenesNode) slideIn(this.CutscenesNode);
  }

  private bringUpToDate(): void {
    // The panel itself or a listener may have closed it by now.
    if (!this.isValid) return;
    if (!this.hasAsked) this.askServer?.();
    this.hasAsked = true;
    this.refresh();
  }

  private playSound(moment: 'open' | 'close'): void {
    const isWindow = this.lastShow?.isHover || this.isPanelTranparent;
    const sounds = SOUNDS[this.PanelShowType ?? (isWindow ? PanelShowType.Window : PanelShowType.Full)];
    if (sounds) SoundManager.playEffectByID(sounds[moment]);
  }
}

/** The box comes to rest where its insets put it, or else in the middle. */
function slideIn(box: Node): void {
  const { insets, width } = box;
  stopTweens(box);
  box.setPosition(0, 0);
  box.insets = insets;
  box.x += width;
  tween(box, moveBy(SLIDE_SECONDS, { x: -width, y: 0 }, ease.cubicOut));
}
