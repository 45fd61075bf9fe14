import { Component, sheetAnimation, type Animation, type Sheet } from '@/engine';
import { getRandomInt } from '@/runtime/rules/numbers';

/** A chain along its node's x axis, from a sheet with the clips `…_head`, `…_tail` and any number of `…_body<n>`. */
export class JointComponent extends Component {
  sheet!: Sheet;
  /** The head, the tail, then the body segments; they are made as needed and kept. */
  private readonly links: Animation[] = [];

  /** Lays the chain out and plays it. The head takes up what whole segments leave over. Returns its seconds. */
  refreshJoint(length: number): number {
    const [headClip = '', tailClip = ''] = ['_head', '_tail'].flatMap((kind) => this.clipsOf(kind));
    const bodyClips = this.clipsOf('_body');
    const [bodyWidth, tailWidth] = [this.widthOf(bodyClips[0]), this.widthOf(tailClip)];
    const segments = Math.max(0, Math.trunc((length - this.widthOf(headClip) - tailWidth) / bodyWidth));
    const headWidth = Math.max(0, length - tailWidth - segments * bodyWidth);

    const head = this.showLink(0, headClip, 0, headWidth);
    this.showLink(1, tailClip, length - tailWidth, tailWidth);
    for (let segment = 0; segment < segments; segment++) {
      const clip = bodyClips[getRandomInt(0, bodyClips.length - 1)] ?? '';
      this.showLink(2 + segment, clip, headWidth + segment * bodyWidth, bodyWidth);
    }
    for (const spare of this.links.slice(2 + segments)) spare.node.active = false;
    return head.clip(headClip)?.duration ?? 0;
  }

  private clipsOf(kind: string): string[] {
    return Object.keys(this.sheet.animations).filter((name) => name.includes(kind));
  }

  private widthOf(clip = ''): number {
    return this.sheet.animations[clip]?.[0]?.width ?? 1;
  }

  private showLink(index: number, clip: string, x: number, width: number): Animation {
    const link = (this.links[index] ??= sheetAnimation(this.sheet));
    const node = this.node.addChild(link.node);
    node.setSize(width, node.height);
    node.x = x;
    node.active = true;
    link.play(clip);
    return link;
  }
}
