import { clamp, Component, delay, fadeOut, NineSlice, ScrollView, stopTweens, tween } from '@/engine';

const LEAST_LENGTH = 40;

/** A thumb at the right edge of a vertical scroll view on the same node, seen only while that scrolls. */
export class ScrollThumb extends Component {
  private readonly thumb = (<NineSlice frame="Kit/thumb" width={6} right={0} anchorY={1} zIndex={1} opacity={0} />);

  protected override onLoad(): void {
    const view = this.node.requireComponent(ScrollView);
    this.node.addChild(this.thumb);
    view.onScrolling.add(() => this.follow(view));
    view.onScrollEnded.add(() => tween(this.thumb, delay(0.3), fadeOut(0.2)));
  }

  protected override onDisable(): void {
    this.thumb.opacity = 0;
  }

  private follow({ offset, maxOffset, isScrolling }: ScrollView): void {
    if (!isScrolling || maxOffset.y === 0) return;
    const { y, height } = this.node.localBox;
    stopTweens(this.thumb);
    this.thumb.opacity = 255;
    this.thumb.height = Math.max(LEAST_LENGTH, (height * height) / (height + maxOffset.y));
    this.thumb.y = y + height - (height - this.thumb.height) * clamp(offset.y / maxOffset.y, 0, 1);
  }
}
