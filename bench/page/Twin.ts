/*
 * Keeps a second display tree in step with a live one, using a separate copy of PixiJS. catchUp
 * walks both trees together and only collects the differences as closures; running what it returns
 * applies them through place, dress and arrange, and arrange calls build for children that have no
 * twin yet. Weak maps pair views, textures and sources with their copies, so a copy is reused
 * while its original lives. The closures read the original and the labels when they run, not when
 * they are queued, so they belong before the next catchUp.
 */
import { ColorMatrixFilter, Container, Graphics, ImageSource, NineSliceSprite, Sprite, Text, Texture } from 'pixi.js';
import type { TextStyleOptions, TextureSource } from 'pixi.js';
import type { TextView } from '@/engine';
import { FONT_FAMILIES } from '@/engine/text/fonts';

type Step = () => void;

// The game runs on another copy of PixiJS, so `instanceof` knows none of its objects.
const pipeOf = (view: Container): unknown => Reflect.get(view, 'renderPipeId');
const isSprite = (view: Container): view is Sprite => pipeOf(view) === 'sprite';
const isNineSlice = (view: Container): view is NineSliceSprite => pipeOf(view) === 'nineSliceSprite';
const isMaskShape = (view: Container) => pipeOf(view) === 'graphics';
const isGrey = (view: Container) => Boolean(view.filters?.length);

/**
 * Read once, when the Text is built; later only its words and fill follow the label. A box wraps
 * when it is taller than two font sizes: at size 20, a height of 50 wraps and 40 does not. A
 * canvas stroke is centred on the glyph's edge, so the width is doubled to show in full outside
 * it.
 */
function styleOf({ typeface, size, bold, color, align, outline, node }: TextView): TextStyleOptions {
  return {
    fontFamily: FONT_FAMILIES[typeface],
    fontSize: size,
    fontWeight: bold ? '700' : '500',
    fill: color,
    align,
    stroke: outline ? { color: outline.color, width: outline.width * 2 } : undefined,
    wordWrap: node.height > 2 * size,
    wordWrapWidth: node.width,
    breakWords: true,
  };
}

/**
 * The game's display tree once more, in plain PixiJS objects: the same containers, sprites, masks and filters, and a
 * `Text` for every label. It holds no rules, layouts or motions: it is told the outcome of each frame.
 */
export class Twin {
  readonly stage = new Container();
  private readonly twins = new WeakMap<Container, Container>();
  private readonly textures = new WeakMap<Texture, Texture>();
  private readonly sources = new WeakMap<TextureSource, TextureSource>();
  private readonly grey = new ColorMatrixFilter({ resolution: 'inherit' });
  private labels = new Map<Container | undefined, TextView>();

  constructor(private readonly original: Container) {
    this.grey.desaturate();
    this.twins.set(original, this.stage);
  }

  /** Finds what has changed, and returns what makes the same changes here. Only the latter is meant to be timed. */
  catchUp(labels: readonly TextView[]): Step {
    // Keyed by the first drawing of the label's node, which is the view that compare meets in the
    // tree.
    this.labels = new Map(labels.map((label) => [label.node.drawings[0], label]));
    const steps: Step[] = [];
    this.compare(this.original, this.stage, steps);
    return () => steps.forEach((step) => step());
  }

  private compare(view: Container, twin: Container, steps: Step[]): void {
    // A subtree hidden on both sides is skipped; its changes wait until it shows again.
    if (!view.visible && !twin.visible) return;
    if (!this.standsAlike(view, twin)) steps.push(() => this.place(view, twin));
    if (!this.looksAlike(view, twin)) steps.push(() => this.dress(view, twin));
    const twins = view.children.map((child) => this.twins.get(child));
    if (twins.length !== twin.children.length || twins.some((child, index) => child !== twin.children[index]))
      steps.push(() => this.arrange(view, twin));
    // A child without a twin is passed over, as arrange builds it complete.
    view.children.forEach((child, index) => twins[index] && this.compare(child, twins[index], steps));
  }

  private standsAlike(view: Container, twin: Container): boolean {
    if (view.visible !== twin.visible || view.alpha !== twin.alpha || isGrey(view) !== isGrey(twin)) return false;
    // A Text is anchored at its centre, so the view's own position, scale and rotation don't count
    // for it.
    if (twin instanceof Text) return twin.position.equals(this.middleOf(view));
    return view.position.equals(twin.position) && view.scale.equals(twin.scale) && view.rotation === twin.rotation;
  }

  private place(view: Container, twin: Container): void {
    twin.visible = view.visible;
    twin.alpha = view.alpha;
    if (isGrey(view) !== isGrey(twin)) twin.filters = isGrey(view) ? [this.grey] : null;
    if (twin instanceof Text) return void twin.position.copyFrom(this.middleOf(view));
    twin.position.copyFrom(view.position);
    twin.scale.copyFrom(view.scale);
    twin.rotation = view.rotation;
  }

  /** The middle of a label's own box. */
  private middleOf(view: Container) {
    // The box counts y upwards and PixiJS downwards: x 10, y 20, width 100 and height 40 give (60,
    // -40). A view without a label gives the origin.
    const { x = 0, y = 0, width = 0, height = 0 } = this.labels.get(view)?.node.localBox ?? {};
    return { x: x + width / 2, y: -y - height / 2 };
  }

  private looksAlike(view: Container, twin: Container): boolean {
    const label = this.labels.get(view);
    if (twin instanceof Text) return !label || (twin.text === label.plainText && twin.style.fill === label.color);
    if (!(isSprite(view) || isNineSlice(view)) || !(isSprite(twin) || isNineSlice(twin))) return true;
    if (isNineSlice(view) && (view.width !== twin.width || view.height !== twin.height)) return false;
    // A texture not copied yet looks up as undefined, which differs from the twin's texture and so
    // leads to dress.
    return twin.texture === this.textures.get(view.texture) && twin.tint === view.tint;
  }

  private dress(view: Container, twin: Container): void {
    // A hidden picture may have given its pixels up, and a copy made now would stay empty when they are back.
    if (!view.visible) return;
    const label = this.labels.get(view);
    if (label && twin instanceof Text) {
      twin.text = label.plainText;
      if (twin.style.fill !== label.color) twin.style.fill = label.color;
    } else if ((isSprite(view) || isNineSlice(view)) && (isSprite(twin) || isNineSlice(twin))) {
      twin.texture = this.textureLike(view.texture);
      twin.tint = view.tint;
      twin.blendMode = view.blendMode;
    }
    if (isNineSlice(view) && isNineSlice(twin)) {
      const { leftWidth, topHeight, rightWidth, bottomHeight, width, height } = view;
      Object.assign(twin, { leftWidth, topHeight, rightWidth, bottomHeight }).setSize(width, height);
    }
  }

  private arrange(view: Container, twin: Container): void {
    const wanted = view.children.map((child) => this.twins.get(child) ?? this.build(child));
    for (const child of twin.children.filter((child) => !wanted.includes(child))) twin.removeChild(child);
    // Goes from the front, so the places before this index are already right: [A, B, C] wanted as
    // [C, A, B] needs a single move.
    wanted.forEach((child, index) => twin.children[index] !== child && twin.addChildAt(child, index));
    // The first graphics child masks its parent; without one, index -1 yields undefined and no
    // mask is set.
    const shape = wanted[view.children.findIndex(isMaskShape)];
    if (shape && twin.mask !== shape) twin.mask = shape;
  }

  /** What is hidden gets its children when it first shows. */
  private build(view: Container): Container {
    const twin = this.blankLike(view);
    this.twins.set(view, twin);
    this.place(view, twin);
    this.dress(view, twin);
    if (view.visible && view.children.length > 0) this.arrange(view, twin);
    return twin;
  }

  private blankLike(view: Container): Container {
    // Asked first, so that a label becomes a Text whatever the game draws it with.
    const label = this.labels.get(view);
    if (label) return new Text({ style: styleOf(label), anchor: 0.5 });
    if (isSprite(view)) return new Sprite({ anchor: view.anchor });
    if (isNineSlice(view)) return new NineSliceSprite({ texture: Texture.EMPTY });
    // Only a unit square: place copies the scale that stretches it, so a scale of 200 by 100 masks
    // that many units.
    if (isMaskShape(view)) return new Graphics().rect(0, 0, 1, 1).fill(0xffffff);
    return new Container({ isRenderGroup: view.isRenderGroup });
  }

  private textureLike(texture: Texture): Texture {
    const known = this.textures.get(texture);
    if (known) return known;
    const { source, frame, orig, trim, rotate, label } = texture;
    const twin =
      source.resource instanceof ImageBitmap
        ? new Texture({ source: this.sourceLike(source), frame, orig, trim, rotate })
        : Texture[label === 'WHITE' ? 'WHITE' : 'EMPTY'];
    this.textures.set(texture, twin);
    return twin;
  }

  private sourceLike(source: TextureSource): TextureSource {
    const { resource, resolution, autoGenerateMipmaps } = source;
    // Frames of one sheet share one source, which wraps the game's own bitmap, so nothing is
    // decoded again.
    const twin = this.sources.get(source) ?? new ImageSource({ resource, resolution, autoGenerateMipmaps });
    this.sources.set(source, twin);
    return twin;
  }
}
