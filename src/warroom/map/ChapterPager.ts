import {
  clamp,
  Component,
  director,
  ease,
  lerp,
  Node,
  progress,
  Signal,
  stopTweens,
  touches,
  tween,
  call,
  type Touch,
} from '@/engine';
import { CHAPTER_PAGE } from '@/warroom/rules/chapterPage';

const SLIDE_SECONDS = 0.45;
const PAGE = CHAPTER_PAGE.width;

/**
 * Chapter pages side by side, enlarged where the window is higher than they are. The finger pans within the current
 * page; only `slideTo` leaves it. Lengths are in the pages' own units.
 */
export class ChapterPager extends Component {
  /** The window has changed, and `zoom` may have. */
  readonly onFitted = new Signal();
  private readonly content = new Node('Pages');
  private page = 0;
  /** From the left edge of the first page to that of the view. */
  private offset = 0;
  private isSliding = false;
  /** Leads alone, and meanwhile no other taps. */
  private dragging: Touch | null = null;

  protected override onAttach(): void {
    const { node } = this;
    node.addChild(this.content);
    node.on('resize', () => this.fit());
    node.on('capture:touchstart', (touch) => this.dragging && touch.stop());
    node.on('capture:touchmove', (touch) => this.drag(touch));
    node.on('capture:touchend', (touch) => this.letGo(touch));
    node.on('capture:touchcancel', (touch) => this.letGo(touch));
    node.on('wheel', ({ x, y }) => this.panBy(x + y));
    // The ground between the dungeons pans too.
    node.on('touchstart', () => {});
  }

  get zoom(): number {
    return this.content.scale;
  }

  addPage(page: Node): void {
    page.x = this.content.children.length * PAGE;
    this.content.addChild(page);
  }

  /** Jumps to the same place on another page. */
  showPage(page: number): void {
    stopTweens(this.node);
    const turned = page - this.page;
    this.page = page;
    this.moveTo(this.offset + turned * PAGE);
  }

  /** Ends with `x` of that page in the middle of the view, as far as the page goes. */
  slideTo(page: number, x: number, onArrival: () => void): void {
    this.page = page;
    this.isSliding = true;
    this.glide(
      () => this.offsetFor(x, this.viewWidth / 2),
      () => {
        this.isSliding = false;
        this.moveTo(this.offset);
        onArrival();
      },
    );
  }

  centreOn(x: number): void {
    stopTweens(this.node);
    this.moveTo(this.offsetFor(x, this.viewWidth / 2));
  }

  /** Pans on until `x` of the current page lies left of the given node. */
  bringLeftOf(x: number, cover: Node): void {
    const free = (cover.worldBox.x - this.node.worldBox.x) / this.content.scale;
    const goal = this.offsetFor(x, free);
    if (!this.isSliding && goal > this.offset) this.glide(() => goal);
  }

  private get viewWidth(): number {
    return this.node.width / this.content.scale;
  }

  private offsetFor(x: number, fromLeft: number): number {
    return this.withinPage(this.page * PAGE + x - fromLeft);
  }

  /** A page ends before a notch at the right, or its last dungeon would stay beneath the start panel. */
  private withinPage(offset: number): number {
    const { x, width } = director.clearBox;
    return clamp(offset, this.page * PAGE, (this.page + 1) * PAGE - (x + width) / this.content.scale);
  }

  private glide(goal: () => number, onEnd = () => {}): void {
    const from = this.offset;
    const move = (share: number) => this.moveTo(lerp(from, goal(), share));
    stopTweens(this.node);
    tween(this.node, progress(SLIDE_SECONDS, move, ease.cubicOut), call(onEnd));
  }

  private drag(touch: Touch): void {
    if (!this.dragging) {
      if (Math.abs(touch.offset.x) <= director.tapTolerance) return;
      this.dragging = touch;
      touches.takeOver(this.node);
    }
    if (touch === this.dragging) this.panBy(-touch.delta.x);
  }

  private letGo(touch: Touch): void {
    if (touch === this.dragging) this.dragging = null;
  }

  /** A step that would bring a neighbouring page into view is ignored whole. */
  private panBy(screenUnits: number): void {
    const offset = this.withinPage(this.offset) + screenUnits / this.content.scale;
    if (this.isSliding || offset !== this.withinPage(offset)) return;
    stopTweens(this.node);
    this.moveTo(offset);
  }

  private fit(): void {
    this.content.scale = Math.max(1, this.node.height / CHAPTER_PAGE.height);
    this.moveTo(this.isSliding ? this.offset : this.withinPage(this.offset));
    this.onFitted.emit();
  }

  private moveTo(offset: number): void {
    this.offset = offset;
    this.content.x = this.node.localBox.x - offset * this.content.scale;
    // A map that is never drawn takes no video memory.
    this.content.children.forEach((page, index) => {
      const isInView = page.x < offset + this.viewWidth && page.x + PAGE > offset;
      page.visible = isInView && (this.isSliding || index === this.page);
    });
  }
}
