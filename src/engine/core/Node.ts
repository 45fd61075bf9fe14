import type { ViewContainer } from 'pixi.js';
import type { Touch } from '../touch/Touch';
import type { Settable } from './attributes';
import { Box } from './Box';
import type { Component, ComponentClass } from './Component';
import { boxAround, type Point, type Rect } from './geometry';
import { inheritGrey, paintGrey } from './grey';
import { align, type Holds, type Insets } from './insets';
import { scheduler } from './scheduler';
import { Signal, type Unsubscribe } from './Signal';

export type TouchPhase = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

/** `capture:` listeners hear the touches aimed at the node or anything below it, before the target does. */
type NodeEvents = Record<TouchPhase | `capture:${TouchPhase}`, [touch: Touch]> & {
  /** Size or anchor changed. */
  resize: [];
  graychange: [];
  /** A child came, went, or changed its order, activity, size or scale. */
  childrenchange: [];
  wheel: [delta: Point];
};

export class Node extends Box {
  /** Whether a touch that this node listens to stays away from the nodes beneath. Read after the handlers ran. */
  swallowTouches = true;
  /** A smaller node is touched as if it had this width and height. */
  minTouchSize = 0;
  /** Whether the children can be touched inside this node's box only. */
  clipsTouches = false;
  /**
   * Which of many alike it is: the id of the row that a list's item shows, or of what a key acts on. By it the guide finds
   * the one that it speaks of, and a second quick tap is not taken for one at the next record.
   */
  dataId: number | null = null;
  /**
   * The name of a series of taps that people make quickly on purpose, such as from line to line. Within it, what lies
   * under the finger may change from one tap to the next.
   */
  streak = '';
  /** What a tap does here can't be undone. Where it has come under the finger, it is not meant for a whole second. */
  irrevocable = false;
  /** A ground that hangs at one edge of the screen only, and reaches beneath the notch there. */
  bleeds = false;
  /** Stays in colour when an ancestor turns grey. Set it before that happens. */
  keepsColour = false;

  /** @internal When the player could first see it, by `steadyTime`, since it has come into the tree. */
  shownAt = 0;
  /** @internal At the edges of a screen with a notch. */
  holds: Holds | null = null;
  /** @internal */
  readonly drawings: ViewContainer[] = [];
  private parentNode: Node | null = null;
  private readonly childNodes: Node[] = [];
  private readonly components: Component[] = [];
  private signals: { [E in keyof NodeEvents]?: Signal<NodeEvents[E]> } = {};
  private edges: Insets | null = null;
  private depth = 0;
  private arrival = 0;
  private arrivals = 0;
  private switchedOn = true;
  private shown = true;
  private inTree = false;
  private isRoot = false;
  private greyed = false;
  private destroyed = false;

  constructor(public name = '') {
    super();
  }

  /** @internal */
  static createRoot(): Node {
    const root = new Node('Root');
    root.isRoot = root.inTree = true;
    return root;
  }

  get isValid(): boolean {
    return !this.destroyed;
  }

  // The tree

  get parent(): Node | null {
    return this.parentNode;
  }

  /** In the order of drawing. The list is live: copy it before changing the tree in a loop. */
  get children(): readonly Node[] {
    return this.childNodes;
  }

  /** Under an active parent the child is loaded and enabled before this returns. */
  addChild(child: Node): Node {
    if (child.destroyed || child.parentNode === this) return child;
    if (this.destroyed) {
      child.destroy();
      return child;
    }
    child.parentNode?.detach(child);
    child.parentNode = this;
    child.arrival = this.arrivals++;
    this.insert(child);
    inheritGrey(child);
    child.alignToParent();
    this.emit('childrenchange');
    child.refreshActivity();
    return child;
  }

  removeFromParent(): void {
    this.parentNode?.detach(this);
    this.refreshActivity();
  }

  destroy(): void {
    if (this.destroyed) return;
    const subtree = this.findAll(() => true);
    for (const node of subtree) node.destroyed = true;
    this.removeFromParent();
    for (const node of subtree) {
      node.signals = {};
      for (const component of node.components) component.dispose();
    }
    // Unloaded rather than destroyed, so that a late write to a dead node does no harm.
    scheduler.atEndOfFrame(() => subtree.forEach((node) => node.drawings.forEach((drawing) => drawing.unload())));
  }

  destroyChildren(): void {
    for (const child of [...this.childNodes]) child.destroy();
  }

  get zIndex(): number {
    return this.depth;
  }

  set zIndex(zIndex: number) {
    if (zIndex === this.depth) return;
    this.depth = zIndex;
    const parent = this.parentNode;
    if (!parent) return;
    parent.childNodes.splice(parent.childNodes.indexOf(this), 1);
    parent.view.removeChild(this.view);
    parent.insert(this);
    parent.emit('childrenchange');
  }

  /** The first node of the subtree, this one included, that has the name or passes the test. */
  find(wanted: string | ((node: Node) => boolean)): Node | null {
    if (typeof wanted === 'string' ? this.name === wanted : wanted(this)) return this;
    for (const child of this.childNodes) {
      const found = child.find(wanted);
      if (found) return found;
    }
    return null;
  }

  findAll(test: (node: Node) => boolean, found: Node[] = []): Node[] {
    if (test(this)) found.push(this);
    for (const child of this.childNodes) child.findAll(test, found);
    return found;
  }

  /** This node, its parent and so on up to the root. */
  get lineage(): Node[] {
    return [this, ...(this.parentNode?.lineage ?? [])];
  }

  // Activity and look

  get active(): boolean {
    return this.switchedOn;
  }

  set active(active: boolean) {
    if (active === this.switchedOn) return;
    this.switchedOn = active;
    this.view.visible = active && this.shown;
    this.parentNode?.emit('childrenchange');
    this.refreshActivity();
  }

  get activeInHierarchy(): boolean {
    return this.inTree;
  }

  /** An invisible node is neither drawn nor touched, but keeps running and keeps its place in a layout. */
  get visible(): boolean {
    return this.shown;
  }

  set visible(visible: boolean) {
    this.shown = visible;
    this.view.visible = visible && this.switchedOn;
  }

  /** The grey look of the whole subtree. It has no say in touch. */
  get gray(): boolean {
    return this.greyed;
  }

  set gray(gray: boolean) {
    if (gray === this.greyed) return;
    this.greyed = gray;
    paintGrey(this);
    this.emit('graychange');
  }

  /** @internal Adds something that a component draws, beneath the children. */
  addDrawing(drawing: ViewContainer): void {
    this.view.addChildAt(drawing, this.drawings.length);
    this.drawings.push(drawing);
  }

  // Space

  /** Keeps the node at the parent's edges whenever either changes its size. */
  get insets(): Insets | null {
    return this.edges;
  }

  set insets(insets: Insets | null) {
    this.edges = insets;
    this.alignToParent();
  }

  toWorld(local: Point = { x: 0, y: 0 }): Point {
    const inParent = this.localToParent(local);
    return this.parentNode ? this.parentNode.toWorld(inParent) : inParent;
  }

  toLocal(world: Point): Point {
    return this.parentToLocal(this.parentNode ? this.parentNode.toLocal(world) : world);
  }

  /** The box in the parent's space. */
  get boundingBox(): Rect {
    return boxAround(this.localBox, (corner) => this.localToParent(corner));
  }

  /** The box in the parent's space as layouts see it: scaled, but not turned. */
  get uprightBox(): Rect {
    const { x, y, width, height } = this.localBox;
    const { scaleX, scaleY } = this;
    return {
      x: this.x + Math.min(x * scaleX, (x + width) * scaleX),
      y: this.y + Math.min(y * scaleY, (y + height) * scaleY),
      width: Math.abs(width * scaleX),
      height: Math.abs(height * scaleY),
    };
  }

  get worldBox(): Rect {
    return boxAround(this.localBox, (corner) => this.toWorld(corner));
  }

  // Components

  addComponent<T extends Component>(type: ComponentClass<T>, members: Settable<T> = {}): T {
    return this.attach(new type(), members);
  }

  /** @internal */
  attach<T extends Component>(component: T, members: object): T {
    this.components.push(component);
    component.attachTo(this, members);
    component.runLoad();
    component.syncWithNode();
    return component;
  }

  getComponent<T extends Component>(type: abstract new () => T): T | null {
    return this.components.find((component): component is T => component instanceof type) ?? null;
  }

  /** For a component that the node's layout is known to hold. */
  requireComponent<T extends Component>(type: abstract new () => T): T {
    const component = this.getComponentInChildren(type);
    if (!component) throw new Error(`The node "${this.name}" holds no ${type.name}`);
    return component;
  }

  /** The first one on this node or below it. */
  getComponentInChildren<T extends Component>(type: abstract new () => T): T | null {
    return this.find((node) => node.getComponent(type) !== null)?.getComponent(type) ?? null;
  }

  getComponentsInChildren<T extends Component>(type: abstract new () => T): T[] {
    return this.findAll(() => true).flatMap((node) =>
      node.components.filter((other): other is T => other instanceof type),
    );
  }

  // Events

  on<E extends keyof NodeEvents>(event: E, listener: (...args: NodeEvents[E]) => void): Unsubscribe {
    const signal: Signal<NodeEvents[E]> = this.signals[event] ?? new Signal();
    this.signals = { ...this.signals, [event]: signal };
    return signal.add(listener);
  }

  /** @internal */
  hears(event: keyof NodeEvents): boolean {
    return this.signals[event]?.isEmpty === false;
  }

  /** @internal */
  emit<E extends keyof NodeEvents>(event: E, ...args: NodeEvents[E]): void {
    this.signals[event]?.emit(...args);
  }

  protected onResized(): void {
    this.emit('resize');
    this.alignChildren();
    this.alignToParent();
    this.parentNode?.emit('childrenchange');
  }

  protected onScaled(): void {
    this.parentNode?.emit('childrenchange');
  }

  private alignToParent(): void {
    if (this.edges && this.parentNode && align(this, this.parentNode, this.edges)) this.alignChildren();
  }

  private alignChildren(): void {
    for (const child of this.childNodes) child.alignToParent();
  }

  private insert(child: Node): void {
    const isBeneath = (other: Node) => (other.depth - child.depth || other.arrival - child.arrival) < 0;
    const index = this.childNodes.findLastIndex(isBeneath) + 1;
    this.childNodes.splice(index, 0, child);
    this.view.addChildAt(child.view, this.drawings.length + index);
  }

  private detach(child: Node): void {
    this.childNodes.splice(this.childNodes.indexOf(child), 1);
    this.view.removeChild(child.view);
    child.parentNode = null;
    this.emit('childrenchange');
  }

  /** The whole subtree loads before any of it is enabled; within each step, parents go first. */
  private refreshActivity(): void {
    const changed: Component[] = [];
    this.spreadActivity(changed);
    for (const component of changed) component.runLoad();
    for (const component of changed) component.syncWithNode();
  }

  private spreadActivity(changed: Component[]): void {
    const inTree = this.switchedOn && !this.destroyed && (this.parentNode?.inTree ?? this.isRoot);
    if (inTree === this.inTree) return;
    this.inTree = inTree;
    if (inTree) scheduler.appear(this);
    changed.push(...this.components);
    for (const child of this.childNodes) child.spreadActivity(changed);
  }
}
