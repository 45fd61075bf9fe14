import { contains } from '../core/geometry';
import { Node } from '../core/Node';
import { Signal, type Unsubscribe } from '../core/Signal';
import type { Touch } from '../touch/Touch';
import { Sprite } from '../widgets/Sprite';
import { trustMarkup, type Markup } from './Markup';
import { parseMarkup, type Link, type Run } from './parseMarkup';
import { TextView } from './TextView';
import type { Line } from './typeset';

/**
 * Text with tags: `<color=#rrggbb>` (closed by `</color>` or `</c>`), `<size=n>`, `<b>`, `<u>`,
 * `<img src='frame'/>` and links, `<on click='name' param='value'>…</on>`.
 */
export class RichText extends TextView {
  /** The atlas of the pictures that name none. */
  imageAtlas = 'Common';
  /** What happens to a text that is too wide. Set it in the layout. */
  overflow: 'wrap' | 'shrink' = 'wrap';
  readonly onLink = new Signal<[link: Link]>();
  private markup = trustMarkup('');
  private parsed: Run[] = [];
  private images: Node[] = [];
  private stopListening: Unsubscribe[] = [];
  private pressedLink: Link | null = null;

  get text(): Markup {
    return this.markup;
  }

  set text(markup: Markup) {
    if (markup === this.markup) return;
    this.markup = markup;
    this.parsed = parseMarkup(markup);
    this.listenForLinks();
    this.refresh();
  }

  /** Where each link stands, in the node's space. */
  get links() {
    return this.placedPieces().flatMap(({ piece, box }) =>
      piece.style.link ? [{ link: piece.style.link, text: piece.text, box }] : [],
    );
  }

  protected runs(): Run[] {
    return this.parsed;
  }

  protected override setLines(limit: number): Line[] {
    return this.overflow === 'shrink' ? this.setShrunk(limit) : super.setLines(limit);
  }

  protected override place(): void {
    super.place();
    for (const image of this.images) image.destroy();
    this.images = this.placedPieces().flatMap(({ piece: { image }, box }) => {
      if (image === undefined) return [];
      const node = new Node();
      node.setSize(box.width, box.width);
      node.setPosition(box.x + box.width / 2, box.y + box.height / 2);
      node.addComponent(Sprite, { fit: 'contain', frame: image.includes('/') ? image : `${this.imageAtlas}/${image}` });
      return this.node.addChild(node);
    });
  }

  /** Only a touch on a link is kept from the nodes beneath. */
  private listenForLinks(): void {
    for (const stop of this.stopListening.splice(0)) stop();
    if (!this.parsed.some((run) => run.style.link)) return;
    const press = (touch: Touch) => {
      this.pressedLink = this.linkAt(touch);
      this.node.swallowTouches = this.pressedLink !== null;
    };
    const release = (touch: Touch) => {
      if (this.pressedLink && this.pressedLink === this.linkAt(touch)) this.onLink.emit(this.pressedLink);
    };
    this.stopListening = [this.node.on('touchstart', press), this.node.on('touchend', release)];
  }

  private linkAt(touch: Touch): Link | null {
    const local = this.node.toLocal(touch.location);
    return this.links.find(({ box }) => contains(box, local))?.link ?? null;
  }
}
